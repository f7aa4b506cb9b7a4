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

    /// <summary>In place of the sounds of other buttons.</summary>
    public new enum SE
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
    public SE SEType { get; set; }

    protected override void PlaySE()
    {
        var name = SEType switch
        {
            SE.OK1 => AudioName.SE_SELECT_PROMENU,
            SE.OK2 => AudioName.SE_OTHER,
            SE.Cancel => AudioName.SE_BACK_PROMENU,
            _ => null,
        };
        if (name is not null)
            AudioManager.Instance?.PlaySE(name);
    }
}
