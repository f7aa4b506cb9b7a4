namespace Brelvox.UI.InGame;

public enum AssistType { Tap, Move }

public enum DirectionButtonType { Up, Down, Left, Right, UpLeft, UpRight, DownLeft, DownRight }

/// <summary>A finger that shows a child what to do, again and again until the game takes it away.</summary>
public static class PlayAssist
{
    private static TapAssistFinger? finger;

    public static bool IsShown => finger.IsAlive();

    /// <param name="position">Anchored place below <paramref name="parent"/>.</param>
    public static void Tap(Node parent, Vector2 position) => Show(parent, position, finger => finger.SetTap());

    /// <summary>On one of the direction pads; nothing happens when the game has no such pad.</summary>
    public static void Tap(DirectionButtonType directionButtonType)
    {
        var tag = TagOf(directionButtonType);
        foreach (var node in World.Current.Scene.WithAllBelow())
        {
            if (node.Tag != tag) continue;
            Tap(node, Vector2.Zero);
            return;
        }
    }

    public static void Move(Node parent, Vector2 startPosition, Vector2 endPosition) => Show(parent, startPosition, finger => finger.SetMove(endPosition));

    public static void Finish()
    {
        finger.OrNull()?.SelfDestroy();
        finger = null;
    }

    public static string TagOf(DirectionButtonType button) => "DirectionalButton" + button;

    private static void Show(Node parent, Vector2 position, Action<TapAssistFinger> set)
    {
        Finish();
        finger = TapAssistFinger.Create(parent);
        finger.SetAnchoredPosition(position);
        set(finger);
        finger.DoAnimation();
    }
}

public sealed class TapAssistFinger : Component
{
    private const float Size = 190;

    /// <summary>Where the fingertip is in the picture, so that it points exactly.</summary>
    private static readonly Vector2 Tip = new(0.2f, 0.82f);

    private Image pointing = null!, ripple = null!;
    private Node carrier = null!;
    private AssistType type;
    private Vector2 end;

    public static TapAssistFinger Create(Node parent)
    {
        // It must lie above the board and let every tap through.
        var node = new Node("tapassistfinger", parent) { OutlivesQuestions = true };
        node.Add<LayoutItem>().Ignored = true;
        node.Add<DrawOrder>().Order = 100;
        node.Group().CatchesPointer = false;
        return node.Add<TapAssistFinger>();
    }

    public void SetAnchoredPosition(Vector2 position) => carrier.Anchored = position;

    public void SetTap() => type = AssistType.Tap;

    public void SetMove(Vector2 moveEndPoint) => (type, end) = (AssistType.Move, moveEndPoint);

    public void DoAnimation()
    {
        Node.SetActive(true);
        var show = Tween.Sequence(Node)
            .Append(pointing.Node.ScaleTo(0.5f, 0.5f)).Join(pointing.FadeTo(1, 0.5f))
            .Append(ripple.Node.ScaleTo(1, 0.5f)).Join(ripple.FadeTo(0, 0.5f));
        if (type == AssistType.Move) show.Append(carrier.AnchoredTo(end, 1)).Wait(0.5f);
        show.Loop().OnStart(() =>
        {
            pointing.Node.Zoom = 1;
            ripple.Node.Zoom = 0;
        });
    }

    public void SelfDestroy() => Node.Destroy();

    protected override void OnCreated()
    {
        carrier = new Node("finger", Node);
        ripple = Make.Picture(carrier, "icons/ripple", new Vector2(Size));
        pointing = Make.Picture(carrier, "icons/finger", new Vector2(Size));
        pointing.Node.Pivot = Tip;
        pointing.Alpha = 0;
        ripple.Node.Zoom = 0;
    }
}
