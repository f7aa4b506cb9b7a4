namespace Games.NumberSlime;

/// <summary>The child drops slimes until every team is as large as its number. There is no wrong answer.</summary>
[Game("numberslime")]
public sealed class NumberSlimeController : BoardGame<NumberSlimeBoard, int>
{
    private const float DropSeconds = 0.1f,
        MovingSlimeAnimDuration = 0.15f,
        MissingSlimeAnimDuration = 0.6f,
        BounceSeconds = 0.24f;

    public static readonly Colour GoldColour = Colour.Hex("#ffd53d");

    private static readonly Colour MissedColour = Colour.Hex("#ff5a5a");

    private static readonly ColourBands<(Colour Slime, Colour Cave)> Levels = new(
        (1, (Colour.Hex("#7fe07a"), Colour.Hex("#3f8f9c"))),
        (20, (Colour.Hex("#6ccfff"), Colour.Hex("#4a62b8"))),
        (40, (Colour.Hex("#ffa3dc"), Colour.Hex("#7a55b0"))),
        (60, (Colour.Hex("#bb9cff"), Colour.Hex("#35707f")))
    );

    private readonly Dictionary<int, Slime> allSlimes = [];
    private readonly List<Connection> connections = [];
    private Fill cave = null!;
    private Onlooker knight = null!;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        cave = Screen.AddLandscape(Colour.Hex("#8fe0b0"), Art("kingdom")).AddGround();
        knight = Onlooker.BesideBoard(this, Screen, Buddy, "knight");
        ExampleCard.Create(Screen, "panel_night", TeamExample.Cells.Size).Add<TeamExample>();
    }

    protected override NumberSlimeBoard Read(JsonMap question) => new(question);

    protected override bool Ignores(int move) => !Board.IsFloor(move);

    protected override void Guide() { }

    protected override void Build()
    {
        var field = new CellField(Board.Grid);
        var size = new Vector2(field.Cell);
        cave.Colour = Levels[question.sortingnum].Cave;
        Field.Zoom = Screen.FillScale(field.Size, most: 1.3f);
        Field.Size = field.Size;
        var (tiles, below, bodies, above) = (Layer("tiles"), Layer("outlines"), Layer("slimes"), Layer("necks"));
        allSlimes.Clear();
        connections.Clear();
        foreach (var cell in Board.Grid.Cells.Where(cell => !Board.IsHole(cell)))
        {
            var at = field.At(cell);
            Make.Picture(tiles, Art("tile"), $"cell {cell}", size, at).Node.Add(new Tap(() => Move(cell)));
            int? number = Board.TeamSizes.TryGetValue(cell, out var teamSize) ? teamSize : null;
            allSlimes[cell] = Make.Box(bodies, "slime", size, at).Add(new Slime { Number = number });
            foreach (var way in (Direction[])[Direction.Right, Direction.Down])
                if (Board.Grid.Next(cell, way) is { } next && !Board.IsHole(next))
                    connections.Add(
                        new Connection(cell, next, Neck(below, "neck_outer_tint", way), Neck(above, "neck_tint", way))
                    );

            Image Neck(Node layer, string art, Direction way)
            {
                var neck = Make.Picture(layer, Art(art), art, size, field.Side(cell, way));
                neck.Node.Angle = way.IsVertical() ? 90 : 0;
                return neck;
            }
        }
        bodies.Group().CatchesPointer = below.Group().CatchesPointer = above.Group().CatchesPointer = false;
    }

    protected override void ShowBoard()
    {
        ShowLooks(missed: []);
        knight.Calm();
    }

    protected override async Task Animate(NumberSlimeBoard before, int move)
    {
        if (Board.HasSlime(move))
            await FlySlimeAnim(move);
        ShowBoard();
        if (!answering)
            Free();
    }

    protected override async Task Bump(int move)
    {
        await FlySlimeAnim(move);
        Play("miss");
        knight.Startle();
        var group = Board.GroupAt(move);
        ShowLooks(group);
        foreach (var node in NodesOf(group))
            node.PunchPosition(new Vector2(14, 0), MissingSlimeAnimDuration * 2 / 3, 12);
        await Wait.Seconds(MissingSlimeAnimDuration);
        ShowBoard();
        Free();
    }

    protected override async Task Celebrate()
    {
        await Wait.Seconds(MovingSlimeAnimDuration - DropSeconds);
        Play("kirakira");
        knight.Cheer();
        foreach (var node in NodesOf([.. allSlimes.Keys.Where(Board.IsInCompleteTeam)]))
            node.MoveYTo(node.Y + 16, BounceSeconds / 2).Loop(Loops.Yoyo);
    }

    protected override IEnumerable<Gesture> Gestures(int move) => [Gesture.Tap(allSlimes[move].Node.CanvasCentre)];

    private Node Layer(string name) => new(name, Field);

    private async Task FlySlimeAnim(int cell)
    {
        Busy();
        Play("slime");
        allSlimes[cell].Show(SlimeLook.Normal, ColourOf(SlimeLook.Normal));
        allSlimes[cell].Drop(DropSeconds);
        await Wait.Seconds(DropSeconds);
    }

    /// <param name="missed">The cells that are red for a refused drop.</param>
    private void ShowLooks(List<int> missed)
    {
        SlimeLook LookOf(int cell) =>
            missed.Contains(cell) ? SlimeLook.Missed
            : !Board.HasSlime(cell) ? SlimeLook.Floor
            : Board.IsInCompleteTeam(cell) ? SlimeLook.Gold
            : SlimeLook.Normal;
        var looks = allSlimes.Keys.ToDictionary(cell => cell, LookOf);
        foreach (var (cell, look) in looks)
            allSlimes[cell].Show(look, ColourOf(look));
        foreach (var (from, to, outer, inner) in connections)
        {
            outer.Enabled = inner.Enabled = looks[from] != SlimeLook.Floor && looks[to] != SlimeLook.Floor;
            outer.Colour = inner.Colour = ColourOf(looks[from]);
        }
    }

    private Colour ColourOf(SlimeLook look) =>
        look switch
        {
            SlimeLook.Missed => MissedColour,
            SlimeLook.Gold => GoldColour,
            _ => Levels[question.sortingnum].Slime,
        };

    /// <summary>The slimes of these cells, and the necks between them.</summary>
    private IEnumerable<Node> NodesOf(List<int> cells) =>
        connections
            .Where(connection => cells.Contains(connection.From) && cells.Contains(connection.To))
            .SelectMany(connection => (Node[])[connection.Outer.Node, connection.Inner.Node])
            .Concat(cells.Select(cell => allSlimes[cell].Node));

    /// <summary>The neck between two slimes: its outline lies below them, its inside covers theirs.</summary>
    private sealed record Connection(int From, int To, Image Outer, Image Inner);

    private sealed class Tap(Action onClick) : Component, IPointerClick
    {
        public void OnPointerClick(PointerEvent e) => onClick();
    }
}
