/*
 * Plays the lamp puzzle on the screen. Build makes one element per cell, a tap on it calls Move,
 * and Animate then compares nothing but the Board, which already holds the move, to put the lamp
 * or take it away. Both ways run through SweepAllDirection, which passes the light or the dark
 * along the rays cell by cell. Rules and lamp positions live in the Board; the elements hold
 * pictures and a count of the lights that reach them.
 */
using Games.Logic;

namespace Games.GhostMansion;

/// <summary>The child sets lamps in a dark house. A lamp that wakes a ghost is taken back, and so is the last one while a floor stays dark.</summary>
[Game("ghostmansion", Preview = 8)]
public sealed class GhostMansionController : BoardGame<GhostMansionBoard, int>
{
    private const float MissAnimDuration = 1,
        AngryAnimDuration = 1,
        JoySeconds = 0.5f;

    private static readonly Colour Wall = Colour.Hex("#e58fb4"),
        Cellar = Colour.Hex("#1d1740");

    private Onlooker cat = null!;
    /// <summary>
    /// Set by PutLump and read by TakeBack, which has to know whose light to withdraw.
    /// </summary>
    private int lastLamp;

    public StockCount LampCount { get; private set; } = null!;
    /// <summary>
    /// In the order of the grid's cells, so that a cell's number is also its index here.
    /// </summary>
    public List<GhostMansionElement> TargetElements { get; private set; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    /// <summary>
    /// This holds for a solved board too, since a solution uses up the lamps; IsSolved is what
    /// tells the two apart.
    /// </summary>
    protected override bool IsDeadEnd => Board.LampsLeft == 0 || Board.WokenGhosts.Any();

    private CellField Places => new(Board.Grid);

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.Tint(Colour.Hex("#5b3f8c"));
        screen.AddScenery(Folder);
        Furnish(screen);
        LampCount = StockSign.Create(screen, Art("lamp"));
        cat = new Onlooker(this, screen.Side, "cat", 200, new Vector2(0, -screen.Side.Size.Y / 2 - 10));
    }

    /// <summary>Withdraws one ray of light from a cell, whatever walls that cell has itself.</summary>
    public async Task DarkenDirection(int cell, Direction way)
    {
        foreach (var reached in Board.Ray(cell, way, passesOwnWall: true))
        {
            TargetElements[reached].DarkenFloor();
            await Wait.Frame();
        }
    }

    protected override GhostMansionBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        cat.Calm();
        Field.Size = Places.Size;
        Fit(Places);
        Screen.FitScenery(Field);
        // Slab, rooms and walls are made in this order, and the walls must exist before their node
        // can be looked up below.
        MazePictures.Slab(Field, Places.Size, Places.Cell, Cellar);
        TargetElements = [.. Board.Grid.Cells.Select(CreateElement)];
        MazePictures.Walls(Field, Places, Board.Walls.All, Wall);
        // The walls lie across the rooms and must not take the taps meant for them.
        Field.Child("walls")!.Group().CatchesPointer = false;
    }

    protected override void ShowBoard() => LampCount.Set(Board.LampsLeft);

    /// <summary>
    /// Tries the move on a copy, which has its own lamps, so the real board stays as it is. Refused
    /// are bookcases, ghosts and, when no lamp is left, a floor without one; a floor with a lamp
    /// can still give it back.
    /// </summary>
    protected override bool Ignores(int cell) => !Board.Copy().Apply(cell);

    protected override Task Animate(GhostMansionBoard before, int cell)
    {
        if (Board.HasLamp(cell))
            return PutLump(cell);
        Play("lamp_off");
        // The next tap need not wait for the light to withdraw.
        Run(() => RemoveLump(cell));
        return Task.CompletedTask;
    }

    protected override async Task LeaveDeadEnd()
    {
        cat.Startle();
        Buddy.Startle();
        var woken = Board.WokenGhosts.ToList();
        Play(woken.Count > 0 ? "ghost_awake" : "miss");
        foreach (var ghost in woken)
            TargetElements[ghost].PlayAngryAnimation(AngryAnimDuration);
        // Dark floors blink only if no ghost woke, so the child sees one reason at a time.
        foreach (var floor in woken.Count > 0 ? [] : Board.DarkFloors)
            TargetElements[floor].PlayMissingAnimation(MissAnimDuration);
        await Wait.Seconds(woken.Count > 0 ? AngryAnimDuration : MissAnimDuration);
        cat.Calm();
        // The base step waits until the animations have had their time, with the wrong lamp still
        // in view.
        await base.LeaveDeadEnd();
    }

    protected override Task TakeBack(GhostMansionBoard undone) => RemoveLump(lastLamp);

    protected override IEnumerable<Gesture> Gestures(int cell) => [Gesture.Tap(TargetElements[cell].Node.CanvasCentre)];

    protected override async Task Celebrate()
    {
        Play("all_lit");
        cat.Cheer();
        Effects.Stars(Screen.Board);
        TargetElements.ForEach(element => element.Cheer());
        await Wait.Seconds(JoySeconds);
    }

    private Task PutLump(int cell)
    {
        lastLamp = cell;
        Play("cube_pita");
        TargetElements[cell].PutLamp();
        return SweepAllDirection(cell, element => element.IlluminateFloor());
    }

    private Task RemoveLump(int cell)
    {
        TargetElements[cell].RemoveLamp();
        return SweepAllDirection(cell, element => element.DarkenFloor());
    }

    /// <summary>The four rays advance together, a cell in each frame.</summary>
    private async Task SweepAllDirection(int cell, Action<GhostMansionElement> reach)
    {
        LampCount.Change(Board.LampsLeft);
        reach(TargetElements[cell]);
        var rays = Board.Rays(cell);
        // The grid is square, so Columns is enough steps for upright rays too. On an open board of
        // 3 by 3 with a lamp in cell 0, step 0 reaches 1 and 3, step 1 reaches 2 and 6, and step 2
        // reaches none. A sweep thus lasts the same number of frames wherever the lamp stands.
        for (var step = 0; step < Board.Grid.Columns; step++)
        {
            foreach (var ray in rays.Where(ray => step < ray.Count))
                reach(TargetElements[ray[step]]);
            await Wait.Frame();
        }
    }

    private GhostMansionElement CreateElement(int cell)
    {
        var element = Make.Box(Field, "Floor", new Vector2(Places.Cell), Places.At(cell)).Add<GhostMansionElement>();
        element.SetValues(Board, cell, () => Move(cell));
        return element;
    }
}
