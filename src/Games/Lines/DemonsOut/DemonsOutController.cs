using Games.Kit.Dots;

namespace Games.DemonsOut;

/// <summary>Fencing in all animals and no wolf. A stroke builds fences from post to post, a tap takes one away; they are checked after either.</summary>
[Game("demonsout", Preview = 12)]
public sealed class DemonsOutController : DotGame
{
    private const float BandWidth = 16;

    /// <summary>How near a tap must come to a fence, and how near to a post it means the post, as shares of the map's spacing.</summary>
    private const float FenceReach = 0.28f,
        PostReach = 0.2f;

    private static readonly Colour Rope = Colour.Hex("#fff3cf");

    private static readonly ColourBands<AnimalType> Herds = new(
        (1, AnimalType.Chick),
        (21, AnimalType.Horse),
        (51, AnimalType.Sheep),
        (71, AnimalType.Pig)
    );

    private Image background = null!;
    private bool isInputEnabled = true,
        wasPreviouslyValid;

    public DemonsOutBoard Board { get; private set; } = null!;

    public Pasture Pasture { get; private set; } = null!;

    public Dictionary<DotLine, DemonsOutConnection> dictConnections { get; } = [];

    /// <summary>Keeps the eraser away from a fence that cuts across the loop.</summary>
    public bool isEraserTutorialTypeFinished { get; set; }

    /// <summary>The same for one that hangs from it.</summary>
    public bool isEraserTutorialTypeBFinished { get; set; }

    /// <summary>The card shows two chicks that are safe, and a wolf outside.</summary>
    public override void Furnish()
    {
        var card = FurnishWithCard("panel_green", "panel_green");
        background = Screen.AddLandscape(Colour.Hex("#c98f52"), Art("field_chick"));
        var size = card.Size - new Vector2(44);
        Make.Picture(card, Art("example"), "example", size, new Vector2(0, 6)).KeepsAspect = true;
    }

    public void EnableInput(bool active)
    {
        isInputEnabled = active;
        Pen?.IsLocked = !active;
    }

    protected override void Build(JsonMap question)
    {
        dictConnections.Clear();
        Board = new DemonsOutBoard(question.Texts("data"));
        var herd = Herds[question.Int("sortingnum")];
        background.Picture = Art("field_" + DemonsOutFinishedGroup.ArtOf(herd));
        var pieces = Spread(Board.Map, 0, 1, BandWidth, Rope);
        // Creatures stand beyond the outermost posts too.
        Pen!.Node.Size = Board.Size.Area;
        Pen.Node.Zoom = Screen.FillScale(Board.Size.Area);
        Pasture = new Pasture(this, pieces, Board, herd);
        Pen.MayStep = (from, to) => isInputEnabled && from != to && !Board.IsCollinear(from, to);
        Pen.Touched += OnTouched;
        Pen.Stepped += OnStepped;
        Pen.Lifted += EnumCheckAnswer;
        Pen.Tapped += OnTap;
        EnableInput(true);
        wasPreviouslyValid = false;
        if (isSortingNumOne && isFirstQuestion && Board.Posts.Count > 1)
            PrepareTutorial();
    }

    /// <summary>All fences but the last are there already.</summary>
    private void PrepareTutorial()
    {
        foreach (var (from, to) in Board.Posts.Zip(Board.Posts.Skip(1)))
            BuildFence(from, to);
        Pasture.tutorialDrag.Show(Map[Board.Posts[0]], Map[Board.Posts[^1]]);
    }

    private void OnTouched(Dot post, bool isHeld)
    {
        Pasture.ShowHeld(post, isHeld);
        Pasture.tutorialDrag.Hide();
    }

    private void OnStepped(Dot from, Dot to)
    {
        if (dictConnections.ContainsKey(new DotLine(from, to)))
            return;
        BuildFence(from, to);
        PlayAudio(GameSounds.Get(this, "fence_pop"));
        Pasture.tutorialEraser.Hide();
    }

    private void BuildFence(Dot from, Dot to) =>
        dictConnections[new DotLine(from, to)] = DemonsOutConnection.Create(
            Pasture.Yard,
            Map[from],
            Map[to],
            Board.Size.FencePiece
        );

    private void OnTap(Vector2 point)
    {
        if (!isInputEnabled)
            return;
        if (Map.DotAt(point, PostReach) is null && NearestFence(point) is { } fence)
        {
            dictConnections[fence].Node.Destroy();
            dictConnections.Remove(fence);
            Effects.Smoke(Make.Box(Pen!.Node, "dust", new Vector2(Board.Size.FencePiece), point));
            Pasture.tutorialEraser.Hide();
        }
        EnumCheckAnswer();
    }

    /// <summary>Fences differ much in length, so the nearest middle would often be another's.</summary>
    private DotLine? NearestFence(Vector2 point) =>
        Map.LineAt(point, FenceReach, dictConnections.Keys.OrderBy(fence => Map.Distance(point, fence)).Take(1));

    private void EnumCheckAnswer()
    {
        if (!isInputEnabled)
            return;
        var isValid = Board.IsValidInput(dictConnections.Keys);
        if (isValid)
            EnumCheckAnswerOverlap();
        else
        {
            if (wasPreviouslyValid)
                Pasture.Calm();
            EnumShowEraserHint();
        }
        wasPreviouslyValid = isValid;
    }

    private void EnumCheckAnswerOverlap()
    {
        if (Board.IsAnswerCorrect(dictConnections.Keys))
        {
            EnableInput(false);
            Win(Pasture.Gather);
            return;
        }
        PlayAudio(GameSounds.Get(this, "villain_win"));
        Pasture.ShowFailure(Board.FencedIn(dictConnections.Keys));
        Buddy.Startle();
    }

    private void EnumShowEraserHint()
    {
        if (Pasture.tutorialEraser.IsShown || Board.FindExcessLine(dictConnections.Keys) is not var (fence, type))
            return;
        if (!(type == EraserTutorialType.A ? isEraserTutorialTypeFinished : isEraserTutorialTypeBFinished))
            Pasture.tutorialEraser.Show(type, Map.Middle(fence));
    }
}
