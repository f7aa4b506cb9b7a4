/*
 * Draws archery boards by working back from a solution: Draw places random arrows on a
 * VolleySketch and then puts balloons before them. Only the balloons and the number of arrows are
 * written out, and the places of the arrows are left for the player to find.
 */
using Brelvox.Engine.Storage;
using Games.Archery;
using Games.KillBalloon;

namespace Brelvox.Questions.Logic;

/// <param name="Filled">The share of the cells before the arrows that get a balloon.</param>
public sealed record BoothRecipe(int Side, int Arrows, double Filled, bool Diagonals = true);

public sealed class KillBalloonMaker() : BoardMaker<BoothRecipe>(new KillBalloonRules())
{
    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<BoothRecipe>> Stretches { get; } =
    [
        Numbers(1, 1, new(5, 1, 1, Diagonals: false)),
        Numbers(2, 3, new(5, 1, 0.75)),
        Numbers(4, 7, new(5, 2, 1, Diagonals: false)),
        Numbers(8, 19, new(5, 2, 0.8)),
        Numbers(20, 36, new(5, 3, 0.85)),
        Numbers(37, 49, new(6, 3, 0.75)),
        Numbers(50, 62, new(6, 3, 0.7)),
        Numbers(63, 78, new(6, 4, 0.75)),
        Numbers(79, 90, new(7, 4, 0.65)),
        Numbers(91, 100, new(7, 5, 0.7)),
    ];

    protected override JsonMap? Draw(BoothRecipe recipe, Random random)
    {
        var sketch = new VolleySketch(recipe.Side, random);
        // Recipes without diagonals use left and up alone.
        sketch.AddArrows(recipe.Arrows, recipe.Diagonals ? Pieces.FourArrows : [Piece.Left, Piece.Up], recipe.Side - 2);
        // More than two balloons per arrow are required, so 2 arrows need at least 5.
        if (sketch.AddBalloons(recipe.Filled) <= recipe.Arrows * 2)
            return null;
        // The board is one flat list in the order of the spots, with 1 for a balloon and 0 for
        // anything else.
        return new JsonMap
        {
            ["board"] = sketch.Spots.Select(spot => (object?)(spot.Ground == Ground.Balloon ? 1L : 0L)).ToList(),
            ["count"] = recipe.Arrows,
        };
    }

    private static Stretch<BoothRecipe> Numbers(int first, int last, BoothRecipe recipe) =>
        new(first, last, recipe.Arrows, recipe.Arrows, recipe);
}
