/*
 * Reads block maze questions and reports what makes one unfit or too easy. Check looks at the
 * starting position alone, while Shortcuts also compares the solution with a walk that ignores the
 * beams.
 */
namespace Games.BlockMaze;

public sealed class BlockMazeRules : BoardRules<Direction>
{
    private const int MaxTileCount = 36;

    public override string Qtype => "blockmaze";

    public override BlockMazeBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => MazeForm.OfRows(question.Texts("maze"), pointers: "urdl");

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // A maze of 6 by 6 just passes; 6 by 7 has 42 cells and is reported.
        if (board.Grid.Count > MaxTileCount)
            yield return $"has more than {MaxTileCount} cells";
        if (board.IsBeamedTile(board.StartPos))
            yield return "begins in a beam";
        if (board.Blocks.Any(block => board.Grid.Next(block.Pos, block.BeamDirection) is null))
            yield return "has a block that shines off the board";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        var board = Read(question);
        // Counts the steps of a walk around the blocks where they first stand, with nothing pushed
        // and beams ignored.
        var withoutBeams = board.Walls.Steps(
            board.StartPos,
            cell => cell == board.GoalPos,
            cell => board.GetBeamBlock(cell) != null
        );
        // A walk of 5 steps against a solution of 9 moves passes, since the beams cost a detour; 9
        // against 9 is reported. The negated form would report a null count too.
        if (!(withoutBeams < solution.Moves.Count))
            yield return "has no short way that a beam bars";
    }
}
