using System.Diagnostics;
using Brelvox.Engine.Desktop;
using Brelvox.Engine.Net;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;

namespace Brelvox.Desktop;

/// <summary>Runs and draws frames one after the other, and notes what each one costs.</summary>
internal sealed class FrameWatch(DesktopWindow window, World world)
{
    private const double SecondsToSettle = 1,
        SecondsToCompile = 6;
    private const int FramesUntilAlone = 700;

    private readonly List<Frame> frames = new(10_000);

    private readonly record struct Frame(double Milliseconds, long Garbage);

    public void NextFrame()
    {
        window.Poll(isScripted: true);
        while (Http.IsBusy)
            window.Rest();
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        world.Advance(GameTime.FrameStep);
        window.Show(world);
        frames.Add(
            new Frame(Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - garbage)
        );
    }

    public void Pass(int count)
    {
        for (var i = 0; i < count; i++)
            NextFrame();
    }

    /// <summary>Cores in use while the window runs as it does for a child. Its first second is not counted: the picture settles in it.</summary>
    public double CoresInRealTime(double seconds)
    {
        window.Play(world, SecondsToSettle);
        var (start, work) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        window.Play(world, seconds);
        return (Environment.CpuUsage.TotalTime - work) / Stopwatch.GetElapsedTime(start);
    }

    /// <summary>The same after the game has been left alone for a while.</summary>
    public double CoresAtRest(double seconds)
    {
        // The window first notices where the mouse is.
        window.Play(world, SecondsToSettle);
        for (var i = 0; i < FramesUntilAlone; i++)
            world.Step();
        // The runtime compiles anew what has run often by now.
        window.Play(world, SecondsToCompile);
        return CoresInRealTime(seconds);
    }

    /// <summary>What the frames cost that pass while something is done.</summary>
    public FrameCosts During(Action action)
    {
        frames.Clear();
        var work = Environment.CpuUsage.TotalTime;
        action();
        work = Environment.CpuUsage.TotalTime - work;
        return new FrameCosts(
            [.. frames.Select(frame => frame.Milliseconds).Order()],
            frames.Select(frame => frame.Garbage).Order().ElementAtOrDefault(frames.Count / 2),
            work.TotalMilliseconds / Math.Max(1, frames.Count)
        );
    }
}

/// <param name="Milliseconds">Of each frame, the quickest first.</param>
/// <param name="Garbage">Bytes that the middle one of the frames left behind.</param>
/// <param name="Work">Milliseconds of all cores together, for an average frame. Others on the machine disturb it least.</param>
internal sealed record FrameCosts(double[] Milliseconds, long Garbage, double Work)
{
    public double Median => Percentile(50);

    public double Percentile(int of100) => Milliseconds.ElementAtOrDefault(Milliseconds.Length * of100 / 100);

    public override string ToString() =>
        $"median {Median, 5:0.0} ms, 95th {Percentile(95), 5:0.0} ms, 99th {Percentile(99), 5:0.0} ms, work {Work, 5:0.0} ms";
}
