using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Models;
using Brelvox.Tools;
using Core;

namespace Brelvox.Tests.Session.Views;

/// <summary>Sits before a sample play, sees what is on the screen and touches it where it is. Whatever fails behind the screen fails the test.</summary>
internal sealed class Child : IDisposable
{
    public const int Id = 12;

    private readonly HeardLog log = new();

    public Child()
    {
        PlayerData.Open(null);
        World = new World();
        BaseResponse.UserId = Id;
        BaseResponse.ShowRanking = true;
        BlankScenes.Register();
    }

    public World World { get; }

    public HudView View { get; private set; } = null!;

    /// <summary>The music that can be heard; empty in silence.</summary>
    public string Music => AudioManager.Instance!.BGM is { IsPlaying: true, Clip: { } clip } ? clip.Name : "";

    public Label Timer => View.Node.Find("timer")!.GetBelow<Label>()!;

    public Label Score => View.Node.Find("score")!.Get<Label>()!;

    /// <summary>Up to the first second of the countdown.</summary>
    public void Open(SamplePlay play)
    {
        View = play.Start(World.Scene);
        Hand.Pass(1);
    }

    /// <summary>Up to the moment when the countdown has gone.</summary>
    public void Begin(SamplePlay play)
    {
        Open(play);
        Hand.Until(() => !Hand.Sees("countdown"), "the end of the countdown");
    }

    /// <summary>Waits until it is there and at rest, and taps it.</summary>
    public void Press(string what)
    {
        Hand.Until(() => Hand.CanTouch(what), what);
        Hand.Pass(0.5);
        Hand.Tap(what, thenWait: 0.1);
    }

    public void PressBackKey()
    {
        Hand.Pass(0.6);
        Hand.Strike(Key.Escape);
        World.Step();
    }

    public void PutAway()
    {
        World.GoToBackground();
        World.Step();
        World.ComeToForeground();
    }

    /// <summary>Closes all that opens over a result until its way back appears.</summary>
    /// <returns>The windows that were closed, in their order.</returns>
    public string SitThroughResult()
    {
        var closed = new List<string>();
        while (true)
        {
            Hand.Until(() => Hand.CanTouch("もどる") || Hand.CanTouch("閉じる"), "a button of the result");
            if (Hand.CanTouch("もどる"))
                return string.Join(' ', closed);
            var popup = World.Scene.GetBelow<SubPopup>()!;
            closed.Add(popup.Node.Name);
            Press("閉じる");
            Hand.Until(() => !popup.IsActive, "its closing");
        }
    }

    /// <returns>The scene that comes next.</returns>
    public string Arrive()
    {
        Hand.Until(() => Scenes.Current != "", "another scene");
        return Scenes.Current;
    }

    public void Dispose()
    {
        log.Dispose();
        Assert.Empty(log.Errors);
    }
}
