using Games.Kit.Solids;

namespace Games.SixSight;

/// <summary>Draws grids of tiles as photos. All are centred as one, so that two which differ only in their place don't look alike.</summary>
public static class PhotoCards
{
    private const float Rim = 10;

    public static void Draw(Node card, TileGrid shown, IReadOnlyList<TileGrid> grids, Colour colour)
    {
        var all = new FlatFigure(grids.SelectMany(grid => grid.Filled.Cells));
        var middle = new Vector2(all.Left + (all.Width - 1) / 2f, all.Low + (all.Height - 1) / 2f);
        var tile = (MathF.Min(card.Size.X, card.Size.Y) - Rim * 2) / grids.Max(grid => grid.Side);
        Make.Cover(card, "paper").Add(new RoundBox { Radius = 24, Colour = Colour.Hex("#e4eefc") });
        foreach (var (column, row) in shown.Filled.Cells)
            Make.Picture(card, "panels/cube_face_tint", new Vector2(tile), (new Vector2(column, row) - middle) * tile).Colour =
                colour;
    }
}
