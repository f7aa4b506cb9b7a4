/*
 * Turns a superkillballoon question into an archery board, with the numbers of "board" kept in
 * their order and the stock counts read from "arrow_cnt" and "bomb_cnt".
 */
using Games.Archery;

namespace Games.SuperKillBalloon;

public sealed class SuperKillBalloonRules : ArcheryRules
{
    public override string Qtype => "superkillballoon";

    public override ArcheryBoard Read(JsonMap question) =>
        new(
            question.Ints("board").ConvertAll(code => new Spot(GroundOf(code))),
            ArcheryBoard.Count(question, "arrow_cnt"),
            ArcheryBoard.Count(question, "bomb_cnt")
        );

    /// <summary>
    /// A code outside 1 to 3 becomes free ground instead of failing.
    /// </summary>
    private static Ground GroundOf(int code) =>
        code switch
        {
            1 => Ground.Balloon,
            2 => Ground.Rock,
            3 => Ground.Bomb,
            _ => Ground.Free,
        };
}
