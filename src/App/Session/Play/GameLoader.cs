using Brelvox.HTTP;
using Brelvox.UI.School;
using DataController.Json;

namespace Core;

/// <summary>Builds one play in the game scene from what the choosing screen handed over, and starts it.</summary>
public sealed class GameLoader : Component
{
    private static string qtype = "";
    private static Stage stage = Stage.easy;
    private static int courseIndex;
    private static bool nextIsFreePlay,
        nextIsLefty;

    private bool isFreePlay,
        isLefty;

    /// <summary>The child's saved play is this one.</summary>
    private bool ownsRecord;
    private WWWManager? requests;
    private IGame gameData = null!;

    /// <summary>Set in a scene that plays built-in questions without a server (developer tools).</summary>
    public bool building { get; set; }

    /// <summary>Name of the question to start with there.</summary>
    public string question { get; set; } = "";

    public static string Qtype => qtype;

    private bool IsOffline => building || Edition.IsSchool;

    private GameModel model => Node.GetOrAdd<GameModel>();

    /// <summary>Contests, dungeon, free and offline plays are neither saved nor resumed here.</summary>
    private bool IsSaved => !IsWorldCup() && !IsMonthly() && stage != Stage.dungeon && !isFreePlay && !IsOffline;

    /// <summary>The hand-over: to be called before the game scene is opened.</summary>
    public static void SetGame(string name, Stage s, bool isLeftyFlag, bool isFree)
    {
        qtype = name;
        stage = s;
        nextIsLefty = isLeftyFlag;
        nextIsFreePlay = isFree;
    }

    public static void SetCourseIndex(int ki) => courseIndex = ki;

    public static bool IsWorldCup() => qtype is Const.Qtypes.WORLDCUP or Const.Qtypes.WORLDCUP_PRACTICE;

    public static bool IsMonthly() => qtype is Const.Qtypes.MONTHLY or Const.Qtypes.MONTHLY_PRACTICE;

    public static bool IsVazirorerez() => stage.IsExtra();

    public static bool HasNoLife(int[] life) => !life.Contains(1);

    protected override void OnStart()
    {
        requests = WWWManager.Instance;
        requests.Refused += DropRecord;
        Run(Load);
    }

    protected override void OnDestroyed() => requests?.Refused -= DropRecord;

    /// <summary>A play that can't be built, or that the server refuses, would be offered for ever.</summary>
    private void DropRecord()
    {
        if (ownsRecord)
            DataSerializer.RemoveRecord();
    }

    /// <summary>The two flags count for one play. They are cleared here, not at its end: by then the next play may have been handed over.</summary>
    private void TakeHandOver()
    {
        qtype = qtype.ToLowerInvariant();
        isFreePlay = nextIsFreePlay;
        isLefty = nextIsLefty;
        nextIsFreePlay = nextIsLefty = false;
    }

    private async Task Load()
    {
        TakeHandOver();
        var isResumed = ownsRecord = DataSerializer.UnfinishedGame && IsSaved;
        DataSerializer.ClearUnfinishedGame();
        PlayStart? play;
        try
        {
            play = await Build(isResumed ? DataSerializer.serializedModel : null);
            if (play is null)
                return;
            await play.CountDown();
        }
        catch (Exception error)
        {
            // No start is reported, so no life is taken.
            Log.Error($"The game \"{qtype}\" can't be played: {error.Message}");
            Log.Info($"{error}");
            DropRecord();
            PlayExit.Apologise();
            GoBack();
            return;
        }
        await play.Report(IsSaved ? ReportSaved : null);
    }

    /// <summary>The server takes the life before the game hears of it, so the play is saved first. Going on with it repeats the report.</summary>
    private Task ReportSaved()
    {
        Save("", model.Token == "" ? JsonGame.GenerateHash() : model.Token, false);
        return gameData.PlayStart(Save, model.Token);
    }

    private void Save(string playId, string token, bool expedition)
    {
        model.SetTokens(playId, token, expedition);
        if (model.IsTimeUp())
            return;
        ownsRecord = true;
        new DataSerializer(model).SaveGame(true);
    }

    /// <returns>Null when the child gave up waiting for the content, which has led it elsewhere already.</returns>
    private async Task<PlayStart?> Build(string? saved)
    {
        if (building)
            SchoolProfile.Instance.SetUpLocalProfile();
        GameFactory.SetOffline(IsOffline);
        var view = GameViews.Create(Node, PlayParts.ViewName(qtype, stage));
        var game = PlayStart.CreateGame(qtype, view.PlaceForGame);
        var factory = new GameFactory(qtype, stage) { FirstQuestion = question };
        await factory.GetContents(isFreePlay);
        HideCountdownVeil();
        if (factory.Cancelled())
            return null;

        gameData = factory.GetGame();
        var plan = new PlayPlan(qtype, stage, gameData)
        {
            CourseIndex = courseIndex,
            IsFree = isFreePlay,
            IsLefty = isLefty,
            IsGameDebug = building,
            FirstQuestion = question,
            Saved = saved,
        };
        var play = new PlayStart(plan, model, view, game).Connect();
        if (IsSaved)
            KeepSaved(game);
        return play;
    }

    /// <summary>Its end is saved too: going on with it then only sends the report again.</summary>
    private void KeepSaved(AbstractGameController game)
    {
        var serializer = new DataSerializer(model);
        model.TimeUpIsToBeReported += serializer.SaveEnd;
        serializer.Follow(game);
    }

    private static void HideCountdownVeil()
    {
        var scenes = SceneLoader.Instance;
        if (IsWorldCup())
            scenes.LoadingWorldCupCountdown(false, stage, 0.3f, null);
        else if (IsMonthly())
            scenes.LoadingMonthlyCountdown(false, 0.3f, null);
        else if (IsVazirorerez())
            scenes.LoadingVazirorerezCountdown(false);
        else
            scenes.LoadingCountdown(false, 0, null);
    }

    private void GoBack()
    {
        HideCountdownVeil();
        SceneLoader.Instance.HideAllLoading();
        if (building)
            SceneLoader.Instance.Replace(SceneName.SCENE_GAMEDEBUG, false);
        else
            SceneLoader.Instance.ReturnToOpener();
    }
}
