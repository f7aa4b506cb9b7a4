/*
 * Asks a question with two answers and passes the child's choice on to whoever opened it.
 * SetValues only stores the text, and the typing begins in OnOpened, so it must be called before
 * the popup is shown. The two buttons do nothing but call the actions that were set; closing the
 * popup is left to those, and they stay in place until they are set anew.
 */
namespace Brelvox.UI.Challenge;

/// <summary>Asks before the last try is spent.</summary>
public sealed class ChallengeMenuWarningPopup : CaptainPopup
{
    private string targetText = "";
    private Action? onClickedAllow,
        onClickedDeny;

    protected override float FooterY => -40;

    public static ChallengeMenuWarningPopup Create(Node parent) =>
        Create<ChallengeMenuWarningPopup>(
            parent,
            PanelSize,
            (popup, panel) =>
            {
                popup.Furnish(panel);
                popup.FooterButton("blue", "raveru/問題画面/かんがえる", -250, popup.OnClickedDeny);
                popup.FooterButton("green", "raveru/送信画面/はい", 250, popup.OnClickedAllow);
            }
        );

    public void SetValues(string instructions)
    {
        textResult.Text = "";
        targetText = instructions;
    }

    public void SetOnClickedAllowButton(Action? action) => onClickedAllow = action;

    public void SetOnClickedDenyButton(Action? action) => onClickedDeny = action;

    public void OnClickedAllow() => onClickedAllow?.Invoke();

    public void OnClickedDeny() => onClickedDeny?.Invoke();

    protected override void OnOpened()
    {
        typingEffect.Type(targetText);
        Props.Play(AudioName.SE_CAPTAIN_SPEECH);
    }
}
