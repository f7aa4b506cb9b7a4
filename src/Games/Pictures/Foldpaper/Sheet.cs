using System.Globalization;

namespace Games.Foldpaper;

/// <summary>A piece of paper as two outlines, y up. Both begin at one end of the fold line and end at the other.</summary>
public sealed record Sheet(Vector2[] Body, Vector2[] Flap)
{
    /// <summary>Just short of half a turn, so that the shorter way there leads over the paper and not below it.</summary>
    private const float FoldDegrees = 179;

    private const float Tolerance = 0.05f;

    public Vector2 Hinge => Flap[0];

    public IEnumerable<Vector2> Corners => Body.Concat(Flap);

    public Area Bounds => Area.Around(Corners);

    public float FlapArea => MathF.Abs(SignedFlapArea);

    /// <summary>About the hinge; it lifts the flap towards the viewer.</summary>
    public Quaternion Fold =>
        Quaternion.CreateFromAxisAngle(
            new Vector3(Vector2.Normalize(Flap[^1] - Hinge), 0),
            float.DegreesToRadians(FoldDegrees) * MathF.Sign(SignedFlapArea)
        );

    private float SignedFlapArea => Flap.Zip([.. Flap[1..], Flap[0]], (one, next) => one.X * next.Y - one.Y * next.X).Sum() / 2;

    /// <param name="text">The body's corners as "x,y", then " | ", then the flap's.</param>
    /// <exception cref="FormatException">It is no sheet.</exception>
    public static Sheet Parse(string text) =>
        Array.ConvertAll(text.Split(" | "), outline => Array.ConvertAll(outline.Split(' '), ParseCorner))
            is [{ Length: > 2 } body, { Length: > 2 } flap]
            ? new(body, flap)
            : throw new FormatException($"\"{text}\" is no sheet of paper.");

    public Sheet WithFlapTurned(Quaternion turn) =>
        this with
        {
            Flap = Array.ConvertAll(Flap, corner => Hinge + Vector2.Transform(corner - Hinge, turn)),
        };

    public bool LooksLike(Sheet other) => Match(Body, other.Body) && Match(Flap, other.Flap);

    public override string ToString() => $"{Write(Body)} | {Write(Flap)}";

    private static bool Match(Vector2[] one, Vector2[] other) =>
        one.Length == other.Length && one.All(corner => other.Any(twin => Vector2.Distance(corner, twin) < Tolerance));

    private static Vector2 ParseCorner(string text) =>
        Array.ConvertAll(text.Split(','), number => float.Parse(number, CultureInfo.InvariantCulture)) is [var x, var y]
            ? new(x, y)
            : throw new FormatException($"\"{text}\" is no corner.");

    private static string Write(Vector2[] outline) =>
        string.Join(' ', outline.Select(corner => FormattableString.Invariant($"{Short(corner.X)},{Short(corner.Y)}")));

    /// <summary>Adding 0 takes the sign off a zero.</summary>
    private static float Short(float number) => MathF.Round(number, 3) + 0f;
}
