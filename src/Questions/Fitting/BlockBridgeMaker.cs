/*
 * Makes a river that can be crossed only with the full number of needed rafts. Draw takes a plan
 * with its rafts, adds spares, shuffles and turns them, and then asks Shortcut again and again for
 * a bridge of fewer rafts, fencing off each one found. Draws that need too many walls, or none
 * where some are wanted, are given up, as are those that can be solved without the turn button the
 * recipe offers.
 */
using Brelvox.Engine.Storage;
using Games.BlockBridge;
using Games.Kit;
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Brelvox.Questions.Fitting;

/// <param name="Sizes">The squares of each raft that is needed.</param>
/// <param name="Walls">At most; where any are allowed there is one at least.</param>
/// <param name="Spare">Rafts that are not needed.</param>
public sealed record RiverRecipe(int Side, int[] Sizes, RotateButton Button, int Walls, int Spare = 0);

/// <summary>Lays rafts along a way through the river, then fences off each bridge that needs fewer of them.</summary>
public sealed class BlockBridgeMaker() : BoardMaker<RiverRecipe>(new BlockBridgeRules())
{
    public override int ThinkingSeconds => 10;

    protected override int SearchLimit => 1500;

    protected override IReadOnlyList<Stretch<RiverRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, [1], RotateButton.None, Walls: 0)),
        new(2, 4, 1, 1, new(3, [2], RotateButton.None, Walls: 0, Spare: 1)),
        new(5, 9, 2, 2, new(4, [2, 3], RotateButton.None, Walls: 0)),
        new(10, 11, 1, 1, new(3, [3], RotateButton.Pulses, Walls: 0)),
        new(12, 14, 1, 1, new(3, [2], RotateButton.None, Walls: 2)),
        new(15, 24, 2, 2, new(4, [2, 3], RotateButton.Pulses, Walls: 0)) { FewestBlindPresses = 50 },
        new(25, 36, 2, 2, new(4, [3, 4], RotateButton.Turns, Walls: 3)) { FewestBlindPresses = 50 },
        new(37, 49, 3, 3, new(5, [2, 3, 4], RotateButton.Turns, Walls: 3)) { FewestBlindPresses = 60 },
        new(50, 66, 3, 3, new(5, [3, 4, 4], RotateButton.Turns, Walls: 5)),
        new(67, 82, 3, 3, new(6, [4, 4, 5], RotateButton.Turns, Walls: 6, Spare: 1)),
        new(83, 100, 4, 4, new(6, [3, 4, 4, 4], RotateButton.Turns, Walls: 8)),
    ];

    protected override JsonMap? Draw(RiverRecipe recipe, Random random)
    {
        if (RiverPlan.Draw(new CellGrid(recipe.Side, recipe.Side), recipe.Sizes, random) is not { } plan)
            return null;
        // A spare has the size of the last raft listed. One that cannot be laid is left out, and
        // the question goes on without it.
        var spares = Enumerable.Range(0, recipe.Spare).Select(_ => TouchingPieces.Lay(plan.Grid, [recipe.Sizes[^1]], random));
        var rafts = plan.Rafts.Concat(spares.SelectMany(spare => spare ?? [])).ToArray();
        random.Shuffle(rafts);
        // Without a button the rafts keep the pose they have in the plan, since the player could
        // not turn them back.
        var blocks = rafts
            .Select(raft => Rows(raft.Turned(recipe.Button == RotateButton.None ? 0 : random.Next(4))))
            .ToList<object?>();
        // The rafts and their turns are settled above and shared by each question built here,
        // while the plan's rows are read anew and so show the latest walls.
        JsonMap Question(RotateButton button) =>
            new()
            {
                ["board"] = plan.Rows(),
                ["blocks"] = blocks,
                ["rotatebutton"] = (int)button,
            };

        var walls = 0;
        // With three needed rafts it looks for bridges of two or fewer. Each round costs one wall,
        // so a recipe with none gives up at the first shortcut. The board has to be rebuilt each
        // time, as a new wall may leave another shortcut open.
        while (Shortcut(new BlockBridgeBoard(Question(recipe.Button)), recipe.Sizes.Length - 1) is { } route)
            if (++walls > recipe.Walls || !plan.Fence(route, random))
                return null;
        if (walls == 0 && recipe.Walls > 0)
            return null;
        // Plays the same turned rafts with the button taken away. A solution found within the
        // search limit means that the button is not needed.
        var needsNoTurn =
            recipe.Button != RotateButton.None
            && new BlockBridgeBoard(Question(RotateButton.None)).Solve(SearchLimit) is not null;
        return needsNoTurn ? null : Question(recipe.Button);
    }

    /// <returns>The walk over a bridge of at most so many rafts, if there is one.</returns>
    private static List<int>? Shortcut(BlockBridgeBoard board, int rafts)
    {
        // Checked before any raft is laid, so a limit of 0 still finds a river that can be crossed
        // bare.
        if (board.CanGoToGoalCheck())
            return board.SearchGoalRoute();
        // Goes depth first, one raft less at each step. Each move is tried on its own copy, so a
        // dead end leaves this board as it was.
        foreach (var move in rafts > 0 ? board.Moves() : [])
        {
            var next = (BlockBridgeBoard)board.Copy();
            if (next.Apply(move) && Shortcut(next, rafts - 1) is { } route)
                return route;
        }
        return null;
    }

    private static List<object?> Rows(Polyomino raft) => SquareRows.Of(raft, square => raft.Squares.Contains(square) ? "f" : "e");
}
