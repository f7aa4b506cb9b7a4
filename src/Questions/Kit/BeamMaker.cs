using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.Kit.Beams;

namespace Brelvox.Questions;

/// <param name="Turns">No beam gets to the goal with fewer.</param>
public sealed record BeamRecipe(int Columns, int Rows, int Pieces, int Turns);

/// <summary>Scatters start, goal and pieces, and moves them about until the simplest route is long enough and wrong turns lead far.</summary>
/// <param name="poses">How many a piece has.</param>
public abstract class BeamMaker(BeamRules rules, int poses) : BoardMaker<BeamRecipe>(rules)
{
    private const int ChangesPerPiece = 25,
        MostRoutes = 3;

    /// <summary>More wrong turns than these make a board no better.</summary>
    private const int PositionsPerPiece = 4;

    protected override JsonMap? Draw(BeamRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var heading = random.OneOf(Ways.All);
        var pieces = Enumerable.Range(0, recipe.Pieces).Select(_ => random.Next(poses)).ToArray();
        // The cells of the start, the goal and the pieces, and then the empty ones.
        var places = grid.Cells.ToArray();
        random.Shuffle(places);
        JsonMap Question() => Write(grid, places[0], heading, places[1], places.Skip(2).Zip(pieces).ToDictionary());

        var best = Rate(Question(), recipe);
        for (var change = 0; change < ChangesPerPiece * recipe.Pieces; change++)
        {
            var (one, other) = (random.Next(recipe.Pieces + 2), random.Next(grid.Count));
            (places[one], places[other]) = (places[other], places[one]);
            var rating = Rate(Question(), recipe);
            if (rating.CompareTo(best) >= 0)
                best = rating;
            else
                (places[one], places[other]) = (places[other], places[one]);
        }
        return best.Turns == recipe.Turns ? Question() : null;
    }

    /// <param name="pieces">Their poses by cell.</param>
    protected abstract JsonMap Write(CellGrid grid, int start, Direction heading, int goal, Dictionary<int, int> pieces);

    private (int Turns, int Positions) Rate(JsonMap question, BeamRecipe recipe)
    {
        var routes = ((BeamRules)Rules).Read(question).Routes(SearchLimit);
        var turns = routes.All.Count is > 0 and <= MostRoutes ? routes.All.Min(route => route.Turns) : 0;
        return (Math.Min(turns, recipe.Turns), Math.Min(routes.Positions, PositionsPerPiece * recipe.Pieces));
    }
}
