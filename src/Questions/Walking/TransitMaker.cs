using Brelvox.Engine.Storage;
using Games.Transit;

namespace Brelvox.Questions.Walking;

/// <summary>A map of places in columns and rows, with a journey of so many trips and up to so many further routes.</summary>
/// <param name="Directions">How many of the direction codes are used: 2 straight ones, 4 with the diagonals. The other slants graze places and make a tangle.</param>
/// <param name="Gaps">Places left out, so that long routes can pass.</param>
public sealed record TransitRecipe(int Columns, int Rows, int Trips, int Decoys, int Directions, int Gaps = 0);

/// <summary>Lays a journey first, then wrong turns that can be taken, then routes that look as good but make it no shorter.</summary>
public sealed class TransitMaker() : BoardMaker<TransitRecipe>(new TransitRules())
{
    public override int ThinkingSeconds => 6;

    protected override IReadOnlyList<Stretch<TransitRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(2, 2, 2, 1, 2)),
        new(2, 7, 3, 3, new(3, 2, 3, 4, 2)),
        new(8, 14, 4, 4, new(3, 3, 4, 8, 2)),
        new(15, 17, 4, 4, new(3, 3, 4, 8, 2)) { FewestBlindPresses = 55 },
        new(18, 29, 5, 5, new(3, 3, 5, 9, 4)) { FewestBlindPresses = 60 },
        new(30, 44, 6, 6, new(4, 3, 6, 14, 4)) { FewestBlindPresses = 65 },
        new(45, 59, 8, 8, new(4, 4, 8, 19, 4, 1)) { FewestBlindPresses = 70 },
        new(60, 74, 9, 9, new(5, 4, 9, 23, 4, 1)) { FewestBlindPresses = 80 },
        new(75, 89, 11, 11, new(5, 4, 11, 27, 4)) { FewestBlindPresses = 80 },
        new(90, 100, 13, 13, new(6, 4, 13, 34, 4)) { FewestBlindPresses = 80 },
    ];

    protected override JsonMap? Draw(TransitRecipe recipe, Random random)
    {
        var map = new TransitSketch(recipe, random);
        if (!map.LayJourney())
            return null;
        map.AddWrongTurns();
        map.AddDecoys();
        var question = map.ToQuestion();
        return Guessing.CanGetLost(new TransitBoard(question)) ? null : question;
    }
}
