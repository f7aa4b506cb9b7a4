/*
 * Draws one tile from a tinted picture and a second layer that shows only while the tile is
 * selected. Create builds both layers and sets the unselected look; from then on Select changes
 * state and look together, while SetColor changes the tint alone. Clicks go out through OnTouch,
 * so the owner decides what a tap does.
 */
namespace Games.BlockOverlap;

public static class TileColor
{
    public static readonly Colour UntouchedColor = Colour.Hex("#ffe96e"),
        TouchedColor = Colour.Hex("#ff9a3c"),
        DemonstrateColor = Colour.Hex("#fff07a").WithAlpha(0.88f);
}

/// <summary>One square of cheese.</summary>
public sealed class BlockOverlapBlock : Component, IPointerClick
{
    public const float Size = 150;

    private Image blockImage = null!;
    private Node twice = null!;

    /// <summary>The cell is filled in both shapes.</summary>
    public bool IsCorrect { get; set; }
    public bool IsSelected { get; private set; }

    /// <summary>Only the tiles of the combined panel have one.</summary>
    public Action<BlockOverlapBlock>? OnTouch { get; set; }

    public static BlockOverlapBlock Create(Node grid, int number, Vector2 at)
    {
        var tile = Make.Box(grid, $"tile{number}", new Vector2(Size), at).Add<BlockOverlapBlock>();
        // Both layers must be stored before Select runs, since it colours the one and hides the
        // other.
        tile.blockImage = tile.AddLayer("cheese_tint");
        tile.twice = tile.AddLayer("twice").Node;
        tile.Select(false);
        return tile;
    }

    public void OnPointerClick(PointerEvent e) => OnTouch?.Invoke(this);

    public void Select(bool isSelected)
    {
        IsSelected = isSelected;
        SetColor(isSelected ? TileColor.TouchedColor : TileColor.UntouchedColor);
        twice.SetActive(isSelected);
    }

    /// <summary>
    /// IsSelected stays as it is, so a tint given here lasts until the next Select.
    /// </summary>
    public void SetColor(Colour colour) => blockImage.Colour = colour;

    public void ShowEdges() => AddLayer("edges");

    private Image AddLayer(string art) => Make.Picture(Node, GameArt.Get(this, art), art, Node.Size);
}
