/*
 * Supplies ArcheryRules with the question type and a NumberBalloonBoard to work on.
 */
using Games.Archery;

namespace Games.NumberBalloon;

public sealed class NumberBalloonRules : ArcheryRules
{
    public override string Qtype => "numberballoon";

    public override ArcheryBoard Read(JsonMap question) => new NumberBalloonBoard(question);
}
