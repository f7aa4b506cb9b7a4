namespace Brelvox.Utils;

public static class TweenUtils
{
    /// <summary>Lets a panel that stands above its place fall to y = 0, bounce and wobble.</summary>
    /// <param name="audioName">Sounds when it hits; empty for the usual sound.</param>
    public static void FallPopup(Node target, string audioName = "", Action? callback = null)
    {
        const float Tilt = 3;
        target.MoveYTo(0, 0.7f).Snap().Ease(Ease.OutBounce).OnComplete(() => callback?.Invoke());
        Tween
            .Sequence(target)
            .Append(target.TurnTo(Tilt, 0.225f).Ease(Ease.InQuint))
            .PlaySound(audioName == "" ? AudioName.SE_POPUP_FALL : audioName)
            .Append(target.TurnTo(-Tilt, 0.2f).Ease(Ease.Linear))
            .Append(target.TurnTo(0, 0.075f).Ease(Ease.Linear));
    }

    /// <summary>Plays an effect at this point of a sequence or clip.</summary>
    public static Sequence PlaySound(this Sequence sequence, string audioName) =>
        sequence.Call(() => AudioManager.Instance?.PlaySE(audioName));
}
