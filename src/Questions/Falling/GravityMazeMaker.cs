/*
 * Makes gravity mazes from random sketches. GravityMaker scatters start, goal, rocks and walls,
 * and Write turns a sketch into the comma-separated codes of a question, adding floors where they
 * are missing. The makers derived from it supply the rules, the recipes and IsTwist, which decides
 * the moves that count towards a recipe's Twists.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.GravityMaze;
using Games.Kit;

namespace Brelvox.Questions.Falling;

/// <summary>
/// The recipe tables give these by position: new(5, 4, 5, 2, 3) is 5 columns, 4 rows, 5 floors, 2
/// rocks and 3 twists.
/// </summary>
public sealed record GravityRecipe(int Columns, int Rows, int Floors, int Rocks, int Twists) : MazeRecipe(Twists);

public abstract class GravityMaker(GravityRules rules) : MazeMaker<GravityRecipe, GravityBoard>(rules)
{
    public override int ThinkingSeconds => 10;

    protected override int Choice => 1;

    protected override int MostChanges => 1200;

    protected override int SearchLimit => 1200;

    protected override MazeSketch[] Sketch(GravityRecipe recipe, Random random) =>
        [
            new MazeSketch(new CellGrid(recipe.Columns, recipe.Rows))
                .Scatter("s", 1, random)
                .Scatter("g", 1, random)
                .Scatter("r", recipe.Rocks, random)
                .ScatterWalls(2 * recipe.Floors, random),
        ];

    /// <summary>Of a sketch's walls only the lying ones count, about half. What would hang in the air gets a floor.</summary>
    protected override JsonMap Write(MazeSketch[] floors)
    {
        var codes = CellCodes.ByCommas(floors[0].Rows().Cast<string>());
        string Code(int cell)
        {
            var thing = codes[cell][..1];
            // The goal and the bottom row never get a floor mark, even where the sketch has a wall
            // there.
            if (thing == "g" || codes.Grid.Next(cell, Direction.Down) is not { } below)
                return thing;
            // An empty cell has a floor only if the sketch drew one. A start or rock also gets one
            // unless a rock lies below: "r" over "." becomes "r_", but "r" over "r" stays "r", so
            // rocks can be stacked.
            return codes.Has(cell, '_') || thing != "." && !codes.Has(below, 'r') ? thing + "_" : thing;
        }
        var rows = codes.Grid.Cells.Select(Code).Chunk(codes.Grid.Columns);
        return new() { ["maze"] = rows.Select(row => string.Join(',', row)).ToList<object?>() };
    }
}

/// <summary>A twist is a reversal, or a step onto a rock.</summary>
public sealed class GravityMazeMaker() : GravityMaker(new GravityMazeRules())
{
    protected override IReadOnlyList<Stretch<GravityRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 3, new(4, 2, 0, 0, 1)),
        new(2, 6, 4, 6, new(4, 3, 2, 0, 2)),
        new(7, 14, 5, 7, new(5, 3, 3, 1, 2)),
        new(15, 27, 7, 9, new(5, 4, 5, 2, 3)) { FewestBlindPresses = 110 },
        new(28, 44, 9, 12, new(6, 4, 6, 3, 4)) { FewestBlindPresses = 110 },
        new(45, 62, 12, 15, new(7, 5, 10, 5, 5)) { FewestBlindPresses = 80 },
        new(63, 80, 15, 19, new(8, 5, 12, 6, 6)),
        new(81, 100, 19, 24, new(9, 6, 17, 9, 8)),
    ];

    protected override bool IsTwist(GravityBoard before, Direction way, GravityBoard after) =>
        way == GravityBoard.Reverse || !after.HasFloor(after.Player, after.Gravity);
}
