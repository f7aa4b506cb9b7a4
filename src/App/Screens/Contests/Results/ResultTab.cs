namespace Brelvox.UI.Rivozora;

/// <summary>One of several tabs. The chosen one is bright and takes no taps.</summary>
internal sealed class ResultTab
{
    private readonly ButtonEventListener button;

    public ResultTab(Node parent, string textKey, Vector2 size, Vector2 at, Action onClick, SEType sound = SEType.Select)
    {
        Root = Make.Box(parent, "tab", size, at);
        button = Make.Button(Root, "white", LocalText.Get(textKey), size, default, onClick, sound);
        Label = button.Node.GetBelow<Label>(alsoInactive: true)!;
    }

    /// <summary>Free to be scaled and faded, which the button does to itself.</summary>
    public Node Root { get; }

    public Label Label { get; }

    public void Set(bool isSelected, bool takesTaps = true)
    {
        var colour = isSelected ? "orange" : "white";
        button.Get<Image>()!.Picture = Make.Art("panels/button_" + colour);
        Label.Coloured(Make.InkOn(colour));
        button.Interactable(takesTaps && !isSelected, opacity: 1);
    }
}
