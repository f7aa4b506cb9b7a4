/*
 * Draws a pile of wood with a fire and a glow, and switches it between burning and out. Show sets
 * either state at once, Fire grows both after a delay, and Smile swaps the picture. OnCreated
 * leaves the fire at full size, so Show(false) has to come before Fire for the growth to be seen.
 */
namespace Games.TorchMaze;

/// <summary>A pile of wood that waits for its fire.</summary>
public sealed class TorchMazeTargetView : Component
{
    private const float Shine = 0.6f;

    public static readonly Colour Warmth = Colour.Hex("#ffb347");

    private Image imageFire = null!,
        shine = null!;

    public void Fire(float delay)
    {
        imageFire.Node.ScaleTo(1, 0.15f).Delay(delay).Ease(Ease.Linear);
        shine.FadeTo(Shine, 0.4f).Delay(delay);
    }

    /// <summary>Burning or out, at once.</summary>
    public void Show(bool fired)
    {
        // A delayed Fire that is still pending would otherwise overwrite the state set here.
        imageFire.Node.KillTweens();
        shine.Node.KillTweens();
        imageFire.Node.Zoom = fired ? 1 : 0;
        shine.Alpha = fired ? Shine : 0;
    }

    public void Smile() =>
        After(
            0.2,
            () =>
            {
                imageFire.Picture = GameArt.Get(this, "fire_smile");
                Effects.Sparkles(Node);
            }
        );

    protected override void OnCreated()
    {
        shine = Make.Picture(Node, "effects/glow", Node.Size * 2.4f);
        shine.Colour = Warmth;
        Make.Picture(Node, GameArt.Get(this, "wood"), "wood", Node.Size);
        // The rocking sits on a parent node, apart from the fire's own zoom tweens that Show
        // kills.
        var flicker = new Node("flicker", Node) { Anchored = new Vector2(0, -20) };
        flicker.Rock(3, 0.45f);
        imageFire = Make.Picture(flicker, GameArt.Get(this, "fire"), "fire", Node.Size * 1.3f);
        imageFire.Node.Pivot = new Vector2(0.5f, 0.32f);
    }
}
