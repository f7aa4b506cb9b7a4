namespace Games.CubeAttach;

/// <param name="Place">Of the sticker, by which a piece is carried and turned.</param>
public readonly record struct Pose(Vector3 Place, Quaternion Turn)
{
    public Pose Towards(Pose end, float share) =>
        new(Vector3.Lerp(Place, end.Place, share), Quaternion.Lerp(Turn, end.Turn, share));
}

/// <summary>The way of two pieces to each other. They turn beside each other before they close in, or they would pass through each other.</summary>
public static class Meeting
{
    private const float LongestMove = 3,
        ArrivedSquared = 1e-10f,
        TurnSeconds = 0.6f,
        CloseSeconds = 0.4f;

    /// <summary>A pose of both for each frame. Each frame closes a share of the gap, and that share grows with the time.</summary>
    /// <param name="apart">Where the second piece waits, seen from the first, until both have turned.</param>
    public static List<(Pose First, Pose Second)> Path(Pose first, Pose second, Joining joining, Vector3 apart)
    {
        var path = new List<(Pose, Pose)> { (first, second) };
        for (var time = GameTime.FrameStep; ; time += GameTime.FrameStep)
        {
            var share = MathF.Min(1, time / LongestMove);
            var gap = apart * (1 - Ease.InOutSine.At(Math.Clamp((time - TurnSeconds) / CloseSeconds, 0, 1)));
            first = first.Towards(new Pose(joining.CenterPos - gap / 2, joining.First.ToQuaternion()), share);
            second = second.Towards(new Pose(first.Place + gap, joining.Second.ToQuaternion()), share);
            path.Add((first, second));
            if (share == 1 || Meet(first.Place, joining.CenterPos) && Meet(first.Place, second.Place))
                return path;
        }
    }

    private static bool Meet(Vector3 one, Vector3 other) => Vector3.DistanceSquared(one, other) < ArrivedSquared;
}
