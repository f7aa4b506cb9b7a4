using Games.Kit.Solids;

namespace Games.ShadowBox;

/// <summary>Draws the shadows on offer, all at one scale and on one floor.</summary>
public static class ShadowCards
{
    private const float Rim = 16;
    private const int FewestCells = 3;

    public static void Draw(Node card, FlatFigure shown, IReadOnlyList<FlatFigure> shadows)
    {
        var floor = Math.Min(0, shadows.Min(shadow => shadow.Low));
        var cells = new Vector2(shadows.Max(shadow => shadow.Width), shadows.Max(shadow => shadow.Low + shadow.Height) - floor);
        var room = (card.Size - new Vector2(Rim * 2)) / Vector2.Max(cells, new Vector2(FewestCells));
        var size = MathF.Min(room.X, room.Y);
        Make.Cover(card, "light").Add(new RoundBox { Radius = 24, Colour = ShadowRoom.LightColour });
        var lift = new Vector2(0, shown.Low - floor + (shown.Height - cells.Y) / 2);
        // The squares touch and don't overlap: a card that waits is pale, and would show every seam.
        foreach (var place in shown.Places)
            Make.Box(card, "square", new Vector2(size), (place + lift) * size).Add(new Fill { Colour = ShadowRoom.ShadowColour });
    }
}
