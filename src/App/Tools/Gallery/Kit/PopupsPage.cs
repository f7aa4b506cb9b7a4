/*
 * Offers the general popups with localized or sample texts. The popups are created once with the
 * page and their handlers mostly just hide them, so they can be opened repeatedly. Some are
 * shared: one warning popup serves two entries, one gate three and one messenger four, so these
 * entries set up their state at the moment of showing.
 */
namespace Brelvox.Tools;

public sealed class PopupsPage : WindowsPage
{
    public override string Title => "Popups";

    protected override void AddWindows(Node page)
    {
        var question = LocalText.Get("プレイ/quit_or_continue");
        var warning = WarningPopup.Create(page);
        warning.onClickedAllowButton = warning.onClickedDenyButton = warning.Hide;
        Offer(
            "Warning",
            () =>
            {
                // Set at each showing, not once, because "Notice" uses the same popup with other
                // texts.
                warning.SetValues(question, LocalText.Get("やめない"), LocalText.Get("やめる"), showWarningIcon: true);
                warning.Show();
            }
        );
        Offer("Notice", () => warning.ShowNotice(LocalText.Get("データの引き継ぎ/ID未入力"), LocalText.Get("とじる"), null));

        var report = ReportPopup.Create(page);
        Offer("Report", () => report.ShowNotice(LocalText.Get("データの引き継ぎ/引き継ぎ成功")));

        var twoAnswers = ReportType2Popup.Create(page);
        twoAnswers.onClickedAllowButton = twoAnswers.onClickedDenyButton = twoAnswers.Hide;
        // This popup has a single use, so its texts can be set once in advance.
        twoAnswers.SetValues(question, LocalText.Get("やめない"), LocalText.Get("やめる"));
        Offer("Two answers", twoAnswers.Show);

        var contract = ContractPopup.Create(page);
        contract.SetOnClickedCloseBtn(contract.Hide);
        Offer("Contract", () => contract.Show("Contract", [Samples.LongText, Samples.LongText, "The end."]));

        var news = NewsPopup.Create(page);
        Offer("News", () => news.Show("News", Samples.LongText));
        Offer("Notifications", AllowNotificationPopup.Create(page).Show);

        var gate = ParentalGatePopup.Create(page);
        // The guarded action is empty: passing the gate leads nowhere.
        Offer("Gate", () => gate.Guard(() => { }));
        Offer(
            "Forgotten",
            () =>
            {
                // The gate is opened first, and then its handler is called directly, as if the
                // button on it had been clicked. "Set a passcode" works the same way.
                gate.Guard(() => { });
                gate.OnClickedWhenForgotPasscode();
            }
        );
        Offer(
            "Set a passcode",
            () =>
            {
                gate.Guard(() => { });
                gate.OnClickedPasscodeSetting();
            }
        );

        var talk = RadioMessenger.Create(page);
        foreach (var partner in (int[])[1, 2, 3, -1])
        {
            // The loop variable is fresh in each round, so each entry keeps its own partner
            // although they share one messenger.
            Offer(
                $"Talk {partner}",
                () =>
                {
                    talk.SetValues([LocalText.Get("宇宙/まだみつかっていない"), question], partner);
                    talk.Show();
                }
            );
        }
    }
}
