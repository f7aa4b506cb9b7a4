namespace Brelvox.Tools;

/// <summary>Finds things on the screen by their text, the key of their text, or their name, for scripts and tests.</summary>
public static class OnScreen
{
    public static bool Shows(string what) => Scenes.Current == what || All(what).Any();

    /// <summary>The one made last, whether it can be touched or not.</summary>
    public static Node? Find(string what) => All(what).LastOrDefault();

    /// <returns>Where a finger reaches it now; null while it is missing, covered or switched off.</returns>
    public static Vector2? PlaceToTouch(string what) => All(what).LastOrDefault(CanBeTouched)?.CanvasCentre;

    /// <summary>What could be pressed instead, for a message.</summary>
    public static IEnumerable<string> Touchable() =>
        World.Current.Root.WithAllBelow().Where(node => TakesTaps(node) && CanBeTouched(node)).Select(NameOf).Distinct();

    /// <summary>With the words on it, if it has any.</summary>
    public static string NameOf(Node node) =>
        node.GetBelow<Label>() is { Text: not "" } label ? $"{node.Name} \"{label.Text.ReplaceLineEndings(" ")}\"" : node.Name;

    private static IEnumerable<Node> All(string what)
    {
        var text = LocalText.Has(what) ? LocalText.Get(what) : what;
        return World.Current.Root.WithAllBelow().Where(node => node.Name == what || node.Get<Label>()?.Text == text);
    }

    private static bool TakesTaps(Node node) => node.Get<IPointerClick>() is not null || node.Get<IPointerDown>() is not null;

    /// <summary>A tap on its middle reaches the button that it is a part of, or one that is a part of it.</summary>
    private static bool CanBeTouched(Node node) =>
        !World.Current.Pointer.Ignores(node.CanvasCentre)
        && World.Current.Pointer.AllAt(node.CanvasCentre) is [var top, ..]
        && TakerOf(top) is { } taker
        && taker.IsInteractable()
        && (TakerOf(node) == taker || taker.Parent == node);

    private static Node? TakerOf(Node? node) => node is null || TakesTaps(node) ? node : TakerOf(node.Parent);
}
