/*
 * Reads a "jronestroke" question into its board and takes the question's form from that board,
 * parsing anew each time.
 */
using Games.Kit.Paths;

namespace Games.JrOneStroke;

public sealed class JrOneStrokeRules : PathRules
{
    public override string Qtype => "jronestroke";

    public override GameKind Kind => GameKind.Junior;

    public override JrOneStrokeBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => Read(question).Form;
}
