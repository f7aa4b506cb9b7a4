using System.Globalization;

namespace Games.RotateMaze;

/// <summary>The maze of a question, in its own frame: nothing in it ever moves but the ball.</summary>
public sealed class RingMaze : IBallCourse
{
    public const int MostRings = 8;
    public const float GoalRadius = 12;

    /// <summary>By corridor, with the outside as the last: all that a ball there can touch.</summary>
    private BallBarrier[][] near;

    public RingMaze(JsonMap question)
        : this(RotateMazeParameters.For(RingCount(question)), question) { }

    private RingMaze(RotateMazeParameters parameters, JsonMap question)
        : this(parameters, ReadRings(question, parameters, hasExit: true)) { }

    public RingMaze(RotateMazeParameters parameters, IReadOnlyList<Ring> rings)
    {
        (Parameters, Rings) = (parameters, rings);
        Goal = Rings[^1].Arcs is [var before, var after, ..] ? (before.End + after.Start) / 2 : Vector2.Zero;
        near = BarriersByCorridor();
    }

    public RotateMazeParameters Parameters { get; }

    /// <summary>Innermost first. Corridor i lies just inside ring i; corridor 0 is the hub.</summary>
    public IReadOnlyList<Ring> Rings { get; private set; }

    /// <summary>In the first gap of the outermost ring that has an arc before and after it; without such a gap at the centre.</summary>
    public Vector2 Goal { get; set; }

    public float Radius => Rings[^1].Radius;

    public float Reach => Parameters.BallRadius + Parameters.LineWidth / 2;

    public int CorridorOf(Vector2 point) => Math.Min((int)(point.Length() / Ring.LineRadiusIncrement), Rings.Count);

    public BallBarrier[] Near(Vector2 point) => near[CorridorOf(point)];

    public bool HasRoomAt(Vector2 point) =>
        Near(point).All(barrier => Vector2.Distance(barrier.Nearest(point), point) > Reach + 1);

    public bool TouchesGoal(Vector2 ball) => Vector2.Distance(ball, Goal) < Parameters.BallRadius + GoalRadius;

    /// <summary>Right across the corridor in which the point lies. A point on a ring belongs to the corridor within.</summary>
    public void AddWall(Vector2 point)
    {
        var corridor = Math.Clamp((int)MathF.Ceiling(MathF.Round(point.Length()) / Ring.LineRadiusIncrement), 1, Rings.Count) - 1;
        Rings = [.. Rings.Select((ring, i) => i == corridor ? ring.WithWall(Polar.AngleOf(point)) : ring)];
        near = BarriersByCorridor();
    }

    /// <exception cref="FormatException">There are too few or too many.</exception>
    public static int RingCount(JsonMap question) =>
        question.List("holes").Count is var count and >= 2 and <= MostRings
            ? count
            : throw new FormatException($"A maze has 2 to {MostRings} rings.");

    /// <param name="hasExit">The last ring holds the goal.</param>
    public static List<Ring> ReadRings(JsonMap question, RotateMazeParameters parameters, bool hasExit)
    {
        var count = RingCount(question);
        return
        [
            .. Enumerable
                .Range(0, count)
                .Select(i => new Ring(
                    parameters,
                    i,
                    hasExit && i == count - 1,
                    Numbers(question, "holes", i),
                    Numbers(question, "walls", i),
                    Numbers(question, "save_point", i)
                )),
        ];
    }

    /// <summary>The slots that a question lists for one ring.</summary>
    public static float[] Numbers(JsonMap question, string key, int ring) =>
        [.. Question.ParseStringList(question.List(key).ElementAtOrDefault(ring)).Where(piece => piece != "").Select(Number)];

    private BallBarrier[][] BarriersByCorridor()
    {
        BallBarrier[] Around(int corridor) =>
            [
                .. Rings.Where((_, i) => i == corridor || i == corridor - 1).SelectMany(ring => ring.Arcs),
                .. Rings.Where((_, i) => Math.Abs(i - corridor) <= 1).SelectMany(ring => ring.Walls),
            ];
        return [.. Enumerable.Range(0, Rings.Count + 1).Select(Around)];
    }

    private static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : throw new FormatException($"\"{text}\" is no position on a ring.");
}
