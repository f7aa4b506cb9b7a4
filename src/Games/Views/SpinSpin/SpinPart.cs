namespace Games.SpinSpin;

/// <summary>Named for what the plate becomes when it spins.</summary>
public enum SpinShape
{
    Drum,
    Cone,
    Funnel,
    Ball,
    Dome,
    Bowl,
    Gem,
    Hourglass,
    Bucket,
    Lampshade,
    Spool,
    Spire,
}

/// <summary>A flat plate with one edge on the stick.</summary>
/// <param name="Layer">Its place on the stick, from 0 at the foot.</param>
/// <param name="Width">1 to 3.</param>
/// <param name="Turn">Degrees about the stick: at 0 it stands out to the right.</param>
public sealed record SpinPart(SpinShape Shape, int Layer, int Width, int Turn = 0)
{
    public const float Height = 1.1f,
        StickRadius = 0.05f;

    public const int MostLayers = 12;

    private static readonly float[] Reaches = [0.6f, 1, 1.45f];

    /// <summary>As "Cone,0,2,180".</summary>
    /// <exception cref="FormatException">It is written otherwise.</exception>
    public static SpinPart Parse(string text) =>
        text.Split(',') is [var name, var layer, var width, var turn]
        && Enum.TryParse<SpinShape>(name, out var shape)
        && new SpinPart(shape, int.Parse(layer), int.Parse(width), int.Parse(turn))
            is { Layer: >= 0 and < MostLayers, Width: >= 1 and <= 3 } part
            ? part
            : throw new FormatException($"\"{text}\" is no part of a figure.");

    /// <summary>How far it stands out from the stick.</summary>
    /// <param name="up">From 0 at its lower end to 1 at its upper.</param>
    public float Reach(float up)
    {
        static float Round(float off) => MathF.Sqrt(MathF.Max(0, 1 - off * off));
        var fromMiddle = MathF.Abs(2 * up - 1);
        var share = Shape switch
        {
            SpinShape.Cone => 1 - up,
            SpinShape.Funnel => up,
            SpinShape.Ball => Round(fromMiddle),
            SpinShape.Dome => Round(up),
            SpinShape.Bowl => Round(1 - up),
            SpinShape.Gem => 1 - fromMiddle,
            SpinShape.Hourglass => fromMiddle,
            SpinShape.Bucket => 0.5f + up / 2,
            SpinShape.Lampshade => 1 - up / 2,
            SpinShape.Spool => 1 - 0.55f * Round(fromMiddle),
            SpinShape.Spire => 1 - Round(1 - up),
            _ => 1,
        };
        return MathF.Max(StickRadius, share * Reaches[Width - 1]);
    }

    public override string ToString() => $"{Shape},{Layer},{Width},{Turn}";
}
