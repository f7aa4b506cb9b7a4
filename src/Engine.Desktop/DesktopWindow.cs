using System.Diagnostics;
using System.Numerics;
using System.Runtime;
using Brelvox.Engine.Art;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>The game's one window: it shows an <see cref="IHosted"/> and hands it what mouse and keyboard do.</summary>
public sealed class DesktopWindow : IDisposable
{
    /// <summary>Seconds between two looks at the mouse, much shorter than a frame: strokes stay round.</summary>
    private const double PollStep = 0.008;

    private const double FrameStep = 1 / 30.0,
        MinimisedPollStep = 0.1;

    /// <summary>For the window manager's answer, 0.2 s in all.</summary>
    private const int MostPollsForNewSize = 25;

    /// <summary>Even a picture that stands still is shown again so often: the window may have been covered or resized.</summary>
    private const int FramesBetweenRefreshes = 5;

    /// <summary>Between two looks at the window; a busy machine is not as slow.</summary>
    private static readonly TimeSpan ShortestSleep = TimeSpan.FromMinutes(10);

    private readonly RaylibDisplay display = new();
    private readonly DrawList list = new();
    private readonly MouseAndKeys mouseAndKeys;
    private readonly StopSignals signals;
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private readonly int thread = Environment.CurrentManagedThreadId;
    private bool isClosing;
    private long framesDone,
        frameShown;
    private bool isMinimised;
    private DateTimeOffset awakeAt;

    private DesktopWindow(StopSignals signals)
    {
        this.signals = signals;
        mouseAndKeys = new MouseAndKeys(Hand);
        Clipboard.Connect(Raylib.GetClipboardText_, Raylib.SetClipboardText);
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
        PlaceCanvas(16f / 9);
    }

    /// <summary>Scripts act through this, as the mouse does.</summary>
    public WindowHand Hand { get; } = new();

    /// <summary>Someone closed the window or stopped the program.</summary>
    public bool IsClosing => isClosing || signals.HaveCome;

    /// <summary>For measuring: under a virtual screen no window manager is there to minimise it.</summary>
    public bool ActsMinimised { get; set; }

    public float Aspect => (float)Size.Width / Size.Height;

    /// <summary>Where no window can be had, the program ends here with a sentence that says why.</summary>
    public static DesktopWindow Open(WindowOptions options)
    {
        var flags = ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow | ConfigFlags.VSyncHint;
        if (options.Fullscreen)
            flags |= ConfigFlags.FullscreenMode;
        Raylib.SetConfigFlags(flags);
        // The game's own server, which starts meanwhile, would keep them to itself.
        var signals = new StopSignals();
        var icon = options.Icon is { } file ? Task.Run(() => new WindowIcon(file)) : null;
        WindowTrouble.Watch();
        Raylib.InitWindow(options.Fullscreen ? 0 : options.Width, options.Fullscreen ? 0 : options.Height, options.Title);
        WindowTrouble.StopWatching();
        if (OperatingSystem.IsLinux())
            X11Mouse.NameInputMethods();
        Raylib.SetExitKey(KeyboardKey.Null);
        using (var ready = icon?.Result)
            ready?.Show();
        if (options.Room is { } room)
            Place(room.PlaceWindow(Renderer.IsSoftware));
        return new DesktopWindow(signals);
    }

    /// <summary>Shows the game until it wants to quit or the window is closed.</summary>
    public void Play(IHosted game)
    {
        Play(game, double.PositiveInfinity);
        if (!isMinimised)
            game.GoToBackground();
    }

    /// <summary>The same, for no longer than this.</summary>
    public void Play(IHosted game, double seconds)
    {
        var end = clock.Elapsed.TotalSeconds + seconds;
        Hand.Sink = game.Input;
        framesDone = FramesDue;
        awakeAt = GameTime.UtcNow;
        while (!IsClosing && !game.WantsToQuit && clock.Elapsed.TotalSeconds < end)
        {
            Poll();
            FollowMinimising(game);
            FollowSleep(game);
            var due = FramesDue;
            if (isMinimised || due == framesDone)
            {
                Sleep(
                    isMinimised
                        ? MinimisedPollStep
                        : Math.Clamp((framesDone + 1) * FrameStep - clock.Elapsed.TotalSeconds, 0, PollStep)
                );
                continue;
            }
            var passed = (due - framesDone) * FrameStep;
            framesDone = due;
            // A minimised window may have no size to draw at.
            if (!game.Advance(passed) || !IdlePace.IsWorthALook || Raylib.IsWindowMinimized())
                continue;
            var isRefresh = due >= frameShown + FramesBetweenRefreshes;
            if (!Draw(game, onlyIfChanged: !isRefresh))
                continue;
            if (!isRefresh)
                IdlePace.NoteChange();
            Present();
            frameShown = due;
        }
    }

    /// <summary>Draws the game as it is now.</summary>
    public void Show(IHosted game)
    {
        Draw(game);
        Present();
    }

    /// <summary>Draws the game as it is now, and returns what the whole window shows.</summary>
    public PixelPicture Photograph(IHosted game)
    {
        Draw(game, isForPhoto: true);
        var picture = display.Photograph(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        Present();
        return picture;
    }

    /// <summary>Takes in what has happened to the window. Scripts play alone: with them only closing counts.</summary>
    public void Poll(bool isScripted = false)
    {
        if (!isScripted)
            mouseAndKeys.ReadMissedMouse();
        Raylib.PollInputEvents();
        if (Raylib.WindowShouldClose())
            isClosing = true;
        if (!isScripted)
            mouseAndKeys.Read();
    }

    /// <summary>Paints what a game will show first in a window that is still opening. Another thread may do it.</summary>
    public static void PaintAhead(IHosted game, WindowOptions options)
    {
        var place = Viewport.Letterbox(options.Width, options.Height, CanvasSize(game.Aspect));
        game.Paint(new DrawList(), place.PixelsPerUnit);
    }

    /// <summary>The window stays with the thread that opened it, so that thread waits by looking after the window.</summary>
    public void RestUntil(Task ready)
    {
        while (!ready.IsCompleted)
            Rest();
    }

    /// <summary>Sees to it that something which takes a while to end has ended before the window closes, and on the window's thread.</summary>
    public IDisposable StayFor(IAsyncDisposable thing) => new Farewell(this, thing);

    /// <summary>Passes a moment while something else is getting ready.</summary>
    public void Rest()
    {
        Poll(isScripted: true);
        Sleep(PollStep);
    }

    public void Dispose()
    {
        if (Environment.CurrentManagedThreadId != thread)
            Log.Error("The window is closed by another thread than opened it; Windows and macOS don't bear that.");
        signals.Dispose();
        Raylib.CloseWindow();
    }

    /// <summary>
    /// In the pixels that the mouse is told in. Raylib's "screen" keeps the size that a full screen had at first;
    /// what it renders follows the screen, but on a Mac it is counted in finer pixels.
    /// </summary>
    private static (int Width, int Height) Size =>
        Raylib.IsWindowFullscreen() && !OperatingSystem.IsMacOS()
            ? (Raylib.GetRenderWidth(), Raylib.GetRenderHeight())
            : (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

    private long FramesDue => (long)(clock.Elapsed.TotalSeconds / FrameStep);

    /// <summary>Raylib's own waiting spins through its last twentieth.</summary>
    private static void Sleep(double seconds) => Thread.Sleep((int)Math.Ceiling(seconds * 1000));

    private static void Place(PixelArea place)
    {
        Raylib.SetWindowPosition(place.X, place.Y);
        if (Size == (place.Width, place.Height))
            return;
        Raylib.SetWindowSize(place.Width, place.Height);
        // A window manager takes its time, and until then the picture would be drawn at the old size.
        for (var polls = 0; polls < MostPollsForNewSize && !Raylib.IsWindowResized(); polls++)
        {
            Sleep(PollStep);
            Raylib.PollInputEvents();
        }
        // Mesa takes over the new size only then.
        Raylib.SwapScreenBuffer();
    }

    /// <summary>The window opens hidden and comes up with its first picture.</summary>
    private static void Present()
    {
        if (Raylib.IsWindowHidden())
            Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        Raylib.SwapScreenBuffer();
    }

    private bool Draw(IHosted game, bool isForPhoto = false, bool onlyIfChanged = false)
    {
        PlaceCanvas(game.Aspect);
        game.WindowAspect = Aspect;
        game.ScreenPixels = (display.Viewport.Width, display.Viewport.Height);
        game.Paint(list, display.PixelsPerUnit);
        return display.Draw(list, isForPhoto, onlyIfChanged);
    }

    private void PlaceCanvas(float aspect)
    {
        display.Viewport = Viewport.Letterbox(Raylib.GetRenderWidth(), Raylib.GetRenderHeight(), CanvasSize(aspect));
        Hand.Viewport = Viewport.Letterbox(Size.Width, Size.Height, CanvasSize(aspect));
    }

    private static Vector2 CanvasSize(float aspect) => new(Painter.CanvasHeight * aspect, Painter.CanvasHeight);

    /// <summary>A laptop that was shut overnight: to the game that is a time in the background.</summary>
    private void FollowSleep(IHosted game)
    {
        var now = GameTime.UtcNow;
        var hasSlept = now - awakeAt >= ShortestSleep;
        awakeAt = now;
        if (!hasSlept || isMinimised)
            return;
        game.GoToBackground();
        game.ComeToForeground();
    }

    private void FollowMinimising(IHosted game)
    {
        var isAway = ActsMinimised || (!game.GoesOnUnseen && (Raylib.IsWindowMinimized() || Workspace.IsElsewhere()));
        if (isAway == isMinimised)
            return;
        isMinimised = !isMinimised;
        Speakers.IsQuiet = isMinimised;
        if (isMinimised)
            game.GoToBackground();
        else
        {
            framesDone = FramesDue;
            game.ComeToForeground();
        }
    }
}
