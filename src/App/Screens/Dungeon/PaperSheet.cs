namespace Brelvox.UI.Dungeon;

/// <summary>A scroll between two rods. In a play the question lies on it; on the map, the preview of a tower.</summary>
internal sealed class PaperSheet
{
    private const float RolledWidth = 90,
        RodWidth = 54,
        Unrolling = 0.3f;

    private readonly Vector2 size;
    private readonly Vector2 place;

    public PaperSheet(Node parent, Vector2 size, Vector2 at)
    {
        (this.size, place) = (size, at);
        Node = DungeonArt.Stretch(parent, "paper", size, at).Node.Hidden();
        foreach (var x in (int[])[0, 1])
            DungeonArt.Stretch(Node, "paper_rod", new Vector2(RodWidth, size.Y + 76)).Node.Anchor = new Vector2(x, 0.5f);
    }

    public Node Node { get; }

    private Vector2 Rolled => size with { X = RolledWidth };

    /// <summary>Opens where it is.</summary>
    public void Unroll(float seconds = Unrolling)
    {
        ShowRolled();
        Node.SizeTo(size, seconds).Ease(Ease.OutCubic);
    }

    /// <summary>Comes tumbling out of the depth of the room, and opens after 1.3 s.</summary>
    public void FlyIn()
    {
        ShowRolled();
        Tween
            .Sequence(Node)
            .Append(Node.ScaleTo(0.25f, 0.3f).From(0).Ease(Ease.OutBack))
            .Append(Node.ScaleTo(1, 1).Ease(Ease.InOutCubic))
            .Join(Node.SpinTo(0, 1).From(-400).Ease(Ease.InOutCubic))
            .Append(Node.SizeTo(size, 0.6f).Ease(Ease.OutCubic));
    }

    public void RollUp() =>
        Tween
            .Sequence(Node)
            .Append(Node.SizeTo(Rolled, Unrolling).Ease(Ease.InCubic))
            .Append(Node.ScaleTo(0, 0.2f).Ease(Ease.InBack));

    private void ShowRolled()
    {
        Node.KillTweens();
        (Node.Size, Node.Anchored, Node.Zoom, Node.Angle) = (Rolled, place, 1, 0);
        Node.SetActive(true);
    }
}
