/*
 * Holds wishes for a fort and turns them into the codes of a question. Random and Changed draw the
 * wishes, and Codes settles them on a copy: first the start, then the runs, then the stairs. A
 * wish that does not fit is only left out of the codes, so it can reappear after a later change.
 * Changes return a new sketch that shares the untouched arrays, so nobody may write into them.
 */
using Core;
using Games.Kit;

namespace Brelvox.Questions.Climbing;

/// <summary>A fort in the making: blocks, rocks and stairs on single cells, and over them straight runs of bricks and bridges.</summary>
public sealed record RittaiCrashSketch(CellGrid Grid, string[] Ground, RittaiCrashSketch.Run[] Runs, int Start)
{
    public const string Block = "x",
        Brick = "r",
        Bridge = "b",
        Rock = "s",
        Stair = "l";

    private const string Floor = "";

    /// <summary>The best seen first.</summary>
    private static readonly (Direction Way, string Code)[] Stairs =
    [
        (Direction.Up, "lu"),
        (Direction.Left, "ll"),
        (Direction.Right, "lr"),
        (Direction.Down, "ld"),
    ];

    public static RittaiCrashSketch Random(RittaiCrashRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        // Bricks come before bridges, and Changed keeps that order, so no wall can later cover a
        // block that bears a bridge.
        var runs = Enumerable.Repeat(Brick, recipe.Walls).Concat(Enumerable.Repeat(Bridge, recipe.Bridges));
        return new(
            grid,
            [.. grid.Cells.Select(_ => AnyGround(recipe, random))],
            [.. runs.Select(code => AnyRun(code, grid, random))],
            random.Next(grid.Count)
        );
    }

    public RittaiCrashSketch Changed(RittaiCrashRecipe recipe, Random random)
    {
        // Of 20 lots, 1 moves the start, 5 redraw a run, 8 redraw one cell and 6 redraw two
        // neighbours. Without runs, their 5 lots go to the single cell.
        var lot = random.Next(20);
        if (lot == 0)
            return this with { Start = random.Next(Grid.Count) };
        if (lot < 6 && Runs.Length > 0)
        {
            var moved = random.Next(Runs.Length);
            return this with { Runs = [.. Runs.Select((run, i) => i == moved ? AnyRun(run.Code, Grid, random) : run)] };
        }
        var cell = random.Next(Grid.Count);
        var changed = With(cell, AnyGround(recipe, random));
        return lot < 14 ? changed : changed.With(random.OneOf(Grid.Neighbours(cell)), AnyGround(recipe, random));
    }

    public RittaiCrashSketch With(int cell, string code) =>
        this with
        {
            Ground = [.. Ground[..cell], code, .. Ground[(cell + 1)..]],
        };

    /// <summary>As a question writes it, still without a goal. A run that has no room is left out, and so is a stair without a block.</summary>
    public string[] Codes()
    {
        string[] codes = [.. Ground];
        // Set before the runs, because Lay refuses any cell that holds the start.
        codes[Start] = "h";
        foreach (var run in Runs)
            Lay(codes, run);
        for (var cell = 0; cell < codes.Length; cell++)
        {
            // Stairs wait until the runs lie, since a run may cover the block they lean on. With
            // blocks to the left and right, "ll" wins as the earlier entry; with none, the default
            // entry has a null code and the cell becomes floor.
            if (codes[cell] == Stair)
                codes[cell] =
                    Stairs.FirstOrDefault(stair => Grid.Next(cell, stair.Way) is { } next && codes[next] == Block).Code ?? Floor;
        }
        return codes;
    }

    private static string AnyGround(RittaiCrashRecipe recipe, Random random) =>
        random.Next(20) switch
        {
            < 8 => Floor,
            < 17 => Block,
            < 19 => Stair,
            _ => recipe.Rocks > 0 ? Rock : Block,
        };

    private static Run AnyRun(string code, CellGrid grid, Random random) =>
        new(code, random.Next(grid.Count), random.Next(2) == 0 ? Direction.Right : Direction.Down, random.Next(2, 4));

    private void Lay(string[] codes, Run run)
    {
        // The edge cuts a run short: three cells begun in the last column but one and heading
        // right become two.
        var cells = new List<int> { run.First };
        while (cells.Count < run.Length && Grid.Next(cells[^1], run.Way) is { } next)
            cells.Add(next);
        // No run covers the start or another run, nor touches one of its own kind. So walls stay
        // separate, and no bridge takes the block that bears an earlier one.
        var isFree = cells.TrueForAll(cell =>
            codes[cell] is Floor or Block or Stair or Rock && Grid.Neighbours(cell).All(next => codes[next] != run.Code)
        );
        // Bricks stand anywhere, but a bridge needs a block beyond both ends; the edge of the grid
        // does not count as one.
        var isHeld = run.Code == Brick || Bears(cells[0], run.Way.Opposite()) && Bears(cells[^1], run.Way);
        if (cells.Count > 1 && isFree && isHeld)
            cells.ForEach(cell => codes[cell] = run.Code);

        bool Bears(int end, Direction way) => Grid.Next(end, way) is { } next && codes[next] == Block;
    }

    public sealed record Run(string Code, int First, Direction Way, int Length);
}
