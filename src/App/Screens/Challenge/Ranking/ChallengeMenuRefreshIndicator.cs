namespace Brelvox.UI.Challenge;

/// <summary>The sign beyond an end of the list: it breathes while it waits to be pulled, and turns while a page loads.</summary>
public sealed class ChallengeMenuRefreshIndicator : Component
{
    private const string Idle = "ChallengeMenuPullIndicatorAnimationIdle",
        Loading = "ChallengeMenuPullIndicatorAnimationLoading";

    private ClipPlayer animationIndicator = null!;

    /// <param name="side">1 above its parent, -1 below.</param>
    public static ChallengeMenuRefreshIndicator Create(Node parent, int side)
    {
        var sign = Make.Ornament(parent, "effects/spinner", 52, new Vector2(0, side * 32));
        sign.Colour = Make.Ink;
        var node = sign.Node;
        node.Anchor = new Vector2(0.5f, side > 0 ? 1 : 0);
        var indicator = node.Add<ChallengeMenuRefreshIndicator>();
        indicator.animationIndicator = node.Add(new ClipPlayer { Idle = Idle })
            .Add(Idle, clip => clip.Append(node.ScaleTo(0.8f, 0.8f)).Loop(Loops.Yoyo))
            .Add(Loading, clip => clip.Append(node.SpinTo(-360, 0.8f).Ease(Ease.Linear)).Loop());
        return indicator;
    }

    public void SetToRefreshing(bool isRefreshing) => animationIndicator.Play(isRefreshing ? Loading : Idle);
}
