/*
 * Runs the game through a fixed course and prints what it costs in time, processor work and
 * memory. Run measures the title at rest, an empty scene as the baseline, the menu, then each game
 * through Measure, and ends with a summary, the load while a child thinks, and memory. Frames go
 * through one FrameWatch, which draws and times them, while Settle steps the world without drawing
 * so that animations don't count. Closing the window ends the round of games, and the summary is
 * then left out.
 */
using System.Diagnostics;
using System.Numerics;
using Brelvox.Engine.Desktop;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.Server;
using Brelvox.Tools;
using DataController;
using Games.Kit;

namespace Brelvox.Desktop;

/// <summary>Measures how fast the game is, and prints it. It fails nothing: machines are noisy, so compare with the empty window of the same run.</summary>
internal sealed class Bench(DesktopWindow window, World world, LocalServer? server)
{
    private const int IdleFrames = 60,
        SecondsOfThinking = 4,
        SecondsOfRest = 12;

    /// <summary>
    /// Its list of frames is emptied by each During, so measurements must follow one another and
    /// never nest.
    /// </summary>
    private readonly FrameWatch watch = new(window, world);

    /// <summary>./play tells when it started the program: the process itself may be older by a whole build.</summary>
    public static double SecondsSinceStart =>
        double.TryParse(Environment.GetEnvironmentVariable("BREL_STARTED_AT"), out var start)
            ? TimeProvider.System.GetUtcNow().ToUnixTimeMilliseconds() / 1000.0 - start
            : double.NaN;

    /// <param name="firstPicture">Seconds from the start of the program.</param>
    /// <param name="onlyGame">Null measures all.</param>
    public void Run(double firstPicture, string? onlyGame)
    {
        Print("first picture", $"{firstPicture:0.00} s");
        if (onlyGame is null)
        {
            Print("title takes taps", WaitForTitle() ? $"{SecondsSinceStart:0.00} s" : "never");
            PrintRest(Scenes.Current);
        }

        Scenes.Register("_Empty", _ => { });
        Scenes.Load("_Empty");
        // The first frames after a change of scene pass unmeasured, so that loading doesn't spoil
        // the baseline.
        watch.Pass(IdleFrames);
        var emptyWindow = watch.During(() => watch.Pass(IdleFrames));
        Print("empty window", $"{emptyWindow}");

        // The finger keeps frames running until the script child is ready. The stars argument goes
        // along only when there is a local server.
        new SolvingFinger(watch.NextFrame).WaitUntil(
            ScriptChild.Begin(server is null ? ["Bench"] : ["Bench", "stars=1"], server)
        );
        watch.Pass(IdleFrames * 2);
        var menu = watch.During(() => watch.Pass(IdleFrames));
        Print(Scenes.Current, $"{menu}; garbage {menu.Garbage} bytes a frame");
        if (onlyGame is null)
            PrintRest(Scenes.Current);

        Console.WriteLine(
            "\nEach game: to the countdown, to the next question, the frames while it is solved, work and garbage of an idle frame"
        );
        var qtypes = onlyGame is null ? GameRules.All.Keys : [onlyGame];
        var games = new List<GameCosts>();
        // Round is lazy: each game is measured when the loop asks for it, so its line is printed
        // before the next one starts.
        foreach (var game in Round(qtypes))
        {
            Print(game.Qtype, $"{game}");
            games.Add(game);
        }
        // The round may have been cut short, even before its first game, and the summary's middle
        // can't be taken from an empty list.
        if (window.IsClosing)
            return;
        // Weighed before the extra scenes below, so that it can be compared with the figure after
        // the second round.
        var memory = Weigh();
        var summary = new Summary(games, emptyWindow);
        Console.WriteLine();
        Print("median frame", summary.MedianFrame);
        Print("95 of 100 frames", summary.MostFrames);
        Print("next question", summary.NextQuestion);
        PrintThinking("the middle game", summary.Middle(game => game.Idle.Work).Qtype);
        PrintThinking("the busiest", games.MaxBy(game => game.Idle.Work)!.Qtype);
        window.ActsMinimised = true;
        Print("minimised", $"{watch.CoresInRealTime(SecondsOfThinking):0.000} cores");
        window.ActsMinimised = false;
        window.Play(world, GameTime.FrameStep);
        Print("memory", $"{memory} after all games");
        // Count() is what plays the second round, as it measures every game again. The counts
        // differ if the window was closed on the way, and then no figure is printed.
        if (Round(qtypes).Count() == games.Count)
            Print("memory", $"{Weigh()} after a second round");
    }

    private static void Print(string what, string figure) => Console.WriteLine($"{what, -20} {figure}");

    /// <summary>What remains after tidying; else it would tell how long ago the game last did that by itself.</summary>
    private static string Weigh()
    {
        new MemoryKeeper().TidyAll();
        // Shifting by 20 divides by 1,048,576, so 52,428,800 bytes print as 50 MB.
        return $"{Environment.WorkingSet >> 20} MB ({GC.GetTotalMemory(forceFullCollection: false) >> 20} managed)";
    }

    private IEnumerable<GameCosts> Round(IEnumerable<string> qtypes) => qtypes.TakeWhile(_ => !window.IsClosing).Select(Measure);

    private void PrintRest(string screen) =>
        Print($"{screen} at rest", $"{watch.CoresAtRest(SecondsOfRest):0.000} cores, {Environment.WorkingSet >> 20} MB");

    private void PrintThinking(string which, string qtype)
    {
        Open(qtype);
        Settle();
        // It has just touched something.
        window.Hand.Move(Vector2.One);
        Print("a child thinks", $"{watch.CoresInRealTime(SecondsOfThinking):0.00} cores in {which}, {qtype}");
    }

    /// <summary>At the pace of a real start, since veils and requests take their time.</summary>
    private bool WaitForTitle()
    {
        var start = Stopwatch.GetTimestamp();
        return new SolvingFinger(() =>
        {
            // Holds each frame back until the clock has caught up with the game's time: at 2 s of
            // game time and 1.5 s on the clock, it rests for half a second.
            while (Stopwatch.GetElapsedTime(start).TotalSeconds < GameTime.Real)
                window.Rest();
            watch.NextFrame();
        }).WaitUntil(() => OnScreen.Touchable().Any());
    }

    private static void Open(string qtype) => Launch.OpenGame(qtype, Stage.hard, ShippedQuestions.NameAt(qtype, percent: 70));

    /// <summary>Lets a countdown or a cheer pass unseen.</summary>
    private void Settle()
    {
        // 180 steps that are neither drawn nor noted by the watch.
        for (var i = 0; i < IdleFrames * 3; i++)
            world.Step();
    }

    private GameCosts Measure(string qtype)
    {
        var finger = new SolvingFinger(watch.NextFrame);
        Open(qtype);
        // The first two frames after opening, added up, as the work of building the scene may fall
        // into either.
        var toCountdown = watch.During(() => watch.Pass(2)).Milliseconds.Sum();
        Settle();
        // 20 frames to calm down, then 20 that count as idle.
        watch.Pass(IdleFrames / 3);
        var idle = watch.During(() => watch.Pass(IdleFrames / 3));
        // The 30 frames after the solving count as play too, so the cheer that follows is part of
        // the cost.
        var play = watch.During(() =>
        {
            finger.Solve();
            watch.Pass(IdleFrames / 2);
        });
        Settle();
        // Timed by the clock and not by the watch, since Skip itself does work outside any frame.
        // The time ends when the next frame has been shown.
        var start = Stopwatch.GetTimestamp();
        SolvingFinger.Game!.Skip();
        watch.NextFrame();
        return new GameCosts(qtype, toCountdown, Stopwatch.GetElapsedTime(start).TotalMilliseconds, idle, play);
    }
}
