/*
 * Opens what the title shows unasked. Arrive has ShowPopups run once the veil lifts: the notices
 * come first, one at a time, and then the option of a tapped message picks the play counts, the
 * parents' page or the e-mail popup, with ToTovrinPopup for any other value. The promotion and the
 * survey button are separate, placed on the page by Arrive and Build. They all rely on popups that
 * Build has made.
 */
using Brelvox.Common;

namespace Brelvox.UI.Start;

// What opens by itself when the title appears: notices, what a tapped message asked for, the promotion.
public sealed partial class StartMenu
{
    private const float NarrowScreen = 1.4f;

    private static string LinkOption
    {
        // Without a NotificationManager this reads as "", which leads ShowPopups to its default
        // case, and a write is dropped.
        get => NotificationManager.Instance?.ReceivedAppLinkOption ?? "";
        set => NotificationManager.Instance?.ReceivedAppLinkOption = value;
    }

    private async Task ShowPopups(NewsResponse.PopupNews[] notices)
    {
        await ShowNewsPopups(notices);
        switch (LinkOption)
        {
            case "start-play_count":
                ShowPlayCountWindowByNotification();
                break;
            case "parent-settings":
                LoadParentSceneByNotification();
                break;
            case "start-register_email_popup":
                ShowEMailRegisterPopupByNotification();
                break;
            default:
                Node.Add(
                    new ToTovrinPopup
                    {
                        _reportPopup = reportPopup,
                        _parentalGatePopup = parentalGatePopup,
                        _fanpageWindow = fanpageWindow,
                    }
                );
                break;
        }
    }

    private void ShowPlayCountWindowByNotification()
    {
        // Cleared before the gate opens, so a gate that is given up does not bring the window back
        // at the next title.
        LinkOption = "";
        OnClickedPlayCountButton();
    }

    private void LoadParentSceneByNotification()
    {
        OnClickedParentalButton();
        // Only for a gate that was given up. Past it the option stays: the parents' page reads it.
        parentalGatePopup.onPopupClosed += () => LinkOption = "";
    }

    private void ShowEMailRegisterPopupByNotification()
    {
        // Used up even when an address is already linked and nothing opens.
        LinkOption = "";
        if (!BaseResponse.LinkedEMail)
            RegisterEMailManager.Open(onClosed: null, onRegistered: _ => accountRegisterButton.SetStatus(true));
    }

    private async Task ShowNewsPopups(NewsResponse.PopupNews[] notices)
    {
        foreach (var notice in notices)
        {
            newsPopup.LendBackKey(AndroidEscapeKeyHandler.Instance.GetOnEscape());
            await Wait.Callback(closed =>
            {
                // Joined before Show, since the loop goes on only when this callback comes.
                newsPopup.onPopupClosed += closed;
                newsPopup.Show(notice.title, notice.body);
            });
        }
    }

    /// <summary>Only where somebody has set the survey's address.</summary>
    private void AddSurveyBanner()
    {
        var banner = new BannerLocalTimeTerm { _parentalGatePopup = parentalGatePopup };
        if (banner._linkURL == "")
            return;
        // With its centre 190 from the left edge, a button 320 wide keeps 30 free.
        var at = new Vector2(Scenery.Across(-1) + 190, -170);
        banner._button = Make.Button(page, "white", LocalText.Get("スタート/アンケート"), new Vector2(320, 96), at, null);
        page.Add(banner);
    }

    private void ShowTovarinPRTypeA()
    {
        var popup = TovarinPopup.Create<TovarinPopup>(Node, parentalGatePopup, reportPopup);
        // Right after the lobby, and so before the play count window and the gate, which Build
        // creates later.
        popup.Node.Parent!.Index = userLobbyWindow.Node.Index + 1;

        var holder = Make.Box(page, "promotion", Vector2.Zero, new Vector2(Scenery.Across(1) - 150, 20));
        if (World.Current.Aspect < NarrowScreen)
        {
            holder.Zoom = 0.8f;
            holder.X -= 20;
        }
        var button = Make.Picture(holder, "panels/panel_cream", new Vector2(240, 230)).Node;
        Scenery.Prop(button, Scenery.Art("kit"), 190, new Vector2(0, 30));
        Make.Text(button, LocalText.Get("トバリン/ボタン"), 30, new Vector2(200, 44), new Vector2(0, -64), Make.Brown);
        button.Press(() => popup.ShowWithBackKey());

        var campaign = PRStatus.GetCampaignId();
        // Opens by itself once per campaign: the id is stored, so the next title stops here and
        // leaves only the button.
        if (Preferences.Int(PlayerPrefsKey.SHOW_TOVARIN_PR_TRIGGER) == campaign)
            return;
        Preferences.Set(PlayerPrefsKey.SHOW_TOVARIN_PR_TRIGGER, campaign);
        popup.ShowWithBackKey();
    }
}
