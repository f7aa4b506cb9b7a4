/*
 * Shows a board on which taps dig or refill ground, and plays the moles' escape once the last hole
 * is dug. Build makes the road lines, the way out and one element for each cell. ShowBoard and
 * Animate then bring these in line with Board, which holds the state of play. Escape shows how the
 * last hole turned out, LeaveDeadEnd clears up after a wrong one and Celebrate cheers a right one.
 */
using Games.Logic;

namespace Games.MoguraRescue;

/// <summary>The child digs tunnels for trapped moles. The last hole is the answer; after a wrong one only that hole is filled again.</summary>
[Game("mogurarescue")]
public sealed class MoguraRescueController : BoardGame<MoguraRescueBoard, int>
{
    /// <summary>What sky and grass take of the panel.</summary>
    private const float SurfaceHeight = 170;

    private const float Headroom = SurfaceHeight - 20,
        RoadWidth = 84,
        GuideWidth = 10,
        MogSize = 125,
        CryingSeconds = 0.8f;

    private static readonly Colour RoadColour = Colour.Hex("#4a2a1c"),
        CorrectedColour = Colour.Hex("#ffe08a"),
        GuideColour = Colour.Hex("#4a2a1c").WithAlpha(0.22f);

    private readonly List<Road> roads = [];
    private MoguraRescueGridElement[] targetElements = [];
    private Line roadTop = null!;
    private Image mogOnGround = null!;
    private StockCount digCount = null!;

    protected override CommitTime Commits => IsDeadEnd ? CommitTime.AtEveryMove : CommitTime.OnArrival;

    /// <summary>
    /// This also holds on a solved board, since IsSolved itself asks for no digs left.
    /// </summary>
    protected override bool IsDeadEnd => Board.DigsLeft == 0;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.Tint(Colour.Hex("#c98f5a"));
        var size = screen.Panel.Size with { Y = SurfaceHeight };
        var top = new Vector2(0, (screen.Panel.Size.Y - size.Y) / 2);
        Make.Picture(screen.Panel, Art("surface"), "surface", size, top).Node.MoveFirst();
        // It goes below the surface picture, and so leaves it free: no worm crawls through the sky.
        screen.AddScenery(Folder);
        Furnish(screen);
        digCount = StockSign.Create(screen, Art("shovel"));
    }

    protected override MoguraRescueBoard Read(JsonMap question) => new(question);

    /// <summary>
    /// A dug cell keeps the value Ground, so it can be tapped again to fill it. Moles, rocks and
    /// the exit take no taps.
    /// </summary>
    protected override bool Ignores(int move) => Board[move] != MoguraRescueBoard.Ground;

    protected override void Guide() { }

    protected override void Build()
    {
        var field = new CellField(Board.Grid);
        var room = Screen.Board.Size - new Vector2(0, Headroom);
        // The field fills the smaller side of the room below the surface: on a board of 900 by 900
        // the room is 900 by 750, so a field 1000 high gets a zoom of 0.75.
        Field.Zoom = MathF.Min(room.X, room.Y) / field.Size.Y;
        // The field's top edge meets the end of the headroom. In the same example Y is 450 - 150 -
        // 375 = -75, and the top edge lies at 300.
        Field.Y = Screen.Board.Size.Y / 2 - Headroom - field.Size.Y * Field.Zoom / 2;
        roads.Clear();
        // Looking only right and down finds each pair of neighbours once, with From as the left or
        // upper cell.
        foreach (var cell in Board.Grid.Cells.Where(IsSoft))
        foreach (var way in (Direction[])[Direction.Right, Direction.Down])
            if (Board.Grid.Next(cell, way) is { } next && IsSoft(next))
                roads.Add(new Road(cell, next, Draw(field.At(cell), field.At(next))));
        BuildWayOut(field.At(Board.ExitIndex));
        // Elements are looked up by cell number, so they must stand in the order of the cells.
        // They are made after the roads, and so lie above them.
        targetElements =
        [
            .. Board.Grid.Cells.Select(cell =>
                Make.Box(Field, $"cell {cell}", new Vector2(field.Cell), field.At(cell))
                    .Add(new MoguraRescueGridElement { Value = Board[cell], OnClicked = () => Move(cell) })
            ),
        ];
        Make.Picture(targetElements[Board.ExitIndex].Node, Art("ladder"), "ladder", new Vector2(field.Cell));
    }

    protected override void ShowBoard()
    {
        foreach (var (cell, element) in targetElements.Index())
        {
            element.SetSelectedHoleVisible(Board.IsOpen(cell));
            element.Reset();
        }
        UpdateRoads();
        digCount.Set(Board.DigsLeft);
    }

    protected override async Task Animate(MoguraRescueBoard before, int move)
    {
        var element = targetElements[move];
        // Board already holds the move here, so the chain includes the new hole if it is joined to
        // the exit.
        var chain = Board.MakeChainList();
        element.SetSelectedHoleVisible(Board.IsOpen(move));
        element.Node.PunchScale(0.15f, 0.2f, 2);
        UpdateRoads();
        digCount.Set(Board.DigsLeft);
        // The move filled a hole again, so there is no digging and nobody can escape.
        if (!Board.IsOpen(move))
            return;
        Play("digging");
        chain.ForEach(cell => targetElements[cell].ChangeMogAnimation());
        // This runs for a wrong last hole too: the moles that are joined to the exit still get
        // out.
        if (Board.DigsLeft == 0)
            await Escape(chain);
    }

    protected override async Task LeaveDeadEnd()
    {
        // The crying moles stay in sight for a moment before the base class takes the board out of
        // its dead end.
        await Wait.Seconds(CryingSeconds);
        await base.LeaveDeadEnd();
        IncorrectAnswerFinished();
    }

    protected override Task Celebrate()
    {
        Play("correct");
        ShowHappyMog();
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(int move) => [Gesture.Tap(targetElements[move].Node.CanvasCentre)];

    private bool IsSoft(int cell) => Board[cell] == MoguraRescueBoard.Ground || Board.IsOpen(cell);

    private void BuildWayOut(Vector2 exit)
    {
        // The mouth lies 25 units above the lower edge of the surface: in a panel 1000 high at 500
        // - 170 + 25 = 355. That is a place in the panel, so it goes through the canvas into the
        // field's own units.
        var grass = Field.ToLocal(Screen.Panel.ToCanvas(new Vector2(0, Screen.Panel.Size.Y / 2 - SurfaceHeight + 25)));
        var mouth = exit with { Y = grass.Y };
        // Dividing by the zoom gives the mole the same size on every board: at a zoom of 0.5 it is
        // 250 in the field, and 125 on the screen's board.
        var size = new Vector2(MogSize / Field.Zoom);
        roadTop = Draw(exit, mouth - new Vector2(0, RoadWidth / 2));
        roadTop.Width = RoadWidth;
        mogOnGround = Make.Picture(Field, Art("mole_waiting"), "mole on the ground", size, mouth + size with { X = 0 } * 0.46f);
        Make.Picture(Field, Art("molehill"), "molehill", size * new Vector2(1.5f, 0.45f), mouth);
    }

    private Line Draw(Vector2 from, Vector2 to)
    {
        var line = new Node("road", Field).Add<Line>();
        line.Set(from, to);
        return line;
    }

    private void UpdateRoads()
    {
        roadTop.Colour = RoadColour;
        // A road is a wide tunnel only while both its cells are open; filling one turns it back
        // into a thin guide line.
        foreach (var road in roads)
            (road.Line.Width, road.Line.Colour) = IsOpen(road) ? (RoadWidth, RoadColour) : (GuideWidth, GuideColour);
    }

    private bool IsOpen(Road road) => Board.IsOpen(road.From) && Board.IsOpen(road.To);

    /// <summary>Daylight runs down the tunnels, and each mole that it reaches gets out.</summary>
    private async Task Escape(List<int> chain)
    {
        // A hole that is cut off from the exit also makes the board wrong, even if every mole is
        // reached. Then no mole cries.
        if (!Board.IsSolved)
        {
            Play("incorrect");
            Buddy.Startle();
            foreach (var mole in Board.Moles.Except(chain))
                targetElements[mole].ShowCriedMogVisible();
        }
        roadTop.Colour = CorrectedColour;
        // The chain starts at the exit with the nearest cells first, and each escape is awaited,
        // so the light moves outwards step by step.
        foreach (var cell in chain)
        {
            ConnectCorrectedRoad(cell);
            targetElements[cell].ShowCorrectedHole();
            await targetElements[cell].EscapeAnimation();
        }
    }

    private void ConnectCorrectedRoad(int cell)
    {
        // Each road is found through its From cell alone. Both ends of an open road are in the
        // chain if one is, so none that is joined to the exit is left out.
        foreach (var road in roads.Where(road => road.From == cell && IsOpen(road)))
            road.Line.Colour = CorrectedColour;
    }

    private void ShowHappyMog()
    {
        mogOnGround.Picture = Art("mole_happy");
        // The height is divided by the zoom, so that the hop looks equally high on small and large
        // boards.
        mogOnGround.Node.HopTo(mogOnGround.Node.Anchored, 22 / Field.Zoom, 1.2f, hops: 3);
        Effects.Stars(mogOnGround.Node);
    }

    /// <summary>A guide line between two cells, or a tunnel once both are open.</summary>
    private sealed record Road(int From, int To, Line Line);
}
