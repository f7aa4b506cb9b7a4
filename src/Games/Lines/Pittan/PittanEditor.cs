using Games.InGameEditor;
using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>Makes a question by hand: the figure is tapped onto the board, the rest is set on the level editor's panel.</summary>
public sealed class PittanEditor
{
    private const string QuestionNo = "QuestionNo",
        LevelValue = "LevelValue",
        RotationValue = "RotationValue",
        CenterValue = "CenterValue",
        JsonValue = "JsonValue";

    private const int MostLevel = 99;

    private static readonly Vector2 JsonSize = new(EditorParts.Width, 420);

    private readonly EditedFigure figure = new();
    private readonly InGameLevelEditor panel;
    private readonly Action<JsonMap> show;
    private string name = "";

    /// <param name="show">Gets the question after each change.</param>
    public PittanEditor(InGameLevelEditor panel, Action<JsonMap> show)
    {
        this.panel = panel;
        this.show = show;
        panel.AddInputField(QuestionNo, "問題番号 (例：0001 〜 9999)", ContentType.Standard, Rename);
        panel.AddInputField(LevelValue, "Sorting Number (例：0 〜 99)", ContentType.IntegerNumber, Changed);
        panel.AddDropDown(RotationValue, ["0", "90", "180", "270"], Changed);
        panel.AddToggle(CenterValue, "ヒントを真ん中に表示", false, EditorParts.Line, Changed);
        panel.AddInputField(JsonValue, "", ContentType.Standard, LineType.MultiLineNewline, JsonSize, Changed);
        panel.AddButton("Reset", "Reset", Reset);
    }

    /// <summary>No lines; the panel keeps its values.</summary>
    public void ResetConnections()
    {
        figure.Clear();
        SyncJsonAndGridLayout();
    }

    public void IncrementNodeConnection(DotLine line)
    {
        figure.IncrementNodeConnection(line);
        SyncJsonAndGridLayout();
    }

    private static int NumberIn(string text) => int.TryParse(text, out var number) ? number : 0;

    private void Changed<T>(T _) => SyncJsonAndGridLayout();

    private void Rename(string number)
    {
        name = "pittan" + (number == "" ? "0001" : number);
        SyncJsonAndGridLayout();
    }

    private void Reset()
    {
        name = "";
        panel.SetInputFieldValue(LevelValue, "");
        panel.SetInputFieldValue(QuestionNo, "");
        panel.SetDropDownValue(RotationValue, 0);
        panel.SetToggleValue(CenterValue, false);
        ResetConnections();
    }

    /// <summary>The game is shown what was read back from the text, so the text is sure to load.</summary>
    private void SyncJsonAndGridLayout()
    {
        var json = Json.Write(GetLevelData());
        panel.SetInputFieldValue(JsonValue, json);
        show(Json.TryParseMap(json)!);
    }

    private JsonMap GetLevelData()
    {
        var level = Math.Clamp(NumberIn(panel.GetInputFieldValue(LevelValue)), 0, MostLevel);
        var question = QuestionKeys.Begin(sortingnum: level, name: name, level: level);
        question["preview_rotation"] = NumberIn(panel.GetDropDownValue(RotationValue));
        question["is_preview_centered"] = panel.GetToggleValue(CenterValue);
        question["line"] = figure.ToIntArray();
        return question;
    }
}
