using Brelvox.Engine.Storage;
using Games.PeachHunter;

namespace Brelvox.Questions.Falling;

/// <param name="Floors">The codes that the floors between top and last row are drawn from.</param>
/// <param name="BestOdds">At most this share of blind slides ends at the peach.</param>
public sealed record PeachHunterRecipe(int Rows, string Floors, double BestOdds);

public sealed class PeachHunterMaker() : BoardMaker<PeachHunterRecipe>(new PeachHunterRules())
{
    protected override IReadOnlyList<Stretch<PeachHunterRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(2, "b", 0.5)),
        new(2, 3, 2, 2, new(3, "b", 0.5)),
        new(4, 7, 2, 2, new(3, "blr", 0.5)),
        new(8, 12, 3, 3, new(4, "bblr", 0.3)),
        new(13, 16, 3, 3, new(4, "bbblrn", 0.25)),
        new(17, 24, 4, 4, new(5, "bbbbllrrn", 0.13)),
    ];

    protected override JsonMap? Draw(PeachHunterRecipe recipe, Random random)
    {
        var lastRow = PeachHunterBoard.FirstOf(recipe.Rows - 1);
        char[] floors = ['b', .. random.GetItems<char>(recipe.Floors, lastRow - 1), .. new string('n', recipe.Rows)];
        // Where there is a choice, the peach lies away from the edge, to which one pad alone would lead.
        var edge = recipe.Rows > 3 ? 1 : 0;
        floors[lastRow + random.Next(edge, recipe.Rows - edge)] = 'N';
        var question = new JsonMap
        {
            ["maze"] = Enumerable
                .Range(0, recipe.Rows)
                .Select(row => new string(floors, PeachHunterBoard.FirstOf(row), row + 1))
                .ToList<object?>(),
        };
        return Odds(new PeachHunterBoard(question), 0) <= recipe.BestOdds ? question : null;
    }

    private static double Odds(PeachHunterBoard board, int floor) =>
        floor == board.GoalIndex
            ? 1
            : board
                .Moves()
                .Where(way => board.HasSlide(floor, way))
                .Select(way => Odds(board, PeachHunterBoard.Below(floor, way)))
                .DefaultIfEmpty()
                .Average();
}
