/*
 * Keeps the game's level, the JSON text and the panel's controls in step. SetUp adds the controls,
 * whose handlers change Level and then call SyncJsonAndGridLayout, which writes the text and, on a
 * rebuild, loads the question from it. In the other direction, ShowLevel and ShowOutline set the
 * controls from the level. During that, isFilling silences the handlers wrapped by ByHand, or each
 * control set would write the level again.
 */
using System.Text.RegularExpressions;
using Games.InGameEditor;

namespace Games.DanmenKaizen;

/// <summary>Builds one question under --edit. What is shown is always what the game's own loader makes of the JSON text.</summary>
public sealed partial class DanmenEditor(DanmenController game, InGameLevelEditor panel) : QuestionEditor(panel)
{
    private const string NamePrefix = "danmen";
    private const float ReplayRest = 0.5f;

    private static readonly string[] Algorithms =
    [
        "Automatic",
        "Sphere",
        "Half Circle",
        "Polygon Convex",
        "Polygon Nearest Neighbor",
        "Polygon Conv.Type 2",
    ];

    private static readonly Vector2 ToggleSize = new(400, 60);

    /// <summary>The controls are being set from the level, so their handlers must not change it.</summary>
    private bool isFilling;

    /// <summary>
    /// Returned by reference, so writing one field and replacing the whole level both land in
    /// game.levelData.
    /// </summary>
    private ref LevelData Level => ref game.levelData;

    /// <summary>Starts from an empty level.</summary>
    public void SetUp()
    {
        game.bladeController.SetBladeEditorVisible(true);
        AddQuestionNumber(NamePrefix, name => Change(() => Level.name = name));
        AddSortingNumber("SortingValue", number => Change(() => SetSortingNumber(number)));
        AddDropDown("ShapeValue", DanmenParameters.solidTemplates.Select(solid => solid.Name), SetShape);
        AddDropDown("MainPartValue", ["Left", "Right"], index => Change(() => Level.is_left_main_part = index == 1));
        // Each pass has its own entry variable, so each handler keeps the index of its own choice.
        foreach (var entry in Enumerable.Range(0, LevelData.Choices))
            AddDropDown(
                ChoiceKey(entry),
                DanmenParameters.modelAnswers.Select(picture => Digits(picture.Name)),
                index => SetChoice(entry, index)
            );
        AddJson(height: 160);
        Panel.AddButton("Read From Json", "Read from Json", ReadFromJson);
        Panel.AddButton("Simulate Animation", "Simulate Animation", () => game.Run(SimulateAnimation));
        Panel.AddButton("Reset", "Reset", StartOver);
        AddDropDown("LineTracingAlgoValue", Algorithms, index => Change(() => Level.precut_algo = index));
        AddToggle("UseCustomLineAndDotValue", "Custom Line & Dot", Level.use_custom_line_and_dot, UseCustomOutline);
        // Comes last because it writes to fields added above and then loads the empty level.
        StartOver();
    }

    /// <summary>
    /// Also stores what it returns: the level itself takes the fixed values, and an empty name
    /// becomes the prefix with FirstNumber.
    /// </summary>
    public LevelData GetLevelData() =>
        Level = Level with
        {
            name = string.IsNullOrEmpty(Level.name) ? NamePrefix + FirstNumber : Level.name,
            id = 0,
            subtitle = "",
            is_hint = false,
            is_touch_hint = false,
        };

    public void SyncJsonAndGridLayout(bool rebuild)
    {
        // The text must be written before it is read back, or a rebuild would load the previous
        // state.
        WriteJson(GetLevelData().ToJson());
        ConvertFromJsonToGridLayout(rebuild);
    }

    /// <returns>Whether a level is being loaded. A text that is no question leaves level and text as they are.</returns>
    public bool ConvertFromJsonToGridLayout(bool rebuild)
    {
        var text = Panel.GetInputFieldValue(JsonValue);
        // Without a rebuild the text is not even parsed, so false here does not mean that it is
        // faulty.
        if (!rebuild || text == "")
            return false;
        try
        {
            var question = Json.TryParseMap(text) ?? throw new FormatException("It is no JSON object.");
            // The result is dropped. This is a trial reading, so a text that throws a
            // FormatException does so before the game starts to load it.
            LevelData.Read(question);
            game.StartLoading(question);
            return true;
        }
        catch (FormatException fault)
        {
            Log.Error($"The text cannot be read: {fault.Message}");
            return false;
        }
    }

    /// <summary>
    /// Puts fresh arrays into the level, which matters because SetChoice later writes into
    /// answer_choices in place.
    /// </summary>
    public void Reset() =>
        Level = Level with
        {
            level = 0,
            sortingnum = 0,
            name = "",
            answer_choices = [0, 0, 0],
            shape_type = 0,
            blade_position = [0, 0, 0],
            blade_rotate_around = [0, 0, 0],
            blade_custom_mode = false,
            use_custom_line_and_dot = false,
            custom_line_and_dot_positions = [],
            dot_visibility = [],
        };

    /// <summary>Sets the controls from the level that is being loaded.</summary>
    public void ShowLevel() =>
        Fill(() =>
        {
            // A name without digits leaves the number field as it is.
            if (Digits(Level.name) is not "" and var number)
                Panel.SetInputFieldValue(QuestionNo, number);
            Panel.SetInputFieldValue("SortingValue", $"{Level.sortingnum}");
            Panel.SetDropDownValue("MainPartValue", Level.MainPiece);
            foreach (var (entry, choice) in Level.answer_choices.Index())
                Panel.SetDropDownValue(ChoiceKey(entry), choice);
            Panel.SetDropDownValue("ShapeValue", Level.shape_type);
            // Must stay the last step. On the round solid it calls Fill itself, which ends with
            // isFilling false, so controls set after it would run their handlers.
            CreateSubEditorForShapeAngles(Level.shape_type, Level.blade_custom_mode);
        });

    private static string ChoiceKey(int entry) => $"ChoiceValue{entry + 1}";

    /// <summary>
    /// Takes the first run of digits, so "danmen12" gives "12", and a name without digits gives an
    /// empty string.
    /// </summary>
    private static string Digits(string name) => Regex.Match(name, "[0-9]+").Value;

    /// <summary>
    /// Level and sorting number are kept equal, within 0 to 99: 150 becomes 99 and -3 becomes 0.
    /// </summary>
    private void SetSortingNumber(int number) => Level.level = Level.sortingnum = Math.Clamp(number, 0, 99);

    private void SetShape(int index)
    {
        Level.shape_type = index;
        // The round solid switches custom mode off. Other shapes keep the mode as it was.
        Level.blade_custom_mode &= index != DanmenParameters.RoundShape;
        CreateSubEditorForShapeAngles(index, Level.blade_custom_mode);
        SyncJsonAndGridLayout(false);
    }

    private void SetChoice(int entry, int picture)
    {
        Level.answer_choices[entry] = picture;
        // Has the game take up the new choice directly, so the sync below needs no rebuild.
        game.SetAnswers();
        SyncJsonAndGridLayout(false);
    }

    private void ReadFromJson()
    {
        // The text is written anew only when loading has begun. A faulty text therefore stays in
        // the field, where it can be corrected, instead of being overwritten by the old level.
        if (ConvertFromJsonToGridLayout(true))
            SyncJsonAndGridLayout(false);
    }

    private void StartOver()
    {
        Reset();
        Panel.SetInputFieldValue(QuestionNo, "");
        Panel.SetInputFieldValue("SortingValue", "");
        SyncJsonAndGridLayout(true);
    }

    private async Task SimulateAnimation()
    {
        // Without a line there is nothing to play, and leaving here keeps the tools visible.
        if (game.lineRendererList.Count == 0)
            return;
        ShowTools(false);
        await game.LineUp();
        game.animatorBladeCallback.SetShown(false);
        await game.AnimationSequence();
        await Wait.Seconds(ReplayRest);
        // The animation runs on the loaded question itself, so that is loaded again from its text
        // before the tools return.
        SyncJsonAndGridLayout(true);
        game.animatorBladeCallback.animator.SetTrigger("Preview");
        ShowTools(true);
    }

    private void ShowTools(bool isShown)
    {
        Panel.SetEditorCanvasVisible(isShown);
        game.bladeController.SetBladeEditorVisible(isShown);
    }

    private void Change(Action change, bool rebuild = false)
    {
        // The change has to come first, because the sync writes the level as it then stands. Only
        // changes that need the question loaded again ask for a rebuild.
        change();
        SyncJsonAndGridLayout(rebuild);
    }

    /// <summary>
    /// Does not nest: an inner call clears the flag for the outer one as well.
    /// </summary>
    private void Fill(Action setControls)
    {
        isFilling = true;
        setControls();
        isFilling = false;
    }

    /// <summary>
    /// The flag is checked when the handler runs, not when it is wrapped. This relies on the panel
    /// calling handlers while the value is being set.
    /// </summary>
    private Action<T> ByHand<T>(Action<T> handler) =>
        value =>
        {
            if (!isFilling)
                handler(value);
        };

    private void AddDropDown(string key, IEnumerable<string> options, Action<int> chosen) =>
        Panel.AddDropDown(key, [.. options], ByHand(chosen));

    private void AddToggle(string key, string label, bool isOn, Action<bool> switched) =>
        Panel.AddToggle(key, label, isOn, ToggleSize, ByHand(switched));

    private void Delete(params IEnumerable<string> keys)
    {
        // Keys without a control are skipped, so callers may pass the keys of all modes at once.
        foreach (var key in keys.Where(Panel.DoesUIObjectExist))
            Panel.DeleteExistingUIObject(key);
    }
}
