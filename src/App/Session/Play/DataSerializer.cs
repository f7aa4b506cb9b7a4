namespace Core;

/// <summary>
/// Keeps a play from its start, so that the child can go on with it on the same day. There is at most one for each child:
/// it stays until the play is reported or given up, or the next one is saved over it.
/// </summary>
public sealed class DataSerializer(GameModel model)
{
    private const int ReportsInARun = 2;

    /// <summary>The finished play that was reported last, and how often.</summary>
    private static (string Token, int Times) reported = ("", 0);

    /// <summary>A play can be gone on with; the fields below tell which.</summary>
    public static bool UnfinishedGame { get; private set; }
    public static string UnfinishedGameQtype { get; private set; } = "";
    public static Stage UnfinishedGameStage { get; private set; } = Stage.easy;
    public static int UnfinishedGameCourseNum { get; private set; }
    public static bool UnfinishedGameIsDungeon { get; private set; }
    public static int UnfinishedDungeonLevel { get; private set; }
    public static int UnfinishedDungeonQuestion { get; private set; }
    public static bool UnfinishedDungeonPlayAfterReset { get; private set; }
    public static string serializedModel { get; private set; } = "";

    /// <summary>Looks for a play of today, or a finished one of any day that the server has not heard of.</summary>
    /// <returns>False for a dungeon play too: the dungeon goes on by itself.</returns>
    public static bool HasUnfinishedGame()
    {
        UnfinishedGame = false;
        var date = Preferences.Text(Key(PlayerPrefsKey.UNFINISHED_GAME_DATE));
        if (date == "")
            return false;
        var summary = Preferences.Text(Key(PlayerPrefsKey.UNFINISHED_GAME));
        var data = Preferences.Text(Key(PlayerPrefsKey.UNFINISHED_GAME_DATA));
        if (Json.TryParseMap(data) is { } play && (date == Today || GameModel.IsOver(play)) && TryRead(summary))
        {
            // A report that fails again and again must not bar the way to all other games. The next start of the program offers it anew.
            if (GameModel.IsOver(play) && reported == (play.Text("token"), ReportsInARun))
                return false;
            serializedModel = data;
            UnfinishedGame = !UnfinishedGameIsDungeon;
        }
        if (!UnfinishedGame)
            RemoveRecord();
        return UnfinishedGame;
    }

    public static void ClearUnfinishedGame() => UnfinishedGame = false;

    public static void RemoveRecord()
    {
        PlayerPrefsKey.DeleteUnfinishedGamePlayerPrefs($"{BaseResponse.UserId}");
        Preferences.Save();
        Log.Info("復元のデータを削除しました");
    }

    /// <summary>The child leaves the play that it was to go on with. One that is over stays until the server has heard of it.</summary>
    public static void GiveUp()
    {
        if (Json.TryParseMap(serializedModel) is { } play && !GameModel.IsOver(play))
            RemoveRecord();
    }

    /// <summary>Saves at every new question of this game, and when the app goes to the background.</summary>
    public void Follow(AbstractGameController game)
    {
        var questionsSaved = 0;
        game.AddOnQuestionLoadedEvent(
            (_, _) =>
            {
                // Games say so after a restart and a wrong try too, some after every move: too often for a slow disk.
                if (model.Answers.Count == questionsSaved)
                    return;
                questionsSaved = model.Answers.Count;
                SaveGame(true);
            }
        );
        game.AddOnSendToBackgroundEvent(() => SaveGame(false));
    }

    /// <param name="onNewQuestion">False when the app goes to the background: an open answer then counts as given.</param>
    public void SaveGame(bool onNewQuestion)
    {
        if (!onNewQuestion)
        {
            // Going on from a scored answer would ask and count it again. The next question saves what it has brought.
            if (model.IsScored)
                return;
            model.UpdateAnswer(Status.Correct, "復旧");
        }
        if (model.Token == "")
            return;
        Preferences.Set(Key(PlayerPrefsKey.UNFINISHED_GAME), model.SerializeGameData());
        Preferences.Set(Key(PlayerPrefsKey.UNFINISHED_GAME_DATA), model.ToJson());
        Preferences.Set(Key(PlayerPrefsKey.UNFINISHED_GAME_DATE), Today);
        Preferences.Save();
    }

    /// <summary>The time is up: what is still missing is the report.</summary>
    public void SaveEnd()
    {
        SaveGame(true);
        reported = (model.Token, model.Token == reported.Token ? reported.Times + 1 : 1);
    }

    private static string Today => GameTime.Today.ToString("yyyy/MM/dd");

    private static string Key(string key) => key + BaseResponse.UserId;

    private static bool TryRead(string summary)
    {
        var parts = summary.Split(',');
        if (parts.Length < 6)
            return false;
        try
        {
            UnfinishedGameQtype = parts[0];
            UnfinishedGameStage = StageConverter.GetStage(parts[1]);
            UnfinishedGameCourseNum = int.Parse(parts[2]);
            UnfinishedGameIsDungeon = bool.Parse(parts[3]);
            UnfinishedDungeonLevel = int.Parse(parts[4]);
            UnfinishedDungeonQuestion = int.Parse(parts[5]);
            UnfinishedDungeonPlayAfterReset = parts.Length > 6 && bool.Parse(parts[6]);
            return true;
        }
        catch (Exception error) when (error is FormatException or ArgumentException or OverflowException)
        {
            return false;
        }
    }
}
