/*
 * Draws a square with puddles and plays the panda's steps, jumps and failed tries. Build lays
 * floor, puddles, umbrella and panda, and ShowBoard puts the panda on its cell. Animate asks the
 * board before the move whether a puddle lay ahead, and so picks a walk or a jump. Bump asks the
 * present board, which a refused move has left unchanged.
 */
namespace Games.PuddleMaze;

/// <summary>A panda hops across a rainy square to fetch its umbrella.</summary>
[Game("puddlemaze")]
public sealed class PuddleMazeController : PadMaze<PuddleMazeBoard>
{
    /// <summary>Larger than a cell, or panda and umbrella would be lost among so many puddles.</summary>
    private const float FigureSize = 1.2f * CellField.UsualCell;

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#b4dfe6", "#f3fae6", "#6cc776")),
        (20, new("#c5cdf5", "#faf5ee", "#58bf93")),
        (40, new("#bfe3bb", "#fcf6ea", "#e89a62")),
        (60, new("#f3cdb8", "#f3fae8", "#77b865")),
        (80, new("#8f9ad6", "#faf3f0", "#c48ae0"))
    );

    /// <summary>
    /// By cell, for puddle cells only: looking up a dry cell would throw.
    /// </summary>
    private readonly Dictionary<int, PuddleMazeTile> puddles = [];
    private CellField cells;
    private PuddleMazePlayer player = null!;
    private Image goal = null!;

    protected override bool HasUndo => false;

    protected override bool AllowsUndo => false;

    protected override PuddleMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        Screen.Tint(colours.Panel);
        MazePictures.Floor(Field, cells, colours);
        puddles.Clear();
        foreach (var cell in Board.Grid.Cells.Where(Board.IsPuddle))
        {
            puddles[cell] = Make.Box(Field, "puddle", new Vector2(cells.Cell), cells.At(cell)).Add<PuddleMazeTile>();
            // Half the row is added because the cell number alone may repeat down a column. On a
            // board 6 wide, cells 0, 6, 12 and 18 get 0, 6, 13 and 19, so the look changes after
            // two rows.
            puddles[cell].SetPuddle(cell + Board.Grid.Row(cell) / 2);
        }
        // The list is empty because this board has no walls between its cells.
        MazePictures.Walls(Field, cells, [], colours.Wall);
        goal = MazePictures.Goal(Field, Art("umbrella"), cells.At(Board.GoalIndex), FigureSize);
        player = MazeWalker.Create<PuddleMazePlayer>(Field, "panda", FigureSize);
        Fit(cells);
    }

    protected override void ShowBoard() => player.Place(cells.At(Board.PlayerPositionIndex));

    protected override async Task Animate(PuddleMazeBoard before, Direction way)
    {
        var nextPos = cells.At(Board.PlayerPositionIndex);
        // Only the old board can tell: after a jump from cell 5 over puddle 6, Board stands on 7
        // and would look at 8.
        if (before.PuddleAhead(way) is not { } puddle)
        {
            Play("step");
            // WalkingSpeed is the time of the step in seconds, so a larger value makes the panda
            // slower.
            await player.Walk(way, nextPos, PuddleMazePlayer.WalkingSpeed).Ease(Ease.OutCubic);
            return;
        }
        Play("jump");
        puddles[puddle].Wobble();
        await player.Jump(way, nextPos);
    }

    /// <summary>The water that is too wide to jump wobbles.</summary>
    protected override async Task Bump(Direction way)
    {
        Play("crash");
        // Without a puddle ahead, the panda stands at the edge. With one, the cell behind it is
        // off the board or a puddle too, since dry ground would have allowed the jump. A second
        // cell is therefore sure to have an entry in puddles.
        if (Board.PuddleAhead(way) is { } first)
        {
            puddles[first].Wobble();
            if (Board.Grid.Next(first, way) is { } second)
                puddles[second].Wobble();
        }
        await player.PlayPunchAnim(way);
    }

    /// <summary>The umbrella goes up, and a rainbow comes out.</summary>
    protected override Task Celebrate()
    {
        Play("jump");
        // The panda hops twice, each time for GoalHopSeconds, so this sound falls on the second
        // hop.
        After(PuddleMazePlayer.GoalHopSeconds, () => Play("jump"));
        player.PlayGoalAnimation();
        var rainbow = Make.Picture(player.Node, Art("rainbow"), "rainbow", new Vector2(380, 209), new Vector2(0, 40)).Node;
        // Being a child of the player, the rainbow would cover the panda if it were not moved
        // behind it.
        rainbow.MoveFirst();
        rainbow.ScaleTo(1, 0.4f).From(0).Ease(Ease.OutBack);
        player.Take(goal.Node, new Vector2(58, 78));
        goal.Node.MoveFirst();
        return Task.CompletedTask;
    }
}
