/*
 * Builds one tab as a button with a thumbnail and switches it between an orange "on" look and a
 * white "off" look. Create only lays out the nodes, so Setup has to follow to fill in label,
 * picture and state; later changes of selection need SetToggleState alone.
 */
namespace Brelvox.UI.Challenge;

/// <summary>A tab of the ranking.</summary>
public sealed class ChallengeMenuRankingPopupToggleItem : Component
{
    private static readonly Vector2 ThumbnailSize = new(104, 64);

    private Image thumbnail = null!;

    public static ChallengeMenuRankingPopupToggleItem Create(Node parent, string name, Vector2 at, Action onClick)
    {
        var node = Make.Button(parent, "white", "", new Vector2(255, 80), at, onClick).Node;
        node.Name = name;
        var tab = node.Add<ChallengeMenuRankingPopupToggleItem>();
        tab.thumbnail = Props.Photo(node, "thumbnail", ThumbnailSize, new Vector2(-52, 4));
        return tab;
    }

    public void Setup(string tabLabel, bool isOn, Picture? picture = null)
    {
        var text = Node.GetBelow<Label>(alsoInactive: true)!;
        text.Text = tabLabel;
        // The label moves 104 / 2 = 52 to the right to balance the thumbnail at -52, and returns
        // to the middle without a picture.
        text.Node.X = picture is null ? 0 : ThumbnailSize.X / 2;
        thumbnail.Picture = picture;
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
