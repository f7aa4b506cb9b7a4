using Games.InGameEditor;
using Games.Kit.Dots;
using Games.Pittan;

namespace Games.Pittan3D;

/// <summary>Makes a question by hand: the drawing is tapped onto the paper, the block is chosen on the level editor's panel.</summary>
public sealed class Pittan3DEditor
{
    private const string LevelValue = "LevelValue",
        PreviewValue = "PreviewValue",
        IsRotatingValue = "IsRotatingValue",
        JsonValue = "JsonValue",
        ViewValue = "ViewValue",
        GameView = "Game View";

    private const float OrbitStep = 30;

    private static readonly Vector2 JsonSize = new(EditorParts.Width, 200);

    private readonly InGameLevelEditor panel;
    private readonly Action<JsonMap, bool> show;
    private readonly JsonMap levelData = QuestionKeys.Begin();
    private EditedFigure figure = new();

    /// <param name="show">Gets the question after each change, and whether to show only the paper that a child would get.</param>
    public Pittan3DEditor(InGameLevelEditor panel, BlockPreview preview, Action<JsonMap, bool> show)
    {
        this.panel = panel;
        this.show = show;
        levelData["is_new_json"] = true;
        levelData["is_rotating"] = true;
        levelData["block"] = Blocks.Names[0];
        panel.AddInputField(LevelValue, "Sorting Number (例：0 〜 99)", ContentType.IntegerNumber, SetLevel);
        panel.AddDropDown(PreviewValue, [.. Blocks.Names], index => Set("block", Blocks.Names[index]));
        panel.AddToggle(IsRotatingValue, "is_rotating", true, EditorParts.Line, isOn => Set("is_rotating", isOn));
        panel.AddInputField(JsonValue, "", ContentType.Standard, LineType.MultiLineNewline, JsonSize, _ => { });
        panel.AddDropDown(ViewValue, ["Editor View", GameView], _ => SyncJsonAndGridLayout());
        panel.AddButton("Apply Json", "Apply Json", ApplyJson);
        panel.AddButton("Reset", "Reset", ResetConnections);
        panel.AddButton("Orbit", "Orbit the camera", () => preview.Orbit.RotateAroundUpdate(OrbitStep));
        panel.AddButton("ResetRotation", "Reset the camera", () => preview.Orbit.ResetRotation());
        panel.AddButton("Combine", "Combine and weld the mesh", preview.ShowMerged);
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

    private void SetLevel(string text)
    {
        levelData["level"] = int.TryParse(text, out var number) ? number : 0;
        Set("sortingnum", levelData["level"]);
    }

    private void Set(string key, object? value)
    {
        levelData[key] = value;
        SyncJsonAndGridLayout();
    }

    /// <summary>A text that is no question stays in its field, to be mended.</summary>
    private void ApplyJson()
    {
        var text = panel.GetInputFieldValue(JsonValue);
        if (text == "")
            return;
        try
        {
            Take(Json.TryParseMap(text) ?? throw new FormatException("The text is no JSON object."));
        }
        catch (FormatException e)
        {
            Log.Warn($"The question can't be read: {e.Message}");
        }
    }

    private void Take(JsonMap question)
    {
        var level = new LevelData(question);
        figure = new EditedFigure(level.NewBoard().Figure);
        levelData.TakeOver(question);
        panel.SetInputFieldValue(LevelValue, $"{question.Int("sortingnum")}");
        panel.SetDropDownValue(PreviewValue, Math.Max(0, Blocks.Names.ToList().IndexOf(level.block)));
        panel.SetToggleValue(IsRotatingValue, level.is_rotating);
        SyncJsonAndGridLayout();
    }

    /// <summary>The game is shown what was read back from the text, so the text is sure to load.</summary>
    private void SyncJsonAndGridLayout()
    {
        levelData["line"] = figure.ToIntArray();
        var json = Json.Write(levelData);
        panel.SetInputFieldValue(JsonValue, json);
        show(Json.TryParseMap(json)!, panel.GetDropDownValue(ViewValue) == GameView);
    }
}
