/*
 * Gives MazeMaker what it needs for mazes with statues to push: a table of recipes, a random first
 * sketch and a test for twists. The rules come in through the constructor, so a derived maker can
 * bring its own rules and table and still use Sketch and IsTwist.
 */
using Core;
using Games.Kit;
using Games.MoaiMaze;

namespace Brelvox.Questions.Pushing;

/// <param name="Twists">Different statues that are pushed.</param>
public sealed record MoaiMazeRecipe(int Size, int Statues, int Walls, int Twists) : MazeRecipe(Twists);

public class MoaiMazeMaker(BoardRules<Direction> rules) : MazeMaker<MoaiMazeRecipe, MoaiMazeBoard>(rules)
{
    public MoaiMazeMaker()
        : this(new MoaiMazeRules()) { }

    protected override int SearchLimit => 1500;

    protected override int MostChanges => 1200;

    protected override int MostTries => 320;

    protected override int Choice => 1;

    protected override double Breadth => 3;

    protected override IReadOnlyList<Stretch<MoaiMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(3, 1, 3, 1)) { FirstMove = nameof(Direction.Down) },
        new(2, 6, 3, 5, new(3, 2, 2, 1)),
        new(7, 14, 5, 7, new(4, 3, 5, 2)),
        new(15, 29, 7, 10, new(4, 4, 5, 2)),
        new(30, 49, 10, 13, new(5, 6, 9, 3)),
        new(50, 69, 13, 17, new(5, 7, 9, 4)),
        new(70, 87, 16, 21, new(6, 9, 17, 5)),
        new(88, 100, 21, 26, new(6, 11, 16, 6)),
    ];

    protected override MazeSketch[] Sketch(MoaiMazeRecipe recipe, Random random) =>
        [
            new MazeSketch(new CellGrid(recipe.Size, recipe.Size))
                .Scatter("s", 1, random)
                .Scatter("g", 1, random)
                .Scatter("o", recipe.Statues, random)
                .ScatterWalls(recipe.Walls, random),
        ];

    /// <summary>
    /// A push counts while the statue still stands on its first cell: pushing one statue three
    /// cells onward is one twist, pushing two statues once each is two. This has to be read from
    /// the board before the move.
    /// </summary>
    protected override bool IsTwist(MoaiMazeBoard before, Direction way, MoaiMazeBoard after) =>
        before.MoaiAhead(way) is { } pushed && before.MoaiList[pushed].Pos == before.MoaiList[pushed].FirstPos;
}
