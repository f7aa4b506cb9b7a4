/*
 * Checks and rates questions in which the child counts the cubes of a copy that are misplaced
 * against a model. Figures makes two CubeFigures of the question's cubes, which the other methods
 * compare. Count takes the cubes as they are stored, while FewestMoves seeks the best fit over
 * quarter turns and shifts. Check wants the stored answer_count to agree with that best fit and
 * with the cubes' own targets.
 */
using Games.Kit.Solids;

namespace Games.CountDifference;

public sealed class CountDifferenceRules : CounterRules
{
    public const int MostCount = 10;

    public override string Qtype => "countdifference";

    /// <summary>With more misplaced cubes than this, two figures of so many no longer look like model and copy.</summary>
    public static int MostMisplaced(int cubes) =>
        cubes switch
        {
            < 7 => 2,
            < 11 => 3,
            < 16 => 4,
            _ => 5,
        };

    /// <summary>How many cubes of the copy have to move, when it is turned and pushed to where it fits the model best.</summary>
    public static int FewestMoves(CubeFigure model, CubeFigure copy)
    {
        var cubes = copy.Cubes.ToList();
        var mostShared = 0;
        for (var turn = 0; turn < 4; turn++)
        {
            // A quarter turn about the upright axis, on top of the turns before, so the fourth
            // brings back the copy as it was stored.
            cubes = cubes.ConvertAll(cube => new Cube(cube.Z, cube.Y, -cube.X));
            // Each pair at one height votes for the shift that lays one cube on the other, so the
            // commonest shift's count is how many cubes coincide. Copy (5,0,0), (5,0,1) turns to
            // (0,0,-5), (1,0,-5); against model (0,0,0), (1,0,0) the shift (0,0,5) comes up twice,
            // and no cube has to move.
            var shifts = from cube in cubes from twin in model.Cubes where cube.Y == twin.Y select twin - cube;
            mostShared = Math.Max(mostShared, shifts.CountBy(shift => shift).Select(same => same.Value).DefaultIfEmpty().Max());
        }
        return cubes.Count - mostShared;
    }

    public override string Form(JsonMap question)
    {
        var (model, copy) = Figures(LevelData.Read(question));
        return CubeForms.Standing([.. model.Cubes.Select(cube => (cube, "model")), .. copy.Cubes.Select(cube => (cube, "copy"))]);
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var level = LevelData.Read(question);
        var (model, copy) = Figures(level);
        if (level.answer_count != level.Right.Count(cube => cube.Place != cube.Target))
            yield return "moves another number of cubes than its answer";
        if (level.answer_count != FewestMoves(model, copy))
            yield return "has another answer where the figures fit best";
        if (level.Right.Count != model.Cubes.Count || !level.Right.Select(cube => cube.Target).ToHashSet().SetEquals(model.Cubes))
            yield return "does not become the yellow figure";
        if (new[] { model, copy }.Any(figure => figure.Overhangs || !Turntable.Reveals(figure)))
            yield return "has a place that can't be looked into";
    }

    protected override int Count(JsonMap question)
    {
        var (model, copy) = Figures(LevelData.Read(question));
        return copy.Cubes.Count(cube => !model.Has(cube));
    }

    protected override IEnumerable<int> Plausible(JsonMap question) =>
        Enumerable.Range(1, MostMisplaced(LevelData.Read(question).Left.Count));

    protected override double Effort(JsonMap question)
    {
        var level = LevelData.Read(question);
        return level.Left.Count * (level.right_rotation == 0 ? 1 : 2);
    }

    /// <summary>
    /// The copy stands at its places; at its targets, Count would be 0 for a question that passes
    /// Check.
    /// </summary>
    private static (CubeFigure Model, CubeFigure Copy) Figures(LevelData level) =>
        (new(level.Left), new(level.Right.Select(cube => cube.Place)));
}
