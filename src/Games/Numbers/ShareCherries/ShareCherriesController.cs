using Games.Kit.Dragging;

namespace Games.ShareCherries;

/// <summary>The child carries bunches from the tree to the plates until each holds what its eater wants. There is no wrong answer.</summary>
[Game("sharecherries", Preview = 10)]
public sealed class ShareCherriesController : BoardGame<ShareCherriesBoard, CherryMove>
{
    private const float CarriedScale = 1.5f,
        TreeX = -355,
        PlatesX = 295;

    private const int Eaters = 5;

    private bool wiggling;

    public List<ShareCherriesCherry> cherries { get; private set; } = [];
    public List<ShareCherriesPlate> plates { get; private set; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    protected override string AnswerData => "";

    private int Side => IsLefty() ? -1 : 1;

    public override void Furnish()
    {
        var screen = GameScreen.CreateWide(Node);
        screen.AddLandscape(Colour.Hex("#ffd0de"), Art("orchard"));
        Field = new Node("field", screen.Panel);
        Furnish(screen);
    }

    protected override ShareCherriesBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var picture = Art(ShareCherriesTree.PictureName(Board.Cherries.Count));
        var tree = Make.Picture(Field, picture, "tree", picture.Size, new Vector2(TreeX * Side, 0)).Node;
        var carried = new Node("carried size", Field) { Zoom = CarriedScale };
        plates = [.. Enumerable.Range(0, Board.Want.Count).Select(CreatePlate)];
        cherries =
        [
            .. ShareCherriesTree.Branches(Board.Cherries.Count).Select((at, bunch) => CreateCherry(bunch, tree, at, carried)),
        ];
        if (isFirstQuestion && stage is Stage.easy or Stage.normal)
            WiggleCherries();
    }

    protected override void ShowBoard()
    {
        foreach (var (number, plate) in plates.Index())
            plate.UpdateStatus(Board.PlateFull(number));
    }

    /// <summary>The wiggle does the inviting.</summary>
    protected override void Guide() { }

    protected override Task Animate(ShareCherriesBoard before, CherryMove move)
    {
        var cherry = cherries[move.Bunch];
        cherry.currentPlate?.RemoveCherry(cherry);
        if (move.Plate is { } plate)
            plates[plate].AddCherry(cherry);
        ShowBoard();
        return Task.CompletedTask;
    }

    protected override Task Celebrate()
    {
        Play("eat");
        plates.ForEach(plate => plate.Run(plate.AnimateGoal));
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(CherryMove move)
    {
        var cherry = cherries[move.Bunch];
        var to = move.Plate is { } plate ? plates[plate].Node : cherry.Drag.Home;
        return [Gesture.Stroke(0.45f, cherry.Node.CanvasCentre, to.CanvasCentre)];
    }

    private ShareCherriesPlate CreatePlate(int number)
    {
        var y = new CellField(1, Board.Want.Count, ShareCherriesPlate.Size.Y).At(number).Y;
        var plate = Make.Box(Field, "plate", ShareCherriesPlate.Size, new Vector2(PlatesX * Side, y)).Add<ShareCherriesPlate>();
        plate.SetPlate(Board.Want[number], eater: (Board.Want.Sum() + number) % Eaters, Side);
        plate.Node.Add(new DropTarget { Hovered = plate.Highlight, Dropped = bunch => Drop(bunch, number) });
        return plate;
    }

    private ShareCherriesCherry CreateCherry(int bunch, Node tree, Vector2 at, Node carried)
    {
        var branch = Make.Box(tree, "branch", new Vector2(ShareCherriesCherry.Size), at);
        var cherry = Make.Box(branch, "bunch", branch.Size)
            .Add(new ShareCherriesCherry { Index = bunch, cherryAmount = Board.Cherries[bunch] });
        cherry.SetCherry(carried, () => IsReady, Grab);
        // It leaves its plate at the lift: wherever it is refused then, it goes back to the tree.
        cherry.Drag.Lifted += () =>
        {
            if (cherry.currentPlate is not null)
                Move(new CherryMove(bunch, null));
        };
        return cherry;
    }

    private void WiggleCherries()
    {
        wiggling = true;
        foreach (var cherry in cherries)
            cherry.Run(() => cherry.WiggleCherry(() => wiggling));
    }

    private void Grab()
    {
        wiggling = false;
        Play("grab");
    }

    private void Drop(Draggable bunch, int plate)
    {
        Move(new CherryMove(bunch.Get<ShareCherriesCherry>()!.Index, plate));
        // A refused bunch sounds when it settles.
        if (!bunch.IsCarried)
            Play("release");
    }
}
