/*
 * Builds a question bar with its answer box beneath, then folds and unfolds the answer on taps.
 * SetValues creates the bar, arrow and answer from the width the node has at that moment, so the
 * node needs its width beforehand. A tap flips isOpen, which sets the answer's visibility and the
 * arrow's angle; opening also starts the scroll and hands the title to OnOpened, where a subclass
 * can react.
 */
namespace Contact;

/// <summary>A question whose answer unfolds below it at a tap. Its object lays out its children in a column.</summary>
public class QuestionButtonController : Component
{
    private const float Height = 84,
        Indent = 96;

    private Label textTitle = null!;
    private Node questionAnswer = null!,
        arrow = null!;
    private bool isOpen;

    public void SetValues(string title, string body)
    {
        Node.DestroyChildren();
        var width = Node.Size.X;
        var bar = ParentParts.Well(Node, new Vector2(width, Height));
        Make.Ornament(bar, "icons/question", 56, new Vector2(50 - width / 2, 0));
        textTitle = Make.Text(bar, title, 32, new Vector2(width - 2 * Indent, Height - 8), colour: Make.Ink).AlignLeft();
        arrow = Make.Ornament(bar, "icons/talk_next", 50, new Vector2(width / 2 - 48, 0)).Node;
        var button = bar.Press(OnClickedQuestion);
        button.AnimatedScale = 1;
        button.InvokeTime = 0;

        questionAnswer = Make.Box(Node, "answer", default);
        var text = ParentParts.Paragraph(questionAnswer, body, width - 2 * Indent);
        questionAnswer.Size = new Vector2(width, text.Node.Size.Y + 40);
        questionAnswer.SetActive(isOpen);
    }

    protected virtual void OnOpened(string title) { }

    private void OnClickedQuestion()
    {
        isOpen = !isOpen;
        questionAnswer.SetActive(isOpen);
        arrow.Angle = isOpen ? 180 : 0;
        if (!isOpen)
            return;
        Run(BringIntoView);
        OnOpened(textTitle.Text);
    }

    /// <summary>An answer that unfolds below the list's edge would look like none. The question itself stays in view.</summary>
    private async Task BringIntoView()
    {
        if (Node.GetAbove<ScrollView>() is not { } list)
            return;
        // The column has to take in the unfolded answer first; measured at once, the box could
        // still have its closed height.
        await Wait.EndOfFrame();
        // Positive when the node's bottom lies below the list's: list bottom -300 and node bottom
        // -420 give 120. With the node's top 50 below the list's top, roomAbove limits the scroll
        // to 50, so the question isn't pushed out above.
        var hidden = list.Node.Box.Min.Y - list.Node.ToLocal(Node.ToCanvas(Node.Box.Min)).Y;
        var roomAbove = list.Node.Box.Max.Y - list.Node.ToLocal(Node.ToCanvas(Node.Box.Max)).Y;
        if (hidden > 0)
            list.ScrollTo(list.Offset + new Vector2(0, MathF.Min(hidden, roomAbove)), 0.25f);
    }
}
