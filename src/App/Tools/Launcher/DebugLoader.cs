/*
 * The start button leads to OnClickedStartBtn, which locks the panel and runs LoadSingleGame or
 * ErrorCheck as a task. Both set the fields qtype and stage first, because Play, GoToDungeon and
 * the error messages read them from there. Play starts a game under a new node, kept in the field
 * play. Failures, and the end of a complete check, go through EndPlay, which ends that play and
 * shows the reason on the panel.
 */
using Brelvox.Tools;
using Brelvox.UI.School;

namespace Core;

/// <summary>Starts any game without the menus, on the server's test account. It can also take a picture of every question, or load one game after the other.</summary>
public sealed partial class DebugLoader : Component
{
    private const float VeilSeconds = 0.3f,
        SecondsPerCheck = 0.5f;

    /// <summary>
    /// The panel's drop-down is filled from this same array, so its Index can be used to look the
    /// id up again; the order must not change in between.
    /// </summary>
    private readonly string[] qtypes = GameList.Of(qtypeList);
    private string qtype = "";
    private Stage stage;
    /// <summary>
    /// The node of the latest play, null until Play first makes one.
    /// </summary>
    private Node? play;

    /// <summary>Writes a picture of the window to a file. The program sets it.</summary>
    public static Action<string>? Camera { get; set; }

    public DebugPanel Panel { get; private set; } = null!;

    /// <summary>
    /// The cast cuts off a fraction: 2.7 gives tower 2.
    /// </summary>
    private int Tower => (int)Number(Panel.dungeonLevelInput);

    private int Room => (int)Number(Panel.dungeonQuestionInput);

    /// <summary>Contests have stages of their own, which the three first ticks stand for. A junior game has only one.</summary>
    public static Stage StageFor(string qtype, Stage ticked)
    {
        // Comes first, so a junior game gets its one stage whichever of these was ticked.
        if (ticked is >= Stage.easy and <= Stage.veryhard && ShippedQuestions.IsJunior(qtype))
            return Stage.junior;
        // The step is added to a contest's first stage: normal gives monthly1 + 1. Whatever is
        // neither easy nor normal counts as 2, but this matters only for contests, as other games
        // return the ticked stage itself.
        var step = ticked switch
        {
            Stage.easy => 0,
            Stage.normal => 1,
            _ => 2,
        };
        // Contains also takes in longer ids that include a contest's, such as those of its
        // practice.
        return qtype.Contains(Qtypes.WORLDCUP, StringComparison.Ordinal) ? Stage.challengex + step
            : qtype.Contains(Qtypes.MONTHLY, StringComparison.Ordinal) ? Stage.monthly1 + step
            : ticked;
    }

    public void OnClickedStartBtn()
    {
        Panel.Lock();
        Run(async () =>
        {
            try
            {
                await (Panel.errorCheckToggle.IsOn ? ErrorCheck() : LoadSingleGame());
            }
            catch (IOException error)
            {
                // An IOException is logged as a warning with its message alone, anything else as
                // an error with the whole exception. Both end the play and tell the panel.
                Log.Warn($"\"{qtype}\" was not started: {error.Message}");
                EndPlay($"{qtype}: {error.Message}");
            }
            catch (Exception error)
            {
                Log.Error($"The launcher stopped at \"{qtype}\"", error);
                EndPlay($"{qtype}: {error.Message}");
            }
        });
    }

    protected override void OnCreated()
    {
        Panel = new DebugPanel(Node, qtypes, OnClickedStartBtn);
        // Stays off until OnStart has set up the local profile and the veil has gone, so that no
        // game starts without a profile.
        Panel.buttonStart.Interactable(false);
    }

    protected override void OnStart() =>
        Run(async () =>
        {
            SchoolProfile.Instance.SetUpLocalProfile();
            await Wait.EndOfFrame();
            SceneLoader.Instance.LoadingGradient(false, VeilSeconds, () => Panel.buttonStart.Interactable(true));
        });

    /// <summary>
    /// Throws on text that is no number. The inputs are read inside the task of OnClickedStartBtn,
    /// so its catch shows the message on the panel.
    /// </summary>
    private static float Number(TextField field) => float.Parse(field.Text);

    private async Task LoadSingleGame()
    {
        qtype = qtypes[Panel.gameDropdown.Index];
        stage = Panel.Stage;
        // A dungeon is played in its own scene. Only when pictures are wanted does it go through
        // Play, because TakeScreenshot needs the controller that Play returns.
        if (stage == Stage.dungeon && !Panel.screenshotToggle.IsOn)
        {
            await GoToDungeon();
            return;
        }
        stage = StageFor(qtype, stage);
        var controller = await Play(Panel.screenshotToggle.IsOn);
        if (Panel.screenshotToggle.IsOn)
            await TakeScreenshot(controller);
    }

    private async Task GoToDungeon()
    {
        // Awaited before the scene is replaced, so that a failure here is still shown on this
        // panel.
        await new DeveloperPlay(qtype, stage) { Tower = Tower }.GetData();
        DungeonLoader.SetGame(qtype, Tower, Panel.leftyToggle.IsOn, Room, false);
        DungeonLoader.SetIsGameDebug();
        SceneLoader.Instance.LoadingDungeonCountdown(
            true,
            () => SceneLoader.Instance.ReplaceAB(SceneName.SCENE_DUNGEONPLAY, true)
        );
    }

    /// <summary>From the chosen game to the last one. A game that fails stops the walk.</summary>
    private async Task ErrorCheck()
    {
        // Begins at the chosen game, so after a failure the check can go on from any later one.
        var games = qtypes[Panel.gameDropdown.Index..];
        foreach (var game in games)
        {
            qtype = game;
            stage = StageFor(qtype, Stage.normal);
            await Play(isScreenshot: false);
            await Wait.Seconds(SecondsPerCheck);
            // Play has set the field by now. Each game is removed before the next one starts, so
            // they don't pile up.
            play!.Destroy();
        }
        EndPlay($"Loaded and started: {games.Length}.");
    }

    /// <summary>
    /// The play may still be null here, for example when the time could not be parsed before the
    /// first node was made.
    /// </summary>
    private void EndPlay(string reason)
    {
        DeveloperPlay.End(play);
        Panel.Show(reason);
    }

    private Task<AbstractGameController> Play(bool isScreenshot)
    {
        var isDungeon = stage == Stage.dungeon;
        // Tower and Room are read only for a dungeon, so their inputs needn't hold numbers for
        // other stages.
        var wanted = new DeveloperPlay(qtype, stage)
        {
            Seconds = Number(Panel.time),
            Tower = isDungeon ? Tower : 0,
            Room = isDungeon ? Room : 0,
            IsLefty = Panel.leftyToggle.IsOn,
            IsScreenshot = isScreenshot,
            IsGameDebug = true,
        };
        // The field is assigned before Start runs, so EndPlay can reach the node even if Start
        // fails.
        return wanted.Start(play = Make.Cover(Node, "play"), Panel.debuggerPopup);
    }

    /// <summary>One picture of each question, until one comes a second time or there are no more.</summary>
    private async Task TakeScreenshot(AbstractGameController controller)
    {
        var pause = Number(Panel.screenshotWaitTime);
        await Wait.Seconds(1);
        controller.Pause();
        var questionNameText = Make.Text(play!, "", 40, new Vector2(1200, 60), new Vector2(0, -500));
        questionNameText.Style = questionNameText.Style with { OutlineWidth = 4 };
        questionNameText.Node.SetActive(stage != Stage.dungeon);
        // Add returns false for a name already taken, which ends the loop when the questions start
        // over or NextQuestion stays on the last one. Null counts as a name too: one nameless
        // question is taken, a second ends the loop.
        var taken = new HashSet<string?>();
        while (controller.GetQuestionInfo() is var question && taken.Add(question.name))
        {
            questionNameText.Text = $"{question.sortingnum}: {question.name}";
            // The new caption must be drawn before the camera takes the window, or the picture
            // would show the previous name.
            await Wait.EndOfFrame();
            // The name comes from a server, so it must not choose the folder.
            Camera?.Invoke($"screenshots/{Uri.EscapeDataString(question.name ?? "")}.png");
            controller.NextQuestion();
            // Gives the next question time to appear before its picture is taken.
            await Wait.Seconds(pause);
        }
        controller.SoftResume();
    }
}
