/*
 * Supplies the nets for questions on whether a net folds into a closed solid. The base class calls
 * Draw for a sketch and the codes of its faces, then Write to turn the coded rows into a board,
 * and itself sorts the results into closing and non-closing nets. Draw only filters by shape,
 * depth and overlaps, so it need not know which kind is wanted.
 */
using Brelvox.Engine.Storage;
using Games.Development;
using Games.Nets;

namespace Brelvox.Questions.Solids;

/// <param name="MostDepth">No face is more folds away from the base.</param>
/// <param name="IsTricky">A false net misses by one face only, and the net lies askew.</param>
public sealed record DevelopmentRecipe(Shape Shape, int MostDepth, bool IsLong = false, bool IsTricky = false);

public sealed class DevelopmentMaker() : FoldingMaker<DevelopmentRecipe>(new DevelopmentRules())
{
    public override int ThinkingSeconds => 5;

    protected override IReadOnlyList<(int, int, DevelopmentRecipe)> Stretches { get; } =
    [
        (1, 10, new(Shape.Cube, 2)),
        (11, 24, new(Shape.Cube, 4)),
        (25, 28, new(Shape.Tetrahedron, 3)),
        (29, 44, new(Shape.Cube, 3, IsLong: true)),
        (45, 54, new(Shape.Cube, 5, IsTricky: true)),
        (55, 66, new(Shape.Octahedron, 4)),
        (67, 84, new(Shape.Cube, 5, IsLong: true, IsTricky: true)),
        (85, 100, new(Shape.Octahedron, 7, IsTricky: true)),
    ];

    protected override (Net, Func<NetFace, string>)? Draw(DevelopmentRecipe recipe, Random random)
    {
        var net = RandomNets.Draw(random, recipe.Shape, RandomNets.SidesOf(recipe.Shape));
        // Nets of triangles are thrown away, not turned, when their base doesn't head up.
        var baseMustTurn = recipe.Shape != Shape.Cube && net.Faces[0].Heading != Net.Up;
        // && binds before ||, so the overlap test concerns tricky recipes alone: Skip(1).Any() is
        // true from the second overlap on, and one is still allowed.
        if (baseMustTurn || net.Depth > recipe.MostDepth || recipe.IsTricky && net.Overlaps.Skip(1).Any())
            return null;
        if (!recipe.IsLong)
            return (net, PlainCode);
        // Counting the squares must not tell the answer.
        net = RandomNets.Stretched(random, net);
        // Stretching may leave different numbers of squares. Only nets with exactly two pass,
        // whether they close or not.
        return net.Faces.Count(face => face.Shape == FaceShape.Square) == 2 ? (net, PlainCode) : null;
    }

    protected override JsonMap Write(DevelopmentRecipe recipe, List<List<string>> rows)
    {
        var board = new JsonMap { ["schema"] = rows.ConvertAll<object?>(row => row.ToList<object?>()) };
        // The cube is written without a shape; others go in lower case, such as "octahedron".
        if (recipe.Shape != Shape.Cube)
            board["shape"] = $"{recipe.Shape}".ToLowerInvariant();
        // The four angles are quarter turns, each shifted by 30 degrees.
        if (recipe.IsTricky)
            board["angles"] = new List<object?> { 30L, 120L, 210L, 300L };
        return board;
    }
}
