/*
 * Draws boards of numbered imps from a volley that is shot first. Draw places the arrows and
 * shoots them, sets imps on the cells hit most often, each with its number of hits, and then adds
 * hearts where they get in the way of other shots. The sketch carries the state from step to step,
 * so the order matters: the imps need the volley, and the hearts are rated by the imps before each
 * arrow. Any step that fails gives null.
 */
using Brelvox.Engine.Storage;
using Games.Archery;
using Games.NumberBalloon;

namespace Brelvox.Questions.Logic;

/// <param name="LeastTop">The highest number on the board is at least this.</param>
public sealed record ImpRecipe(int Side, int Arrows, int Imps, int Hearts = 0, int LeastTop = 1);

/// <summary>Shoots arrows across an empty board; the imps stand where most of them pass, and wear just that number.</summary>
public sealed class NumberBalloonMaker() : BoardMaker<ImpRecipe>(new NumberBalloonRules())
{
    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<ImpRecipe>> Stretches { get; } =
    [
        Numbers(1, 1, new(3, 1, 1)),
        Numbers(2, 3, new(3, 2, 1, LeastTop: 2)),
        Numbers(4, 7, new(3, 2, 3)),
        Numbers(8, 12, new(3, 2, 2, Hearts: 1)),
        Numbers(13, 22, new(3, 3, 3, Hearts: 1, LeastTop: 2)),
        Numbers(23, 36, new(4, 4, 4, Hearts: 1, LeastTop: 2)),
        Numbers(37, 49, new(4, 5, 5, Hearts: 2, LeastTop: 3)),
        Numbers(50, 64, new(5, 5, 6, Hearts: 2, LeastTop: 2)),
        Numbers(65, 79, new(5, 6, 7, Hearts: 3, LeastTop: 3)),
        Numbers(80, 92, new(6, 7, 9, Hearts: 3, LeastTop: 3)),
        Numbers(93, 100, new(7, 8, 11, Hearts: 4, LeastTop: 3)),
    ];

    protected override JsonMap? Draw(ImpRecipe recipe, Random random)
    {
        var sketch = new VolleySketch(recipe.Side, random);
        // The division rounds down: side 3 gives 1 for a single arrow and 2 for several, while
        // side 4 gives 2 either way.
        sketch.AddArrows(recipe.Arrows, Pieces.EightArrows, (recipe.Side + (recipe.Arrows > 1 ? 1 : 0)) / 2);
        var volley = sketch.Shoot();
        // Sorting puts the most often hit cell first, which is why imps[0] alone can be held
        // against LeastTop.
        var imps = sketch.Reached().OrderByDescending(volley.HitsOn).Take(recipe.Imps).ToList();
        // The count comes first, so that imps[0] is not read from a list that is too short.
        if (imps.Count < recipe.Imps || volley.HitsOn(imps[0]) < recipe.LeastTop)
            return null;
        imps.ForEach(cell => sketch.Spots[cell] = new Spot(Ground.Balloon, volley.HitsOn(cell)));
        // Every arrow must have an imp before it, or it would be of no use. This can be asked only
        // once the imps are on the sketch.
        if (volley.Flights.Exists(flight => sketch.BalloonsBefore(flight.From, flight.Arrow) == 0))
            return null;
        // ShotsSpoiled rates a cell by adding up the imps before an arrow's cell in each direction
        // whose ray crosses that cell. A heart there gets in the way of aiming at them.
        if (!sketch.AddObstacles(Ground.GoodBalloon, recipe.Hearts, cell => ShotsSpoiled(sketch, volley, cell)))
            return null;
        var rows = sketch.Grid.Cells.Select(cell => Code(sketch, cell)).Chunk(recipe.Side);
        return new JsonMap { ["board"] = rows.Select(row => (object?)string.Join(',', row)).ToList() };
    }

    /// <summary>A heart matters where it stands in line with an arrow's cell and imps.</summary>
    private static int ShotsSpoiled(VolleySketch sketch, Volley volley, int cell) =>
        volley.Flights.Sum(flight =>
            Pieces
                .EightArrows.Where(aim => sketch.Grid.Ray(flight.From, aim).Contains(cell))
                .Sum(aim => sketch.BalloonsBefore(flight.From, aim))
        );

    /// <summary>
    /// Imps show their number and hearts an A. An arrow's cell is marked P only if neither stands
    /// on it, and its direction is not written.
    /// </summary>
    private static string Code(VolleySketch sketch, int cell) =>
        sketch.Spots[cell] switch
        {
            (Ground.Balloon, var hp) => $"{hp}",
            (Ground.GoodBalloon, _) => "A",
            _ => sketch.Placed[cell] is null ? "0" : "P",
        };

    /// <summary>
    /// The arrow count is both counts of the stretch, so the table names it only once.
    /// </summary>
    private static Stretch<ImpRecipe> Numbers(int first, int last, ImpRecipe recipe) =>
        new(first, last, recipe.Arrows, recipe.Arrows, recipe);
}
