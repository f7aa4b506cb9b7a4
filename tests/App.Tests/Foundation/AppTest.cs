using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Tests.Canvas;
using Brelvox.Utils;

namespace Brelvox.Tests.Foundation;

/// <summary>A fresh game without a server, in which every scene is empty and the calendar is turned by hand.</summary>
public abstract class AppTest : IDisposable
{
    protected AppTest()
    {
        PlayerData.Open(null);
        GameTime.Calendar = Clock;
        LocalText.Language = "Japanese";
        foreach (var field in typeof(SceneName).GetFields()) Scenes.Register((string)field.GetValue(null)!, _ => { });
    }

    protected World World { get; } = new();

    protected HandClock Clock { get; } = new(new DateTime(2025, 5, 5, 9, 0, 0));

    protected List<string> Texts => [.. World.Root.AllBelow<Label>().Select(label => label.Text)];

    public void Dispose()
    {
        GameTime.Calendar = TimeProvider.System;
        LocalText.Language = "Japanese";
        OutsideLink.Browser = null;
        AppLinksAction.ClearLink();
        GC.SuppressFinalize(this);
    }

    protected void Pass(double seconds) => World.Steps((int)Math.Ceiling(seconds / GameTime.FrameStep));

    protected void Open(string scene)
    {
        Scenes.Load(scene);
        World.Step();
    }

    protected void Tap(Node node)
    {
        World.Tap(node.CanvasCentre.X, node.CanvasCentre.Y);
        Pass(0.6);
    }
}
