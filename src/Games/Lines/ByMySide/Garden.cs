namespace Games.ByMySide;

/// <summary>What the cells of both gardens, the walked and the drawn one, are laid out with.</summary>
internal static class Garden
{
    /// <param name="tile">A component on the cell's object, or below it.</param>
    public static Image Lay(Component tile, string art, int order, Vector2 at = default)
    {
        var image = Make.Picture(tile.Node, GameArt.Get(tile, art), art, Vector2.One, at);
        image.UseNaturalSize();
        image.Node.Add<DrawOrder>().Order = order;
        return image;
    }

    /// <summary>The same in the middle of one of the cell's sides, turned outwards.</summary>
    public static Image LayOnSide(Component tile, string art, int order, Direction side)
    {
        var way = CellField.Way(side);
        var image = Lay(tile, art, order, way * CellField.UsualCell / 2);
        image.Node.Angle = way.Degrees();
        return image;
    }
}
