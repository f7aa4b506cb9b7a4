using Games.InGameEditor;

namespace Games.ThroughMaze;

/// <summary>
/// Makes a question by hand: floor, blocks and the start are painted onto the board, size and piece are set on the level editor's panel.
/// No change is taken after which the piece would not fit at its start, so what it writes always loads.
/// </summary>
public sealed class ThroughMazeEditor
{
    private const string Paint = "Paint",
        EditorMazeX = "EditorMazeX",
        EditorMazeY = "EditorMazeY",
        EditorPlayerType = "EditorPlayerType",
        JsonValue = "JsonValue";

    private const int LeastSide = 3;

    private static readonly string[] Paints = [". 床", "b ブロック", "s スタート"];
    private static readonly Vector2 JsonSize = new(EditorParts.Width, 380);

    private readonly InGameLevelEditor panel;
    private readonly Func<bool> isStill;
    private readonly Action<JsonMap> show;

    /// <summary>Those beyond the edge too: they come back when the maze grows again.</summary>
    private HashSet<(int X, int Y)> blocks = [];
    private TileType paintObejct = TileType.Floor;
    private CellGrid grid;
    private (int X, int Y) playerFirstPos;
    private int playerType;

    /// <param name="isStill">Nothing is changed under a piece that moves.</param>
    /// <param name="show">Gets the question after each change.</param>
    public ThroughMazeEditor(InGameLevelEditor panel, Func<bool> isStill, Action<JsonMap> show)
    {
        (this.panel, this.isStill, this.show) = (panel, isStill, show);
        panel.AddDropDown(Paint, Paints, index => OnEditorToggle(Paints[index]));
        AddNumber(EditorMazeX, "幅", LeastSide, ThroughMazeRules.MaxX);
        AddNumber(EditorMazeY, "高さ", LeastSide, ThroughMazeRules.MaxY);
        AddNumber(EditorPlayerType, "形", 0, PlayerShapes.Count - 1);
        panel.AddButton("ReCreate", "ReCreate", OnEditorReCreate);
        panel.AddInputField(JsonValue, "", ContentType.Standard, LineType.MultiLineNewline, JsonSize, _ => { });
    }

    /// <summary>The game's own keys.</summary>
    public JsonMap OutPutJson =>
        new()
        {
            ["playertype"] = playerType,
            ["maze"] = grid.Cells.Select(LetterOf).Chunk(grid.Columns).Select(row => new string(row)).ToList<object?>(),
        };

    /// <summary>Goes on from a question that the game has loaded. The panel keeps the text of the last edit, which may not have been copied yet.</summary>
    public void Open(ThroughMazeBoard board, int type)
    {
        (grid, playerFirstPos, playerType) = (board.Grid, board.PlayerPos, type);
        blocks = [.. grid.Cells.Where(cell => !board.IsFloor(cell)).Select(PlaceOf)];
        EditorSetParameter();
    }

    /// <param name="type">Begins with the letter of what is painted from now on.</param>
    public void OnEditorToggle(string type) => paintObejct = (TileType)type[0];

    public void TileEditor(int cell)
    {
        if (!isStill())
            return;
        var pos = PlaceOf(cell);
        var hasChanged = paintObejct switch
        {
            TileType.Floor => blocks.Remove(pos),
            TileType.Block => CanSetBlock(pos) && blocks.Add(pos),
            _ => MoveStart(pos),
        };
        if (hasChanged)
            Sync();
    }

    public void OnEditorReCreate()
    {
        if (!isStill())
            return;
        var size = new CellGrid(NumberOf(EditorMazeX), NumberOf(EditorMazeY));
        var type = NumberOf(EditorPlayerType);
        if (Fits(type, playerFirstPos, size))
            (grid, playerType) = (size, type);
        else if (Fits(playerType, playerFirstPos, size))
            grid = size;
        EditorSetParameter();
        Sync();
    }

    private static IEnumerable<(int X, int Y)> Covered(int type, (int X, int Y) anchor) =>
        PlayerShapes.GetPlayerPosList(type).Select(offset => (anchor.X + offset.X, anchor.Y + offset.Y));

    private bool Fits(int type, (int X, int Y) anchor, CellGrid size) =>
        Covered(type, anchor).All(pos => size.At(pos.X, pos.Y) is not null && !blocks.Contains(pos));

    private bool CanSetBlock((int X, int Y) pos) => !Covered(playerType, playerFirstPos).Contains(pos);

    private bool MoveStart((int X, int Y) pos)
    {
        if (pos == playerFirstPos || !Fits(playerType, pos, grid))
            return false;
        playerFirstPos = pos;
        return true;
    }

    private (int X, int Y) PlaceOf(int cell) => (grid.Column(cell), grid.Row(cell));

    private char LetterOf(int cell) =>
        (char)(
            (blocks.Contains(PlaceOf(cell)), PlaceOf(cell) == playerFirstPos) switch
            {
                (true, true) => TileType.Block_Start,
                (true, false) => TileType.Block,
                (false, true) => TileType.Floor_Start,
                (false, false) => TileType.Floor,
            }
        );

    private void AddNumber(string key, string label, int least, int most) =>
        panel.AddDropDown(key, [.. Enumerable.Range(least, most - least + 1).Select(number => $"{label} {number}")], _ => { });

    private int NumberOf(string key) => int.Parse(panel.GetDropDownValue(key).Split(' ')[^1]);

    private void EditorSetParameter()
    {
        panel.SetDropDownValue(EditorMazeX, Math.Clamp(grid.Columns, LeastSide, ThroughMazeRules.MaxX) - LeastSide);
        panel.SetDropDownValue(EditorMazeY, Math.Clamp(grid.Rows, LeastSide, ThroughMazeRules.MaxY) - LeastSide);
        panel.SetDropDownValue(EditorPlayerType, playerType);
    }

    private void Sync()
    {
        var json = Json.Write(OutPutJson);
        panel.SetInputFieldValue(JsonValue, json);
        show(Json.TryParseMap(json)!);
    }
}
