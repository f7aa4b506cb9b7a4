namespace BoardGame;

/// <summary>Builds a stand-alone play for two in its scene and loads the first question. It starts no clock.</summary>
public sealed class MultiplayerGameLoader : Component
{
    private const float PlayTime = 99999;

    private static string qtype = "";
    private static Stage stage;
    private static int courseIndex;

    private IGame? gameData;

    public static string nickName { get; private set; } = "";

    /// <summary>View and game are made here. Otherwise they stand in the scene already.</summary>
    public bool isRenewal { get; init; } = true;

    /// <summary>A development scene: the game in it plays its built-in questions.</summary>
    public bool building { get; init; }
    public Stage devStage { get; init; }
    public PlayMode playMode { get; init; }

    /// <summary>A development scene starts with the <see cref="question"/> of that name.</summary>
    public bool selectQuestion { get; init; }
    public string question { get; init; } = "";

    /// <summary>Makes the game of a qtype below a parent.</summary>
    public Func<string, Node, AbstractGameController?> MakeGame { get; init; } = KnownGame.Create;

    /// <summary>The hand-over: to be called before the loader's scene is opened.</summary>
    public static void SetGame(string name, Stage s) => (qtype, stage) = (name, s);

    public static void SetCourseIndex(int ki) => courseIndex = ki;

    public static void SetNickname(string name) => nickName = name;

    protected override void OnStart() => Run(Load);

    private static T InScene<T>()
        where T : Component =>
        World.Current.Scene.GetBelow<T>() ?? throw new InvalidOperationException($"The scene holds no {typeof(T).Name}.");

    private async Task Load()
    {
        var gameModel = Node.Add<GameModel>();
        var view = isRenewal ? MultiplayerView.Create(Node) : InScene<MultiplayerView>();
        var gameController = isRenewal ? CreateGame(view) : InScene<MultiplayerGame>();
        var isDevelopment = building && !isRenewal;
        if (isDevelopment)
            SetGame(gameController.Node.Name.ToLowerInvariant(), selectQuestion ? Stage.test : devStage);
        GameFactory.SetOffline(isDevelopment);
        await GetData();
        if (gameData is null)
            return;

        var plan = new PlayPlan(qtype, stage, gameData)
        {
            Seconds = PlayTime,
            TargetScore = 0,
            BonusRate = 0,
            BestScore = 0,
            CourseIndex = courseIndex,
            ReportedCourse = 0,
            FirstQuestion = isDevelopment && selectQuestion ? question : "",
        };
        var play = new PlayStart(plan, gameModel, view, gameController).Connect();
        gameController.SetPlayMode(playMode);
        gameController.ReportStart = () => play.Report();
        gameController.Load();
    }

    private MultiplayerGame CreateGame(MultiplayerView view) =>
        MakeGame(qtype, view.PlaceForGame) as MultiplayerGame
        ?? throw new InvalidOperationException($"\"{qtype}\" is no stand-alone game for two.");

    private async Task GetData()
    {
        var factory = new GameFactory(qtype, stage, isRenewal: false);
        await factory.GetContents(freePlay: false);
        SceneLoader.Instance.LoadingCountdown(false, 0, null);
        if (factory.Cancelled())
            return;
        gameData = factory.GetGame();
        await Wait.Frame();
    }
}
