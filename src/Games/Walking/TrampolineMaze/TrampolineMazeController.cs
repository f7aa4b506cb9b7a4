/*
 * Draws the trampoline maze and plays its moves without changing the board. Build lays out the
 * floor, trampolines, walls, goal and player, and ShowBoard puts the player on its cell. Animate
 * plays an accepted move and Bump a refused one. Both use Follow, which walks to the first cell of
 * the route and calls Throw for each further one.
 */
namespace Games.TrampolineMaze;

/// <summary>A rabbit at the fair bounces over the walls to a golden carrot.</summary>
[Game("trampolinemaze")]
public sealed class TrampolineMazeController : PadMaze<TrampolineMazeBoard>
{
    private const float WalkAnimDuration = 0.2f,
        JumpAnimDuration = 0.2f,
        DipDuration = JumpAnimDuration / 5;
    private const float JumpHeight = 75,
        GoalRise = 125;

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#9be79f", "#fff6dc", "#ff8f7a")),
        (20, new("#9fe3f5", "#fff6df", "#ffab47")),
        (40, new("#ffe08f", "#fff8e4", "#5fcf86")),
        (60, new("#ffc2d9", "#fff5e2", "#b18cf5")),
        (80, new("#b9b0fa", "#fff4e6", "#ff7fae"))
    );

    private readonly Dictionary<int, TrampolineMazeTile> trampolines = [];
    private CellField cells;
    private MazeWalker player = null!;
    private Image goal = null!;

    protected override TrampolineMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        Screen.Tint(colours.Panel);
        MazePictures.Floor(Field, cells, colours);
        // Entries from an earlier Build would otherwise remain and point to tiles of the board
        // before.
        trampolines.Clear();
        foreach (var cell in Board.Grid.Cells.Where(Board.IsJump))
            trampolines[cell] = Make.Box(Field, "trampoline", new Vector2(cells.Cell * 0.86f), cells.At(cell))
                .Add<TrampolineMazeTile>();
        MazePictures.Walls(Field, cells, Board.Walls.All, colours.Wall);
        goal = MazePictures.Goal(Field, Art("carrot"), cells.At(Board.Goal));
        player = MazeWalker.Create(Field, "rabbit");
        Fit(cells);
    }

    protected override void ShowBoard()
    {
        player.Place(cells.At(Board.Player));
        player.Face(Direction.Down);
    }

    /// <summary>
    /// The route has to come from the board before the move, because Route starts at Player, which
    /// Apply has set to the landing cell.
    /// </summary>
    protected override Task Animate(TrampolineMazeBoard before, Direction way) => Follow(before.Route(way), way);

    protected override async Task Bump(Direction way)
    {
        // Apply refuses in two cases. An empty route means that the first step is blocked, so the
        // rabbit only bumps. Otherwise the last cell is a trampoline with the board's end behind
        // it, and the rabbit follows the route up to there.
        if (Board.Route(way) is not [.., var lastTrampoline] route)
        {
            Play("crash");
            await player.Bump(way, WalkAnimDuration);
            return;
        }
        await Follow(route, way);
        // Scheduled before the throw is awaited, so that it sounds during it: the leap starts
        // after 0.04 seconds and lasts 0.2, which puts 0.14 at its middle.
        After(DipDuration + 0.1f, () => Play("crash"));
        // There is no cell to land on, so the throw goes up and comes down on the same trampoline.
        await Throw(lastTrampoline, lastTrampoline, way);
        Effects.Smoke(trampolines[lastTrampoline].Node);
        // The refused move left the board as it was, so the rabbit is put back where the board has
        // it.
        player.Place(cells.At(Board.Player));
    }

    /// <summary>The carrot leaps up and drops into the rucksack.</summary>
    protected override Task Celebrate()
    {
        Play("complete");
        // The carrot arrives after 0.15 seconds up and 0.3 down in the sequence below, so this has
        // to change with them.
        After(0.45, () => Play("goal"));
        player.Face(Direction.Up);
        var gold = Make.Picture(player.Body, Art("rucksack_gold"), "gold", player.Node.Size, new Vector2(0, 24));
        gold.Alpha = 0;
        var carrot = goal.Node;
        carrot.KillTweens();
        // As a child of the player the carrot moves in the player's coordinates, so a height of 0
        // is the rabbit itself.
        carrot.SetParent(player.Node);
        Tween
            .Sequence(carrot)
            .Append(carrot.MoveYTo(GoalRise, 0.15f))
            .Append(carrot.MoveYTo(0, 0.3f))
            .Join(carrot.TurnTo(30, 0.3f))
            .Join(carrot.ScaleTo(0.3f, 0.3f))
            .Call(() => Effects.Stars(player.Node))
            .Append(gold.FadeTo(1, 0.3f))
            .Join(goal.FadeTo(0, 0.3f));
        // The sequence is not awaited, so the caller goes on while it still plays.
        return Task.CompletedTask;
    }

    /// <summary>
    /// Needs a route of at least one cell. The pairs are neighbours in the route: [4, 5, 6] gives
    /// the throws 4 to 5 and 5 to 6, and a single cell gives none. Route goes on only from
    /// trampolines, so each from has its tile.
    /// </summary>
    private async Task Follow(List<int> route, Direction way)
    {
        Play("walk");
        After(WalkAnimDuration / 2, () => Play("walk"));
        await player.Walk(way, cells.At(route[0]), WalkAnimDuration).Ease(Ease.Linear);
        foreach (var (from, to) in route.Zip(route.Skip(1)))
            await Throw(from, to, way);
    }

    /// <summary>
    /// Takes 0.04 seconds for the dip and 0.2 for the flight. The node travels between the cells
    /// while the body hops on its own, or changes its scale on a vertical throw.
    /// </summary>
    private async Task Throw(int from, int to, Direction way)
    {
        Play("jump");
        trampolines[from].Spring(JumpAnimDuration);
        var dip = new Vector2(0, way == Direction.Down ? 22 : -15);
        await Tween
            .Sequence(player)
            .Append(player.Node.AnchoredTo(cells.At(from) + dip, DipDuration))
            .Call(() => player.Face(way, "_jump"))
            .Append(player.Node.AnchoredTo(cells.At(to), JumpAnimDuration).Ease(Ease.Linear))
            .Join(
                way.IsVertical()
                    ? player.Body.PunchScale(0.3f, JumpAnimDuration, 1, 0)
                    : player.Body.HopTo(Vector2.Zero, JumpHeight, JumpAnimDuration)
            );
        player.Face(way);
    }
}
