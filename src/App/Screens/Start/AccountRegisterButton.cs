/*
 * Puts a letter button at the side of the title page that leads to e-mail registration. Create
 * leaves it hidden; SetStatus then shows it where no address is linked and gives it its tap, and a
 * finished registration hides it again.
 */
namespace Brelvox.UI.Start;

/// <summary>Invites the parents to leave an e-mail address, as long as the account has none.</summary>
public sealed class AccountRegisterButton : Component
{
    public static AccountRegisterButton Create(Node page)
    {
        var button = TitleArt.SideButton(page, Make.Art("icons/letter"), "スタート/メールとうろく", 2, null).Node;
        button.SetActive(false);
        return button.Add<AccountRegisterButton>();
    }

    public void SetStatus(bool isLinkedEmail)
    {
        Node.SetActive(!isLinkedEmail);
        if (isLinkedEmail)
            return;
        Get<ButtonEventListener>()!.OnPointerClickFinished += () =>
        {
            AnalyticsManager.Instance?.LogEvent("on_clicked_email_unregistered_start_menu");
            RegisterEMailManager.Open(onClosed: null, onRegistered: _ => Node.SetActive(false));
        };
    }
}
