using Games.InGameEditor;

namespace Games.ThroughMaze;

/// <summary>
/// Makes a question by hand: floor, blocks and the start are painted onto the board, size and piece are set on the level editor's panel.
/// No change is taken after which the piece would not fit at its start, so what it writes always loads.
/// </summary>
public class ThroughMazeEditor : QuestionEditor
{
    private const string Paint = "Paint",
        EditorMazeX = "EditorMazeX",
        EditorMazeY = "EditorMazeY",
        EditorPlayerType = "EditorPlayerType",
        EditorFirstAngle = "EditorFirstAngle";

    private const int LeastSide = 3;

    private const float JsonHeight = 380;

    private static readonly string[] Paints = [". floor", "b block", "s start"];

    private readonly bool turns;
    private readonly Func<bool> isStill;
    private readonly Action<JsonMap> show;

    /// <summary>Those beyond the edge too: they come back when the maze grows again.</summary>
    private HashSet<(int X, int Y)> blocks = [];
    private TileType paintObejct = TileType.Floor;
    private CellGrid grid;
    private (int X, int Y) playerFirstPos;
    private Piece piece;

    /// <param name="isStill">Nothing is changed under a piece that moves.</param>
    /// <param name="show">Gets the question after each change.</param>
    public ThroughMazeEditor(InGameLevelEditor panel, Func<bool> isStill, Action<JsonMap> show)
        : this(panel, isStill, show, PlayerShapes.Count, angles: 1) { }

    /// <param name="angles">In how many ways a piece can lie. With one, neither panel nor question speaks of it.</param>
    protected ThroughMazeEditor(InGameLevelEditor panel, Func<bool> isStill, Action<JsonMap> show, int playerTypes, int angles)
        : base(panel)
    {
        turns = angles > 1;
        (this.isStill, this.show) = (isStill, show);
        panel.AddDropDown(Paint, Paints, index => OnEditorToggle(Paints[index]));
        AddNumber(EditorMazeX, "Width", LeastSide, ThroughMazeRules.MaxX);
        AddNumber(EditorMazeY, "Height", LeastSide, ThroughMazeRules.MaxY);
        AddNumber(EditorPlayerType, "Piece", 0, playerTypes - 1);
        if (turns)
            AddNumber(EditorFirstAngle, "Angle", 0, angles - 1);
        panel.AddButton("ReCreate", "ReCreate", OnEditorReCreate);
        AddJson(JsonHeight);
    }

    /// <summary>The game's own keys.</summary>
    public JsonMap OutPutJson
    {
        get
        {
            var keys = new JsonMap { ["playertype"] = piece.Type };
            if (turns)
                keys["angle"] = piece.Angle;
            keys["maze"] = grid.Cells.Select(LetterOf).Chunk(grid.Columns).Select(row => new string(row)).ToList<object?>();
            return keys;
        }
    }

    private int WantedAngle => turns ? NumberOf(EditorFirstAngle) : 0;

    /// <summary>Goes on from a question that the game has loaded. The panel keeps the text of the last edit, which may not have been copied yet.</summary>
    public void Open(ThroughMazeBoard board, JsonMap question)
    {
        (grid, playerFirstPos) = (board.Grid, board.PlayerPos);
        piece = new Piece(question.Int("playertype"), question.Int("angle"));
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
        var wanted = new Piece(NumberOf(EditorPlayerType), WantedAngle);
        if (Fits(wanted, playerFirstPos, size))
            (grid, piece) = (size, wanted);
        else if (Fits(piece, playerFirstPos, size))
            grid = size;
        EditorSetParameter();
        Sync();
    }

    protected virtual (int X, int Y)[] ShapeOf(int playerType, int angle) => PlayerShapes.GetPlayerPosList(playerType);

    private IEnumerable<(int X, int Y)> Covered(Piece laid, (int X, int Y) anchor) =>
        ShapeOf(laid.Type, laid.Angle).Select(offset => (anchor.X + offset.X, anchor.Y + offset.Y));

    private bool Fits(Piece laid, (int X, int Y) anchor, CellGrid size) =>
        Covered(laid, anchor).All(pos => size.At(pos.X, pos.Y) is not null && !blocks.Contains(pos));

    private bool CanSetBlock((int X, int Y) pos) => !Covered(piece, playerFirstPos).Contains(pos);

    private bool MoveStart((int X, int Y) pos)
    {
        var turned = piece with { Angle = WantedAngle };
        if (pos == playerFirstPos || !Fits(turned, pos, grid))
            return false;
        (playerFirstPos, piece) = (pos, turned);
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

    private void EditorSetParameter()
    {
        Panel.SetDropDownValue(EditorMazeX, Math.Clamp(grid.Columns, LeastSide, ThroughMazeRules.MaxX) - LeastSide);
        Panel.SetDropDownValue(EditorMazeY, Math.Clamp(grid.Rows, LeastSide, ThroughMazeRules.MaxY) - LeastSide);
        Panel.SetDropDownValue(EditorPlayerType, piece.Type);
        if (turns)
            Panel.SetDropDownValue(EditorFirstAngle, piece.Angle);
    }

    private void Sync() => show(WriteJson(OutPutJson));

    private readonly record struct Piece(int Type, int Angle);
}
