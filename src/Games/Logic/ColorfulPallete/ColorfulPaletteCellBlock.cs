namespace Games.ColorfulPallete;

/// <summary>One square of the omelette.</summary>
public sealed class ColorfulPaletteCellBlock : Component, IPointerClick
{
    private const float PreviewAlpha = 0.6f;

    private Image cellImage = null!;

    /// <summary>Its place in the frame.</summary>
    public required int Index { get; init; }
    public required Action<int> OnClicked { get; init; }

    public void UpdateBlock(CellBlockData data) =>
        Show(data.state == CellBlockState.PreFilled ? "prefilled" : "pattern", data.pattern, 1);

    public void ShowPreview(CellBlockPattern pattern) => Show("pattern", pattern, PreviewAlpha);

    void IPointerClick.OnPointerClick(PointerEvent e) => OnClicked(Index);

    protected override void OnCreated()
    {
        // A little larger than the cell, so that no seam shows within a group.
        var size = Node.Size + new Vector2(3);
        Make.Picture(Node, Sauces.Art("omelette"), "omelette", size);
        cellImage = Make.Picture(Node, null, "sauce", size);
    }

    private void Show(string look, CellBlockPattern pattern, float alpha)
    {
        cellImage.Node.SetActive(pattern != CellBlockPattern.Empty);
        cellImage.Picture = pattern == CellBlockPattern.Empty ? null : Sauces.Sprite(look, pattern);
        cellImage.Alpha = alpha;
    }
}
