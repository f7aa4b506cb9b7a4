/*
 * Builds and fills one row of the ranking. Create lays out the parts, and SetValues must follow to
 * put in a user and to light the row of the child itself. The row doesn't place itself in the
 * list; its owner does that, and reads the user back through GetUser.
 */
namespace Brelvox.UI.Challenge;

/// <summary>One who has solved a step: place, name and medals.</summary>
public sealed class ChallengeMenuRankingListItem : Component
{
    public const float Height = 90;

    private ChallengeMenuResponse.User user = new();
    private Node goHighlight = null!;
    private Label textNumber = null!,
        textName = null!,
        textMedalCount = null!;

    public bool isCurrentUser { get; private set; }

    public static ChallengeMenuRankingListItem Create(Node parent, float width)
    {
        var node = Make.Box(parent, "solver", new Vector2(width, Height));
        // Hung from the top of the list, so that a negative Y counts downwards from there.
        node.Anchor = new Vector2(0.5f, 1);
        var item = node.Add<ChallengeMenuRankingListItem>();
        var highlight = Make.Picture(node, "play/pill_tint", new Vector2(width - 60, Height - 8));
        highlight.Colour = Props.Gold;
        item.goHighlight = highlight.Node;
        item.textNumber = Make.Text(node, "", 46, new Vector2(150, Height), new Vector2(130 - width / 2, 0), Make.Ink);
        item.textName = Make.Text(node, "", 46, new Vector2(width - 540, Height), new Vector2(-30, 0), Make.Ink)
            .AlignLeft()
            .OneLine();
        // A nickname is a child's own text, so anything in it that looks like a tag is shown as it
        // was typed.
        item.textName.Style = item.textName.Style with { HasTags = false };
        Make.Ornament(node, "icons/medal_gold", 70, new Vector2(width / 2 - 230, 0));
        item.textMedalCount = Make.Text(node, "", 46, new Vector2(130, Height), new Vector2(width / 2 - 125, 0), Make.Ink);
        return item;
    }

    public void SetValues(bool isCurrentUser, ChallengeMenuResponse.User user)
    {
        (this.isCurrentUser, this.user) = (isCurrentUser, user);
        SetIndex(user.index);
        textName.Text = user.nickname;
        // At least three digits: 7 becomes "007", while 1234 stays whole.
        textMedalCount.Text = $"{user.medals:000}";
        goHighlight.SetActive(isCurrentUser);
    }

    /// <summary>
    /// Writes the place into the kept user as well as on the label, so that GetUser().index agrees
    /// with what is shown after a renumbering.
    /// </summary>
    public void SetIndex(int newIndex) => textNumber.Text = $"{user.index = newIndex}";

    public ChallengeMenuResponse.User GetUser() => user;
}
