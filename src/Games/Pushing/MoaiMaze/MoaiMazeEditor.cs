using Games.InGameEditor;

namespace Games.MoaiMaze;

/// <summary>
/// Makes a question by hand: statues, walls, start and goal are painted onto the board, which can be played in between.
/// Start and goal never leave the board, so what it writes always loads.
/// </summary>
public class MoaiMazeEditor : QuestionEditor
{
    private const string PaintKind = "Paint",
        Delete = "Delete",
        EditorMazeX = "EditorMazeX",
        EditorMazeY = "EditorMazeY";

    private const int MostSide = 12;

    private const float JsonHeight = 380;

    private readonly Func<MoaiMazeBoard?> boardAtRest;
    private readonly Action<MoaiMazeBoard> show;
    private MazeData mazeData = null!;
    private EditType paintObejct = EditType.Moai;
    private bool deleteFlag;

    /// <param name="boardAtRest">Null while something moves: nothing is changed then.</param>
    /// <param name="show">Gets the board after each change.</param>
    public MoaiMazeEditor(InGameLevelEditor panel, Func<MoaiMazeBoard?> boardAtRest, Action<MoaiMazeBoard> show)
        : this(panel, boardAtRest, show, "s start") { }

    /// <param name="starts">The brush of each walker: its letter, then its name.</param>
    protected MoaiMazeEditor(
        InGameLevelEditor panel,
        Func<MoaiMazeBoard?> boardAtRest,
        Action<MoaiMazeBoard> show,
        params string[] starts
    )
        : base(panel)
    {
        string[] paints = ["o statue", "w wall", .. starts, "g goal"];
        (this.boardAtRest, this.show) = (boardAtRest, show);
        panel.AddDropDown(PaintKind, paints, index => OnEditorToggle(paints[index]));
        panel.AddToggle(Delete, "Erase", false, EditorParts.Line, _ => OnDeleteButton());
        AddNumber(EditorMazeX, "Width", least: 1, MostSide);
        AddNumber(EditorMazeY, "Height", least: 1, MostSide);
        panel.AddButton("ReCreate", "ReCreate", OnEditorReCreate);
        panel.AddButton("OutPutJson", "OutPutJson", OutPutJson);
        AddJson(JsonHeight);
    }

    /// <summary>Cleared by an edit or a push, until the board is built anew.</summary>
    public bool EditorModeCanUndoFlag { get; set; }

    private JsonMap Record => new() { ["maze"] = mazeData.Rows };

    /// <summary>What the brush can hit. For walls that is a grid twice as fine, in which every other place is the side of a cell.</summary>
    public CellField Targets =>
        paintObejct == EditType.Wall
            ? new CellField(2 * mazeData.Grid.Columns - 1, 2 * mazeData.Grid.Rows - 1, CellField.UsualCell / 2)
            : new CellField(mazeData.Grid);

    /// <summary>Goes on from a question that the game has loaded. The panel keeps the text of the last edit, which may not have been copied yet.</summary>
    public void Open(MoaiMazeBoard board)
    {
        mazeData = new MazeData(board.Codes);
        EditorModeCanUndoFlag = true;
        ShowSize();
    }

    /// <param name="type">Begins with the letter of what is painted from now on.</param>
    public void OnEditorToggle(string type) => paintObejct = (EditType)type[0];

    public void OutPutJson() => Log.Info(Json.Write(Record));

    public void OnDeleteButton() => deleteFlag = !deleteFlag;

    /// <param name="target">One of the <see cref="Targets"/>.</param>
    public void Paint(int target)
    {
        if (boardAtRest() is not { } board)
            return;
        if (!(paintObejct == EditType.Wall ? WallEditor(target) : TileEditor(target, board)))
            return;
        EditorModeCanUndoFlag = false;
        var edited = Written();
        edited.GoOnFrom(board);
        show(edited);
    }

    /// <summary>Takes the size from the panel, and puts walker and statues back where they begin.</summary>
    public void OnEditorReCreate()
    {
        if (boardAtRest() is not { } board)
            return;
        var size = new CellGrid(NumberOf(EditorMazeX), NumberOf(EditorMazeY));
        int[] mustStay = [board.GoalPos, .. board.PlayerList.SelectMany(walker => (int[])[walker.Pos, walker.FirstPos])];
        if (mustStay.Any(cell => size.At(board.Grid.Column(cell), board.Grid.Row(cell)) is null))
        {
            ShowSize();
            return;
        }
        mazeData.Grid = size;
        EditorModeCanUndoFlag = true;
        show(Written());
    }

    protected virtual MoaiMazeBoard Read(JsonMap question) => new(question);

    /// <summary>Something stands there now, so nothing can be painted on it.</summary>
    protected virtual bool IsTaken(int cell, MoaiMazeBoard board) => board.SearchMoai(cell) is not null;

    private void ShowSize()
    {
        Panel.SetDropDownValue(EditorMazeX, Math.Min(mazeData.Grid.Columns, MostSide) - 1);
        Panel.SetDropDownValue(EditorMazeY, Math.Min(mazeData.Grid.Rows, MostSide) - 1);
    }

    private bool WallEditor(int target)
    {
        var (x, y) = (Targets.Grid.Column(target), Targets.Grid.Row(target));
        if (x % 2 == y % 2)
            return false;
        var cell = mazeData.Grid.At(x / 2, y / 2)!.Value;
        var type = x % 2 == 1 ? EditType.RightWall : EditType.DownWall;
        if (mazeData.Has(cell, type) != deleteFlag)
            return false;
        if (deleteFlag)
            mazeData.Remove(cell, type);
        else
            mazeData.Add(cell, type);
        return true;
    }

    private bool TileEditor(int cell, MoaiMazeBoard board)
    {
        var moai = board.SearchMoai(cell);
        if (paintObejct == EditType.Moai && deleteFlag)
        {
            if (moai is { } index)
                mazeData.Remove(board.MoaiList[index].FirstPos, EditType.Moai);
            return moai is not null;
        }
        if (IsTaken(cell, board) || !mazeData.IsBare(cell))
            return false;
        if (paintObejct == EditType.Moai)
            mazeData.Add(cell, EditType.Moai);
        else
            mazeData.MoveTo(cell, paintObejct);
        return true;
    }

    private MoaiMazeBoard Written() => Read(WriteJson(Record));
}
