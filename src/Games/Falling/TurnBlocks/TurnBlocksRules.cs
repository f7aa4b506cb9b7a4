/*
 * Holds the rules for questions of this game: Check names what is wrong with a board as written,
 * Shortcuts turns down dull solutions, and Form describes the pieces and walls under mirror
 * symmetry. Each reading makes a fresh board, so Check can let its blocks fall without touching
 * any other.
 */
namespace Games.TurnBlocks;

public sealed class TurnBlocksRules : BoardRules<Turn>
{
    /// <summary>A box that goes round and round is watched, not thought about.</summary>
    private const int MostTurnsOneWay = 6;

    public override string Qtype => "turnblocks";

    public override TurnBlocksBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        var answer = board.Answer.Cells;
        // The cells come in reading order, so a bar's first and last are its two ends. Cells (0,
        // 0) and (2, 0) span 3 by 1 but are only 2, so they are no bar.
        var (width, height) = (answer[^1].X - answer[0].X + 1, answer[^1].Y - answer[0].Y + 1);
        if (answer.Length > 5 || Math.Min(width, height) != 1 || width * height != answer.Length)
            yield return "has an answer that is no bar of 1 to 5 cells";
        if (answer[^1].Y == board.Size - 1)
            yield return "has its answer in the bottom row";
        if (board.Groups.Any(group => group.Cells.All(board.IsOnBorder)))
            yield return "has a group that lies wholly in the border";
        // Comes last because it moves the blocks, and the checks above need them as written.
        board.BringBlocksDown();
        if (board.Groups.Any(group => group.Fallen > 0))
            yield return "has blocks that float";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        // No move equals the empty text, so the first one counts as 1. Six turns one way pass, a
        // seventh does not, and a change of direction starts again at 1.
        var (inARow, last) = (0, "");
        foreach (var turn in solution.Moves)
        {
            (inARow, last) = (turn == last ? inARow + 1 : 1, turn);
            if (inARow > MostTurnsOneWay)
                return ["goes on turning one way for too long"];
        }
        return base.Shortcuts(question, solution, number);
    }

    public override string Form(JsonMap question)
    {
        var board = Read(question);
        var groups = board.Groups.SelectMany(group => MazeForm.Piece(group.Cells, group == board.Answer ? "answer" : "block"));
        return MazeForm.Of(groups.Concat(MazeForm.Piece(board.Walls, "wall")), symmetry: Symmetry.Mirror);
    }
}
