/*
 * Turns a question's grid of codes into a net, and judges that net. Rows gives the raw cells,
 * Cells drops the empty ones and keys the rest by place, and Read grows the net from the base
 * cells through their neighbours. Offers, Form, Check and Effort all start from Read. The
 * protected methods hold what depends on the notation, so that a subclass can read another one
 * with the same steps.
 */
using Games.Kit.Dots;
using Games.Nets;

namespace Games.Development;

/// <param name="WrongPlanes">The faces that the question marks as colliding.</param>
/// <param name="IsCube">The question says that the net closes.</param>
/// <param name="Angles">The net lies on the table at one of these.</param>
public sealed record NetQuestion(Net Net, IReadOnlyList<NetFace> WrongPlanes, bool IsCube, IReadOnlyList<int> Angles);

public class DevelopmentRules : ChoiceRules
{
    public override string Qtype => "development";

    /// <summary>A cube has eleven nets, an octahedron eleven, a tetrahedron two.</summary>
    public override bool HasFewQuestions => true;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public NetQuestion Read(JsonMap question)
    {
        var data = Cells(question);
        var shape = ShapeOf(question);
        var isBox = shape == Shape.Cube;
        // The net asks this for the face at a cell, and null means that there is none. Codes
        // choose the shape for a box only; the other solids consist of triangles.
        var net = new Net(
            shape,
            (cell, _) =>
                !data.TryGetValue(cell, out var code) ? null
                : isBox ? FaceOf(code)
                : FaceShape.Triangle
        );
        // Growth starts at base cells. One that the net has already reached from an earlier base
        // is passed over. For a solid of triangles, BaseOf serves only to tell that the cell is a
        // base, and its shape is not used.
        foreach (var (cell, code) in data)
            if (net.At(cell) is null && BaseOf(code) is { } face)
                net.Grow(cell, isBox ? face : FaceShape.Triangle, isBox ? Net.Down : Net.Up);
        var angles = question.ContainsKey("angles") ? question.Ints("angles") : [0, 90, 180, 270];
        if (angles.Count == 0)
            throw new FormatException("\"angles\" must not be empty.");
        return new(net, [.. net.Faces.Where(face => IsWrong(data[face.Cell]))], question.Truth("bool"), angles);
    }

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        // The right answer comes from the net's geometry, not from the question's "bool"; Check
        // reports when the two differ.
        var closes = Read(question).Net.Closes;
        return [new(bool.TrueString, closes), new(bool.FalseString, !closes)];
    }

    public override string Form(JsonMap question) => Read(question).Net.Form;

    public override IEnumerable<string> Check(JsonMap question)
    {
        var (net, wrongPlanes, isCube, _) = Read(question);
        if (net.Closes != isCube)
            yield return "has a \"bool\" that its net does not bear out";
        // A cell that no growth from a base has reached is in the grid but not in the net, so the
        // counts differ.
        if (net.Faces.Count != Cells(question).Count)
            yield return "has a face that hangs on no other";
        if (!net.LiesClear)
            yield return "has faces that touch without a hinge";
        // A net that doesn't close needs at least one marked face, and each marked one must be the
        // later of an overlapping pair. Overlaps may stay unmarked.
        if (!isCube && (wrongPlanes.Count == 0 || wrongPlanes.Except(net.Overlaps.Select(pair => pair.Later)).Any()))
            yield return "does not mark the faces that collide";
    }

    protected override double Effort(JsonMap question)
    {
        var net = Read(question).Net;
        // Six faces and a depth of 3 give 9.
        return net.Faces.Count + net.Depth;
    }

    /// <summary>
    /// A null cell becomes an empty text, which Cells then drops.
    /// </summary>
    protected virtual List<string[]> Rows(JsonMap question) =>
        question
            .List("schema")
            .ConvertAll(row =>
                row is List<object?> cells
                    ? cells.Select(cell => $"{cell}").ToArray()
                    : throw new FormatException("\"schema\" must be a list of lists.")
            );

    /// <summary>
    /// Without a "shape" the solid is a cube; any text other than "tetrahedron" means an
    /// octahedron.
    /// </summary>
    protected virtual Shape ShapeOf(JsonMap question) =>
        !question.ContainsKey("shape") ? Shape.Cube
        : question.Text("shape") == "tetrahedron" ? Shape.Tetrahedron
        : Shape.Octahedron;

    protected virtual FaceShape? BaseOf(string code) =>
        code switch
        {
            "BS" => FaceShape.Square,
            "BY" => FaceShape.Rect,
            "BT" => FaceShape.LongRect,
            "BE" => new FaceShape([.. FaceShape.Triangle.Outline], [.. FaceShape.Square.Sides]),
            _ => null,
        };

    /// <summary>
    /// The code must not be empty; Cells tests for that first. Base codes begin with B and fall to
    /// the square here, which still counts them as faces, while BaseOf gives the shape from which
    /// Read grows.
    /// </summary>
    protected virtual FaceShape? FaceOf(string code) =>
        code[0] switch
        {
            'Y' => FaceShape.Rect,
            'T' => FaceShape.LongRect,
            _ => FaceShape.Square,
        };

    /// <summary>
    /// Fits codes of exactly two characters: "YW" is marked, "W" and "BSW" are not.
    /// </summary>
    protected virtual bool IsWrong(string code) => code is [_, 'W'];

    /// <summary>The codes of all faces, in reading order. The grid has as many columns as rows.</summary>
    private OrderedDictionary<Dot, string> Cells(JsonMap question)
    {
        var rows = Rows(question);
        // Longer rows are allowed: with five rows, a sixth cell is ignored, but a row of four is
        // refused.
        if (rows.Count == 0 || rows.Exists(row => row.Length < rows.Count))
            throw new FormatException("\"schema\" must hold rows, each with a cell for every row.");
        // Column first, then row, both from zero: the third cell of the second row is Dot(2, 1).
        // The dictionary keeps this order, so Read tries the bases in reading order.
        return new(
            from row in rows.Index()
            from cell in row.Item.Take(rows.Count).Index()
            where cell.Item != "" && FaceOf(cell.Item) is not null
            select KeyValuePair.Create(new Dot(cell.Index, row.Index), cell.Item)
        );
    }
}
