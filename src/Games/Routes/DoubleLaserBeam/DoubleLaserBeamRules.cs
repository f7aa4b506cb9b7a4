/*
 * Checks questions by laying the solver's taps on the board and then following the beams, so the
 * paths judged are those of the solved position.
 */
using Games.Kit.Beams;

namespace Games.DoubleLaserBeam;

public sealed class DoubleLaserBeamRules : BeamRules
{
    public override string Qtype => "doublelaserbeam";

    public override DoubleLaserBeamBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // Without a solution there are no taps, and the beams are judged as the question sets
        // them.
        var taps = board.Solve() ?? [];
        if (question.Int("sortingnum") == 1 && !taps.SequenceEqual(board.Moves().Take(DoubleLaserBeamTutorial.Turns)))
            yield return "is not solved by turning its first two mirrors, as the tutorial says it is";
        foreach (var cell in taps)
            board.Apply(cell);
        var figures = board.Lasers.SelectMany(laser => new[] { laser.Start, laser.Goal });
        // The last cell is left out because a beam may end on its boat.
        if (board.Lasers.Any(laser => board.Path(laser).Cells.SkipLast(1).Intersect(figures).Any()))
            yield return "needs a beam to pass through a figure, which a child would not expect";
    }
}
