using System.Text.RegularExpressions;
using Games.Kit.Paths;

namespace Games.GoHomeMaze;

public sealed class GoHomeMazeRules : ManyPathsRules
{
    public override string Qtype => "gohomemaze";

    public override string Form(JsonMap question) =>
        MazeForm.OfRows(question.Texts("maze").Select(row => Regex.Replace(row, "[1-5fp]", ".")));

    /// <summary>A cord that is given counts for nothing: robot 1 is pulled first, from its own cell.</summary>
    public override ErrandPuzzle Read(JsonMap question)
    {
        var board = new GoHomeMazeBoard(question.Texts("maze"));
        return new(
            board.Grid,
            [.. board.historyList.Select(cord => new Errand(cord.tileList[0], [.. board.goalTiles]))],
            board.Walls
        );
    }
}
