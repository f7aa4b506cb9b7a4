/*
 * Asks for permission in a panel while two faces slide up from the lower edge. Create builds both
 * once, Show starts their movements, and Hide(bool) reverses them and stores the answer in
 * isAccepted. The base class calls OnShrunk when the shrinking has run its course, and an accepted
 * answer reaches the callback from there.
 */
namespace Brelvox.UI;

/// <summary>Asks a parent to allow reminders, while two partners look up at it.</summary>
public sealed class AllowNotificationPopup : Popup
{
    private const float Below = -500;

    private Node rectPartners = null!;
    private PartnerFaceController[] partnerFaceControllers = [];
    private bool isAccepted;

    /// <summary>Runs when the window has closed after a yes.</summary>
    public Action? onClosedPopup { get; set; }

    protected override bool RunsOnRealTime => true;

    public static AllowNotificationPopup Create(Node parent) =>
        Create<AllowNotificationPopup>(
            parent,
            new Vector2(1000, 640),
            (popup, panel) =>
            {
                panel.Anchored = new Vector2(120, 90);
                Make.Ornament(panel, "icons/bell", 150, new Vector2(0, 195));
                Make.Text(panel, LocalText.Get("通知/許可のおねがい"), 44, new Vector2(840, 220), new Vector2(0, 0), Make.Ink);
                Make.Button(
                    panel,
                    "orange",
                    LocalText.Get("通知/許可する"),
                    new Vector2(440, 120),
                    new Vector2(0, -200),
                    popup.OnClickedOKButton
                );
                Make.CloseButton(panel, popup.OnClickedClosedButton);
                // Hung beside the panel, not in it, so that the faces slide at full size while the
                // panel zooms from 0.
                popup.rectPartners = new Node("partners", panel.Parent) { Anchor = new Vector2(0.5f, 0) };
                popup.partnerFaceControllers =
                [
                    PartnerFaceController.Create(popup.rectPartners, 2, 340, new Vector2(-545, 190)),
                    PartnerFaceController.Create(popup.rectPartners, 1, 290, new Vector2(-225, 150)),
                ];
            }
        );

    public override void Show()
    {
        // Clears IsClosing as well; without that, Hide would return at its guard the second time
        // the window is used.
        base.Show();
        foreach (var face in partnerFaceControllers)
            face.IdleAnimtion(true, EyesDirection.TopRight);
        // A drop left over from an earlier Hide would pull the same Y down against the rise.
        rectPartners.KillTweens();
        rectPartners.AnchoredYTo(0, 0.3f).From(Below).Ease(Ease.OutBack);
    }

    public override void Hide() => Hide(onOk: false);

    /// <param name="onOk">The parent accepted. The back key, pressed while the window shrinks, changes no answer.</param>
    public void Hide(bool onOk)
    {
        // Must stand before the answer is stored; the same check in the base class comes too late
        // for that. Yes sets isAccepted to true, a back key 0.1 s later arrives here with false,
        // and the yes stays.
        if (IsClosing)
            return;
        isAccepted = onOk;
        rectPartners.KillTweens();
        rectPartners.AnchoredYTo(Below, 0.2f).Ease(Ease.InBack);
        base.Hide();
    }

    public void SetOnClosedPopup(Action? action) => onClosedPopup = action;

    public void OnClickedOKButton() => Hide(onOk: true);

    public void OnClickedClosedButton() => Hide(onOk: false);

    protected override void OnShrunk()
    {
        if (isAccepted)
            onClosedPopup?.Invoke();
    }
}
