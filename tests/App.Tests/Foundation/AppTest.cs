using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;

namespace Brelvox.Tests.Foundation;

/// <summary>A fresh game without a server, in which every scene is empty and the calendar is turned by hand.</summary>
public abstract class AppTest
{
    protected AppTest()
    {
        PlayerData.Open(null);
        GameTime.Calendar = Clock;
        BlankScenes.Register();
    }

    protected World World { get; } = new();

    protected HandClock Clock { get; } = new(new DateTime(2025, 5, 5, 9, 0, 0));

    protected List<string> Texts => [.. World.Root.AllBelow<Label>().Select(label => label.Text)];

    protected static void Pass(double seconds) => Hand.Pass(seconds);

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
