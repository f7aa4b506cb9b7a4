/*
 * Draws one slot of the choice page, with a part for a known child and a part for a new one over a
 * shared pad and ribbon. SetValues switches between the parts and lets a child's rocket hover, and
 * PlayLaunchAnim sends it off. Both first stop the hover kept in seqRocket.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.School;

/// <summary>One launch pad of the sports field: a child's rocket with its name, or a place for a new child.</summary>
public sealed class SchoolUserSelectGridElement : Component
{
    private const float RocketSize = 290;

    private Node objectUser = null!,
        objectNew = null!,
        pad = null!;
    private RocketPicture rocket = null!;
    private Label textName = null!;
    private Image imageRibbon = null!;
    private Tween? seqRocket;
    private float restingY;

    public static SchoolUserSelectGridElement Create(Node parent, string name, Vector2 at, Action onClickedOwn)
    {
        var node = Make.Box(parent, name, new Vector2(330, 380), at);
        node.Add<HitArea>();
        node.Press(onClickedOwn);
        return node.Add<SchoolUserSelectGridElement>();
    }

    /// <summary>
    /// isUserAvailable is true for a free slot, not for one that has a child.
    /// </summary>
    public void SetValues(bool isUserAvailable, int index, string playerName)
    {
        objectNew.SetActive(isUserAvailable);
        objectUser.SetActive(!isUserAvailable);
        imageRibbon.Colour = isUserAvailable ? Colour.White : Schoolyard.SlotColours[index];
        textName.Text = isUserAvailable ? LocalText.Get("PC/あたらしいこ") : playerName;
        rocket.SetForSlot(index);
        // Init may refill a slot whose rocket is hovering. Without the stop and the reset, a
        // second hover would be added to the first, starting from wherever that had got to.
        seqRocket?.Kill();
        rocket.Node.Anchored = new Vector2(0, restingY);
        if (!isUserAvailable)
            seqRocket = rocket.Node.Hover(5, 0.1f, Ease.Linear);
    }

    public void PlayLaunchAnim(Action onFinishedAnimation)
    {
        seqRocket?.Kill();
        // As the last of its siblings the slot is drawn over the others, so the rocket passes in
        // front of them.
        Node.MoveLast();
        rocket.LiftOff(pad).OnComplete(onFinishedAnimation);
    }

    protected override void OnCreated()
    {
        pad = Scenery.Prop(Node, Scenery.Art("launch_pad"), 260, new Vector2(0, -72)).Node;
        objectUser = Make.Cover(Node, "user");
        rocket = RocketPicture.Create(objectUser, RocketSize, new Vector2(0, 36));
        rocket.Node.MovePivot(new Vector2(0.5f, 0.15f));
        // Read after MovePivot instead of taken as 36, since moving the pivot can change the
        // anchored position.
        restingY = rocket.Node.Anchored.Y;
        objectNew = Make.Cover(Node, "new");
        Scenery.Prop(objectNew, Schoolyard.Art("chalk_rocket"), 190, new Vector2(0, 52));
        var plus = Scenery.Prop(objectNew, "panels/round_green", 96, new Vector2(0, 30)).Node;
        Scenery.Prop(plus, "icons/plus", 60, new Vector2(0, 3));
        imageRibbon = Scenery.Prop(Node, Scenery.Art("ribbon_tint"), 320, new Vector2(0, -146));
        textName = Schoolyard.Name(imageRibbon.Node, new Vector2(236, 62), new Vector2(0, 6));
    }
}
