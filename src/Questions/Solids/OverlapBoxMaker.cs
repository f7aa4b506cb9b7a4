/*
 * Makes nets with one face too many, so that two faces land on the same side of the solid and have
 * to be found. Draw asks for a random net, keeps it only if exactly one pair overlaps, and writes
 * it as rows of letters from CodeOf. Name adds the places of the base and of a hint where they are
 * needed.
 */
using Brelvox.Engine.Storage;
using Games.Nets;
using Games.OverlapBox;

namespace Brelvox.Questions.Solids;

/// <param name="MostDepth">No face is more folds away from the base.</param>
public sealed record OverlapRecipe(Shape Shape, int MostDepth, bool HasHint = false, bool IsLong = false);

public sealed class OverlapBoxMaker() : BoardMaker<OverlapRecipe>(new OverlapBoxRules())
{
    protected override int Choice => 5;

    protected override IReadOnlyList<Stretch<OverlapRecipe>> Stretches { get; } =
    [
        new(1, 4, 1, 1, new(Shape.Cube, 2, HasHint: true)),
        new(5, 14, 1, 1, new(Shape.Cube, 4, HasHint: true)),
        new(15, 32, 2, 2, new(Shape.Cube, 4)),
        new(33, 35, 1, 1, new(Shape.Tetrahedron, 4, HasHint: true)),
        new(36, 38, 2, 2, new(Shape.Tetrahedron, 4)),
        new(39, 44, 1, 1, new(Shape.Cube, 4, HasHint: true, IsLong: true)),
        new(45, 66, 2, 2, new(Shape.Cube, 6, IsLong: true)),
        new(67, 78, 1, 1, new(Shape.Octahedron, 5, HasHint: true)),
        new(79, 100, 2, 2, new(Shape.Octahedron, 8)),
    ];

    protected override JsonMap? Draw(OverlapRecipe recipe, Random random)
    {
        var sides = RandomNets.SidesOf(recipe.Shape);
        var net = RandomNets.Draw(random, recipe.Shape, sides + 1);
        if (recipe.IsLong)
            net = RandomNets.Stretched(random, net);
        var corners = net.Corners(0);
        // Nets clearly taller than wide are refused; the 0.1 keeps rounding in the corners from
        // deciding when both are equal.
        var isUpright =
            corners.Max(at => at.Y) - corners.Min(at => at.Y) > corners.Max(at => at.X) - corners.Min(at => at.X) + 0.1f;
        // The list pattern matches a single overlapping pair and names its two faces; none or
        // several end the try.
        if (isUpright || net.Depth > recipe.MostDepth || net.Overlaps.ToList() is not [var (earlier, later)])
            return null;
        var rows = RandomNets.Rows(net, face => CodeOf(face, face == earlier || face == later), isSquare: false);
        var board = new JsonMap
        {
            ["field"] = rows.ConvertAll<object?>(row => string.Concat(row.Select(code => code == "" ? "." : code))),
            ["numFaces"] = sides,
        };
        // A base stretched to a rectangle is written "T" or "W", which hides that it is the base,
        // so its place is given separately.
        if (CodeOf(net.Faces[0], false) != "B")
            Name(board, "base", net.Faces[0]);
        if (recipe.HasHint)
            Name(board, "hint", random.Next(2) == 0 ? earlier : later);
        // CodeOf puts "B" before "C", so a base that is itself a twin would lose its twin mark;
        // such nets are dropped.
        return earlier.Parent is null ? null : board;
    }

    /// <summary>
    /// Places count from 1, row before column: a face in cell X 2, Y 0 becomes I 1, J 3.
    /// </summary>
    private static void Name(JsonMap board, string what, NetFace face) =>
        (board[what + "I"], board[what + "J"]) = (face.Cell.Y + 1, face.Cell.X + 1);

    /// <summary>
    /// Rectangles are tested first, so their letter tells only how they lie. A long one heading up
    /// or down gives "T", and so does a short one heading sideways; the other two cases give "W".
    /// </summary>
    private static string CodeOf(NetFace face, bool isTwin)
    {
        if (face.Shape == FaceShape.Rect || face.Shape == FaceShape.LongRect)
            return (face.Shape == FaceShape.LongRect) == (face.Heading is Net.Up or Net.Down) ? "T" : "W";
        return face.Parent is null ? "B"
            : isTwin ? "C"
            : "S";
    }
}
