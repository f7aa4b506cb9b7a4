/*
 * Searches for a board with two beams by changing a random one step by step. Draw scatters
 * figures, mirrors and blanks over a square and swaps two cells at a time; Rate scores the board,
 * and a swap that lowers the score is undone. The local function Question reads the array that the
 * swaps change, so it writes down the board as it stands at the moment of the call.
 */
using Brelvox.Engine.Storage;
using Games.DoubleLaserBeam;
using Games.Kit.Beams;

namespace Brelvox.Questions.Routes;

/// <param name="Turns">The two beams together need at least so many.</param>
/// <param name="Shared">So many mirrors are used on both faces.</param>
public sealed record TwoBeamRecipe(int Side, int Mirrors, int Turns, int Shared);

/// <summary>Scatters lighthouses, boats and mirrors, and moves them about until both beams have long ways that get in each other's way.</summary>
public sealed class DoubleLaserBeamMaker() : BoardMaker<TwoBeamRecipe>(new DoubleLaserBeamRules())
{
    private const string Figures = "AaBb";

    private const int ChangesPerMirror = 30,
        MostRoutes = 2,
        PositionsPerMirror = 5;

    public override int ThinkingSeconds => 12;

    protected override IReadOnlyList<Stretch<TwoBeamRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(3, 2, 2, 0)),
        new(2, 5, 1, 3, new(4, 3, 3, 0)),
        new(6, 9, 1, 3, new(4, 3, 4, 1)),
        new(10, 14, 2, 4, new(4, 5, 5, 1)),
        new(15, 29, 2, 5, new(5, 7, 6, 1)),
        new(30, 49, 3, 6, new(5, 10, 8, 1)),
        new(50, 69, 4, 8, new(6, 13, 11, 2)),
        new(70, 87, 5, 9, new(6, 16, 13, 2)),
        new(88, 100, 6, 11, new(7, 20, 16, 3)),
    ];

    /// <summary>
    /// A side of 4 with 3 mirrors gives 16 cells: four figures, three mirrors, nine blanks, and 90
    /// changes. Swaps only move things, so these counts hold to the end.
    /// </summary>
    protected override JsonMap? Draw(TwoBeamRecipe recipe, Random random)
    {
        var mirrors = Enumerable.Range(0, recipe.Mirrors).Select(_ => IsTutorial(recipe) ? 1 : random.Next(2));
        var cells = (Figures + string.Concat(mirrors)).PadRight(recipe.Side * recipe.Side, '.').ToCharArray();
        random.Shuffle(cells);
        var headings = random.GetItems<char>("urdl", 2);
        JsonMap Question() =>
            new()
            {
                ["pair"] = new List<object?>
                {
                    new List<object?> { "A", "a", $"{headings[0]}" },
                    new List<object?> { "B", "b", $"{headings[1]}" },
                },
                ["wall"] = string.Join(',', cells.Chunk(recipe.Side).Select(row => new string(row))),
            };

        var best = Rate(Question(), recipe);
        for (var change = 0; change < ChangesPerMirror * recipe.Mirrors; change++)
        {
            // Equal signs, or the same cell drawn twice, would give the same board, so the costly
            // rating is spared.
            var (one, other) = (random.Next(cells.Length), random.Next(cells.Length));
            if (cells[one] == cells[other])
                continue;
            (cells[one], cells[other]) = (cells[other], cells[one]);
            // A swap that rates the same is kept too, so that the search can cross level ground
            // instead of halting there.
            var rating = Rate(Question(), recipe);
            if (rating.CompareTo(best) >= 0)
                best = rating;
            else
                (cells[one], cells[other]) = (cells[other], cells[one]);
        }
        // Rate caps both parts of the depth, so this sum is the highest there is, and it is
        // reached only if each route has enough turns and enough shared mirrors.
        return best.Depth == recipe.Turns + recipe.Shared ? Question() : null;
    }

    private static bool IsTutorial(TwoBeamRecipe recipe) => recipe.Mirrors == DoubleLaserBeamTutorial.Turns;

    /// <summary>
    /// Tuples compare from the left: positions decide only between boards of equal depth, and count
    /// no further than five per mirror.
    /// </summary>
    private (int Depth, int Positions) Rate(JsonMap question, TwoBeamRecipe recipe)
    {
        // Of the first board the rules also ask that it suits the tutorial.
        question["sortingnum"] = IsTutorial(recipe) ? 1L : null;
        var board = new DoubleLaserBeamBoard(question);
        var routes = board.Routes(SearchLimit);
        var hasIdleLaser = board.Lasers.Any(laser => board.Path(laser).End == BeamEnd.Goal);
        // Unusable boards get (0, 0): no route, too many routes, a beam that reaches a goal before
        // any move, or a complaint from the rules.
        if (routes.All.Count is 0 or > MostRoutes || hasIdleLaser || Rules.Check(question).Any())
            return default;
        // The weakest route counts. With 4 turns and 1 shared asked for, routes of 6 and 1 and of
        // 4 and 0 score 5 and 4, so the depth is 4 and falls short.
        var depth = routes.All.Min(route => Math.Min(route.Turns, recipe.Turns) + Math.Min(route.Shared, recipe.Shared));
        return (depth, Math.Min(routes.Positions, PositionsPerMirror * recipe.Mirrors));
    }
}
