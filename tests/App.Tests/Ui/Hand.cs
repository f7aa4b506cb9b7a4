using Brelvox.Desktop;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;

namespace Brelvox.Tests.Ui;

/// <summary>Operates what is on the screen as a player does: things are found by text, text key or name, and touched where they are.</summary>
internal static class Hand
{
    /// <summary>Long enough for a window to open or close, and for a button or the back key to count again.</summary>
    private const double Moment = 0.6;

    /// <summary>An empty scene on a device without settings.</summary>
    public static Node NewScreen(float aspect = 16f / 9)
    {
        PlayerData.Open(null);
        var world = new World { WindowAspect = aspect };
        Scenes.Register("_Test", _ => { });
        Scenes.Load("_Test");
        world.Step();
        return world.Scene;
    }

    public static bool Sees(string what) => OnScreen.Shows(what);

    public static bool CanTouch(string what) => OnScreen.PlaceToTouch(what) is not null;

    public static void Pass(double seconds = Moment)
    {
        for (var frame = 0; frame < Math.Round(seconds / GameTime.FrameStep); frame++) World.Current.Step();
    }

    public static void Tap(string what, double thenWait = Moment) => Hold(what, GameTime.FrameStep, thenWait);

    public static void Hold(string what, double seconds, double thenWait = Moment)
    {
        Press(what);
        Pass(seconds);
        Release();
        Pass(thenWait);
    }

    public static void Press(string what) =>
        World.Current.Input.PointerPressed(OnScreen.PlaceToTouch(what) ?? throw new InvalidOperationException($"\"{what}\" can't be touched."));

    public static void Release() => World.Current.Input.PointerReleased(World.Current.Pointer.At);

    /// <summary>Replaces what a field holds and leaves it.</summary>
    public static void Write(string field, string text)
    {
        Tap(field);
        Strike(Key.SelectAll);
        Strike(Key.Delete);
        World.Current.Input.Typed(text);
        Strike(Key.Enter);
    }

    public static void Back()
    {
        Pass();
        Strike(Key.Escape);
        Pass();
    }

    private static void Strike(Key key)
    {
        World.Current.Input.KeyPressed(key);
        World.Current.Input.KeyReleased(key);
        World.Current.Step();
    }
}
