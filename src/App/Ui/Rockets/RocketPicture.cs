/*
 * Draws a rocket from three stacked images: flame, body and a tint in the chosen colour. Create
 * starts a flicker that swaps the flame's picture for as long as the rocket exists, and HasFlame
 * merely shows or hides the result. Set changes rocket, colour and lock at any time; LiftOff
 * lights the flame and returns the flight as a tween.
 */
namespace Brelvox.UI;

/// <summary>A rocket: its body, and the parts that take the chosen colour. It lets taps through.</summary>
public sealed class RocketPicture : Component
{
    /// <summary>Colour ids run from 1 to this.</summary>
    public const int ColourCount = 3;

    /// <summary>
    /// Highest rocket number that Set asks a picture for.
    /// </summary>
    private const int Bodies = 10;
    private const float FlickerTime = 0.1f,
        Rise = 1080;

    private static readonly Colour[] Colours = [Colour.Hex("#ff6b6b"), Colour.Hex("#4aa8ff"), Colour.Hex("#ffc93c")];
    private static readonly Colour Shadow = Colour.Hex("#141c4a");

    private Image flame = null!,
        body = null!,
        tint = null!;

    /// <summary>Its engine burns.</summary>
    public bool HasFlame
    {
        get => flame.Node.ActiveSelf;
        set => flame.Node.SetActive(value);
    }

    public static RocketPicture Create(Node parent, float size, Vector2 at = default, int rocketId = 1, int colorId = 1)
    {
        var node = Make.Box(parent, "rocket picture", new Vector2(size), at);
        var rocket = node.Add(
            new RocketPicture
            {
                flame = Make.Ornament(node, "rockets/rocket_flame_1", size),
                body = Make.Ornament(node, "rockets/rocket_01_body", size),
                tint = Make.Ornament(node, "rockets/rocket_01_tint", size),
            }
        );
        // Picture 1 is up already, so the loop waits 0.1 s, shows 2, waits 0.1 s and shows 1
        // again: a cycle of 0.2 s.
        Tween
            .Sequence(node)
            .Wait(FlickerTime)
            .Call(() => rocket.ShowFlame(2))
            .Wait(FlickerTime)
            .Call(() => rocket.ShowFlame(1))
            .Loop()
            .InSteps();
        rocket.HasFlame = false;
        rocket.Set(rocketId, colorId);
        return rocket;
    }

    /// <summary>An unknown colour is the first one.</summary>
    public static Colour ColourOf(int colorId) => Colours[colorId is >= 1 and <= ColourCount ? colorId - 1 : 0];

    /// <summary>Puts a rocket into two images that lie one upon the other.</summary>
    public static void Set(Image body, Image tint, int rocketId, int colorId)
    {
        // Ids out of range take the nearest rocket: 0 becomes rocket_01, 3 is rocket_03 and 12
        // becomes rocket_10.
        var name = $"rockets/rocket_{Math.Clamp(rocketId, 1, Bodies):00}";
        body.Picture = Make.Art(name + "_body");
        tint.Picture = Make.Art(name + "_tint");
        tint.Colour = ColourOf(colorId);
        // Callers may pass images of their own, and the tint lies over the body, where it would
        // catch the taps.
        tint.CatchesPointer = false;
    }

    /// <param name="isLocked">Shows only its silhouette.</param>
    public void Set(int rocketId, int colorId, bool isLocked = false)
    {
        Set(body, tint, rocketId, colorId);
        // Written for both cases, so that a picture once locked gets its normal look back when it
        // is set again unlocked.
        body.Flat = tint.Flat = isLocked ? 1 : 0;
        body.Colour = isLocked ? Shadow : Colour.White;
        // Must follow the shared Set, which has just given the tint its chosen colour.
        if (isLocked)
            tint.Colour = Shadow;
    }

    /// <summary>It crouches, and is off beyond the upper edge.</summary>
    public Tween LiftOff(Node pad)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_ROCKET_START);
        HasFlame = true;
        // Read before the crouch, so that the stretch returns to the scale the rocket had: from 1
        // down to 0.85 and back to 1.
        var height = Node.Scale.Y;
        // The climb is joined to the stretch, so both begin after the 0.5 s crouch and the whole
        // takes 1.2 s. It ends 1080 above the position at the time of the call, with the flame
        // still on; a caller that uses the rocket again has to reset both.
        return Tween
            .Sequence(Node)
            .Append(Node.ScaleYTo(height - 0.15f, 0.5f).Ease(Ease.OutExpo))
            .Call(() => Effects.Smoke(pad))
            .Append(Node.ScaleYTo(height, 0.2f).Ease(Ease.OutBounce))
            .Join(Node.AnchoredYTo(Node.Anchored.Y + Rise, 0.7f).Ease(Ease.Linear));
    }

    private void ShowFlame(int number) =>
        flame.Picture = Make.Art(number == 1 ? "rockets/rocket_flame_1" : "rockets/rocket_flame_2");
}
