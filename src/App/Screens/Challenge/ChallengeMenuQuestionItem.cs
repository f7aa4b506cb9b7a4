/*
 * Shows one comet as a card that can be pressed. Create builds the empty card, SetValues fills or
 * clears it, and a press hands the stored comet to the callback given there. A card is meant to be
 * filled repeatedly, so SetValues sets each visible part anew.
 */
namespace Brelvox.UI.Challenge;

/// <summary>The card of one comet: its picture and its days.</summary>
public sealed class ChallengeMenuQuestionItem : Component
{
    private const float DateHeight = 62,
        Rim = 20;

    private Image imageThumbnail = null!;
    private Label textDate = null!;
    private Action<CometQuestion>? onPressedPlay;

    public CometQuestion? question { get; private set; }

    public static ChallengeMenuQuestionItem Create(Node parent, string name, Vector2 size, Vector2 at, string card = "step_card")
    {
        var node = Make.Picture(parent, Props.Art(card), name, size, at).Node;
        var item = node.Add<ChallengeMenuQuestionItem>();
        // The picture gets what rim and date strip leave. A card of 400 by 300 gives 352 by 198,
        // moved up by 31; the date is centred at 4 - 99 = -95 and overlaps the picture's lower
        // edge by 4.
        var room = size - new Vector2(2 * Rim + 8, 2 * Rim + DateHeight);
        item.imageThumbnail = Props.Photo(node, "thumbnail", room, new Vector2(0, DateHeight / 2));
        item.textDate = Make.Text(
                node,
                "",
                Math.Clamp(size.X / 9, 34, 48),
                room with
                {
                    Y = DateHeight,
                },
                new Vector2(0, 4 - room.Y / 2)
            )
            .OneLine()
            .Outlined();
        return item;
    }

    /// <param name="question">Null leaves the card empty.</param>
    public void SetValues(CometQuestion? question, Action<CometQuestion>? pressedPlay)
    {
        this.question = question;
        onPressedPlay = pressedPlay;
        // An empty card takes no input, and OnClickedItem checks for null once more.
        Node.TakeInput(question is not null);
        textDate.Text = question is null ? "- - - - -" : Props.Period(question);
        imageThumbnail.Colour = question is null ? Colour.Clear : Colour.White;
        // Read once. A thumbnail that is loaded later appears only after SetValues is called
        // again.
        imageThumbnail.Picture = question?.thumbnail_image?.CachedSprite;
    }

    public void OnClickedItem()
    {
        if (question is not null)
            onPressedPlay?.Invoke(question);
    }
}
