namespace Brelvox.UI.Vazirorerez;

/// <summary>Today's result, looked at again: the game's name over a panel, and the partners who rise beside it.</summary>
internal abstract class VazirorerezMenuPopup : Popup
{
    protected const float ButtonsY = -325;

    private const float SlideTime = 0.2f;

    protected static readonly Vector2 ButtonSize = new(290, 120);

    private PartnerTrio partners = null!;

    protected override bool RunsOnRealTime => true;

    public override void Show()
    {
        base.Show();
        partners.PartnersAnim(Ease.OutCubic, SlideTime, delay: 0);
    }

    public override void Hide()
    {
        base.Hide();
        partners.Sink(SlideTime);
    }

    protected static T Create<T>(Node parent)
        where T : VazirorerezMenuPopup, new() =>
        Create<T>(parent, new Vector2(1060, 870), (popup, panel) => popup.partners = new PartnerTrio(panel.Parent!));

    /// <summary>Empties the panel, so that nothing of an earlier result stays.</summary>
    /// <returns>The heading.</returns>
    protected Label Begin(string qtype, float closeButtonX = 0)
    {
        rectPopupPanel.DestroyChildren();
        var at = new Vector2(closeButtonX, ButtonsY);
        Make.Button(rectPopupPanel, "pink", LocalText.Get("閉じる"), ButtonSize, at, Hide, SEType.Cancel);
        return ResultFrame.Heading(rectPopupPanel, "violet", GameTexts.NameOf(qtype));
    }

    /// <summary>Ends the sparkles too.</summary>
    protected override void OnShrunk() => rectPopupPanel.DestroyChildren();
}
