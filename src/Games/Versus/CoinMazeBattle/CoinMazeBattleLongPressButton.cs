/*
 * Builds a pad from a tinted tile, an arrow, two shades and, if it has a key, a key cap. Each
 * frame it turns the state of that key into a press or release of the underlying long-press
 * button, which then runs its own frame.
 */
namespace Games.CoinMazeBattle;

/// <summary>A pad of a racer. Its key counts as long as it is down, so a child who holds it through the countdown starts at once.</summary>
public sealed class CoinMazeBattleLongPressButton : LongPressButton
{
    private const float RepeatSeconds = 0.2f,
        CapSize = 56;

    /// <summary>
    /// Null for a pad without a key: it shows no cap, and OnFrame neither presses nor releases it.
    /// </summary>
    private Key? key;
    private bool wasHeld;

    public static CoinMazeBattleLongPressButton Create(
        Node parent,
        Direction way,
        Key? key,
        Colour colour,
        float size,
        Vector2 at
    )
    {
        var arrow = $"icons/arrow_{way.ToString().ToLowerInvariant()}";
        var face = Make.Picture(parent, "panels/tile_tint", new Vector2(size), at);
        face.Colour = colour;
        Make.Ornament(face.Node, arrow, size * 0.62f, new Vector2(0, size * 0.03f));
        var pad = new CoinMazeBattleLongPressButton
        {
            key = key,
            intervalAction = RepeatSeconds,
            fixableButtonSize = false,
            fixableButtonPosition = false,
            pressedButton = AddShade(face.Node, Make.Ink.WithAlpha(0.35f)),
            disabledButton = AddShade(face.Node, PlayLook.Quiet.WithAlpha(0.7f)),
        };
        if (key is { } shown)
            KeyCap.Add(face.Node, shown, CapSize, new Vector2(0.31f, -0.3f) * size);
        return face.Node.Add(pad);
    }

    protected override void OnFrame()
    {
        var isHeld = key is { } own && World.Current.Pointer.IsHeld(own);
        // It asks whether the key is down, not whether it has just gone down, so a key held from
        // earlier still presses the pad. The release needs wasHeld; otherwise an idle key would
        // end a press made with the pointer.
        if (isHeld && !Pressed)
            PressByKey();
        else if (wasHeld && !isHeld)
            ReleaseByKey();
        // Stored only after the comparison, which needs the value of the frame before.
        wasHeld = isHeld;
        base.OnFrame();
    }

    private static Node AddShade(Node face, Colour colour)
    {
        var shade = Make.Ornament(face, "panels/tile_tint", face.Size.X);
        (shade.Colour, shade.Flat) = (colour, 1);
        shade.Node.SetActive(false);
        return shade.Node;
    }
}
