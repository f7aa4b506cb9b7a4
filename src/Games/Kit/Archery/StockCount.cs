namespace Games.Kit.Archery;

/// <summary>How many pieces are left. The number flips over when it changes.</summary>
public sealed class StockCount
{
    private const float FlipSeconds = 0.2f;

    private readonly Label label;
    private readonly Colour ink,
        zeroInk;
    private Sequence? flip;

    /// <param name="at">The middle of "× 3", which stands to the right of a picture of the piece.</param>
    public StockCount(Node parent, Vector2 at, Colour? colour = null, Colour? zeroColour = null)
    {
        ink = colour ?? Make.Ink;
        zeroInk = zeroColour ?? ink;
        Make.Text(parent, "×", 44, new Vector2(44, 80), at - new Vector2(30, 0), ink);
        label = Make.Text(parent, "", 76, new Vector2(70, 110), at + new Vector2(22, 2), Colour.White).OneLine();
    }

    public int Count { get; private set; }

    /// <summary>At once.</summary>
    public void Set(int count)
    {
        flip?.Kill();
        Count = count;
        Write();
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
            .Call(Write)
            .Append(label.Node.ScaleYTo(1, FlipSeconds).Ease(Ease.OutBack));
    }

    private void Write() => (label.Text, label.Colour) = ($"{Count}", Count == 0 ? zeroInk : ink);
}
