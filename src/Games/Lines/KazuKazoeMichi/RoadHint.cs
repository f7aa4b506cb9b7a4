namespace Games.KazuKazoeMichi;

/// <summary>The finger that shows the first step. It belongs to its board: a restart or a skip takes it away, loop and all.</summary>
public sealed class RoadHint : Component
{
    private const float Size = 170,
        WaitSeconds = 4,
        FadeSeconds = 0.2f,
        SlideSeconds = 1,
        RestSeconds = 0.5f;

    private Image finger = null!;

    public bool IsShown => finger.Alpha > 0;

    /// <param name="toX">It slides across, to here.</param>
    public static RoadHint Create(Node field, Vector2 start, float toX)
    {
        var hint = new Node("gestureHint", field).Add<RoadHint>();
        hint.Node.Add<DrawOrder>().Order = 2;
        hint.finger = Make.Picture(hint.Node, "icons/finger", new Vector2(Size));
        hint.finger.Node.Pivot = TapAssistFinger.Tip;
        hint.finger.Alpha = 0;
        hint.Run(() => hint.StartGestureHint(start, toX));
        return hint;
    }

    private async Task StartGestureHint(Vector2 start, float toX)
    {
        await Wait.Seconds(WaitSeconds);
        while (true)
        {
            finger.Node.Anchored = start;
            finger.FadeTo(1, FadeSeconds);
            finger.Node.AnchoredXTo(toX, SlideSeconds);
            await Wait.Seconds(SlideSeconds);
            finger.FadeTo(0, FadeSeconds);
            await Wait.Seconds(RestSeconds);
        }
    }
}
