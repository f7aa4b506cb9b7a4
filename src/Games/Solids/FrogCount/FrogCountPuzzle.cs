using System.Globalization;
using Brelvox.Engine.Space;

namespace Games.FrogCount;

/// <param name="Foot">The middle of its lowest block's underside.</param>
/// <param name="Frog">Where its frog sits, if it has one.</param>
public sealed record FrogCountStack(Vector3 Foot, int Height, Vector3? Frog);

/// <summary>Stacks of blocks with frogs on some of them. The front view looks along x: the first row is the far one, its first cell the left one.</summary>
public sealed class FrogCountPuzzle
{
    public const float BlockHeight = 0.95f;

    /// <summary>Degrees by which the camera looks down in the four views, and how far it is from <see cref="Middle"/>.</summary>
    public const float Tilt = 15,
        CameraDistance = 20;

    private const float FrogLift = 0.05f,
        FrogShift = 0.6f,
        FrogHeight = 0.7f,
        FrogHalfWidth = 0.36f;

    /// <summary>The scene's turn about y, by <see cref="Direction"/>.</summary>
    public static readonly IReadOnlyList<float> cameraRotations = [180, 0, 270, 90];

    /// <summary>The belly and the two sides of the head, as the viewer has them.</summary>
    private static readonly Vector3[] FrogSpots = [new(0, 0.25f, 0), new(0, 0.62f, -0.22f), new(0, 0.62f, 0.22f)];

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public FrogCountPuzzle(JsonMap question)
    {
        var rows = question.Texts("puzzle");
        Stacks = [.. rows.SelectMany((row, number) => ReadRow(row, (rows.Count - 1) / 2f - number))];
        Frogs = [.. Stacks.Select(stack => stack.Frog).OfType<Vector3>()];
        Buttons = question.Int("buttons");
        CameraRotateTime = (float)question.Number("move_time", -1);
        if (Stacks.Count == 0 || Buttons < 2 || CameraRotateTime < 0)
            throw new FormatException("A question needs \"puzzle\", \"buttons\" and \"move_time\".");
        if (!short.TryParse(question.Text("ans"), CultureInfo.InvariantCulture, out var ans))
            throw new FormatException("\"ans\" must be a small whole number.");
        Ans = ans;
    }

    public IReadOnlyList<FrogCountStack> Stacks { get; }
    public IReadOnlyList<Vector3> Frogs { get; }
    public int Buttons { get; }
    public float CameraRotateTime { get; }
    public int Ans { get; }

    public IEnumerable<Direction> Views => Enum.GetValues<Direction>().Take(Buttons);

    /// <summary>Has room for a frog on the highest stack, so that the camera gives none away.</summary>
    public float Height => Stacks.Max(stack => stack.Height) * BlockHeight + FrogHeight;

    /// <summary>What the camera looks at.</summary>
    public Vector3 Middle => Vector3.UnitY * (Height - FrogHeight) / 2;

    /// <summary>From the axis to the farthest corner.</summary>
    public float Radius => Stacks.Max(stack => (Vector3.Abs(stack.Foot) + new Vector3(0.5f, 0, 0.5f)).Length());

    public bool ShowsPlainly(Vector3 frog, Direction view) => SpotsInSight(frog, view) == FrogSpots.Length;

    public bool Hides(Vector3 frog, Direction view) => SpotsInSight(frog, view) == 0;

    private static IEnumerable<FrogCountStack> ReadRow(string row, float x)
    {
        var cells = row.Split(',');
        foreach (var (number, cell) in cells.Index())
        {
            if (cell is not [>= '0' and <= '9', ..])
                throw new FormatException($"The cell \"{cell}\" does not begin with its height.");
            var height = cell[0] - '0';
            var foot = new Vector3(x, 0, (cells.Length - 1) / 2f - number);
            var seat = foot + new Vector3(0, BlockHeight * height + FrogLift, cell.Length == 3 ? -FrogShift : 0);
            yield return new FrogCountStack(foot, height, cell.Length > 1 ? seat : null);
        }
    }

    private int SpotsInSight(Vector3 frog, Direction view)
    {
        var turnBack = Turns.FromAngles(new Vector3(0, -cameraRotations[(int)view], 0));
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Tilt));
        var eye = Middle + Vector3.Transform(new Vector3(-cos, sin, 0) * CameraDistance, turnBack);
        return FrogSpots
            .Select(spot => frog + Vector3.Transform(spot, turnBack))
            .Select(spot => new Ray(spot, Vector3.Normalize(eye - spot)))
            .Count(ray =>
                !Stacks.Any(stack => Meets(ray, stack.Foot, 0.5f, stack.Height * BlockHeight))
                && !Frogs.Any(other => other != frog && Meets(ray, other, FrogHalfWidth, FrogHeight))
            );
    }

    private static bool Meets(Ray ray, Vector3 foot, float halfWidth, float height) =>
        ray.ToBox(foot - new Vector3(halfWidth, 0, halfWidth), foot + new Vector3(halfWidth, height, halfWidth)) is not null;
}
