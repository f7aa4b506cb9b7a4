/*
 * Describes the same puzzle to code that needs its answers, faults and difficulty without a
 * screen. Each method reads the puzzle afresh from the question, so nothing is kept between calls.
 * Offers finds the right answer by trying to build the model from each pair, while Check tests the
 * stated parts, the connectedness of the figures and what can be seen of them.
 */
using Games.Kit.Solids;

namespace Games.CubeCube;

/// <summary>An answer is a pair of pieces, and is named after the piece that is left over.</summary>
public sealed class CubeCubeRules : ChoiceRules
{
    private static readonly Vector3 ToViewer = Sight.ToViewer(CubeCubePuzzle.View);

    public override string Qtype => "cubecube";

    public override bool IsShuffled => true;

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        // The offer for piece i is right if the two others make the model: for i = 1 these are (1
        // + 1) % 3 = 2 and (1 + 2) % 3 = 0.
        var puzzle = CubeCubePuzzle.Read(question);
        var pieces = puzzle.Pieces;
        return
        [
            .. pieces.Select(
                (spare, i) =>
                    new Offer(CubeCubePuzzle.Keys[i], puzzle.IsMadeOf(pieces[(i + 1) % 3], pieces[(i + 2) % 3]))
                    {
                        Size = spare.Surface,
                    }.MadeOf(spare.Cubes)
            ),
        ];
    }

    public override string Form(JsonMap question)
    {
        var puzzle = CubeCubePuzzle.Read(question);
        return CubeForms.OfShapes(puzzle.Model, puzzle.Pieces);
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        foreach (var fault in base.Check(question))
            yield return fault;
        var puzzle = CubeCubePuzzle.Read(question);
        var (left, right, pieces) = puzzle;
        if (left.Cubes.Any(right.Has) || left.ShapeKey != pieces[0].ShapeKey || right.ShapeKey != pieces[1].ShapeKey)
            yield return "has parts that are not its pieces";
        if (!pieces.Append(puzzle.Model).All(figure => figure.IsConnected()))
            yield return "has a figure that falls apart";
        if (pieces[2].ShapeKey == puzzle.Model.ShapeKey)
            yield return "offers the whole model as a piece";
        // Pieces are tested from the one fixed view of the cards. The model can be turned, so
        // below it is enough that each cube shows in one of eight views, 45 degrees apart.
        if (!pieces.All(piece => piece.ShowsAll(ToViewer)))
            yield return "hides a cube of a piece";
        if (!puzzle.Model.Cubes.All(cube => ComesIntoView(puzzle.Model, cube)))
            yield return "hides a cube of the model however it is turned";
    }

    /// <summary>The seam is the harder to find the more faces touch, and counting helps only where the spare piece has another size.</summary>
    protected override double Effort(JsonMap question)
    {
        var puzzle = CubeCubePuzzle.Read(question);
        // Two faces that touch both vanish from the model's surface, hence the half: two single
        // cubes give (6 + 6 - 10) / 2 = 1.
        var seam = (puzzle.Left.Surface + puzzle.Right.Surface - puzzle.Model.Surface) / 2;
        // The spare piece counts itself, so this runs from 1 to 3.
        var rivals = puzzle.Pieces.Count(piece => piece.Cubes.Count == puzzle.Pieces[2].Cubes.Count);
        return puzzle.Model.Cubes.Count * 2 + seam + rivals;
    }

    private static bool ComesIntoView(CubeFigure model, Cube cube) =>
        Enumerable.Range(0, 8).Any(eighth => model.Shows(cube, Sight.ToViewer(CubeCubePuzzle.View with { Y = eighth * 45 })));
}
