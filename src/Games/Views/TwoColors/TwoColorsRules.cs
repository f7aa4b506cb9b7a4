/*
 * Tells the question checks what a cut puzzle offers, whether it is fair and how hard it is. Each
 * method reads the question anew through TwoColorsPuzzle.Read, so a malformed one ends in a
 * FormatException, and nothing is kept between calls. The fairness test rests on Readings, which
 * lists the objects that would look the same to the child.
 */
using Games.Kit.Solids;

namespace Games.TwoColors;

/// <summary>An answer is named by a number: 0 is the object's own pattern, 1 and 2 are those of "choice".</summary>
public sealed class TwoColorsRules : ChoiceRules
{
    public override string Qtype => "twocolors";

    public override bool IsShuffled => true;

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = TwoColorsPuzzle.Read(question);
        // Right or wrong is decided by comparing faces, not by position, so a "choice" pattern
        // that equals the object's own but for a turn is marked right as well.
        return
        [
            .. puzzle.Patterns.Select(
                (pattern, i) =>
                    new Offer($"{i}", pattern.Face.IsLike(puzzle.Solid.Face)) { Size = Border(pattern.Face.Cells) }.MadeOf(
                        pattern.Face.Cells.Select(cell => (cell.Key, cell.Value))
                    )
            ),
        ];
    }

    /// <summary>The object, laid down so that the cut is level.</summary>
    public override string Form(JsonMap question)
    {
        var solid = TwoColorsPuzzle.Read(question).Solid;
        // Swaps the axes in a cycle, which turns the object without mirroring it: x, the direction
        // of an upright cut, becomes the height, so (5, 1, 2) becomes (2, 5, 1).
        Cube Laid(Cube cube) => solid.IsHorizontal ? cube : new(cube.Z, cube.X, cube.Y);
        // The cut is part of the form, as the same object cut at another layer asks something
        // else.
        return CubeForms.Standing(solid.Units.Select(cube => (Laid(cube.Key), $" {cube.Value}"))) + solid.Cut;
    }

    /// <summary>
    /// As an iterator it reads the question, and throws if that fails, only once the caller starts
    /// to enumerate.
    /// </summary>
    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = TwoColorsPuzzle.Read(question);
        var solid = puzzle.Solid;
        var wrong = puzzle.Patterns.Skip(1).Select(pattern => pattern.Face).ToList();
        if (
            puzzle
                .Units.Index()
                .Any(unit => !unit.Item.IsConnected() || unit.Item.ShapeKey != new CubeFigure(solid.CubesOf(unit.Index)).ShapeKey)
        )
            yield return "shows a unit that falls apart or that the object is not made of";
        if (wrong[0].IsLike(wrong[1]))
            yield return "offers one pattern twice";
        // The true object is among the readings when its units match, so this also catches a wrong
        // pattern that is like the right one or its mirror image.
        if (Readings(puzzle).Any(reading => wrong.Exists(reading.Face.CouldBeTakenFor)))
            yield return "offers a wrong pattern that fits all that can be seen";

        // One layer on, AtCut gives the first layer of the upper half: with Cut 2 the face is
        // layer 1, here it is layer 2.
        var otherSide = solid with { Cut = solid.Cut + 1 };
        if (wrong.Exists(otherSide.Face.CouldBeTakenFor))
            yield return "offers the pattern of the other half";
    }

    /// <summary>What counts is the squares that lie inside, and wrong patterns that differ only there.</summary>
    protected override double Effort(JsonMap question)
    {
        var puzzle = TwoColorsPuzzle.Read(question);
        var (whole, right) = (puzzle.Solid.Whole, puzzle.Patterns[0].Face.Cells);
        var hidden = puzzle.Solid.AtCut.Count(cube => !whole.Shows(cube, puzzle.ToViewer));
        // Squares are compared place by place, without turning. One that the right pattern lacks
        // counts as different, since -1 is no unit.
        var differences = puzzle
            .Patterns.Skip(1)
            .Sum(pattern => pattern.Face.Cells.Count(cell => right.GetValueOrDefault(cell.Key, -1) != cell.Value));
        // With a smaller unit of 4 cubes, 2 hidden squares, an upright cut and 3 differences this
        // is 4 + 4 + 2 + 8 / 4 = 12.
        return puzzle.Units.Min(unit => unit.Cubes.Count)
            + 2 * hidden
            + (puzzle.Solid.IsHorizontal ? 0 : 2)
            + 8.0 / (1 + differences);
    }

    /// <summary>The length of the line between the two colours.</summary>
    private static int Border(IReadOnlyDictionary<(int Column, int Row), int> cells) =>
        cells.Sum(cell =>
            new[] { (cell.Key.Column + 1, cell.Key.Row), (cell.Key.Column, cell.Key.Row + 1) }.Count(next =>
                cells.GetValueOrDefault(next, cell.Value) != cell.Value
            )
        );

    /// <summary>All ways in which the smaller unit could lie in the object, given the colours that the child sees.</summary>
    private static IEnumerable<TwoColorSolid> Readings(TwoColorsPuzzle puzzle)
    {
        var (solid, whole) = (puzzle.Solid, puzzle.Solid.Whole);
        var small = puzzle.Units[0].Cubes.Count <= puzzle.Units[1].Cubes.Count ? 0 : 1;
        var seen = whole.Cubes.Where(cube => whole.Shows(cube, puzzle.ToViewer)).ToList();
        // Tries each turn of the smaller unit with its first cube on each cube of the object. A
        // try stays if the unit lies wholly inside and each visible cube keeps its colour.
        return from turned in CubeTurn.All.Select(puzzle.Units[small].Turned)
            from place in whole.Cubes
            let shift = place - turned.Cubes[0]
            where
                turned.Cubes.All(cube => whole.Has(cube + shift))
                && seen.All(cube => turned.Has(cube - shift) == (solid.Units[cube] == small))
            select solid with
            {
                // Whatever the smaller unit leaves free goes to the other one.
                Units = whole.Cubes.ToDictionary(cube => cube, cube => turned.Has(cube - shift) ? small : 1 - small),
            };
    }
}
