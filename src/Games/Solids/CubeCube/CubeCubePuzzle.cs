using Games.Kit.Solids;

namespace Games.CubeCube;

/// <summary>A model of two parts, and three pieces.</summary>
/// <param name="Pieces">As they lie on their cards: the left part, the right part, and one that does not belong.</param>
public sealed record CubeCubePuzzle(CubeFigure Left, CubeFigure Right, CubeFigure[] Pieces)
{
    /// <summary>The recipe's keys for the <see cref="Pieces"/>.</summary>
    public static readonly string[] Keys = ["-1", "-2", "-false"];

    public static readonly Vector3 View = new(27, -34, 0);

    public CubeFigure Model { get; } = new([.. Left.Cubes, .. Right.Cubes]);

    /// <exception cref="FormatException">There is no puzzle of the question's name.</exception>
    public static CubeCubePuzzle Read(JsonMap question)
    {
        var recipe = Recipes.Of(question, typeof(CubeCubePuzzle));
        return new(
            CubeFigure.Read(recipe, "left"),
            CubeFigure.Read(recipe, "right"),
            Array.ConvertAll(Keys, key => CubeFigure.Read(recipe, key))
        );
    }

    /// <summary>Whether the two pieces fill the model, turned and placed in any way.</summary>
    public bool IsMadeOf(CubeFigure one, CubeFigure other)
    {
        if (one.Cubes.Count + other.Cubes.Count != Model.Cubes.Count)
            return false;
        var wanted = other.ShapeKey;
        var rests =
            from turned in CubeTurn.All.Select(one.Turned).DistinctBy(turned => turned.Key)
            from anchor in Model.Cubes
            let placed = turned.Cubes.Select(cube => cube + anchor - turned.Cubes[0])
            where placed.All(Model.Has)
            select new CubeFigure(Model.Cubes.Except(placed));
        return rests.Any(rest => rest.IsConnected() && rest.ShapeKey == wanted);
    }
}
