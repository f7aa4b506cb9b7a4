using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.CubeAttach;

/// <summary>How each piece has to turn, so that together they lie as a shape does.</summary>
/// <param name="CenterPos">Where the stickers meet, from the shape's middle.</param>
public sealed record Joining(CubeTurn First, CubeTurn Second, Vector3 CenterPos);

/// <summary>Two pieces that stick together at their stickers.</summary>
/// <param name="Choices">As they lie on their cards: the shape that the pieces form, then two wrong ones.</param>
public sealed record CubeAttachPuzzle(StickyPiece First, StickyPiece Second, CubeFigure[] Choices)
{
    /// <summary>The recipe's keys for the <see cref="Choices"/>.</summary>
    public static readonly string[] Keys = ["-true", "-wrong-1", "-wrong-2"];

    public static readonly Vector3 View = new(28, -36, 0);

    /// <summary>Between two pieces at first, and between two that wait to join, in cubes.</summary>
    private const float Gap = 0.9f,
        Clearance = 2.5f;

    private static readonly Vector3 Right = Vector3.Transform(Vector3.UnitX, Turns.FromAngles(View));

    private readonly List<(CubeTurn Turn, CubeFigure Shape)> joints = [.. First.Joints(Second)];

    /// <exception cref="FormatException">There is no puzzle of the question's name.</exception>
    public static CubeAttachPuzzle Read(JsonMap question)
    {
        var recipe = Recipes.Of(question, typeof(CubeAttachPuzzle));
        return new(
            StickyPiece.Read(recipe, "-1"),
            StickyPiece.Read(recipe, "-2"),
            Array.ConvertAll(Keys, key => CubeFigure.Read(recipe, key))
        );
    }

    /// <summary>How they come to form the true shape: a pose of both for each frame, the first one as the child finds them.</summary>
    /// <exception cref="FormatException">They don't form it.</exception>
    public List<(Pose First, Pose Second)> FindPath()
    {
        var joining = WayToForm(Choices[0]) ?? throw new FormatException("The pieces don't form the true shape.");
        var apart = WaitingPlace(joining);
        var side = Vector3.Dot(apart, Right) < 0 ? -1 : 1;
        return Meeting.Path(Float(First, -side), Float(Second, side), joining, apart);
    }

    /// <summary>From where the second piece comes straight in without touching the first. Of several ways it takes the one that lies most across the view.</summary>
    /// <returns>Seen from the first piece's sticker.</returns>
    private Vector3 WaitingPlace(Joining joining)
    {
        var (first, second) = (First.Around(joining.First), Second.Around(joining.Second));
        return Cube.Ways.Select(way => way.Centre * (Length(way.Centre) + Clearance)).Where(IsFree).MaxBy(Across);

        float Length(Vector3 way) => first.Max(cube => Vector3.Dot(cube, way)) - second.Min(cube => Vector3.Dot(cube, way)) + 1;
        bool IsFree(Vector3 place) =>
            !Enumerable
                .Range(1, (int)place.Length())
                .Select(step => Vector3.Normalize(place) * step)
                .Any(shift => second.Exists(cube => first.Exists(other => Vector3.Distance(cube + shift, other) < 0.5f)));
        float Across(Vector3 place) => MathF.Abs(Vector3.Dot(Vector3.Normalize(place), Right));
    }

    /// <returns>Null when the pieces cannot form it.</returns>
    public Joining? WayToForm(CubeFigure shape)
    {
        var wanted = shape.Key;
        foreach (var whole in CubeTurn.All)
        foreach (var (turn, joined) in joints)
            if (joined.Turned(whole).Key == wanted)
                return new(whole, turn.Then(whole), Vector3.Transform(First.Spot - joined.Middle, whole.ToQuaternion()));
        return null;
    }

    /// <param name="side">-1 for the left half of the view, 1 for the right.</param>
    private static Pose Float(StickyPiece piece, int side)
    {
        var outwards = Right * side;
        var inner = piece.Figure.Corners().Min(corner => Vector3.Dot(corner - piece.Figure.Middle, outwards));
        return new Pose(outwards * (Gap / 2 - inner) + piece.Spot - piece.Figure.Middle, Quaternion.Identity);
    }
}
