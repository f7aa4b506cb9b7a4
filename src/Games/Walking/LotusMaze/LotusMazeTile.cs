namespace Games.LotusMaze;

/// <summary>A cell of the pond. Each cell of water has a leaf of its own, which shows while one floats there.</summary>
public sealed class LotusMazeTile : Component
{
    private const float LotusMoveDuration = 0.6f;

    /// <summary>The angles that a free leaf sways through.</summary>
    private static readonly float[] Sway = [6, -6, 0];

    private Image lotusImage = null!;

    public Node Leaf => lotusImage.Node;

    public static LotusMazeTile Create(Node parent, Vector2 at, Picture leaf)
    {
        var tile = Make.Box(parent, "water", new Vector2(CellField.UsualCell), at).Add<LotusMazeTile>();
        tile.lotusImage = Make.Picture(tile.Node, leaf, "lotus", tile.Node.Size);
        return tile;
    }

    public void ShowLotus(bool floats)
    {
        LotusIdle();
        Leaf.Anchored = Vector2.Zero;
        Leaf.SetActive(floats);
    }

    /// <summary>It begins a little later by chance, so that the leaves don't sway in step.</summary>
    public void LotusShake()
    {
        LotusIdle();
        var sway = Tween.Sequence(Leaf);
        foreach (var degrees in Sway)
            sway.Append(Leaf.SpinTo(degrees, LotusMoveDuration).Ease(Ease.InOutSine));
        sway.Delay(Chance.Share() * LotusMoveDuration).Loop().InSteps();
    }

    public void LotusIdle()
    {
        Leaf.KillTweens();
        Leaf.Angle = 0;
    }

    /// <summary>Takes over the other tile's leaf, and lets it drift here.</summary>
    public Tween MoveLotus(LotusMazeTile from, float duration)
    {
        ChangeLotus(from);
        return Leaf.AnchoredTo(Vector2.Zero, duration).Ease(Ease.OutQuad);
    }

    /// <summary>A ring that spreads on the water and fades.</summary>
    public void Ripple(float delay)
    {
        var ring = Make.Picture(Node, GameArt.Get(this, "ripple"), "ripple", Node.Size);
        ring.Node.MoveFirst();
        ring.Node.Zoom = 0;
        Tween
            .Sequence(ring)
            .Wait(delay)
            .Call(() => ring.Node.Zoom = 0.7f)
            .Append(ring.Node.ScaleTo(1.2f, LotusMoveDuration))
            .Join(ring.FadeTo(0, LotusMoveDuration))
            .Call(ring.Node.Destroy);
    }

    /// <summary>The leaf is this tile's from now on, though it still lies on the other.</summary>
    private void ChangeLotus(LotusMazeTile from)
    {
        from.ShowLotus(false);
        ShowLotus(true);
        Node.MoveLast();
        Leaf.Anchored = from.Node.Anchored - Node.Anchored;
    }
}
