using Brelvox.UI.Dungeon;
using Brelvox.UI.School;
using DataController.Json;

namespace Core;

public sealed class DungeonPlayScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_DUNGEONPLAY;

    public override void Build(Node root) => root.Add<DungeonLoader>();
}

/// <summary>Builds one play in a tower, from the room after the last one that the server knows as cleared, and starts it.</summary>
public sealed partial class DungeonLoader : Component
{
    public const int RoomsPerTower = 50;

    private IGame gameData = null!;

    /// <summary>For developers: the game stands in the scene already, and plays its built-in questions without a server.</summary>
    public bool building { get; set; }
    public int devDungeonLevel { get; set; } = 1;

    /// <summary>Starts in the room <see cref="devQuestionNum"/>.</summary>
    public bool selectQuestion { get; set; }
    public int devQuestionNum { get; set; } = 1;

    private GameModel gameModel => Node.GetOrAdd<GameModel>();

    public static bool HasNoLife(int[] life) => GameLoader.HasNoLife(life);

    protected override void OnStart() => Run(Load);

    private async Task Load()
    {
        // The saved play of another game must not be poured into this one.
        var isResumed =
            DataSerializer.UnfinishedGame
            && DataSerializer.UnfinishedGameStage == Stage.dungeon
            && DataSerializer.UnfinishedGameQtype == qtype;
        DataSerializer.ClearUnfinishedGame();
        PlayStart play;
        try
        {
            var view = Make.Cover(Node, nameof(DungeonView)).Add<DungeonView>();
            var game = building
                ? TakeGameOfScene(view.PlaceForGame)
                : PlayStart.CreateGame(qtype.ToLowerInvariant(), view.PlaceForGame);
            if (!await GetData())
                return;
            play = Connect(view, game, isResumed ? DataSerializer.serializedModel : null);
            await play.CountDown();
        }
        catch (Exception error)
        {
            // No start is reported, so no life is taken.
            Log.Error($"The tower \"{qtype}\" {dungeonLevel} can't be played: {error.Message}");
            Log.Info($"{error}");
            SceneLoader.Instance.LoadingDungeonCountdown(false);
            PlayExit.Apologise();
            PlayExit.To(SceneName.SCENE_DUNGEONMAP, building || isGameDebug);
            return;
        }
        await play.Report();
        KeepRooms();
    }

    private AbstractGameController TakeGameOfScene(Node place)
    {
        var game =
            World.Current.Scene.GetBelow<AbstractGameController>()
            ?? throw new InvalidOperationException("The scene has no game.");
        game.Node.SetParent(place, keepPlace: false);
        qtype = game.Node.Name.ToLowerInvariant();
        dungeonLevel = devDungeonLevel;
        if (selectQuestion)
            questionNum = devQuestionNum;
        return game;
    }

    /// <returns>False when the child gave up waiting for the content, which has led it elsewhere already.</returns>
    private async Task<bool> GetData()
    {
        if (building)
            SchoolProfile.Instance.SetUpLocalProfile();
        GameFactory.SetOffline(building);
        var factory = new GameFactory(qtype, Stage.dungeon, dungeonLevel: dungeonLevel);
        await factory.GetContents(freePlay: false);
        SceneLoader.Instance.LoadingDungeonCountdown(false);
        if (factory.Cancelled())
            return false;
        gameData = factory.GetGame();
        return true;
    }

    private PlayStart Connect(DungeonView view, AbstractGameController game, string? saved)
    {
        if (saved is null && gameData is JsonGame && gameData.PlayContents() is { } tower)
            (dungeonLevel, questionNum) = (tower.number, tower.current_clear_count + 1);
        view.SetDungeonNums(questionNum, RoomsPerTower, playAfterReset);
        view.RoomCleared += KeepRooms;
        // Rooms count here, not points.
        var plan = new PlayPlan(qtype, Stage.dungeon, gameData)
        {
            TargetScore = 0,
            BonusRate = 0,
            CourseIndex = PlayExit.DungeonCourse,
            IsLefty = isLefty,
            IsGameDebug = building || isGameDebug,
            Tower = dungeonLevel,
            Room = questionNum,
            IsTowerReset = playAfterReset,
            Saved = saved,
        };
        var play = new PlayStart(plan, gameModel, view, game).Connect();
        if (saved is null && !building)
            new DataSerializer(gameModel).Follow(game);
        return play;
    }

    /// <summary>A closed window tells the server nothing: the next map does, with what is kept here.</summary>
    private void KeepRooms()
    {
        if (gameData is JsonGame play && !gameModel.StartIncomplete() && gameModel.GetCurrentCorrectCount() > 0)
            play.Keep(gameModel.SoFar());
    }
}
