/*
 * Stacks text blocks in the content of a ScrollView that sits on the same node. Create builds both
 * and fixes the text size. Set then replaces all blocks, so it can be called again with new ones.
 */
namespace Brelvox.UI;

/// <summary>A long text that the finger pushes up and down. A bar beside it tells that there is more.</summary>
public sealed class ScrollingText : Component
{
    private const float BarRoom = 40,
        BlockGap = 30;

    private float textSize;

    public ScrollView View { get; private set; } = null!;

    public static ScrollingText Create(Node parent, Vector2 size, Vector2 at, float textSize)
    {
        var node = Make.Box(parent, "scrolling text", size, at);
        return node.Add(new ScrollingText { textSize = textSize, View = node.Add<ScrollView>() });
    }

    /// <summary>Shows the blocks one below the other, from the top.</summary>
    public void Set(IEnumerable<string> blocks)
    {
        var content = View.Content;
        content.DestroyChildren();
        var height = 0f;
        foreach (var block in blocks)
        {
            var node = new Node("block", content)
            {
                Anchor = new Vector2(0, 1),
                Pivot = new Vector2(0, 1),
                Size = Node.Size - new Vector2(BarRoom, 0),
            };
            var style = new TextStyle
            {
                Size = textSize,
                Colour = Make.Ink,
                AlignX = AlignX.Left,
                AlignY = AlignY.Top,
                LineSpacing = 1.15f,
            };
            var label = node.Add(new Label { Text = block, Style = style });
            // The width is set first; the height comes from the label's measured text.
            node.Size = node.Size with { Y = label.TextSize.Y };
            // Blocks go down by negative offsets: heights of 100 and 50 land at 0 and -130, and
            // the total becomes 210, with a gap after the last one too.
            node.Anchored = new Vector2(0, -height);
            height += node.Size.Y + BlockGap;
        }
        // At least as high as the view, even with few blocks or none.
        content.Size = Node.Size with { Y = MathF.Max(Node.Size.Y, height) };
        View.VerticalPosition = 1;
    }
}
