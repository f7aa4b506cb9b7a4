using System.Globalization;

namespace Games.RotateMaze;

/// <summary>The maze of a question, in its own frame: nothing in it ever moves but the ball.</summary>
public sealed class RingMaze : IBallCourse
{
    public const int MostRings = 8;
    public const float GoalRadius = 12;

    /// <summary>By corridor, with the outside as the last: all that a ball there can touch.</summary>
    private readonly BallBarrier[][] near;

    public RingMaze(JsonMap question)
    {
        var count = question.List("holes").Count;
        if (count is < 2 or > MostRings)
            throw new FormatException($"A maze has 2 to {MostRings} rings, not {count}.");
        Parameters = RotateMazeParameters.For(count);
        Rings =
        [
            .. Enumerable
                .Range(0, count)
                .Select(i => new Ring(
                    Parameters,
                    i,
                    i == count - 1,
                    Numbers(question, "holes", i),
                    Numbers(question, "walls", i),
                    Numbers(question, "save_point", i)
                )),
        ];
        Goal = Rings[^1].Arcs is [var before, var after, ..] ? (before.End + after.Start) / 2 : Vector2.Zero;
        near =
        [
            .. Enumerable
                .Range(0, count + 1)
                .Select(corridor =>
                    (BallBarrier[])
                        [
                            .. Rings.Where((_, i) => i == corridor || i == corridor - 1).SelectMany(ring => ring.Arcs),
                            .. Rings.Where((_, i) => Math.Abs(i - corridor) <= 1).SelectMany(ring => ring.Walls),
                        ]
                ),
        ];
    }

    public RotateMazeParameters Parameters { get; }

    /// <summary>Innermost first. Corridor i lies just inside ring i; corridor 0 is the hub.</summary>
    public IReadOnlyList<Ring> Rings { get; }

    /// <summary>In the first gap of the outermost ring that has an arc before and after it; without such a gap at the centre.</summary>
    public Vector2 Goal { get; }

    public float Radius => Rings[^1].Radius;

    public float Reach => Parameters.BallRadius + Parameters.LineWidth / 2;

    public int CorridorOf(Vector2 point) => Math.Min((int)(point.Length() / Ring.Spacing), Rings.Count);

    public BallBarrier[] Near(Vector2 point) => near[CorridorOf(point)];

    public bool HasRoomAt(Vector2 point) =>
        Near(point).All(barrier => Vector2.Distance(barrier.Nearest(point), point) > Reach + 1);

    public bool TouchesGoal(Vector2 ball) => Vector2.Distance(ball, Goal) < Parameters.BallRadius + GoalRadius;

    /// <summary>The slots that a question lists for one ring.</summary>
    public static float[] Numbers(JsonMap question, string key, int ring) =>
        [.. Question.ParseStringList(question.List(key).ElementAtOrDefault(ring)).Where(piece => piece != "").Select(Number)];

    private static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : throw new FormatException($"\"{text}\" is no position on a ring.");
}
