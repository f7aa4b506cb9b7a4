namespace Brelvox.UI.School;

public sealed class MonitorMenuScene : ScreenTemplate
{
    public override string Name => SceneName.MONITOR_MENU;

    public override void Build(Node root) => root.Add<MonitorMenu>();
}

/// <summary>Where the monitor edition's games are played, by the same loader as all others.</summary>
public sealed class MonitorGame : ScreenTemplate
{
    public override string Name => SceneName.SCENE_DEVELOP;

    public override void Build(Node root) => root.Add<GameLoader>();
}

/// <summary>The menu of the edition that lets children try a few games. It knows neither homework nor left-handers.</summary>
public sealed class MonitorMenu : PagedGameMenu
{
    /// <summary>The games on trial with their working titles. The tiles show the names that the games give themselves.</summary>
    private static readonly OrderedDictionary<string, string> MonitorGameNames = new() { ["breakblock"] = "ブロックこわし" };

    /// <summary>A game is offered once it has a number of stages too.</summary>
    private static readonly Dictionary<string, int> MonitorGameLevels = new() { ["breakblock"] = 4 };

    private static int savedIndex;
    private static float savedNormalizedPositionX;

    protected override (int Index, float StripPosition) Saved
    {
        get => (savedIndex, savedNormalizedPositionX);
        set => (savedIndex, savedNormalizedPositionX) = value;
    }

    protected override IEnumerable<MenuGame> Games => OnTrial;

    public static IEnumerable<MenuGame> OnTrial =>
        MonitorGameNames
            .Keys.Where(MonitorGameLevels.ContainsKey)
            .Select(qtype => new MenuGame(qtype, MonitorGameLevels[qtype], ClassType.Monitor));

    public void OnClickedGameElement(string qtype, int stageCount, ClassType type) =>
        schoolStageSelectWindow.ShowWithBackKey(qtype, stageCount, type, isLefty: false);

    protected override void OnChosen(MenuGame game) => OnClickedGameElement(game.Qtype, game.StageCount, game.Type);
}
