/*
 * Offers a form for a game's id and a first question, and starts that game on a node of its own.
 * OnCreated builds the form and OnStart fills in the last entries. OnStartButtonClicked, reached
 * by the button or by submitting either field, keeps the entries in static fields and runs
 * LoadSingleGame. The form is locked while the game starts, and comes back with the error's
 * message if that fails.
 */
using Brelvox.Tools;
using Brelvox.UI.School;

namespace Core;

public sealed class VideoCaptureScene : ScreenTemplate
{
    public override string Name => ToolScenes.VideoCapture;

    public override void Build(Node root) => root.Add<VideoCaptureLoader>();
}

/// <summary>Starts a game to be filmed: its questions come in their order, and nothing but the play is on the screen.</summary>
public sealed class VideoCaptureLoader : Component
{
    private const float VeilSeconds = 0.3f;

    // The last take is offered again when the scene opens anew.
    private static string qtype = "",
        questionName = "";

    private Node settingWindow = null!;
    private TextField qtypeInput = null!,
        questionNameInput = null!;
    private Label message = null!;

    public void OnStartButtonClicked()
    {
        // Submitting a field leads here without the button, so the lock is tested here as well:
        // otherwise a second submit could start another game beside the first. Only the id is
        // required.
        if (string.IsNullOrWhiteSpace(qtypeInput.Text) || !settingWindow.IsInteractable())
            return;
        qtype = qtypeInput.Text.Trim();
        questionName = questionNameInput.Text.Trim();
        Run(LoadSingleGame);
    }

    protected override void OnCreated()
    {
        settingWindow = Make.Cover(Node, "settings");
        Make.BareSky(settingWindow);
        var panel = Make.Picture(settingWindow, "panels/panel_white", new Vector2(1200, 780)).Node;
        Make.Ornament(panel, "icons/camera", 100, new Vector2(-470, 285));
        Make.Text(panel, "Start a game to film it", 52, new Vector2(800, 70), new Vector2(0, 285), Make.Ink);
        qtypeInput = Input(panel, "game", "its id, as in rivermaze", 140);
        questionNameInput = Input(panel, "first question", "its name; empty for question 1", 0);
        message = Make.Text(panel, "", 32, new Vector2(1060, 90), new Vector2(0, -125), Make.Ink);
        Make.Button(panel, "orange", "Start", new Vector2(440, 120), new Vector2(0, -260), OnStartButtonClicked);
    }

    protected override void OnStart() =>
        Run(async () =>
        {
            qtypeInput.Text = qtype;
            questionNameInput.Text = questionName;
            qtypeInput.Focus();
            SchoolProfile.Instance.SetUpLocalProfile();
            await Wait.EndOfFrame();
            SceneLoader.Instance.LoadingGradient(false, VeilSeconds);
        });

    private TextField Input(Node panel, string title, string placeholder, float y)
    {
        Make.Text(panel, title, 38, new Vector2(300, 100), new Vector2(-370, y), Make.Ink).AlignLeft();
        var field = Make.Field(panel, placeholder, new Vector2(740, 100), new Vector2(160, y));
        field.Node.Name = title + " field";
        // Enter in either field does the same as the button.
        field.Submitted += OnStartButtonClicked;
        return field;
    }

    private async Task LoadSingleGame()
    {
        // Locked before the wait below, and unlocked here only after a failure.
        settingWindow.Group().Interactable = false;
        var play = Make.Cover(Node, "play");
        try
        {
            await new DeveloperPlay(qtype, Stage.test) { FirstQuestion = questionName }.Start(play, settingWindow);
        }
        catch (Exception error)
        {
            // Clears away the half-started play before the form returns. SetActive brings the form
            // back even if it was already hidden when the error came, and the texts in its fields
            // can be corrected and sent again.
            Log.Warn($"\"{qtype}\" was not started: {error.Message}");
            DeveloperPlay.End(play);
            message.Text = $"{qtype}: {error.Message}";
            settingWindow.Group().Interactable = true;
            settingWindow.SetActive(true);
        }
    }
}
