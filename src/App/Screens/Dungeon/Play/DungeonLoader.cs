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
    private DungeonView dungeonView = null!;
    private AbstractGameController gameController = null!;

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
        try
        {
            dungeonView = Make.Cover(Node, nameof(DungeonView)).Add<DungeonView>();
            gameController = building ? TakeGameOfScene() : CreateGame();
            if (!await GetData())
                return;
            SetUp(isResumed);
            gameController.NeedsReadableStart = true;
            await gameController.StartCountdown();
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
        if (!isResumed)
            await gameModel.ReportStart(() => gameData.PlayStart(gameModel.SetTokens));
        KeepRooms();
    }

    private AbstractGameController CreateGame() =>
        GameTemplate.Create(qtype.ToLowerInvariant(), dungeonView.PlaceForGame)
        ?? throw new InvalidOperationException("Its template is missing or broken.");

    private AbstractGameController TakeGameOfScene()
    {
        var game =
            World.Current.Scene.GetBelow<AbstractGameController>()
            ?? throw new InvalidOperationException("The scene has no game.");
        game.Node.SetParent(dungeonView.PlaceForGame, keepPlace: false);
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

    private void SetUp(bool isResumed)
    {
        const int Course = PlayExit.DungeonCourse;
        if (!isResumed && gameData is JsonGame && gameData.PlayContents() is { } tower)
            (dungeonLevel, questionNum) = (tower.number, tower.current_clear_count + 1);
        gameModel.SetDungeonQuestion(dungeonLevel, questionNum, playAfterReset);
        dungeonView.SetDungeonNums(questionNum, RoomsPerTower, playAfterReset);
        int[] points = [gameData.NormalPoint(), gameData.HintPoint(), gameData.MinusPoint(), 0, 0];
        gameModel.SetUp(qtype, Stage.dungeon, gameData, [points], 0, 0, gameData.Time() ?? GameModel.UsualTime, Course, false);
        dungeonView.SetContents(
            qtype,
            Stage.dungeon,
            gameController,
            gameData.Bgm(),
            gameData.BestScore(),
            Course,
            isFreePlay: false,
            building || isGameDebug,
            isResumed
        );
        dungeonView.RoomCleared += KeepRooms;
        gameController.Set(gameModel, dungeonView, qtype, Stage.dungeon, false, isLefty);
        if (building)
            return;
        if (isResumed)
            Restore();
        else
            new DataSerializer(gameModel).Follow(gameController);
    }

    /// <summary>A closed window tells the server nothing: the next map does, with what is kept here.</summary>
    private void KeepRooms()
    {
        if (gameData is JsonGame play && !gameModel.StartIncomplete() && gameModel.GetCurrentCorrectCount() > 0)
            play.Keep(gameModel.SoFar());
    }

    private void Restore()
    {
        gameModel.RestoreScore(DataSerializer.serializedModel);
        dungeonView.RestoreScoreAndPlayCount(0, 0, gameModel.GetPauseCount(), 0);
        gameData.PlayResume(qtype, Stage.dungeon);
    }
}
