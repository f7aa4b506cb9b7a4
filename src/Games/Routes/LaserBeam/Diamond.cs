/*
 * Shows the goal as a stone with hidden lights, and plays its answers to a shot. FlashDiamond and
 * FlashLight are for a hit and WrongTutorial for a miss, while Wake lights the stone at once
 * without a fade.
 */
namespace Games.LaserBeam;

/// <summary>The goal: a diamond that sleeps until the beam wakes it.</summary>
public sealed class Diamond : Component
{
    private const float FadeSeconds = 0.3f,
        BlinkSeconds = 0.1f,
        ShrinkSeconds = 0.08f,
        MissLightSeconds = 0.25f;

    private const int Blinks = 5,
        Shrinks = 4;

    private static readonly Vector2 Size = new(CellField.UsualCell * 0.92f);

    private static readonly Colour Halo = Colour.Hex("#fff0a0").WithAlpha(0.8f);

    private Node stone = null!;
    private Image goalLight = null!,
        shiningGoal = null!,
        shiningGoal2 = null!;

    public static Diamond Create(Node parent, Vector2 at)
    {
        var goal = Make.Box(parent, "goal", Size, at).Add<Diamond>();
        goal.Node.Group().CatchesPointer = false;
        Make.Picture(goal.Node, "effects/glow", Size * 1.9f).Colour = Halo;
        goal.goalLight = Make.Picture(goal.Node, "effects/rays", Size * 2.2f);
        goal.stone = Make.Picture(goal.Node, GameArt.Get(goal, "diamond"), "stone", Size).Node;
        goal.stone.Hover(8, 1.1f);
        // Both shining pictures are children of the stone and hover and shrink with it; the rays
        // belong to the goal's node and keep still.
        goal.shiningGoal = Make.Picture(goal.stone, GameArt.Get(goal, "diamond_on"), "shining", Size);
        goal.shiningGoal2 = Make.Picture(goal.stone, GameArt.Get(goal, "twinkle"), "twinkle", Size * 1.4f);
        goal.goalLight.Alpha = goal.shiningGoal.Alpha = goal.shiningGoal2.Alpha = 0;
        return goal;
    }

    public void Wake() => shiningGoal.Alpha = 1;

    public void FlashDiamond()
    {
        shiningGoal.FadeTo(1, FadeSeconds);
        // Waits until the stone is lit, then fades in and out in ten legs of 0.1 seconds, which
        // makes five blinks and ends dark.
        shiningGoal2.FadeTo(1, BlinkSeconds).Delay(FadeSeconds).Loop(2 * Blinks, Loops.Yoyo);
        stone.PunchScale(0.3f, 0.6f, 3);
        Effects.Stars(Node);
    }

    public void FlashLight() => goalLight.FadeTo(1, FadeSeconds).Loop(4, Loops.Yoyo);

    /// <summary>The beam went past: "here I am!"</summary>
    public void WrongTutorial()
    {
        // Eight legs of 0.08 seconds shrink the stone four times and end at full size after 0.64
        // seconds.
        stone.ScaleTo(0.6f, ShrinkSeconds).Loop(2 * Shrinks, Loops.Yoyo);
        // The wait is 6 * 0.08 - 0.25 = 0.23 seconds, so the light starts to go out at 0.48, as
        // the last shrink begins.
        Tween
            .Sequence(this)
            .Append(goalLight.FadeTo(1, MissLightSeconds))
            .Wait((2 * Shrinks - 2) * ShrinkSeconds - MissLightSeconds)
            .Append(goalLight.FadeTo(0, MissLightSeconds));
    }
}
