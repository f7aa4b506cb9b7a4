namespace Brelvox.UI.Vazirorerez;

/// <summary>How near today's play of a target stage came, beside the best one before it.</summary>
internal sealed class VazirorerezMenuResultPopup : VazirorerezMenuPopup
{
    private static readonly Vector2 PrizeAt = new(-210, 165);

    public static VazirorerezMenuResultPopup Create(Node parent) => Create<VazirorerezMenuResultPopup>(parent);

    /// <param name="rating">0 shows no result.</param>
    public void SetValues(int stage, string qtype, int rating, int score, int previousScore, int targetScore)
    {
        var heading = Begin(qtype);
        if ((Stage)stage is >= Stage.ex_easy and <= Stage.ex_veryhard)
            ResultFrame.StageBadge(heading, (Stage)stage - Stage.ex_easy + 1);
        var bar = new TargetBar(rectPopupPanel, new Vector2(-45, -115));
        if (new TargetProgress(previousScore, targetScore) is { Share: > 0 } previous)
            bar.MarkPrevious(previous.Share, previous.Percent);
        if (rating == 0)
            return;

        var progress = new TargetProgress(score, targetScore);
        bar.Gauge.Fill = progress.Share;
        new RatingBadge(rectPopupPanel, new Vector2(275, 185)).Set(VazirorerezResultPopup.BadgeOf(rating));
        if (progress.IsReached)
            Crown(bar);
        else
            PlayLook.Shout(rectPopupPanel, $"{progress.Percent}<size=45>%</size>", 190, 500, PrizeAt, PlayLook.Gold);
    }

    private void Crown(TargetBar bar)
    {
        bar.ShowCrown().Kill(complete: true);
        Shine.Around(Make.Ornament(rectPopupPanel, "icons/crown", 300, PrizeAt - new Vector2(0, 25)).Node);
        Ribbons.Hang(rectPopupPanel);
    }
}
