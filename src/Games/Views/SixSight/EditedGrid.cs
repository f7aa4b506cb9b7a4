namespace Games.SixSight;

/// <summary>A photo in the editor: a tap fills a tile or empties it.</summary>
public sealed class EditedGrid
{
    private const float Rim = 14,
        Gap = 4;

    private static readonly Colour Empty = new(0, 0, 0, 0.1f);

    private readonly Node tiles;
    private readonly Action<int> onTile;

    /// <param name="onTile">Hears the number of the tapped tile, row by row from the top.</param>
    public EditedGrid(Node column, int index, Action<int> onTile)
    {
        this.onTile = onTile;
        var step = column.Size.Y / LevelData.Choices;
        var size = new Vector2(column.Size.X, step - Rim);
        var card = Make.Box(column, LevelData.GridKey(index), size, new Vector2(0, (1 - index) * step));
        card.Add(new RoundBox { Radius = 24, Colour = Colour.White });
        var side = MathF.Min(size.X, size.Y) - 2 * Rim;
        Make.Text(card, $"{index + 1}", 44, new Vector2(60), new Vector2(34 - size.X / 2, size.Y / 2 - 38), Make.Ink);
        tiles = Make.Box(card, "tiles", new Vector2(side), new Vector2(Rim, 0));
    }

    /// <summary>Tiles that are there stay, or the tap that is on its way to one would be lost.</summary>
    public void Show(TileGrid grid, Colour colour)
    {
        if (tiles.Children.Count != grid.Side * grid.Side)
            Lay(grid.Side);
        foreach (var (i, tile) in tiles.Children.Index())
            tile.Get<Image>()!.Colour = grid.IsFilled(i) ? colour : Empty;
    }

    private void Lay(int side)
    {
        tiles.DestroyChildren();
        var field = new CellField(side, side, tiles.Size.X / side);
        foreach (var i in Enumerable.Range(0, side * side))
        {
            var tile = Make.Picture(tiles, "panels/cube_face_tint", tiles.Size / side - new Vector2(Gap), field.At(i));
            tile.CatchesPointer = true;
            tile.Node.Name = $"Tile {i}";
            tile.Node.Add(new Tapped(() => onTile(i)));
        }
    }

    private sealed class Tapped(Action onTap) : Component, IPointerClick
    {
        public void OnPointerClick(PointerEvent e) => onTap();
    }
}
