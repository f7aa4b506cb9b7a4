/*
 * Redraws a node as a paper card with one tinted picture for each filled place of a grid.
 */
namespace Games.SixSight;

/// <summary>Draws a grid of tiles as a photo.</summary>
public static class PhotoCard
{
    private const float Rim = 10;

    public static void Draw(Node content, TileGrid grid, Colour colour)
    {
        content.DestroyChildren();
        Make.Cover(content, "paper").Add(new RoundBox { Radius = 24, Colour = Colour.Hex("#e4eefc") });
        // The rim comes off both ends of the shorter edge: 320 by 400 with a side of 3 gives tiles
        // of 100.
        var tile = (MathF.Min(content.Size.X, content.Size.Y) - Rim * 2) / grid.Side;
        foreach (var place in grid.Filled.Places) Make.Picture(content, "panels/cube_face_tint", new Vector2(tile), place * tile).Colour = colour;
    }
}
