namespace Games.Logic;

/// <summary>A sign below the partner that tells how many of something are left.</summary>
public static class StockSign
{
    public static StockCount Create(GameScreen screen, Picture thing, Colour? zeroColour = null)
    {
        var place = new Vector2(0, 275 - screen.Side.Size.Y / 2);
        var sign = Make.Picture(screen.Side, "panels/panel_night", new Vector2(340, 160), place).Node;
        Make.Picture(sign, thing, "thing", new Vector2(115), new Vector2(-85, 5));
        var count = new Node("count", sign) { Position = new Vector3(55, 5, 0), Zoom = 1.3f };
        return new StockCount(count, Vector2.Zero, Colour.White, zeroColour);
    }
}
