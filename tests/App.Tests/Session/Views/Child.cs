using System.Reflection;
using Brelvox.Constants;
using Brelvox.Desktop;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Models;
using Brelvox.Tools;
using Brelvox.UI.Menu;
using Brelvox.UI.School;
using Brelvox.UI.Vazirorerez;
using Core;

namespace Brelvox.Tests.Session.Views;

/// <summary>Sits before a sample play, sees what is on the screen and touches it where it is. Whatever fails behind the screen fails the test.</summary>
internal sealed class Child : IDisposable
{
    public const int Id = 12;

    private const double Patience = 30;

    private readonly List<string> errors = [];

    public Child()
    {
        Engine.Sound.SoundClip.Background = work => work();
        PlayerData.Open(null);
        World = new World();
        Chance.Seed(1);
        Forget();
        BaseResponse.UserId = Id;
        BaseResponse.ShowRanking = true;
        Log.Written += Note;
        // Only where a way out leads matters here, not what is there.
        foreach (var scene in typeof(SceneName).GetFields(BindingFlags.Public | BindingFlags.Static)) Scenes.Register((string)scene.GetValue(null)!, _ => { });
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
        Pass(1);
    }

    /// <summary>Up to the moment when the countdown has gone.</summary>
    public void Begin(SamplePlay play)
    {
        Open(play);
        Until(() => !Sees("countdown"), "the end of the countdown");
    }

    public bool Sees(string what) => OnScreen.Shows(what);

    public bool CanTouch(string what) => OnScreen.PlaceToTouch(what) is not null;

    /// <summary>Waits until it is there and at rest, and taps it.</summary>
    public void Press(string what)
    {
        Until(() => CanTouch(what), what);
        Pass(0.5);
        var place = OnScreen.PlaceToTouch(what)!.Value;
        World.Input.PointerPressed(place);
        World.Step();
        World.Input.PointerReleased(place);
        Pass(0.1);
    }

    public void PressBackKey()
    {
        Pass(0.6);
        World.Input.KeyPressed(Key.Escape);
        World.Step();
        World.Input.KeyReleased(Key.Escape);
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
            Until(() => CanTouch("もどる") || CanTouch("閉じる"), "a button of the result");
            if (CanTouch("もどる")) return string.Join(' ', closed);
            var popup = World.Scene.GetBelow<SubPopup>()!;
            closed.Add(popup.Node.Name);
            Press("閉じる");
            Until(() => !popup.IsActive, "its closing");
        }
    }

    /// <returns>The scene that comes next.</returns>
    public string Arrive()
    {
        Until(() => Scenes.Current != "", "another scene");
        return Scenes.Current;
    }

    public void Pass(double seconds)
    {
        for (var i = 0; i < Math.Round(seconds / GameTime.FrameStep); i++) World.Step();
    }

    public void Until(Func<bool> condition, string what)
    {
        for (var end = GameTime.Real + Patience; !condition(); World.Step())
            if (GameTime.Real > end) Assert.Fail($"The child waits in vain for {what}. It can touch: {string.Join(", ", OnScreen.Touchable())}");
    }

    public void Dispose()
    {
        Log.Written -= Note;
        Forget();
        Assert.Empty(errors);
    }

    private void Note(LogLevel level, string text)
    {
        if (level == LogLevel.Error) errors.Add(text);
    }

    private static void Forget()
    {
        BaseResponse.CurrentUser = null;
        TutorialStatus.Progress = TutorialStatus.Status.None;
        Launch.IsExpedition = Vazirorerez.ShouldPlayOmegaAnimation = false;
        SchoolProfile.profile = null;
        SchoolVersion.Version = AppVersion.JapanClassroom;
        ClearedGame.Take(false);
        ClearedGame.Take(true);
    }
}
