namespace Core;

/// <summary>Starts any game without the menus, on the server's test account. It can also take a picture of every question, or load one game after the other.</summary>
public sealed class DebugLoader : Component
{
    private const float VeilSeconds = 0.3f,
        SecondsPerCheck = 0.5f;

    /// <summary>All games by their id, and the mixes last.</summary>
    private readonly string[] qtypes = [.. GameTemplate.Qtypes.OrderBy(Const.Qtypes.IsMixGame)];
    private string qtype = "";
    private Stage stage;
    private Node? play;

    /// <summary>Writes a picture of the window to a file. The program sets it.</summary>
    public static Action<string>? Camera { get; set; }

    public DebugPanel Panel { get; private set; } = null!;

    private int Tower => (int)Number(Panel.dungeonLevelInput);

    private int Room => (int)Number(Panel.dungeonQuestionInput);

    /// <summary>Contests have stages of their own, which the three first ticks stand for. A junior game has only one.</summary>
    public static Stage StageFor(string qtype, Stage ticked)
    {
        if (ticked is >= Stage.easy and <= Stage.veryhard && ShippedQuestions.IsJunior(qtype))
            return Stage.junior;
        var step = ticked switch
        {
            Stage.easy => 0,
            Stage.normal => 1,
            _ => 2,
        };
        return qtype.Contains(Qtypes.WORLDCUP, StringComparison.Ordinal) ? Stage.challengex + step
            : qtype.Contains(Qtypes.MONTHLY, StringComparison.Ordinal) ? Stage.monthly1 + step
            : ticked;
    }

    public void OnClickedStartBtn()
    {
        Panel.buttonStart.Interactable(false);
        Run(async () =>
        {
            try
            {
                await (Panel.errorCheckToggle.IsOn ? ErrorCheck() : LoadSingleGame());
            }
            catch (Exception error)
            {
                Log.Error($"The launcher stopped at \"{qtype}\"", error);
                play?.Destroy();
                Panel.Show($"{qtype}: {error.Message}");
            }
        });
    }

    protected override void OnCreated()
    {
        Panel = new DebugPanel(Node, qtypes, OnClickedStartBtn);
        Panel.buttonStart.Interactable(false);
    }

    protected override void OnStart() =>
        SceneLoader.Instance.LoadingGradient(false, VeilSeconds, () => Panel.buttonStart.Interactable(true));

    private static float Number(TextField field) =>
        float.TryParse(field.Text, out var number) && number > 0
            ? number
            : throw new FormatException($"\"{field.Text}\" is no number above 0.");

    private async Task LoadSingleGame()
    {
        qtype = qtypes[Panel.gameDropdown.Index];
        stage = Panel.Stage;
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
        await GetData();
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
        var games = qtypes[Panel.gameDropdown.Index..];
        foreach (var game in games)
        {
            qtype = game;
            stage = StageFor(qtype, Stage.normal);
            await Play(isScreenshot: false);
            await Wait.Seconds(SecondsPerCheck);
            play!.Destroy();
        }
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        AudioManager.Instance?.StopBGM();
        Panel.Show($"Loaded and started: {games.Length}.");
    }

    /// <summary>Builds the play, counts down and reports the start.</summary>
    private async Task<AbstractGameController> Play(bool isScreenshot)
    {
        var seconds = Number(Panel.time);
        var gameData = await GetData();
        play = Make.Cover(Node, "play");
        var gameModel = play.Add<GameModel>();
        var gameView = GameViews.Create(
            play,
            stage == Stage.dungeon ? "DungeonScreenShotView" : PlayParts.ViewName(qtype, stage)
        );
        var controller =
            GameTemplate.Create(qtype, gameView.PlaceForGame) ?? throw new InvalidOperationException("Its template is broken.");
        var points = PlayParts.PointTable(gameData, qtype, stage, controller);
        if (stage == Stage.dungeon)
            gameModel.SetDungeonQuestion(Tower, Room, false);
        gameModel.SetUp(
            qtype,
            stage,
            gameData,
            points,
            gameData.TargetScore(),
            gameData.BonusRate(),
            seconds,
            courseIndex: 1,
            freePlay: false
        );
        gameView.SetContents(
            qtype,
            stage,
            controller,
            gameData.Bgm(),
            gameData.BestScore(),
            0,
            isFreePlay: false,
            isGameDebug: true,
            isRestore: false
        );
        controller.Set(gameModel, gameView, qtype, stage, false, Panel.leftyToggle.IsOn);
        if (isScreenshot)
            controller.SetScreenshotOn();
        Panel.debuggerPopup.SetActive(false);
        controller.NeedsReadableStart = true;
        await controller.StartCountdown();
        await gameData.PlayStart(gameModel.SetTokens);
        return controller;
    }

    private async Task<IGame> GetData()
    {
        var usersResponse = new UsersResponse();
        if (!await new SignUpResponse().TestSignUp() || !await usersResponse.GetUsers())
            throw new IOException("The test account could not sign in.");
        BaseResponse.SetCurrentUserInfo(usersResponse.NewResponse!.users[0]);
        // The server knows no junior stage: the schools play it from the shipped questions.
        GameFactory.SetOffline(stage == Stage.junior);
        var factory = new GameFactory(qtype, stage, dungeonLevel: stage == Stage.dungeon ? Tower : 0);
        await factory.GetContents(freePlay: false);
        return factory.Cancelled() ? throw new IOException("The server gave no questions.") : factory.GetGame();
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
        var taken = new HashSet<string?>();
        while (controller.GetQuestionInfo() is var question && taken.Add(question.name))
        {
            questionNameText.Text = $"{question.sortingnum}: {question.name}";
            await Wait.EndOfFrame();
            // The name comes from a server, so it must not choose the folder.
            Camera?.Invoke($"screenshots/{Uri.EscapeDataString(question.name ?? "")}.png");
            controller.NextQuestion();
            await Wait.Seconds(pause);
        }
        controller.SoftResume();
    }
}
