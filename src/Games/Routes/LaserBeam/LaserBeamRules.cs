/*
 * Reads laser beam questions into boards and reports those that break the tutorial's promise.
 */
using Games.Kit.Beams;

namespace Games.LaserBeam;

public sealed class LaserBeamRules : BeamRules
{
    public override string Qtype => "laserbeam";

    public override LaserBeamBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // A question with sortingnum 1 passes only if its solution is exactly one move, the last
        // that Moves() lists.
        if (question.Int("sortingnum") == 1 && !(board.Solve() is [var only] && only == board.Moves().Last()))
            yield return "is not solved by one turn of its last mirror, as the tutorial says it is";
    }
}
