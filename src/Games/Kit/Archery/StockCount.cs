namespace Games.Kit.Archery;

/// <summary>How many pieces are left. The number flips over when it changes.</summary>
public sealed class StockCount
{
    private const float FlipSeconds = 0.2f;

    private readonly Label label;
    private Sequence? flip;

    /// <param name="at">The middle of "× 3", which stands to the right of a picture of the piece.</param>
    public StockCount(Node parent, Vector2 at)
    {
        Make.Text(parent, "×", 44, new Vector2(44, 80), at - new Vector2(30, 0), Make.Ink);
        label = Make.Text(parent, "", 76, new Vector2(70, 110), at + new Vector2(22, 2), Make.Ink);
    }

    public int Count { get; private set; }

    /// <summary>At once.</summary>
    public void Set(int count)
    {
        flip?.Kill();
        Count = count;
        label.Text = $"{count}";
        label.Node.Zoom = 1;
    }

    public void Change(int count)
    {
        if (count == Count)
            return;
        flip?.Kill();
        Count = count;
        flip = Tween
            .Sequence(label.Node)
            .Append(label.Node.ScaleYTo(0, FlipSeconds).Ease(Ease.InBack))
            .Call(() => label.Text = $"{count}")
            .Append(label.Node.ScaleYTo(1, FlipSeconds).Ease(Ease.OutBack));
    }
}
