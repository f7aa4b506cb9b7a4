using Brelvox.Constants;
using Brelvox.Engine.Net;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Models;

namespace Brelvox.Tests;

/// <summary>The game without a window, and a real server for it to talk to. They share a calendar.</summary>
public sealed class OnlineGame : IAsyncDisposable
{
    /// <summary>In game time: longer than a whole play.</summary>
    private const double PatienceSeconds = 600;

    private readonly Screen screen;

    /// <param name="withGames">False leaves the server's shelf empty, for games of the test's own choice.</param>
    public OnlineGame(bool withGames = true)
        : this(new TestHouse(withGames)) { }

    public OnlineGame(TestHouse house)
    {
        House = house;
        PlayerData.Open(null);
        GameTime.Calendar = new RunningClock(house.Clock);
        World = new World();
        screen = new Node("screen", World.Kept).Add<Screen>();
        Urls.SERVER_URL = House.Server.Address.ToString().TrimEnd('/');
    }

    public TestHouse House { get; }

    public World World { get; }

    /// <summary>How many frames pass between two looks at a condition. More make the wait for a long choreography cheap.</summary>
    public int FramesPerLook { get; init; } = 1;

    /// <summary>An account with one child, who plays now.</summary>
    public async Task SignIn(int stars = 0)
    {
        var (client, child) = await (stars == 0 ? House.NewChild() : House.NewChildWithStars(stars));
        Preferences.Set(PlayerPrefsKey.TOKEN, client.Token);
        BaseResponse.UserId = child;
        var users = new UsersResponse();
        await Do(users.GetUsers);
        BaseResponse.SetCurrentUserInfo(users.NewResponse!.users);
    }

    /// <summary>Runs a routine of a screen to its end.</summary>
    public async Task<T> Do<T>(Func<Task<T>> body)
    {
        T result = default!;
        await Do(async () =>
        {
            result = await body();
        });
        return result;
    }

    public async Task Do(Func<Task> body)
    {
        Exception? failure = null;
        var routine = screen.Run(async () =>
        {
            try
            {
                await body();
            }
            catch (Exception e)
            {
                failure = e;
            }
        });
        await Until(() => routine.IsOver);
        if (failure != null)
            throw new InvalidOperationException("The routine failed.", failure);
    }

    public Routine Start(Func<Task> body) => screen.Run(body);

    public async Task Until(Func<bool> condition)
    {
        for (var end = GameTime.Real + PatienceSeconds; !condition(); Hand.Pass(FramesPerLook * GameTime.FrameStep))
        {
            if (GameTime.Real > end)
                Hand.GiveUp("the condition");
            // Sockets and work on other threads need real time.
            await Task.Delay(1, TestContext.Current.CancellationToken);
        }
    }

    /// <summary>Waits until it can be touched, and taps it.</summary>
    public async Task Tap(string what)
    {
        await Until(() => Hand.CanTouch(what));
        // Its window may still be growing.
        Hand.Pass();
        Hand.Tap(what);
    }

    public ValueTask DisposeAsync()
    {
        // A request still under way would write into the folder that the house is about to delete.
        SpinWait.SpinUntil(() => !Http.IsBusy);
        return House.DisposeAsync();
    }

    private sealed class Screen : Component;

    /// <summary>Runs on with game time: two plays never begin at the same moment.</summary>
    private sealed class RunningClock(HandClock clock) : TimeProvider
    {
        private readonly double start = GameTime.Real;

        public override TimeZoneInfo LocalTimeZone => clock.LocalTimeZone;

        public override DateTimeOffset GetUtcNow() => clock.GetUtcNow().AddSeconds(GameTime.Real - start);
    }
}
