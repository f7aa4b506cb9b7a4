using Brelvox.UI.InGame;

namespace Core;

public enum GestureTypes
{
    Tap,
    Slide,
    Turn,
}

/// <summary>
/// A finger that performs a gesture on a game's screen and goes away by itself. Its routines may run on another object, so they look whether it
/// was cancelled.
/// </summary>
public sealed class GestureHint : Component
{
    private const float FingerSize = 170;

    private Vector3 startLocation;
    private bool destroy;

    /// <summary>The finger at rest, and pressing.</summary>
    public Node? normalIcon { get; set; }
    public Node? selectingIcon { get; set; }
    public GestureTypes type { get; set; }

    /// <summary>Where a tap or slide goes, in the parent's coordinates; how far a turn swings.</summary>
    public float xMove { get; set; } = -1;
    public float yMove { get; set; } = 1;

    /// <summary>Finished slides. A slide plays until this has passed 1.</summary>
    public int loop { get; set; }

    /// <param name="at">Where the fingertip starts.</param>
    public static GestureHint Create(Node parent, Vector2 at)
    {
        var node = Make.Box(parent, "gesture", Vector2.Zero, at);
        if (GamePreview.IsRunning)
            node.Group().Alpha = 0;
        var pressing = Make.Box(node, "pressing", Vector2.Zero);
        Make.Picture(pressing, "icons/ripple", new Vector2(FingerSize * 0.7f)).CatchesPointer = false;
        Finger(pressing).Zoom = 0.85f;
        pressing.SetActive(false);
        return node.Add<GestureHint>(hint =>
        {
            hint.normalIcon = Finger(node);
            hint.selectingIcon = pressing;
        });
    }

    public async Task StartHint()
    {
        await Wait.Seconds(4);
        await StartHint(type, xMove, yMove);
    }

    public Task StartHint(GestureTypes type, float xMove, float yMove)
    {
        this.type = type;
        this.xMove = xMove;
        this.yMove = yMove;
        return type switch
        {
            GestureTypes.Tap => CreateTapHint(),
            GestureTypes.Slide => CreateSlideHint(),
            GestureTypes.Turn => CreateTurnHint(),
            _ => Task.CompletedTask,
        };
    }

    public void CancelHint()
    {
        destroy = true;
        Node.Destroy();
    }

    private static Node Finger(Node parent)
    {
        var finger = Make.Picture(parent, "icons/finger", new Vector2(FingerSize));
        finger.CatchesPointer = false;
        finger.Node.Pivot = TapAssistFinger.Tip;
        return finger.Node;
    }

    private async Task CreateTapHint()
    {
        if (destroy)
            return;
        await Node.MoveTo(new Vector3(xMove, yMove, 0), 1).Ease(Ease.OutCubic);
        if (!destroy)
            await FinishedTouch();
    }

    private async Task CreateSlideHint()
    {
        while (!destroy)
        {
            startLocation = Node.Position;
            await Wait.Seconds(0.8);
            if (destroy)
                return;
            Press(true);
            await Wait.Seconds(0.2);
            if (destroy)
                return;
            await Node.MoveTo(new Vector3(xMove, yMove, 0), 2).Ease(Ease.OutCubic);
            await FinishedSlide();
        }
    }

    /// <summary>Back to the start for another slide, or away.</summary>
    private async Task FinishedSlide()
    {
        if (destroy)
            return;
        if (loop++ == 1)
        {
            CancelHint();
            return;
        }
        Press(false);
        await Wait.Seconds(1);
        if (!destroy)
            Node.Position = startLocation;
    }

    private async Task CreateTurnHint()
    {
        foreach (var x in (float[])[xMove, -2 * xMove, 2 * xMove, -xMove])
        {
            if (destroy)
                return;
            await Node.MoveXTo(x, 1).Ease(Ease.InOutCubic);
        }
        if (!destroy)
            Node.Destroy();
    }

    private async Task FinishedTouch()
    {
        Press(true);
        await Wait.Seconds(0.2);
        Press(false);
        await Wait.Seconds(1);
        if (!destroy)
            Node.Destroy();
    }

    private void Press(bool down)
    {
        normalIcon.OrNull()?.SetActive(!down);
        selectingIcon.OrNull()?.SetActive(down);
    }
}
