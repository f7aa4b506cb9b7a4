/*
 * Checks that a tree house can be played without getting stuck. The board does the searching, and
 * these rules turn its findings into messages.
 */
namespace Games.JrTobioriMaze;

public sealed class JrTobioriMazeRules : BoardRules<Direction>
{
    public override string Qtype => "jrtobiorimaze";

    public override GameKind Kind => GameKind.Junior;

    public override JrTobioriMazeBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => MazeForm.OfRows(question.Texts("maze"), symmetry: Symmetry.Mirror);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // The board doesn't let the walker fall before its first move, so the start needs a floor.
        if (!board.IsPosDownWall(board.startPos))
            yield return "starts in the air";
        if (board.Traps().Count > 0)
            yield return "has a pit without a nest";
    }
}
