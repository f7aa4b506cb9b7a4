/*
 * Makes boards of balloons, bombs and rocks backwards from a volley that solves them. Draw places
 * arrows, then bombs in cells that the volley reaches, then balloons in a share of the reached
 * cells, and last rocks where it does not go. The order matters, since each step reads what the
 * earlier ones left in the sketch. The question shows only the ground; of the child's own pieces
 * it tells just how many there are.
 */
using Brelvox.Engine.Storage;
using Games.Archery;
using Games.SuperKillBalloon;

namespace Brelvox.Questions.Logic;

/// <param name="Bombs">Those that the child places.</param>
/// <param name="Kegs">The bombs that stand on the board.</param>
public sealed record CanyonRecipe(int Side, int Arrows, int Bombs = 0, int Kegs = 0, int Rocks = 0, double Filled = 0.65);

public sealed class SuperKillBalloonMaker() : BoardMaker<CanyonRecipe>(new SuperKillBalloonRules())
{
    public override int ThinkingSeconds => 12;

    protected override IReadOnlyList<Stretch<CanyonRecipe>> Stretches { get; } =
    [
        Numbers(1, 3, new(5, 1, Kegs: 1, Filled: 0.8)),
        Numbers(4, 7, new(5, 2, Rocks: 1, Filled: 0.9)),
        Numbers(8, 12, new(5, 1, Bombs: 1, Filled: 0.8)),
        Numbers(13, 17, new(5, 1, Kegs: 2)),
        Numbers(18, 27, new(5, 2, Kegs: 1, Rocks: 1)),
        Numbers(28, 36, new(5, 1, Bombs: 1, Kegs: 1, Rocks: 1)),
        Numbers(37, 49, new(6, 2, Bombs: 1, Rocks: 2)),
        Numbers(50, 64, new(6, 2, Bombs: 1, Kegs: 1, Rocks: 2)),
        Numbers(65, 77, new(6, 3, Bombs: 1, Kegs: 1, Rocks: 3, Filled: 0.75)),
        Numbers(78, 89, new(7, 3, Bombs: 1, Kegs: 2, Rocks: 3)),
        Numbers(90, 100, new(7, 3, Bombs: 2, Kegs: 1, Rocks: 4, Filled: 0.75)),
    ];

    protected override JsonMap? Draw(CanyonRecipe recipe, Random random)
    {
        var sketch = new VolleySketch(recipe.Side, random);
        sketch.AddArrows(recipe.Arrows, Pieces.FourArrows, recipe.Side - 2);
        // Numbers below Bombs are the child's bombs, and the rest stand on the board. Reached is
        // asked anew each time, so that the bombs already placed count too.
        foreach (var bomb in sketch.Shuffled(Enumerable.Range(0, recipe.Bombs + recipe.Kegs)))
        {
            if (sketch.Reached() is not [var cell, ..])
                return null;
            if (bomb < recipe.Bombs)
                sketch.Placed[cell] = Piece.Bomb;
            else
                sketch.Spots[cell] = new Spot(Ground.Bomb);
        }
        // Asks for more than two balloons for each arrow and bomb: with 2 arrows, 1 bomb and 1
        // keg, 8 are too few and 9 will do.
        if (sketch.AddBalloons(recipe.Filled) <= (recipe.Arrows + recipe.Bombs + recipe.Kegs) * 2)
            return null;
        // A cell with 3 balloons on one side and 2 on the other scores 6. With none on one side it
        // scores 0 and can't get a rock.
        if (!sketch.AddObstacles(Ground.Rock, recipe.Rocks, cell => LongestLineCut(sketch, cell)))
            return null;
        return new JsonMap
        {
            ["board"] = sketch.Spots.Select(spot => (object?)Code(spot.Ground)).ToList(),
            ["arrow_cnt"] = recipe.Arrows,
            ["bomb_cnt"] = recipe.Bombs,
        };
    }

    /// <summary>A rock matters where it stands between balloons that one arrow could have had.</summary>
    private static int LongestLineCut(VolleySketch sketch, int cell) =>
        Pieces.FourArrows.Max(aim => sketch.BalloonsBefore(cell, aim) * sketch.BalloonsBefore(cell, aim.Opposite()));

    private static long Code(Ground ground) =>
        ground switch
        {
            Ground.Balloon => 1,
            Ground.Rock => 2,
            Ground.Bomb => 3,
            _ => 0,
        };

    /// <summary>
    /// Kegs are left out of both values, as the child doesn't place them.
    /// </summary>
    private static Stretch<CanyonRecipe> Numbers(int first, int last, CanyonRecipe recipe) =>
        new(first, last, recipe.Arrows + recipe.Bombs, recipe.Arrows + recipe.Bombs, recipe);
}
