/*
 * Connects the fields, toggles and buttons of the panel with a level in the making. Every edit
 * takes one path: SyncJsonAndGridLayout reads the panel into the level, writes the level as JSON
 * into the text field, and loads the game from that text as a board that takes no sauce. Reading
 * from JSON goes the other way: the text is loaded as a playable board, and the panel is then set
 * to match. The panel's fields decide the size and the sauces at each sync, so they must never lag
 * behind the level.
 */
using Games.InGameEditor;

namespace Games.ColorfulPallete;

/// <summary>Makes a question by hand: taps paint cells with a group and a pattern, the rest is set on the level editor's panel.</summary>
public sealed class ColorfulPaletteEditor : QuestionEditor
{
    private const string PaintKey = "Paint",
        GroupId = "Group Id",
        GridX = "Grid X",
        GridY = "Grid Y";

    /// <summary>
    /// The order matters: a toggle's position is the index of its sauce in patternEnabled and
    /// pattern_choices.
    /// </summary>
    private static readonly string[] Toggles = ["Ketchup", "Mayonnaise", "Soysauce", "Wasabi"];

    private readonly ColorfulPaletteLevelEditor level = new() { questionName = "", questionLevel = 1 };
    private readonly ColorfulPaletteController game;
    private int paintSelectedGroupId = 1;
    private bool isPainting = true,
        isSettingFields;

    public ColorfulPaletteEditor(InGameLevelEditor panel, ColorfulPaletteController game)
        : base(panel)
    {
        this.game = game;
        Panel.AddButton(PaintKey, "Paint Mode", SwitchMode);
        AddNumberField(
            GroupId,
            "Group Id (例：1 〜 99)",
            () => paintSelectedGroupId = Clamped(GroupId, 1, CellBlockData.MostGroups)
        );
        AddNumberField(GridX, "Grid X （例：2 ~ 8）", Resize);
        AddNumberField(GridY, "Grid Y （例：2 ~ 8)", Resize);
        foreach (var key in Toggles)
            Panel.AddToggle(key, key, true, EditorParts.Line, _ => SyncJsonAndGridLayout());
        AddJson(height: 200);
        Panel.AddButton("Read from Json", "Read from Json", ConvertFromJsonToGridLayout);
        Panel.AddButton("Reset", "Reset", Reset);
    }

    /// <summary>
    /// The size comes first, because GetAndResetCellsToEmpty skips unused cells. Resizing alone
    /// would keep the patterns.
    /// </summary>
    public void Reset()
    {
        ResetGridSize();
        level.GetAndResetCellsToEmpty();
        SyncJsonAndGridLayout();
    }

    /// <summary>
    /// The cell is an index into the whole frame, as in cellBlocks, not into the visible grid.
    /// </summary>
    public void Paint(int cell)
    {
        level.cellBlocks[cell] = level.cellBlocks[cell].IncrementCellPatternAndSetGroupId(paintSelectedGroupId, isPainting);
        SyncJsonAndGridLayout();
    }

    private void AddNumberField(string key, string placeholder, Action onEndEdit) =>
        Panel.AddInputField(key, placeholder, ContentType.IntegerNumber, _ => onEndEdit());

    /// <summary>Reads a field, and writes back what it has made of it.</summary>
    private int Clamped(string key, int least, int most)
    {
        // Text that is no number counts as the least value: for the group, both an empty field and
        // \"0\" become 1, and the field then shows 1.
        var value = int.TryParse(Panel.GetInputFieldValue(key), out var number) ? Math.Clamp(number, least, most) : least;
        Panel.SetInputFieldValue(key, $"{value}");
        return value;
    }

    private void SwitchMode()
    {
        isPainting = !isPainting;
        Panel.SetButtonLabel(PaintKey, isPainting ? "Paint Mode" : "Erase Mode");
    }

    /// <summary>
    /// Resizing drops every group, so the author has to assign the groups again.
    /// </summary>
    private void Resize()
    {
        ResetGridSize();
        SyncJsonAndGridLayout();
    }

    private void ResetGridSize()
    {
        UpdateGridXYAndCellSize();
        level.ResetGridSize();
    }

    private void UpdateGridXYAndCellSize()
    {
        level.gridSizeX = Clamped(GridX, LevelData.LeastSide, LevelData.MostSide);
        level.gridSizeY = Clamped(GridY, LevelData.LeastSide, LevelData.MostSide);
        level.cellSize = LevelData.GetCellSizeFromGrid(level.gridSizeX, level.gridSizeY);
    }

    private void UpdateEnabledPatterns() => level.patternEnabled = Array.ConvertAll(Toggles, Panel.GetToggleValue);

    /// <summary>The game is shown what was read back from the text, so the text is sure to load.</summary>
    private void SyncJsonAndGridLayout()
    {
        // Handlers that fire while SyncJsonToInputFields is at work must not write a half-set
        // panel back into the level.
        if (isSettingFields)
            return;
        UpdateGridXYAndCellSize();
        UpdateEnabledPatterns();
        level.ConvertToJson();
        Panel.SetInputFieldValue(JsonValue, level.jsonOutput);
        Load(playable: false);
    }

    private void ConvertFromJsonToGridLayout()
    {
        level.jsonOutput = Panel.GetInputFieldValue(JsonValue);
        // An empty text leaves the board as it is. After a failed read the fields keep their
        // values.
        if (level.jsonOutput != "" && Load(playable: true) is { } read)
            SyncJsonToInputFields(read);
    }

    /// <summary>
    /// Returns null if the text is no level; the board is then hidden rather than left showing
    /// something the text does not say.
    /// </summary>
    private LevelData? Load(bool playable)
    {
        try
        {
            var read = level.ConvertFromJsonToGridLayout();
            game.LoadLevel(read, playable);
            return read;
        }
        catch (FormatException)
        {
            Log.Error("Error parsing json");
            game.HideBoard();
            return null;
        }
    }

    /// <summary>
    /// Without this, the next edit would read the old size and toggles from the panel and overwrite
    /// what was just loaded.
    /// </summary>
    private void SyncJsonToInputFields(LevelData read)
    {
        // A toggle that is set calls its handler, which would turn the board to be tried into an author's board.
        isSettingFields = true;
        Panel.SetInputFieldValue(GridX, $"{read.gridSizeX}");
        Panel.SetInputFieldValue(GridY, $"{read.gridSizeY}");
        foreach (var (key, isOn) in Toggles.Zip(read.pattern_choices))
            Panel.SetToggleValue(key, isOn);
        isSettingFields = false;
    }
}
