/*
 * Judges whether a question about two sticking pieces has a right answer and can be seen well
 * enough to solve. Whether a shape is right is settled by WayToForm, not by the name of its key.
 * Check adds its own faults to those of the base class: on the pieces' way to each other, and on
 * what shows from CubeAttachPuzzle.View, which the scene and the cards use too.
 */
using Games.Kit.Solids;

namespace Games.CubeAttach;

public sealed class CubeAttachRules : ChoiceRules
{
    private static readonly Vector3 ToViewer = Sight.ToViewer(CubeAttachPuzzle.View);

    public override string Qtype => "cubeattach";

    public override bool IsShuffled => true;

    /// <summary>The stickers don't tell how the pieces are twisted against each other, so every twist counts as right.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = CubeAttachPuzzle.Read(question);
        return
        [
            .. puzzle.Choices.Select(
                (shape, i) =>
                    new Offer(CubeAttachPuzzle.Keys[i], puzzle.WayToForm(shape) is not null) { Size = shape.Surface }.MadeOf(
                        shape.Cubes
                    )
            ),
        ];
    }

    public override string Form(JsonMap question)
    {
        var (first, second, choices) = CubeAttachPuzzle.Read(question);
        return CubeForms.OfShapes(choices[0], [.. choices[1..], first.Figure, second.Figure]);
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        foreach (var fault in base.Check(question))
            yield return fault;
        var puzzle = CubeAttachPuzzle.Read(question);
        var (first, second, choices) = puzzle;
        // Has to come before FindPath, which throws when the pieces don't form the shape. The
        // crossing is tested both ways, since ReachesInto tries points of one piece against the
        // cubes of the other and can miss a corner that pokes in from the other side.
        if (puzzle.WayToForm(choices[0]) is null)
            yield return "has pieces that don't form the true shape";
        else if (
            puzzle
                .FindPath()
                .Exists(poses =>
                    first.ReachesInto(second, poses.First, poses.Second) || second.ReachesInto(first, poses.Second, poses.First)
                )
        )
            yield return "has pieces that pass through each other";
        if (!new[] { first, second }.All(piece => piece.Figure.ShowsFace(piece.Cube, piece.Way, ToViewer)))
            yield return "hides a sticker";
        if (!choices.Concat([first.Figure, second.Figure]).All(figure => figure.ShowsAll(ToViewer)))
            yield return "hides a cube";
        // Compares the two wrong shapes; one that the pieces can form is marked as right in
        // Offers.
        if (choices[1].ShapeKey == choices[2].ShapeKey)
            yield return "offers one shape twice";
    }

    /// <summary>Hard are many cubes, and shapes that reach out in all three directions.</summary>
    protected override double Effort(JsonMap question) =>
        CubeAttachPuzzle
            .Read(question)
            .Choices.Sum(shape => shape.Cubes.Count + Math.Min(shape.Size.X, Math.Min(shape.Size.Y, shape.Size.Z)));
}
