/*
 * Asks for consent before a child is deleted, and deletes nothing itself. The opener names the
 * child with SetChild, sets the two callbacks and then calls Show, which starts with an empty box.
 * The tick decides whether the delete button can be pressed, and both buttons only report to the
 * opener, which closes the popup.
 */
namespace Brelvox.UI;

/// <summary>The last question before a child is deleted. Its button works only once the box is ticked.</summary>
public sealed class ConfirmDeleteUserPopup : Popup
{
    private const string Texts = "保護者モード/設定/削除確認/";

    private Toggle agreement = null!;
    private ButtonEventListener deleteButton = null!;
    private Label question = null!;
    private Image partner = null!;

    public Action? onClickedCloseButton { get; set; }
    public Action? onClickedDeleteUserButton { get; set; }
    /// <summary>
    /// Read from the box itself, so there is no second copy to keep in step.
    /// </summary>
    public bool isAgreementConfirmed => agreement.IsOn;

    public static ConfirmDeleteUserPopup Create(Node parent) =>
        Create<ConfirmDeleteUserPopup>(parent, new Vector2(1160, 740), (popup, panel) => popup.Build(panel));

    /// <summary>
    /// Needed before each Show for another child, as the question is empty at first and otherwise
    /// keeps the last nickname and picture.
    /// </summary>
    public void SetChild(BaseResponse.UserInfo child)
    {
        question.Text = LocalText.Get(Texts + "質問", child.nickname);
        partner.Picture = Make.Art($"partners/partner_{PartnerIds.Nearest(child.partner_id)}_surprised");
    }

    public void SetOnClickedCloseButton(Action? action) => onClickedCloseButton = action;

    public void SetOnClickedDeleteUserButton(Action? action) => onClickedDeleteUserButton = action;

    public override void Show()
    {
        // Each opening starts unticked, so consent given for one child doesn't carry over to the
        // next. The silent change skips OnClickedUserAgreement and its sound, so the button has to
        // be updated by hand.
        agreement.SetSilently(false);
        SetButtonStates();
        base.Show();
    }

    private void Build(Node panel)
    {
        partner = Make.Ornament(panel, "partners/partner_1_surprised", 250, new Vector2(-390, 160));
        question = Make.Text(panel, "", 48, new Vector2(760, 90), new Vector2(130, 245), Make.Ink).AlignLeft().Plain();
        ParentParts.Text(panel, Texts + "説明", 34, new Vector2(760, 160), new Vector2(130, 115), bold: false).AlignLeft();
        var well = ParentParts.Well(panel, new Vector2(1020, 116), new Vector2(0, -60), "#ffe3ea");
        agreement = Make.CheckBox(well, "", new Vector2(960, 72), onChanged: OnClickedUserAgreement);
        agreement.Node.GetBelow<Label>(alsoInactive: true)!.Says(Texts + "同意");
        var size = new Vector2(420, 120);
        // The callback is looked up at the press, so it may be set or replaced after Build.
        ParentParts.Button(panel, "blue", Texts + "やめる", size, new Vector2(-240, -235), () => onClickedCloseButton?.Invoke());
        deleteButton = ParentParts.Button(panel, "pink", Texts + "削除する", size, new Vector2(240, -235), OnClickedDeleteUser);
    }

    private void OnClickedUserAgreement(bool isTicked)
    {
        AudioManager.Instance?.PlaySE(isTicked ? AudioName.SE_SELECT_PROMENU : AudioName.SE_BACK_PROMENU);
        SetButtonStates();
    }

    private void OnClickedDeleteUser()
    {
        // Asks the box once more, so a press that gets through while it is unticked reports
        // nothing.
        if (isAgreementConfirmed)
            onClickedDeleteUserButton?.Invoke();
    }

    private void SetButtonStates() => deleteButton.Interactable(isAgreementConfirmed, opacity: 0.35f);
}
