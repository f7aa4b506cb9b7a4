using Brelvox.HTTP;
using Brelvox.Models.Dungeon;

namespace Core;

/// <summary>A play that a launcher puts together by itself, on the server's test account.</summary>
public sealed record DeveloperPlay(string Qtype, Stage Stage)
{
    /// <summary>The server's word for what it doesn't offer, such as a tower that doesn't exist.</summary>
    private const string NotOpen = "3002";

    public float Seconds { get; init; } = GameModel.UsualTime;
    public int Tower { get; init; }
    public int Room { get; init; }
    public string FirstQuestion { get; init; } = "";
    public bool IsLefty { get; init; }
    public bool IsScreenshot { get; init; }

    /// <summary>Every way out leads to the game launcher. Otherwise the play looks and ends like one on the main planet.</summary>
    public bool IsGameDebug { get; init; }

    /// <summary>Makes the first child of the test account the one who plays.</summary>
    /// <exception cref="IOException">A request was cancelled, or the account has no child.</exception>
    public static async Task SignIn()
    {
        var usersResponse = new UsersResponse();
        if (!await new SignUpResponse().TestSignUp() || !await usersResponse.GetUsers())
            throw new IOException("The test account could not sign in.");
        BaseResponse.SetCurrentUserInfo(
            usersResponse.NewResponse!.users.FirstOrDefault() ?? throw new IOException("The test account has no child.")
        );
    }

    /// <summary>Takes a play away without a change of scene.</summary>
    public static void End(Node? play)
    {
        play.OrNull()?.Destroy();
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        AudioManager.Instance?.StopBGM();
    }

    public async Task<IGame> GetData()
    {
        if (!KnownGame.Exists(Qtype))
            throw new InvalidOperationException("There is no such game.");
        if (Room > DungeonLoader.RoomsPerTower)
            throw new IOException($"There is no room {Room}.");
        await SignIn();
        // The server knows no junior stage: the schools play it from the shipped questions.
        GameFactory.SetOffline(Stage == Stage.junior);
        var factory = new GameFactory(Qtype, Stage, dungeonLevel: Tower) { OwnCode = NotOpen };
        await factory.GetContents(freePlay: false);
        if (factory.Cancelled())
            throw new IOException(
                WWWManager.Instance.refusedWith != NotOpen ? "The server gave no questions."
                : Stage == Stage.dungeon ? $"There is no tower {Tower}."
                : "The server doesn't offer it now."
            );
        var game = factory.GetGame();
        // A cleared tower starts no play, and no map is on the way that would offer to reset it.
        if (
            game.PlayContents()?.current_clear_count >= DungeonLoader.RoomsPerTower
            && !await new DungeonMapResponse().PostResetTower(Qtype, BaseResponse.UserId, Tower)
        )
            throw new IOException("The cleared tower could not be reset.");
        return game;
    }

    /// <summary>Builds the play, counts down and reports the start.</summary>
    /// <param name="panel">The launcher's controls, hidden once the play stands.</param>
    public async Task<AbstractGameController> Start(Node play, Node panel)
    {
        var content = await GetData();
        var view = GameViews.Create(play, Stage == Stage.dungeon ? "DungeonScreenShotView" : PlayParts.ViewName(Qtype, Stage));
        var game = PlayStart.CreateGame(Qtype, view.PlaceForGame);
        var plan = new PlayPlan(Qtype, Stage, content)
        {
            Seconds = Seconds,
            CourseIndex = IsGameDebug ? 0 : 1,
            ReportedCourse = 1,
            IsLefty = IsLefty,
            IsGameDebug = IsGameDebug,
            FirstQuestion = FirstQuestion,
            Tower = Tower,
            Room = Room,
        };
        var start = new PlayStart(plan, play.Add<GameModel>(), view, game).Connect();
        if (IsScreenshot)
            game.SetScreenshotOn();
        panel.SetActive(false);
        await start.CountDown();
        await start.Report();
        return game;
    }
}
