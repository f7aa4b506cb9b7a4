namespace Brelvox.UI.Rivozora;

/// <summary>The movements that recur on the contests' screens and results. All run on real time.</summary>
internal static class ContestMotions
{
    private const float randomScoreChangeInterval = 0.04f,
        scorePunchDuration = 0.2f,
        panelShakeDuration = 0.2f,
        scorePunchScale = 0.08f;
    private const float rankRevealDuration = 0.6f,
        rankRevealStartScaleMultiplier = 3;
    private const float loopPunchScaleMultiplier = 1.1f,
        loopPunchDuration = 0.12f,
        loopPairIntervalDuration = 0.12f,
        loopCyclePauseDuration = 0.45f;
    private const float bestScoreHighlightScale = 1.2f,
        bestScoreAnimationDuration = 0.35f,
        bestScoreRestoreDuration = 0.15f;

    /// <summary>Ends every routine and tween that was started at or below this object since the last call.</summary>
    public static void StartAfresh(this Node node)
    {
        node.Scope?.End();
        node.Scope = new Scope();
    }

    /// <summary>Two beats and a rest, for ever: "tap me".</summary>
    public static Tween Beckon(this Node node)
    {
        node.Zoom = 1;
        var beats = Tween.Sequence(node);
        foreach (var rest in (ReadOnlySpan<float>)[loopPairIntervalDuration, loopCyclePauseDuration])
            beats
                .Append(node.ScaleTo(loopPunchScaleMultiplier, loopPunchDuration))
                .Append(node.ScaleTo(1, loopPunchDuration))
                .Wait(rest);
        return beats.Loop().RealTime();
    }

    public static Tween FadeIn(this Node node, float seconds) => node.FadeTo(1, seconds).From(0).Ease(Ease.Linear).RealTime();

    /// <summary>Falls from three times its size into its place, with a bounce.</summary>
    public static Tween Stamp(this Node node)
    {
        node.FadeTo(1, rankRevealDuration).From(0).Ease(Ease.InCubic).RealTime();
        return node.ScaleTo(1, rankRevealDuration).From(rankRevealStartScaleMultiplier).Ease(Ease.OutBounce).RealTime();
    }

    public static Tween CountUp(this Label label, int from, int to, float seconds, Func<int, string> format)
    {
        label.Text = format(from);
        return Tween.Count(label, from, to, seconds, value => label.Text = format(value)).Ease(Ease.OutCubic).RealTime();
    }

    /// <summary>The number swells, counts up to the new best and settles.</summary>
    public static async Task CountUpBest(this Label best, int from, int to)
    {
        best.Node.Zoom = bestScoreHighlightScale;
        AudioManager.Instance?.PlaySE(AudioName.SE_GET_NEWRECORD);
        await best.CountUp(Math.Max(0, from), to, bestScoreAnimationDuration, score => $"{score}");
        await best.Node.ScaleTo(1, bestScoreRestoreDuration).Ease(Ease.OutCubic).RealTime();
    }

    /// <summary>Changes the number at random until the routine is stopped.</summary>
    public static Routine Roll(this Label number, Func<string> anyValue) =>
        number.Run(async () =>
        {
            for (var due = GameTime.Real; ; due += randomScoreChangeInterval)
            {
                number.Text = anyValue();
                await Wait.RealSeconds(due + randomScoreChangeInterval - GameTime.Real);
            }
        });

    /// <summary>The number comes to rest with a cymbal, and its panel shakes.</summary>
    /// <param name="isLast">No other number still rolls: the drum stops.</param>
    /// <param name="shake">How far the panel goes, and how often.</param>
    public static Tween Land(this Label number, string value, Node panel, bool isLast, int shake = 30)
    {
        number.Text = value;
        if (isLast)
            AudioManager.Instance?.StopSE();
        AudioManager.Instance?.PlaySE(AudioName.SE_DRUMROLL_CYM);
        number.Node.PunchScale(scorePunchScale, scorePunchDuration, vibrations: 1, elasticity: 0).RealTime();
        return panel.ShakePosition(shake, panelShakeDuration, vibrations: shake).RealTime();
    }
}
