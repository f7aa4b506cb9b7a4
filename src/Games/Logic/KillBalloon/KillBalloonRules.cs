/*
 * Turns a question's board codes into spots: 1 is a balloon, and any other code is free ground.
 */
using Games.Archery;

namespace Games.KillBalloon;

public sealed class KillBalloonRules : ArcheryRules
{
    public override string Qtype => "killballoon";

    public override ArcheryBoard Read(JsonMap question) =>
        new(
            question.Ints("board").ConvertAll(code => new Spot(code == 1 ? Ground.Balloon : Ground.Free)),
            ArcheryBoard.Count(question, "count")
        );
}
