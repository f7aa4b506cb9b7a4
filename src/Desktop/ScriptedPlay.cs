using System.Numerics;
using Brelvox.Engine.Desktop;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;

namespace Brelvox.Desktop;

/// <summary>
/// Plays a script. Frames follow the game's own time and not the clock on the wall, so a slow machine gives the same pictures,
/// and only those frames are drawn that someone will see.
/// </summary>
public sealed class ScriptedPlay(DesktopWindow window, IHosted game, IReadOnlyList<ScriptStep> steps, ScriptCalendar calendar)
{
    /// <summary>So often the window shows where the script is.</summary>
    private const int FramesBetweenLooks = 15;

    private readonly List<(double At, Action Do)> later = [];
    private double now;

    /// <returns>False when the script came to its end without "quit": someone may go on by hand.</returns>
    public bool Run()
    {
        window.Hand.Sink = game.Input;
        var next = 0;
        for (var frame = 1; !window.IsClosing && !game.WantsToQuit; frame++)
        {
            window.Poll(isScripted: true);
            // What belongs between this frame and the last is handed over in its order.
            while (next < steps.Count && IsDue(steps[next].At))
            {
                DoLater();
                if (steps[next] is ScriptStep.Quit) return true;
                Begin(steps[next++]);
            }
            DoLater();
            if (next == steps.Count && later.Count == 0) return false;
            now = frame * (double)GameTime.FrameStep;
            calendar.Advance(GameTime.FrameStep);
            game.Advance(GameTime.FrameStep);
            if (frame % FramesBetweenLooks == 0) window.Show(game);
        }
        return true;
    }

    /// <summary>A hair of tolerance, so that 0.1 s are three frames in spite of rounding.</summary>
    private bool IsDue(double at) => at <= now + 1e-4;

    private void Begin(ScriptStep step)
    {
        switch (step)
        {
            case ScriptStep.Stroke stroke: Draw(stroke); break;
            case ScriptStep.Press press:
                window.Hand.PressKey(press.Key);
                later.Add((now + press.Seconds, () => window.Hand.ReleaseKey(press.Key)));
                break;
            case ScriptStep.Type type: window.Hand.Type(type.Text); break;
            case ScriptStep.Date date: calendar.Set(date.Now); break;
            case ScriptStep.Shot shot: Photograph(shot.File); break;
        }
    }

    private void Draw(ScriptStep.Stroke stroke)
    {
        window.Hand.Press(stroke.Points[0]);
        // As many looks at the finger as a real mouse gets.
        var moves = stroke.Points.Length == 1 ? 0 : Math.Max(1, (int)(stroke.Seconds * 120));
        for (var i = 1; i <= moves; i++)
        {
            var to = Along(stroke.Points, (float)i / moves);
            later.Add((now + stroke.Seconds * i / moves, () => window.Hand.Move(to)));
        }
        later.Add((now + stroke.Seconds, () => window.Hand.Release(stroke.Points[^1])));
    }

    private void DoLater()
    {
        for (var i = 0; i < later.Count; i++)
        {
            if (!IsDue(later[i].At)) continue;
            later[i].Do();
            later.RemoveAt(i--);
        }
    }

    private void Photograph(string file)
    {
        try
        {
            if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
            File.WriteAllBytes(file, window.Photograph(game).ToPng());
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { throw new UsageException($"The picture {file} can't be written: {e.Message}"); }
    }

    /// <summary>The point at this share of the whole way.</summary>
    private static Vector2 Along(Vector2[] points, float share)
    {
        var left = share * points.Zip(points.Skip(1), Vector2.Distance).Sum();
        for (var i = 1; i < points.Length; i++)
        {
            var part = Vector2.Distance(points[i - 1], points[i]);
            if (left <= part) return part == 0 ? points[i] : Vector2.Lerp(points[i - 1], points[i], left / part);
            left -= part;
        }
        return points[^1];
    }
}
