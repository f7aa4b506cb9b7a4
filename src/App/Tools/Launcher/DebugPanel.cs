/*
 * Builds the form in which a developer picks a game, a stage and options, and holds the controls
 * from which these choices are read. The constructor makes everything once and wires the controls
 * that affect each other: the drop-down rewrites the heading, and two tick boxes decide which
 * input rows are in view. Nothing is copied on a change, so a reader gets the state of the
 * controls at that moment. Lock and Show form a pair around a start: the first stops input, the
 * second gives it back together with a message.
 */
using Brelvox.Tools;

namespace Core;

/// <summary>The controls of the launcher.</summary>
public sealed class DebugPanel
{
    private const float Left = -290,
        Right = 330,
        RowHeight = 84;

    /// <summary>
    /// The order matters twice: the index here is both the row on the panel and the index into
    /// gameTypes, and a later entry wins over an earlier one. With easy and hard ticked, Stage
    /// gives hard.
    /// </summary>
    private static readonly Stage[] Kinds = [Stage.easy, Stage.normal, Stage.hard, Stage.veryhard, Stage.dungeon, Stage.test];

    private readonly Toggle[] gameTypes;
    private readonly Label message;

    public DebugPanel(Node scene, IReadOnlyList<string> qtypes, Action onStart)
    {
        debuggerPopup = Make.Cover(scene, "launcher");
        Make.BareSky(debuggerPopup);
        var panel = Make.Picture(debuggerPopup, "panels/panel_white", new Vector2(1340, 1000)).Node;
        // The list must not be empty, as its first entry is read here.
        var heading = Make.Text(panel, $"Start {qtypes[0]}", 52, new Vector2(1200, 70), new Vector2(0, 425), Make.Ink);
        var defaultIcon = Make.Art("icons/question");
        gameDropdown = GameList.DropDown(panel, qtypes, defaultIcon, new Vector2(1180, 110), new Vector2(0, 315));
        gameDropdown.Changed += index => heading.Text = $"Start {qtypes[index]}";

        gameTypes =
        [
            .. Kinds.Select((kind, row) => Make.CheckBox(panel, $"{kind}", new Vector2(600, 68), new Vector2(Left, RowY(row)))),
        ];
        leftyToggle = Option(panel, "left hand", 0);
        errorCheckToggle = Option(panel, "error check", 1);
        screenshotToggle = Option(panel, "screenshots", 2);
        time = Input(panel, "seconds to play", "180", 3, TextKind.DecimalNumber);
        // Shares row 3 with the play time. The two never show together, because
        // OnScreenshotSelected gives them opposite visibility.
        screenshotWaitTime = Input(panel, "seconds between", "0.1", 3, TextKind.DecimalNumber);
        dungeonLevelInput = Input(panel, "tower", "1", 4, TextKind.Number);
        dungeonQuestionInput = Input(panel, "room", "1", 5, TextKind.Number);

        message = Make.Text(
            panel,
            "Of several ticked stages the last counts; with none it is test.",
            32,
            new Vector2(1200, 60),
            new Vector2(0, -300),
            Make.Ink
        );
        buttonStart = Make.Button(panel, "orange", "Start", new Vector2(440, 120), new Vector2(0, -395), onStart);
        var dungeon = gameTypes[Array.IndexOf(Kinds, Stage.dungeon)];
        dungeon.Changed += _ => OnDungeonSelected(dungeon);
        screenshotToggle.Changed += _ => OnScreenshotSelected(screenshotToggle);
        // Both handlers are run once by hand, so that the rows fit the boxes before anybody has
        // clicked.
        OnDungeonSelected(dungeon);
        OnScreenshotSelected(screenshotToggle);
    }

    public Node debuggerPopup { get; }
    public ButtonEventListener buttonStart { get; }
    public DropDown gameDropdown { get; }
    public Toggle screenshotToggle { get; }
    public Toggle errorCheckToggle { get; }
    public Toggle leftyToggle { get; }
    public TextField time { get; }
    public TextField screenshotWaitTime { get; }
    public TextField dungeonLevelInput { get; }
    public TextField dungeonQuestionInput { get; }

    /// <summary>A test play when none is ticked.</summary>
    public Stage Stage => Kinds.Where((_, row) => gameTypes[row].IsOn).LastOrDefault(Stage.test);

    /// <summary>Until a play stands it is still in view, but what is typed there would change the plays that follow.</summary>
    public void Lock()
    {
        buttonStart.Interactable(false);
        debuggerPopup.TakeInput(false);
    }

    /// <summary>Comes back with the reason why nothing was started.</summary>
    public void Show(string reason)
    {
        // Besides undoing Lock, this makes the popup active again, in case it was hidden after the
        // start was pressed.
        message.Text = reason;
        debuggerPopup.SetActive(true);
        debuggerPopup.TakeInput(true);
        buttonStart.Interactable(true);
    }

    /// <summary>
    /// Row 0 lies at 190 and row 5 at 190 - 5 * 84 = -230, still above the message at -300.
    /// </summary>
    private static float RowY(int row) => 190 - row * RowHeight;

    private static Toggle Option(Node panel, string text, int row) =>
        Make.CheckBox(panel, text, new Vector2(520, 68), new Vector2(Right, RowY(row)));

    /// <summary>Takes numbers above 0, and goes back to the preset when it is left with anything else.</summary>
    private static TextField Input(Node panel, string text, string preset, int row, TextKind kind)
    {
        var line = Make.Box(panel, text + " row", new Vector2(520, 72), new Vector2(Right, RowY(row)));
        var label = Make.Text(line, text, 34, new Vector2(320, 72), new Vector2(-100, 0), Make.Ink);
        label.AlignLeft();
        var field = Make.Field(line, "", new Vector2(180, 72), new Vector2(170, 0), kind, maxLength: 5);
        field.Node.Name = text + " input";
        field.Text = preset;
        field.Edited += typed =>
        {
            // An empty text, "0" or "-3" brings the preset back, while "0.05" stays.
            if (!float.TryParse(typed, out var number) || number <= 0)
                field.Text = preset;
        };
        return field;
    }

    /// <summary>
    /// Works for fields made by Input: their parent is the row's box, so the label goes and comes
    /// with the field.
    /// </summary>
    private static void ShowRow(TextField field, bool isShown) => field.Node.Parent!.SetActive(isShown);

    private void OnDungeonSelected(Toggle toggle)
    {
        ShowRow(dungeonLevelInput, toggle.IsOn);
        ShowRow(dungeonQuestionInput, toggle.IsOn);
    }

    private void OnScreenshotSelected(Toggle toggle)
    {
        ShowRow(time, !toggle.IsOn);
        ShowRow(screenshotWaitTime, toggle.IsOn);
    }
}
