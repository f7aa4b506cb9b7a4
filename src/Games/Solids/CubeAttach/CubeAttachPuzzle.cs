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
