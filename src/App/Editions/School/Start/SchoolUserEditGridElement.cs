/*
 * Draws one slot's card on the settings blackboard. Create makes the card and its tap action,
 * OnCreated adds the parts, and SetValues, called by the menu's Init for each slot, fills them or
 * hides the card.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.School;

/// <summary>A child's card on the blackboard. A free slot has none.</summary>
public sealed class SchoolUserEditGridElement : Component
{
    private static readonly Vector2 Size = new(260, 250);

    private Image imageBg = null!;
    private RocketPicture rocket = null!;
    private Label textName = null!;

    public static SchoolUserEditGridElement Create(Node board, string name, Vector2 at, Action onClickedOwn)
    {
        // The chalk rocket hangs on the board, not on the card, so it stays visible as an empty
        // place when SetValues hides the card.
        Scenery.Prop(board, Schoolyard.Art("chalk_rocket"), 130, at).Colour = Colour.White.WithAlpha(0.35f);
        var node = Make.Box(board, name, Size, at);
        node.Press(onClickedOwn);
        return node.Add<SchoolUserEditGridElement>();
    }

    public void SetValues(bool isUserAvailable, int index, string playerName)
    {
        Node.SetActive(!isUserAvailable);
        textName.Text = playerName;
        // There are eight colours, so an index above 7 would throw.
        imageBg.Colour = Schoolyard.SlotColours[index];
        rocket.SetForSlot(index);
    }

    protected override void OnCreated()
    {
        imageBg = Make.Picture(Node, "panels/panel_tint", Size);
        rocket = RocketPicture.Create(Node, 190, new Vector2(0, 24));
        var pin = Scenery.Prop(Node, "panels/round_white", 68, new Vector2(92, 92)).Node;
        Scenery.Prop(pin, "icons/pencil", 44, new Vector2(0, 2));
        textName = Schoolyard.Name(Node, new Vector2(220, 58), new Vector2(0, -80));
    }
}
