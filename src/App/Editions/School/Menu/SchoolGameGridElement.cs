/*
 * Builds one tile of a menu page and passes its taps on. Create makes it blank, SetValues gives it
 * a game, and SetOnClickedOwn the action for a tap.
 */
namespace Brelvox.UI.School;

/// <summary>A game's tile: its thumbnail and its name on a card.</summary>
public sealed class SchoolGameGridElement : Component
{
    public static readonly Vector2 Size = new(330, 356);

    private Image imageGameThumbnail = null!;
    private Label textGameName = null!;

    public Action? onClickedOwn { get; set; }

    private static Picture spriteDummy => Make.Art("icons/question");

    public static SchoolGameGridElement Create(Node parent, Picture card)
    {
        var node = Make.Picture(parent, card, "tile", Size).Node;
        var tile = node.Add<SchoolGameGridElement>();
        tile.imageGameThumbnail = Make.Picture(node, null, "thumbnail", new Vector2(226), new Vector2(0, 30));
        tile.imageGameThumbnail.KeepsAspect = true;
        tile.textGameName = Make.Text(node, "", 34, new Vector2(288, 70), new Vector2(0, -120), Make.Ink);
        // Bound once to the method, which looks up onClickedOwn at each tap. The action can so be
        // set or replaced after Create, and null does nothing.
        node.Press(tile.OnClickedOwn).AnimatedScale = 1.05f;
        return tile;
    }

    public void SetValues(string qtype)
    {
        var key = Node.Name = qtype.ToLowerInvariant();
        var isChallenge = key == SchoolMenu.QTYPE_CHALLENGE;
        textGameName.Text = isChallenge ? LocalText.Get("星/6") : GameTexts.NameOf(key);
        // ?? binds tighter than ?:, so the question mark stands in only for a game without a
        // thumbnail.
        imageGameThumbnail.Picture = isChallenge ? MenuLook.Art("challenge") : GamePreview.Thumbnail(key) ?? spriteDummy;
    }

    public void SetOnClickedOwn(Action? action) => onClickedOwn = action;

    public void OnClickedOwn() => onClickedOwn?.Invoke();
}
