namespace Core;

/// <summary>Builds one play in the game scene from what the choosing screen handed over, and starts it.</summary>
public sealed class GameLoader : Component
{
    /// <summary>Length of a play whose content names none.</summary>
    private const float UsualTime = 180;

    private static string qtype = "";
    private static Stage stage = Stage.easy;
    private static int courseIndex;
    private static bool isFreePlay, isLefty;

    private IGame? gameData;
    private HudView gameView = null!;
    private AbstractGameController? gameController;

    /// <summary>Set in a scene that plays built-in questions without a server (developer tools).</summary>
    public bool building { get; set; }

    /// <summary>Name of the question to start with there.</summary>
    public string question { get; set; } = "";

    public static string Qtype => qtype;

    /// <summary>The hand-over: to be called before the game scene is opened.</summary>
    public static void SetGame(string name, Stage s, bool isLeftyFlag, bool isFree) => (qtype, stage, isLefty, isFreePlay) = (name, s, isLeftyFlag, isFree);

    public static void SetCourseIndex(int ki) => courseIndex = ki;

    public static bool IsWorldCup() => qtype is Const.Qtypes.WORLDCUP or Const.Qtypes.WORLDCUP_PRACTICE;

    public static bool IsMonthly() => qtype is Const.Qtypes.MONTHLY or Const.Qtypes.MONTHLY_PRACTICE;

    public static bool IsVazirorerez() => stage.IsExtra();

    public static bool HasNoLife(int[] life) => !life.Contains(1);

    protected override void OnStart() => Run(Load);

    protected override void OnDestroyed() => isFreePlay = isLefty = false;

    private async Task Load()
    {
        qtype = qtype.ToLowerInvariant();
        GameFactory.SetOffline(building);
        gameView = GameViews.Create(Node, qtype, stage);
        gameController = GameTemplate.Create(qtype, gameView.PlaceForGame);
        var factory = new GameFactory(qtype, stage);
        if (gameController is not null) await factory.GetContents(isFreePlay);
        HideCountdownVeil();
        if (gameController is null || factory.Cancelled())
        {
            // A cancelled request has led the child elsewhere already.
            if (!factory.Cancelled()) GoBack();
            return;
        }
        try { Begin(factory.GetGame()); }
        catch (Exception error) when (error is FormatException or InvalidCastException or ArgumentException or OverflowException or InvalidOperationException)
        {
            Log.Error($"The questions of \"{qtype}\" can't be played", error);
            GoBack();
            return;
        }
        var resumed = DataSerializer.UnfinishedGame && IsSaved;
        if (resumed) Restore();
        else if (IsSaved) SaveWhilePlaying();
        await gameController.StartCountdown();
        if (resumed) return;
        await (isFreePlay ? gameData!.FreePlayStart(model.SetTokens) : gameData!.PlayStart(model.SetTokens));
    }

    private GameModel model => Node.GetOrAdd<GameModel>();

    /// <summary>Contests, dungeon, free and developer plays are neither saved nor resumed here.</summary>
    private bool IsSaved => !IsWorldCup() && !IsMonthly() && stage != Stage.dungeon && !isFreePlay && !building;

    private void Begin(IGame game)
    {
        gameData = game;
        int[][] points;
        if (Const.Qtypes.IsMixGame(qtype))
        {
            var mix = (MixQuestionManager)game.Questions(stage);
            gameController!.SetMixQtypes(mix.Qtypes());
            points = mix.Points();
        }
        else points = [[game.NormalPoint(), game.HintPoint(), game.MinusPoint(), game.BonusScore(), game.BonusHintScore()]];
        if (question != "") model.SetFirstQuestion(question);
        model.SetUp(qtype, stage, game, points, game.TargetScore(), game.BonusRate(), game.Time() ?? UsualTime, courseIndex, isFreePlay);
        gameView.SetContents(qtype, stage, gameController!, game.Bgm(), game.BestScore(), courseIndex, isFreePlay, building, DataSerializer.UnfinishedGame);
        gameController!.Set(model, gameView, qtype, stage, false, isLefty);
    }

    private void Restore()
    {
        DataSerializer.ClearUnfinishedGame();
        model.RestoreScore(DataSerializer.serializedModel);
        gameView.RestoreScoreAndPlayCount(model.GetCurrentScore(), model.GetCurrentCorrectCount(), model.GetPauseCount(), gameData!.TargetScore());
        gameData.PlayResume(qtype, stage);
    }

    private void SaveWhilePlaying()
    {
        var serializer = new DataSerializer(model);
        gameController!.AddOnQuestionLoadedEvent((_, restart) =>
        {
            if (!restart) serializer.SaveGame(true);
        });
        gameController.AddOnSendToBackgroundEvent(() => serializer.SaveGame(false));
    }

    private static void HideCountdownVeil()
    {
        var scenes = SceneLoader.Instance;
        if (IsWorldCup()) scenes.LoadingWorldCupCountdown(false, stage, 0.3f, null);
        else if (IsMonthly()) scenes.LoadingMonthlyCountdown(false, 0.3f, null);
        else if (IsVazirorerez()) scenes.LoadingVazirorerezCountdown(false);
        else scenes.LoadingCountdown(false, 0, null);
    }

    /// <summary>The game can't be played: no start is reported, so no life is taken, and the child is back where it came from.</summary>
    private static void GoBack()
    {
        SceneLoader.Instance.HideAllLoading();
        SceneLoader.Instance.GoBackToPreviousScene();
    }
}
