/*
 * Builds a question from the lines tapped on the board and the values on the editor's panel, and
 * hands it to the callback. Each change ends in SyncJsonAndGridLayout, which makes the whole map
 * anew, writes it as JSON and passes it on. The rotation and the centring are read from the panel
 * at that moment, while the name, the level and the figure are kept here.
 */
using Games.InGameEditor;
using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>Makes a question by hand: the figure is tapped onto the board, the rest is set on the level editor's panel.</summary>
public sealed class PittanEditor : QuestionEditor
{
    private const string LevelValue = "LevelValue",
        RotationValue = "RotationValue",
        CenterValue = "CenterValue";

    private const int MostLevel = 99;

    private readonly EditedFigure figure = new();
    private readonly Action<JsonMap> show;
    /// <summary>
    /// Filled by the input fields' callbacks, so Reset has to empty them along with the panel.
    /// </summary>
    private string name = "";
    private int level;

    /// <param name="show">Gets the question after each change.</param>
    public PittanEditor(InGameLevelEditor panel, Action<JsonMap> show)
        : base(panel)
    {
        this.show = show;
        AddQuestionNumber("pittan", text => Change(() => name = text));
        // A typed 150 is kept as 99, and -3 as 0.
        AddSortingNumber(LevelValue, number => Change(() => level = Math.Clamp(number, 0, MostLevel)));
        panel.AddDropDown(RotationValue, ["0", "90", "180", "270"], Changed);
        panel.AddToggle(CenterValue, "ヒントを真ん中に表示", false, EditorParts.Line, Changed);
        AddJson(height: 420, Changed);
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

    /// <summary>
    /// The new value is ignored because GetLevelData reads it from the panel itself.
    /// </summary>
    private void Changed<T>(T _) => SyncJsonAndGridLayout();

    private void Change(Action change)
    {
        change();
        SyncJsonAndGridLayout();
    }

    private void Reset()
    {
        (name, level) = ("", 0);
        Panel.SetInputFieldValue(LevelValue, "");
        Panel.SetInputFieldValue(QuestionNo, "");
        Panel.SetDropDownValue(RotationValue, 0);
        Panel.SetToggleValue(CenterValue, false);
        // Comes last, so that the question it sends out already has the emptied values.
        ResetConnections();
    }

    private void SyncJsonAndGridLayout() => show(WriteJson(GetLevelData()));

    private JsonMap GetLevelData()
    {
        var question = QuestionKeys.Begin(sortingnum: level, name: name, level: level);
        // The choices must stay plain digits; a text such as "90°" would throw here.
        question["preview_rotation"] = int.Parse(Panel.GetDropDownValue(RotationValue));
        question["is_preview_centered"] = Panel.GetToggleValue(CenterValue);
        question["line"] = figure.ToIntArray();
        return question;
    }
}
