namespace Brelvox.UI.Challenge;

/// <summary>A tab of the ranking.</summary>
public sealed class ChallengeMenuRankingPopupToggleItem : Component
{
    public static ChallengeMenuRankingPopupToggleItem Create(Node parent, string name, Vector2 at, Action onClick)
    {
        var node = Make.Button(parent, "white", "", new Vector2(255, 80), at, onClick).Node;
        node.Name = name;
        return node.Add<ChallengeMenuRankingPopupToggleItem>();
    }

    public void Setup(string tabLabel, bool isOn)
    {
        Node.GetBelow<Label>(alsoInactive: true)!.Text = tabLabel;
        SetToggleState(isOn);
    }

    public void SetToggleState(bool isOn)
    {
        var colour = isOn ? "orange" : "white";
        var text = Node.GetBelow<Label>(alsoInactive: true)!;
        text.Style = text.Style with { Colour = Make.InkOn(colour) };
        Get<Image>()!.Picture = Make.Art("panels/button_" + colour);
    }
}
