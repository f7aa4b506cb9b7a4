/*
 * Reads torch maze questions into boards, reports a start where a torch already has a target
 * beside the player, and reduces a question to its form through MazeForm.
 */
namespace Games.TorchMaze;

public sealed class TorchMazeRules : BoardRules<Direction>
{
    public override string Qtype => "torchmaze";

    public override TorchMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (Ways.All.Any(torch => board.TargetOf(torch, board.Player) != null))
            yield return "starts with a torch at a target, which lights nothing";
    }

    public override string Form(JsonMap question) => MazeForm.OfRows(question.Texts("maze"), walls: "rd", pointers: "1234");
}
