namespace Brelvox.UI;

/// <summary>The press behaviour of answer buttons: a livelier spring, and at most one report a second.</summary>
public class ButtonAnimator : PressEffect
{
    public ButtonAnimator()
    {
        InvokeTime = 1;
        AnimationType = Animation.EaseOutBack;
    }

    public enum Animation
    {
        EaseOutBack,
        EaseOutElastic,
        Linear,
    }

    public enum Sound
    {
        OK1,
        OK2,
        Cancel,
        Decision,
        None,
    }

    public Animation AnimationType
    {
        get;
        set
        {
            field = value;
            (EaseType, AnimTime) = value switch
            {
                Animation.EaseOutBack => (Ease.OutBack, 0.1f),
                Animation.EaseOutElastic => (Ease.OutElastic, 0.25f),
                _ => (Ease.Linear, 0),
            };
        }
    }

    /// <summary>A decision is silent: the game plays its own sound for it.</summary>
    public Sound SEType { get; set; }

    protected override void PlaySE()
    {
        var name = SEType switch
        {
            Sound.OK1 => AudioName.SE_SELECT_PROMENU,
            Sound.OK2 => AudioName.SE_OTHER,
            Sound.Cancel => AudioName.SE_BACK_PROMENU,
            _ => null,
        };
        if (name is not null)
            AudioManager.Instance?.PlaySE(name);
    }
}
