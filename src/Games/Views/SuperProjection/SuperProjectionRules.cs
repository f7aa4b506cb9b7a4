/*
 * Derives from a question what can be chosen, what makes it distinct, what is wrong with it and
 * how hard it is. Each method reads the question into a puzzle of its own and keeps nothing
 * between calls, so an unreadable question throws from whichever method is used. The puzzle's list
 * of blocked cubes decides most of it: whether a wall is right, whether the true wall is sound and
 * how plainly the fake one differs.
 */
using Games.Kit.Solids;

namespace Games.SuperProjection;

public sealed class SuperProjectionRules : ChoiceRules
{
    private static readonly Vector3 ToViewer = Sight.ToViewer(SuperProjectionPuzzle.CameraAngles);

    public override string Qtype => "superprojection";

    /// <summary>The true hole is cut from the cubes themselves; the other one is right too if they get through it.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = new SuperProjectionPuzzle(question);
        // Sorting puts the left wall first whichever is the answer.
        return
        [
            .. new[] { puzzle.Answer, puzzle.Fake }
                .Order()
                .Select(wall =>
                    new Offer($"{wall}", wall == puzzle.Answer || puzzle.Blocked(wall).Count == 0).MadeOf(
                        puzzle.HoleOf(wall).Cells
                    )
                ),
        ];
    }

    public override string Form(JsonMap question)
    {
        var puzzle = new SuperProjectionPuzzle(question);
        var figure = CubeForms.SeenFrom(puzzle.Figure, puzzle.Answer == WallSide.Left ? LookFrom.Right : LookFrom.Front);
        return $"{figure}|{puzzle.HoleOf(puzzle.Fake).Form(Symmetry.Mirror)}";
    }

    /// <summary>
    /// Runs lazily: the question is read when the result is first enumerated, and one question can
    /// give several complaints.
    /// </summary>
    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = new SuperProjectionPuzzle(question);
        var figure = puzzle.Figure;
        // The hole centres each row by itself, while the figure is moved by the margin of the last
        // one. On a wall of 5 a row of 3 has margin 1 and a last row of 1 has margin 2, so the
        // longer row strikes.
        if (puzzle.Blocked(puzzle.Answer).Count > 0)
            yield return "has rows of different lengths, so that the cubes strike the true wall";
        if (new FlatFigure(figure.Cubes.Select(cube => puzzle.CellOf(cube, puzzle.Fake))).FitsIn(puzzle.HoleOf(puzzle.Fake)))
            yield return "has a fake hole that the cubes could pass";
        if (puzzle.HoleOf(WallSide.Left).HasIsland || puzzle.HoleOf(WallSide.Right).HasIsland)
            yield return "has a piece of wall that floats in a hole";
        if (!figure.IsConnected())
            yield return "has a figure that falls apart";
        if (figure.Cubes.Any(cube => !figure.Shows(cube, ToViewer)))
            yield return "hides a cube";
    }

    /// <summary>Many cubes, of which few tell the walls apart.</summary>
    protected override double Effort(JsonMap question)
    {
        var puzzle = new SuperProjectionPuzzle(question);
        var blocked = puzzle.Blocked(puzzle.Fake);
        // The blocked cube that is seen best, or 0 when none is blocked, where Max alone would
        // throw.
        var plainest = blocked.Select(cube => puzzle.Figure.ShareInSight(cube, ToViewer)).DefaultIfEmpty().Max();
        // Eight cubes, a hole of five cells and one blocked cube half in sight give 8 + 5 + 2 + 2
        // = 17.
        return puzzle.Figure.Cubes.Count
            + puzzle.HoleOf(puzzle.Answer).Cells.Count
            + 4.0 / (1 + blocked.Count)
            + 4 * (1 - plainest);
    }
}
