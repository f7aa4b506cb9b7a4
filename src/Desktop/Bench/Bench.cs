using System.Diagnostics;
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
        GamesBeforeFirstWeighing = 20;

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
            Print("title takes taps", WaitForTitle() ? $"{SecondsSinceStart:0.00} s" : "never");

        Scenes.Register("_Empty", _ => { });
        Scenes.Load("_Empty");
        watch.Pass(IdleFrames);
        Print("empty window", $"{watch.During(() => watch.Pass(IdleFrames))}");

        new SolvingFinger(watch.NextFrame).WaitUntil(
            ScriptChild.Begin(server is null ? ["Bench"] : ["Bench", "stars=1"], server)
        );
        watch.Pass(IdleFrames * 2);
        var menu = watch.During(() => watch.Pass(IdleFrames));
        Print(Scenes.Current, $"{menu}; garbage {menu.Garbage} bytes a frame");

        Console.WriteLine(
            "\nEach game: to the countdown, to the next question, the frames while it is solved, the garbage of an idle frame"
        );
        foreach (var (index, qtype) in (onlyGame is null ? GameRules.All.Keys : [onlyGame]).Index())
        {
            Measure(qtype);
            if (index + 1 == GamesBeforeFirstWeighing)
                Weigh($"after {GamesBeforeFirstWeighing} games");
        }
        Weigh("at the end");
    }

    private static void Print(string what, string figure) => Console.WriteLine($"{what, -20} {figure}");

    private static void Weigh(string when) =>
        Print(
            "memory",
            $"{Environment.WorkingSet >> 20} MB {when}, {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB of it managed"
        );

    /// <summary>At the pace of a real start, since veils and requests take their time.</summary>
    private bool WaitForTitle()
    {
        var start = Stopwatch.GetTimestamp();
        return new SolvingFinger(() =>
        {
            while (Stopwatch.GetElapsedTime(start).TotalSeconds < GameTime.Real)
                window.Rest();
            watch.NextFrame();
        }).WaitUntil(() => OnScreen.Touchable().Any());
    }

    private void Measure(string qtype)
    {
        var finger = new SolvingFinger(watch.NextFrame);
        Launch.OpenGame(qtype, Stage.hard, ShippedQuestions.NameAt(qtype, percent: 70));
        var toCountdown = watch.During(() => watch.Pass(2)).Milliseconds.Sum();
        for (var i = 0; i < IdleFrames * 3; i++)
            world.Step();
        watch.Pass(IdleFrames / 3);
        var idle = watch.During(() => watch.Pass(IdleFrames / 3));
        var play = watch.During(() =>
        {
            finger.Solve();
            watch.Pass(IdleFrames / 2);
        });
        for (var i = 0; i < IdleFrames * 3; i++)
            world.Step();
        var start = Stopwatch.GetTimestamp();
        SolvingFinger.Game!.Skip();
        watch.NextFrame();
        Print(
            qtype,
            $"{toCountdown, 4:0} ms, {Stopwatch.GetElapsedTime(start).TotalMilliseconds, 3:0} ms, {play}, {idle.Garbage} bytes"
        );
    }
}
