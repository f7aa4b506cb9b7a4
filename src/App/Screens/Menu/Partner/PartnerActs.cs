/*
 * Builds the partner's face on a body node and gives that body a player with named clips. A clip
 * first sets the face, then moves the body through the local helpers Squash, Lean and Hop. The
 * names must match the animation_type of the lines, since the menu's partner plays a clip by that
 * text.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.Menu;

/// <summary>What the partner does while it says a line. The table of lines names these acts; after each it breathes calmly again.</summary>
public static class PartnerActs
{
    /// <summary>
    /// Also named as the follower of the idle clip itself, which keeps the breathing going.
    /// </summary>
    private const string Idle = "idle";

    public static ClipPlayer Create(Node parent, int partnerId, float size)
    {
        // It bends and leans about its feet.
        var body = Make.Box(parent, "body", Vector2.Zero, new Vector2(0, -size * 0.42f));
        // The body's origin is moved down by 0.42 of the size and the face up by as much, so the
        // face stays where it was while turning and scaling happen about the low point. At size
        // 340 that is 142.8.
        var face = Scenery.Partner(body, partnerId, size, new Vector2(0, size * 0.42f));
        return body.Add<ClipPlayer>(player => player.Idle = Idle)
            .Add(
                Idle,
                clip =>
                    clip.Call(() => face.IdleAnimtion(true, EyesDirection.Center))
                        .Append(Squash(1.02f, 0.97f, 1.2f))
                        .Append(Squash(1, 1, 1.2f))
                        .Append(Squash(1.02f, 0.97f, 1.2f))
                        .Append(Squash(1, 1, 1.2f))
                        .Wait(2)
                        .InSteps(5),
                Idle
            )
            .Add("happy", clip => Hop(Hop(clip.Call(face.ProudAnimtion), 46), 30).Wait(0.7f), Idle)
            .Add(
                "wave",
                clip =>
                    clip.Call(() => face.IdleAnimtion(false, EyesDirection.Center))
                        .Append(Lean(10, 0.18f))
                        .Append(Lean(-10, 0.3f))
                        .Append(Lean(8, 0.3f))
                        .Append(Lean(-6, 0.3f))
                        .Append(Lean(0, 0.2f)),
                Idle
            )
            .Add("surprised", clip => Hop(clip.Call(() => face.SuprisedAnimtion(EyesDirection.Center)), 60).Wait(1.4f), Idle)
            .Add(
                "thinking",
                clip =>
                    clip.Call(() => face.IdleAnimtion(false, EyesDirection.TopRight))
                        .Append(Lean(-8, 0.5f))
                        .Wait(1.6f)
                        .Append(Lean(0, 0.5f)),
                Idle
            )
            .Add(
                "sleepy",
                clip =>
                    clip.Call(() => face.BarefacedAnimtion(EyesDirection.Bottom))
                        .Append(Lean(11, 1.6f))
                        .Join(Squash(1.04f, 0.93f, 1.6f))
                        .Wait(0.8f)
                        .Append(Lean(0, 0.25f))
                        .Join(Squash(1, 1, 0.25f)),
                Idle
            );

        // The scale is absolute, not a factor on the present one, so a clip that squashes has to
        // end with Squash(1, 1) to stand upright again.
        Tween Squash(float x, float y, float seconds) => body.ScaleTo(new Vector3(x, y, 1), seconds).Ease(Ease.InOutSine);

        // The angle is absolute too: after Lean(10), Lean(-10) swings through 20 degrees, and
        // Lean(0) straightens the body.
        Tween Lean(float degrees, float seconds) => body.SpinTo(degrees, seconds).Ease(Ease.InOutSine);

        // Crouches for 0.1 seconds, then leaps while the squash is undone in the first 0.15 of the
        // 0.36 seconds. Nested calls run from the inside out: "happy" hops 46 high, then 30.
        Sequence Hop(Sequence clip, float height) =>
            clip.Append(Squash(1.08f, 0.9f, 0.1f)).Append(body.HopTo(body.Position, height, 0.36f)).Join(Squash(1, 1, 0.15f));
    }
}
