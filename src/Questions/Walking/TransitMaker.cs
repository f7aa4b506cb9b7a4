using Brelvox.Engine.Storage;
using Games.Transit;

namespace Brelvox.Questions.Walking;

/// <summary>A map of places in columns and rows, with a journey of so many trips and up to so many further routes.</summary>
/// <param name="Directions">How many of the direction codes are used: 2 straight ones, 4 with the diagonals. The other slants graze places and make a tangle.</param>
/// <param name="Gaps">Places left out, so that long routes can pass.</param>
public sealed record TransitRecipe(int Columns, int Rows, int Trips, int Decoys, int Directions, int Gaps = 0);

/// <summary>Lays a journey first, then adds routes that look as good but make it no shorter.</summary>
public sealed class TransitMaker() : BoardMaker<TransitRecipe>(new TransitRules())
{
    public override int ThinkingSeconds => 6;

    protected override IReadOnlyList<Stretch<TransitRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(2, 2, 2, 1, 2)),
        new(2, 7, 3, 3, new(3, 2, 3, 4, 2)),
        new(8, 17, 4, 4, new(3, 3, 4, 8, 2)),
        new(18, 29, 5, 5, new(3, 3, 5, 9, 4)),
        new(30, 44, 7, 7, new(4, 3, 7, 13, 4, 1)),
        new(45, 59, 9, 9, new(4, 4, 9, 18, 4, 1)),
        new(60, 74, 10, 10, new(5, 4, 10, 22, 4, 1)),
        new(75, 89, 12, 12, new(5, 4, 12, 25, 4, 1)),
        new(90, 100, 14, 14, new(5, 4, 14, 29, 4)),
    ];

    protected override JsonMap? Draw(TransitRecipe recipe, Random random)
    {
        var map = new TransitSketch(recipe, random);
        if (!map.LayJourney())
            return null;
        map.AddDecoys();
        return map.ToQuestion();
    }
}
