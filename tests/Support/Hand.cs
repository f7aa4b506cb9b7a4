using System.Numerics;
using Brelvox.Engine.Net;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Tools;

namespace Brelvox.Tests;

/// <summary>Operates what is on the screen as a player does: things are found by text, text key or name, and touched where they are.</summary>
public static class Hand
{
    /// <summary>Long enough for a window to open or close, and for a button or the back key to count again.</summary>
    private const double Moment = 0.6;

    private const double PatienceSeconds = 30;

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
        for (var frame = 0; frame < Math.Round(seconds / GameTime.FrameStep); frame++)
            Step();
    }

    /// <summary>One frame. Game time stands still while a request is under way, so that a slow machine sees what a fast one sees.</summary>
    public static void Step()
    {
        SpinWait.SpinUntil(() => !Http.IsBusy);
        World.Current.Step();
    }

    /// <param name="what">For the message when it never comes.</param>
    public static void Until(Func<bool> condition, string what)
    {
        for (var end = GameTime.Real + PatienceSeconds; !condition(); Step())
            if (GameTime.Real > end)
                GiveUp(what);
    }

    public static void GiveUp(string what) =>
        Assert.Fail(
            $"Waited in vain for {what}. The scene is \"{Scenes.Current}\"; within reach are: {string.Join(", ", OnScreen.Touchable())}"
        );

    /// <summary>Down and up within the next frame, on whatever lies there.</summary>
    public static void TapAt(Vector2 place)
    {
        World.Current.Input.PointerPressed(place);
        World.Current.Input.PointerReleased(place);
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
        World.Current.Input.PointerPressed(
            OnScreen.PlaceToTouch(what) ?? throw new InvalidOperationException($"\"{what}\" can't be touched.")
        );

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

    public static void Strike(Key key)
    {
        World.Current.Input.KeyPressed(key);
        World.Current.Input.KeyReleased(key);
        Step();
    }
}
