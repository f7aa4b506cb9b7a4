/*
 * Fades a star in, dims it, brightens it and fades it out within 1.5 seconds, then hands it to the
 * callback, which may call Show again.
 */
namespace Brelvox.UI.Challenge;

/// <summary>A star that twinkles once.</summary>
public sealed class ChallengeMenuStar : Component
{
    private Tween? twinkle;

    public static ChallengeMenuStar Create(Node parent)
    {
        var star = Make.Ornament(parent, "icons/star", 80);
        star.Alpha = 0;
        return star.Node.Add<ChallengeMenuStar>();
    }

    public void Show(Vector2 position, Action<ChallengeMenuStar>? callback)
    {
        // Ends a twinkle that is still running, so that two sequences do not fight over the
        // opacity.
        twinkle?.Kill();
        var star = Get<Image>()!;
        (Node.Anchored, Node.Angle) = (position, Props.Between(0, 360));
        twinkle = Tween
            .Sequence(this)
            .Append(star.FadeTo(0.65f, 0.25f))
            .Append(star.FadeTo(0.3f, 0.5f))
            .Append(star.FadeTo(0.65f, 0.5f))
            .Append(star.FadeTo(0, 0.25f))
            .Ease(Ease.InOutQuad)
            .OnComplete(() => callback?.Invoke(this));
    }
}
