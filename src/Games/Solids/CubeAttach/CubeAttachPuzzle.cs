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

    /// <summary>Between two pieces that wait to join, in cubes.</summary>
    private const float Clearance = 2.5f;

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

    /// <summary>From where the second piece comes straight in without touching the first. Of several ways it takes the one that lies most across the view.</summary>
    /// <returns>Seen from the first piece's sticker.</returns>
    public Vector3 WaitingPlace(Joining joining)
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

    /// <summary>1 when a place lies in the right half of the view, -1 in the left.</summary>
    public static int SideOf(Vector3 place) => Vector3.Dot(place, Right) < 0 ? -1 : 1;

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
}
