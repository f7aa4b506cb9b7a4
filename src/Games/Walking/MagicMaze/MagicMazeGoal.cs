/*
 * Stacks the chest, its ice, a flash of hit ice and the lightning in one node, and shows progress
 * through their transparency. InitializeDurability makes the layers and must run before the rest.
 * SetDurability thins the ice at once, while Thunder plays the strike and calls Hit at its
 * brightest moment.
 */
namespace Games.MagicMaze;

/// <summary>The treasure chest in its block of ice, which grows thinner with every strike of lightning.</summary>
public sealed class MagicMazeGoal : Component
{
    private const float StrikeSeconds = 0.15f,
        AfterglowSeconds = 0.3f;

    private static readonly Colour Gold = Colour.Hex("#ffc93c");

    private Image treasure = null!,
        goalIce = null!,
        goalHitIce = null!,
        thunder = null!;
    private int maxDurability,
        currentDurability;

    public void InitializeDurability(int durability)
    {
        maxDurability = durability;
        Make.Picture(Node, "effects/glow", Node.Size * 2).Colour = Gold;
        treasure = Layer("treasure_close", Node.Size * 0.84f);
        goalIce = Layer("ice", Node.Size);
        goalHitIce = Layer("ice_hit", Node.Size);
        thunder = Layer("thunder", Node.Size * new Vector2(0.7f, 1.4f));
        thunder.Node.Y = Node.Size.Y * 0.7f;
        goalHitIce.Alpha = thunder.Alpha = 0;
    }

    public void SetDurability(int durability)
    {
        currentDurability = durability;
        // With three circles the ice goes from 1 to 0.67, 0.33 and 0. Zero is handled apart,
        // because a maze without circles would otherwise divide 0 by 0.
        goalIce.Alpha = durability == 0 ? 0 : (float)durability / maxDurability;
    }

    /// <param name="play">Plays a sound of the game.</param>
    public Tween Thunder(Action<string> play) =>
        Tween
            .Sequence(this)
            .Append(thunder.FadeTo(1, StrikeSeconds))
            .Call(() => Hit(play))
            .Append(thunder.FadeTo(0, AfterglowSeconds))
            .Join(goalHitIce.FadeTo(0, AfterglowSeconds));

    public void OnGoal()
    {
        treasure.Picture = GameArt.Get(this, "treasure_open");
        // Aside, or the walker would hide it.
        treasure.Node.MoveTo(Node.Size * new Vector2(-0.62f, 0.2f), 0.3f).Ease(Ease.OutBack);
        treasure.Node.ScaleTo(1.2f, 0.3f);
    }

    private void Hit(Action<string> play)
    {
        play("attack");
        goalHitIce.Alpha = 1;
        Node.ShakePosition(12, AfterglowSeconds);
        // Durability is read when the lightning hits, not when Thunder is called, so the ice
        // breaks only if no circle is waiting by then.
        if (currentDurability > 0)
            return;
        play("ice_break");
        Effects.Smoke(Node);
    }

    private Image Layer(string art, Vector2 size) => Make.Picture(Node, GameArt.Get(this, art), art, size);
}
