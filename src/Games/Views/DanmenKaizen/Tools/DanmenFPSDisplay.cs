using System.Globalization;

namespace Games.DanmenKaizen;

/// <summary>For developers: add it to an object as large as the canvas, and it writes the frame time into the upper left corner.</summary>
public sealed class DanmenFPSDisplay : Component
{
    private const float Smoothing = 0.1f,
        HeightShare = 0.02f;

    private Label label = null!;
    private long lastFrame;

    public float deltaTime { get; private set; }

    protected override void OnCreated()
    {
        var canvas = World.Current.CanvasSize;
        var height = MathF.Floor(canvas.Y * HeightShare);
        label = Make.Text(Node, "", height, canvas with { Y = height * 1.5f }, colour: new Colour(0, 0, 0.5f)).AlignLeft();
        label.Node.Anchor = label.Node.Pivot = new Vector2(0, 1);
        lastFrame = GameTime.Calendar.GetTimestamp();
    }

    protected override void OnFrame()
    {
        var now = GameTime.Calendar.GetTimestamp();
        deltaTime += ((float)GameTime.Calendar.GetElapsedTime(lastFrame, now).TotalSeconds - deltaTime) * Smoothing;
        lastFrame = now;
        label.Text = string.Format(CultureInfo.InvariantCulture, "{0:0.0} ms ({1:0.} fps)", deltaTime * 1000, 1 / deltaTime);
    }
}
