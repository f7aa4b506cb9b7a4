/*
 * Shows the torch maze, while the board decides what a step does. Furnish makes the backdrops,
 * Build lays out floor, ponds, walls, targets and wolf for a question, and ShowBoard sets wolf and
 * targets to the board's state, also after an undo. Animate walks the wolf first and then lets
 * CheckTargets compare with the board before the step to see which torches fly. Target views are
 * kept by cell number, so a cell named by the board leads straight to its view.
 */
using Games.Kit.Beams;

namespace Games.TorchMaze;

/// <summary>A wolf cub lights the campfires in a wood at night.</summary>
[Game("torchmaze")]
public sealed class TorchMazeController : PadMaze<TorchMazeBoard>
{
    private const double UndoPause = 0.1;

    private static readonly ColourBands<(MazeColours Colours, float GrassAlpha)> Bands = new(
        (1, (new("#2f7a78", "#7fc4a2", "#d9975a"), 0.06f)),
        (40, (new("#33609f", "#86a9e2", "#d9975a"), 0.06f)),
        (60, (new("#62489f", "#a3a0ea", "#d9975a"), 0.04f)),
        (80, (new("#80396f", "#b99add", "#b9794a"), 0.04f))
    );

    /// <summary>Once all fires burn, the whole wood is lit.</summary>
    private static readonly Colour LitWood = Colour.Hex("#ffb865"),
        LitFloor = Colour.Hex("#ffd391").WithAlpha(0.8f);

    private readonly Dictionary<int, TorchMazeTargetView> targets = [];
    private Node firelight = null!;
    private CellField cells;
    private TorchMazePlayerView player = null!;
    private Image grass = null!,
        goalImage = null!;

    /// <summary>
    /// An undo during a flight would reset torches and targets while the fire is still on its way.
    /// </summary>
    protected override bool AllowsUndo => !player.IsFireMoving;

    /// <summary>Larger boards are walked faster.</summary>
    private float MoveDuration =>
        Math.Max(cells.Columns, cells.Rows) switch
        {
            < 5 => 0.22f,
            5 => 0.18f,
            6 => 0.14f,
            _ => 0.12f,
        };

    public override void Furnish()
    {
        // The base goes first, because the backdrops are hung on Screen and sized by it.
        base.Furnish();
        goalImage = Backdrop(Make.Art("panels/panel_tint"), Screen.Panel.Size);
        goalImage.Colour = LitWood;
        // Backdrop moves its picture behind those already there, so the grass, made second, lies
        // behind the tint.
        grass = Backdrop(Art("grass"), Screen.Board.Size);
        grass.Tiled = true;
    }

    protected override TorchMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var (colours, grassAlpha) = Bands[question.sortingnum];
        Screen.Tint(colours.Panel);
        grass.Alpha = grassAlpha;
        // Celebrate leaves the tint showing, so it is hidden again for the next question.
        goalImage.Alpha = 0;
        // Has to be set before MoveDuration is read, which goes by the longer side: a board of 4
        // by 6 gives 0.14 seconds.
        cells = new CellField(Board.Grid);
        Log.Info(FormattableString.Invariant($"moveDuration : {MoveDuration}"));
        DarkFloor.Lay(Field, cells, colours, withRim: false);
        // Made after the floor and before ponds, walls and targets, so that it brightens the floor
        // without covering them. It stays off until Celebrate.
        firelight = Make.Box(Field, "firelight", cells.Size);
        firelight.Add<RoundBox>(light => (light.Colour, light.Radius) = (LitFloor, cells.Cell * 0.08f));
        firelight.SetActive(false);
        // IsAvailable is false both for targets and for cells without a floor, so the picture has
        // to tell them apart.
        foreach (var cell in Board.Grid.Cells.Where(cell => !Board.IsAvailable(cell)))
            Make.Picture(
                Field,
                Board.HasTarget(cell) ? Art("earth") : MazePictures.Art("pond"),
                "ground",
                new Vector2(cells.Cell),
                cells.At(cell)
            );
        MazePictures.Walls(Field, cells, Board.Walls.All, colours.Wall, withRim: false);
        targets.Clear();
        foreach (var cell in Board.Targets)
            targets[cell] = Make.Box(Field, "target", new Vector2(cells.Cell * 0.9f), cells.At(cell)).Add<TorchMazeTargetView>();
        player = MazeWalker.Create<TorchMazePlayerView>(Field, "wolf", TorchMazePlayerView.Size);
        Fit(cells);
    }

    protected override void ShowBoard()
    {
        player.Place(cells.At(Board.Player));
        player.Face(Direction.Down);
        player.ShowTorches(Board.Holds);
        foreach (var (cell, target) in targets)
            target.Show(Board.IsFired(cell));
    }

    /// <summary>Only a wall is bumped into; the edge, a pond or a target just takes no step.</summary>
    protected override bool Ignores(Direction way)
    {
        // A possible step must not be ignored, and only refused ones are to reach the log below.
        // Of those, a step against a wall also gives false, so that it can be answered by a bump.
        if (Board.CanStep(way))
            return false;
        TorchMazeLog.Refusal(Board, way);
        return !Board.Walls.Blocks(Board.Player, way);
    }

    protected override async Task Bump(Direction way)
    {
        Log.Info("バウンス");
        await player.Bounce(way);
        Log.Info("バウンス完了！！！");
    }

    protected override async Task Animate(TorchMazeBoard before, Direction way)
    {
        Play("move");
        // The board has already taken the step, so its player's cell is the one to walk to. The
        // targets wait for the arrival, since torches light only from where a step ends.
        await player.Walk(way, cells.At(Board.Player), MoveDuration).Ease(Ease.OutCubic);
        CheckTargets(before);
    }

    protected override async Task TakeBack(TorchMazeBoard undone)
    {
        // The state is restored in one go, without a walk back; the pause then keeps the undo
        // running a moment longer.
        ShowBoard();
        await Wait.RealSeconds(UndoPause);
    }

    protected override async Task Celebrate()
    {
        foreach (var target in targets.Values)
            target.Smile();
        goalImage.FadeTo(1, 0.2f).Delay(0.1f).Ease(Ease.InQuad);
        // The light is switched on before its fade, which starts from 0 so that it doesn't flash
        // up at full strength.
        firelight.SetActive(true);
        firelight.FadeTo(1, 0.3f).From(0);
        player.Cheer();
        // The fades and the cheer aren't awaited; this wait only sets the sound a little after
        // their start.
        await Wait.Seconds(0.1);
        Play("goal");
    }

    private void CheckTargets(TorchMazeBoard before)
    {
        TorchMazeLog.TargetsAround(Board);
        // A flight takes a fifth longer than a step, so 0.14 seconds become 0.168. Torch and
        // target get the same time, which keeps them together.
        var flight = MoveDuration * 1.2f;
        foreach (var torch in Ways.All)
        {
            // The present board has already used up the torch and lit the target, so it would
            // answer null. The board before, asked about the new cell, still names them: with an
            // upward torch and an unlit target above that cell, it returns that target. Several
            // torches can fly after one step, since each side is asked in turn.
            if (before.TargetOf(torch, Board.Player) is not { } target)
                continue;
            player.Remove(torch, flight);
            targets[target].Fire(flight);
            Play("fire");
        }
    }

    /// <summary>Behind all that is on the panel so far.</summary>
    private Image Backdrop(Picture picture, Vector2 size)
    {
        var image = Make.Picture(Screen.Panel, picture, "backdrop", size);
        image.Node.MoveFirst();
        return image;
    }
}
