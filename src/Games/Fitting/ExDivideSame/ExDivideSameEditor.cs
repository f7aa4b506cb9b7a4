using Games.DivideSame;
using Games.InGameEditor;
using Games.Painting;

namespace Games.ExDivideSame;

/// <summary>The author paints pieces on a blank grid as in play, and the question is written to the log.</summary>
public sealed class ExDivideSameEditor
{
    private static readonly CellGrid[] EditorModeColumn = [new(6, 5), new(12, 8)];

    private readonly Action<JsonMap> show;
    private readonly Func<Colouring> painted;
    private int columnListNum;

    public ExDivideSameEditor(InGameLevelEditor panel, Action<JsonMap> show, Func<Colouring> painted)
    {
        (this.show, this.painted) = (show, painted);
        foreach (var (gridNo, grid) in EditorModeColumn.Index())
            panel.AddButton($"Grid{gridNo}", $"{grid.Columns} × {grid.Rows}", () => OnClickChangeGrid(gridNo));
        panel.AddButton("Reset", "Reset", OnClickEditorReset);
        panel.AddButton("OutPutJson", "Write JSON to the log", () => Log.Info(OutPutJson()));
    }

    public void OnClickChangeGrid(int gridNo)
    {
        columnListNum = gridNo;
        OnClickEditorReset();
    }

    /// <summary>All cells of the blank grid are one piece.</summary>
    public void OnClickEditorReset() => show(QuestionOf(Rows(EditorModeColumn[columnListNum], _ => 1)));

    public string OutPutJson() => Json.Write(QuestionOf(MakeOutPutJsonBlockMap()));

    private static JsonMap QuestionOf(List<object?> blocks) =>
        new()
        {
            ["hint"] = new List<object?> { "" },
            ["blocks"] = blocks,
        };

    private static List<object?> Rows(CellGrid grid, Func<int, int> code) =>
        [.. grid.Cells.GroupBy(grid.Row, code).Select(row => string.Join(',', row))];

    /// <summary>Each colour becomes the piece with its number in the palette.</summary>
    private List<object?> MakeOutPutJsonBlockMap()
    {
        var board = painted();
        return Rows(board.Division.Grid, cell => board[cell] is int color and not DivideSameBoard.White ? color + 1 : 0);
    }
}
