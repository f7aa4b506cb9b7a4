/*
 * Runs the junior game on the statue maze's rules, with a check that reports a question needing no
 * push.
 */
using Games.MoaiMaze;

namespace Games.JrMoaiMaze;

public sealed class JrMoaiMazeRules : MoaiMazeRules
{
    public override string Qtype => "jrmoaimaze";

    public override GameKind Kind => GameKind.Junior;

    public override IEnumerable<string> Check(JsonMap question)
    {
        if (!NeedsPush(Read(question)))
            yield return "needs no push";
    }
}
