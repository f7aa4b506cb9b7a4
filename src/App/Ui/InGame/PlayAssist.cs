namespace Brelvox.UI.InGame;

public enum AssistType
{
    Tap,
    Move,
}

public enum DirectionButtonType
{
    Up,
    Down,
    Left,
    Right,
    UpLeft,
    UpRight,
    DownLeft,
    DownRight,
}

/// <summary>A finger that shows a child what to do, again and again until the game takes it away. A preview has its own, and gets none.</summary>
public static class PlayAssist
{
    private static TapAssistFinger? finger;

    public static bool IsShown => !World.IsAside && finger.IsAlive();

    /// <param name="position">Anchored place below <paramref name="parent"/>.</param>
    public static void Tap(Node parent, Vector2 position) => Show(parent, position, finger => finger.SetTap());

    /// <summary>On one of the direction pads; nothing happens when the game has no such pad.</summary>
    public static void Tap(DirectionButtonType directionButtonType)
    {
        var tag = TagOf(directionButtonType);
        foreach (var node in World.Current.Scene.WithAllBelow())
        {
            if (node.Tag != tag)
                continue;
            Tap(node, Vector2.Zero);
            return;
        }
    }

    public static void Move(Node parent, Vector2 startPosition, Vector2 endPosition) =>
        Show(parent, startPosition, finger => finger.SetMove(endPosition));

    public static void Finish()
    {
        if (World.IsAside)
            return;
        finger.OrNull()?.SelfDestroy();
        finger = null;
    }

    public static string TagOf(DirectionButtonType button) => "DirectionalButton" + button;

    private static void Show(Node parent, Vector2 position, Action<TapAssistFinger> set)
    {
        if (World.IsAside)
            return;
        Finish();
        finger = TapAssistFinger.Create(parent);
        finger.SetAnchoredPosition(position);
        set(finger);
        finger.DoAnimation();
    }
}
