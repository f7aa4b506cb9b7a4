namespace Games.Kit;

/// <summary>How many pieces are left. "× 3" flips over as one when it changes.</summary>
public sealed class StockCount
{
    private const float FlipSeconds = 0.2f;

    private readonly Node sign;
    private readonly Label label;
    private readonly Colour ink,
        zeroInk;
    private Sequence? flip;

    /// <param name="at">The middle of "× 3", which stands to the right of a picture of the piece.</param>
    public StockCount(Node parent, Vector2 at, Colour? colour = null, Colour? zeroColour = null)
    {
        ink = colour ?? Make.Ink;
        zeroInk = zeroColour ?? ink;
        sign = Make.Box(parent, "stock", Vector2.Zero, at);
        Make.Text(sign, "×", 44, new Vector2(44, 80), new Vector2(-30, 0), ink);
        label = Make.Text(sign, "", 76, new Vector2(70, 110), new Vector2(22, 2), Colour.White).OneLine();
    }

    public int Count { get; private set; }

    /// <summary>At once.</summary>
    public void Set(int count)
    {
        flip?.Kill();
        Count = count;
        Write();
        sign.Zoom = 1;
    }

    public void Change(int count)
    {
        if (count == Count)
            return;
        flip?.Kill();
        Count = count;
        flip = Tween
            .Sequence(sign)
            .Append(sign.ScaleYTo(0, FlipSeconds).Ease(Ease.InBack))
            .Call(Write)
            .Append(sign.ScaleYTo(1, FlipSeconds).Ease(Ease.OutBack));
    }

    private void Write() => (label.Text, label.Colour) = ($"{Count}", Count == 0 ? zeroInk : ink);
}
