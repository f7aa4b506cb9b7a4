/*
 * Lays out one row of buttons and switches that act on the controller, with a status line below.
 * The constructor fixes the widths; Draw copies the busy flag, the switches and the status from
 * the controller, so State decides what is shown and a change made elsewhere appears too.
 */
namespace Brelvox.ApiTest;

/// <summary>The buttons that start runs, the two switches, and the status line.</summary>
internal sealed class Toolbar
{
    private const float ButtonHeight = 32,
        AboveStatus = 6,
        WidestLetter = 8;

    /// <summary>The row is shared out by the captions' lengths; these are in letters too.</summary>
    private const int Rim = 3,
        LettersInRow = 161;

    private readonly ApiTestSceneController scene;
    private readonly List<ButtonEventListener> runButtons;
    private readonly Toggle arm,
        useActiveUser;
    private readonly Label status;
    private string? shownStatus;

    public Toolbar(Node box, ApiTestSceneController scene)
    {
        this.scene = scene;
        Gui.Line(box, "<b>API Test Scene</b>");
        Gui.Line(box, "既存 Models / GameFactory を使って API を実行します。失敗時の Popup と Scene 遷移は抑止しています。");
        var row = Gui.Row(box, ButtonHeight);
        // The nine captions have 134 letters and 27 for their rims, which makes 161, so a new
        // caption has to be counted into LettersInRow. The six letters more leave room for the
        // gaps: a row of 1232 gives 7.38 a letter and about 140 for "Validate Session".
        var letter = MathF.Min(WidestLetter, row.Size.X / (LettersInRow + 2 * Rim));
        runButtons =
        [
            Button("Validate Session", scene.RequestValidateSession),
            Button("Discover", scene.RequestDiscoverContext),
            Button("Run Read Auto", () => scene.RequestRunSuite(ApiTestSuite.ReadAuto)),
            Button("Run Stateful Auto", () => scene.RequestRunSuite(ApiTestSuite.StatefulAuto)),
            Button("Run Gameplay Auto", () => scene.RequestRunSuite(ApiTestSuite.GameplayAuto)),
            Button("Run Full Auto", scene.RequestRunFullAuto),
        ];
        // Kept out of runButtons, so it stays enabled during a run.
        Button("Reset Context", scene.ResetContext);
        arm = Toggle("Arm Irreversible Suite", isOn => scene.State.ArmIrreversible = isOn);
        useActiveUser = Toggle("Use Active User", isOn => scene.State.UseActiveUserMode = isOn);
        Gui.Space(box, AboveStatus);
        status = Gui.Line(box, "");

        ButtonEventListener Button(string text, Action onClick) => Gui.Button(row, text, (text.Length + Rim) * letter, onClick);

        Toggle Toggle(string text, Action<bool> onChanged) => Gui.Toggle(row, text, (text.Length + Rim) * letter, onChanged);
    }

    public void Draw()
    {
        foreach (var button in runButtons)
            button.Interactable(!scene.IsBusy);
        arm.Interactable = useActiveUser.Interactable = !scene.IsBusy;
        arm.SetSilently(scene.State.ArmIrreversible);
        useActiveUser.SetSilently(scene.State.UseActiveUserMode);
        // The shown text is null at the start, so an empty status is written as "-" too.
        if (shownStatus == scene.State.StatusLine)
            return;
        shownStatus = scene.State.StatusLine;
        status.Text = $"<b>Status:</b> {(shownStatus == "" ? "-" : shownStatus)}";
    }
}
