/*
 * Shows an AroundTheWorldBoard and turns taps on decks into moves. Build creates a DeckRegion for
 * each region, whose cells call Move with the region's id, and then sets the flag and the octopus
 * on top. ShowBoard paints decks and octopus from the Board's state; Animate walks the octopus
 * first and then calls it. Bump flashes the unvisited decks when the goal is refused, and
 * Celebrate swaps the figures for the reached flag. Screen and Field must exist before Build runs.
 */
namespace Games.AroundTheWorld;

/// <summary>An octopus mops every deck of a raft, each one once, and hoists the flag last.</summary>
[Game("aroundtheworld", Preview = 10)]
public sealed class AroundTheWorldController : BoardGame<AroundTheWorldBoard, int>
{
    private const float SideLen = 68.75f,
        MovingTime = 0.2f,
        Rim = 50,
        LargestZoom = 1.7f;

    /// <summary>In cells: how much taller a figure is than the square it stands on.</summary>
    private const float Overhang = 0.4f;

    /// <summary>
    /// Above the rails, which DeckRegion draws at 0, or at 1 while they pulse.
    /// </summary>
    private const int FigureOrder = 2,
        Sparkles = 14;

    private static readonly ColourBands<Colour> Sea = new(
        (1, Colour.Hex("#4fc6e0")),
        (20, Colour.Hex("#3fb0e6")),
        (40, Colour.Hex("#2fb5b0")),
        (60, Colour.Hex("#3f86d6")),
        (80, Colour.Hex("#3d5fb8"))
    );

    /// <summary>
    /// Both this list and centerPosition are indexed by region id.
    /// </summary>
    private List<DeckRegion> regions = [];
    private Vector2[] centerPosition = [];
    private Image player = null!,
        goalFlg = null!;

    public bool useBlinkHint { get; set; } = true;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node, "panel_blue"));
        Screen.AddScenery(Folder);
        Field.Add<Layer>();
        UndoButton = GamePads.Undo(Screen, Undo);
    }

    protected override AroundTheWorldBoard Read(JsonMap question) => new(new RegionMap(question));

    protected override void Build()
    {
        var map = Board.Map;
        var cells = new CellField(map.Grid.Columns, map.Grid.Rows, SideLen);
        Screen.Tint(Sea[nextQuestion.Int("sortingnum")]);
        Field.Size = cells.Size + new Vector2(Rim);
        Field.Zoom = Screen.FillScale(Field.Size, LargestZoom);
        // Regions counts up from 0, so a deck's place in the list is its id; ShowBoard and Bump
        // rely on that.
        regions = [.. map.Regions.Select(id => new DeckRegion(Field, map, id, cells, Move))];

        var size = map.MarkerSize();
        // Must come before the figures, because Figure looks up its place here.
        centerPosition = GetCenterPositions(cells, size);
        goalFlg = Figure("goal", size, RegionMap.GoalId);
        player = Figure("octopus", size, RegionMap.StartId);
        player.Node.Breathe(1.05f, 0.8f);
    }

    protected override void ShowBoard()
    {
        player.Node.Anchored = centerPosition[Board.Current];
        // The goal's deck blinks as soon as it borders the current one, even while Apply would
        // still refuse it.
        foreach (var (id, region) in regions.Index())
            region.MakeColoring(Board.IsUsed(id), blinks: useBlinkHint && Board.IsNext(id));
    }

    /// <summary>
    /// A bordering goal is not ignored even when it is too early for it, which leaves the refusal
    /// to Apply.
    /// </summary>
    protected override bool Ignores(int move) => !Board.IsNext(move);

    /// <summary>Only the goal is ever refused. Taps go on while the dirty decks flash.</summary>
    protected override Task Bump(int move)
    {
        foreach (var id in Board.Unvisited)
            regions[id].Warn();
        return Task.CompletedTask;
    }

    protected override async Task Animate(AroundTheWorldBoard before, int move)
    {
        // The deck is painted clean only after the octopus has arrived.
        await MovePlayer(centerPosition[move]);
        ShowBoard();
    }

    protected override Task Celebrate()
    {
        goalFlg.Picture = Art("goal_reached");
        goalFlg.Node.PunchScale(0.3f, 0.6f, 3);
        player.Node.SetActive(false);
        Play("complete");
        PlayShiningAnimation();
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(int move) => [Gesture.Tap(Field.ToCanvas(centerPosition[move]))];

    /// <summary>Where a figure of this size stands in each region.</summary>
    private Vector2[] GetCenterPositions(CellField cells, int size)
    {
        // Leads from the middle of the square's upper left cell to the middle of the figure,
        // raised by half the overhang so that its foot meets the square's lower edge. For size 2
        // that is (1, -0.6) half cells, or about 34 right and 21 down.
        var shift = new Vector2(size - 1, 1 - size + Overhang) * SideLen / 2;
        return [.. Board.Map.Regions.Select(id => cells.At(Board.Map.GetCenterPosition(id, size)) + shift)];
    }

    private async Task MovePlayer(Vector2 to)
    {
        Play("brush");
        player.Picture = Art("octopus_move");
        // Compares with the place being left, so it has to be set before the walk starts.
        player.Mirrored = to.X < player.Node.Anchored.X;
        await player.Node.AnchoredTo(to, MovingTime).Ease(Ease.Linear);
        Play("brush");
        player.Picture = Art("octopus");
        player.Node.PunchAngles(new Vector3(0, 0, 12), 0.4f, 6);
    }

    private Image Figure(string name, int size, int region)
    {
        var figure = Make.Picture(Field, Art(name), name, new Vector2((size + Overhang) * SideLen), centerPosition[region]);
        figure.CatchesPointer = false;
        figure.Node.Add<DrawOrder>().Order = FigureOrder;
        return figure;
    }

    private void PlayShiningAnimation()
    {
        var group = new Node("shining", Field);
        group.Add<DrawOrder>().Order = FigureOrder;
        group.FadeTo(1, 0.2f).From(0).Ease(Ease.Linear);
        for (var i = 0; i < Sparkles; i++)
        {
            // Field.Size is the cells plus one Rim, so taking off two keeps the sparkles' middles
            // within the cells' area, 25 from its edge.
            var at = new Vector2(Chance.Share() - 0.5f, Chance.Share() - 0.5f) * (Field.Size - new Vector2(2 * Rim));
            var part = Make.Picture(group, "effects/sparkle", new Vector2(SideLen * 1.2f), at).Node;
            part.ScaleTo(0.5f, float.Lerp(0.2f, 0.4f, Chance.Share())).Loop(Loops.Yoyo);
        }
    }
}
