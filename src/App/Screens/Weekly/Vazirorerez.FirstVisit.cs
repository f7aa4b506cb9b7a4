/*
 * Plays the scenes that come before the weekly game may be used, one after the other: welcome,
 * last week's ranking, card draw and the reveal of the last stage. StartAsync runs
 * PlayFirstVisitSequence once the veil has lifted, and by then Initialize has switched the input
 * off and filled the views. Each scene is skipped when its own condition fails, but the end, which
 * shows the game and gives the input back, is common to them.
 */
namespace Brelvox.UI.Vazirorerez;

// What happens once before the child may choose: once for ever, once a week, once for the last stage.
public sealed partial class Vazirorerez
{
    private const int NoFace = -1;

    private VazirorerezFirstWindow firstWindow = null!;
    private VazirorerezRankingWindow rankingWindow = null!;
    private VazirorerezDrawCardWindow drawCardWindow = null!;
    private RadioMessenger partnerRadioMessenger = null!;

    private void CreateFirstVisitWindows()
    {
        firstWindow = VazirorerezFirstWindow.Create(Node);
        rankingWindow = VazirorerezRankingWindow.Create(Node);
        drawCardWindow = VazirorerezDrawCardWindow.Create(Node);
        partnerRadioMessenger = RadioMessenger.Create(Node);
    }

    private async Task PlayFirstVisitSequence()
    {
        await Introduce();
        if (vazirorerezResponse is { is_first: true, last_week_content: not "", last_week_ranking: > 0 })
            await ShowLastWeeksRanking();
        if (vazirorerezResponse.is_first)
            await DrawCard();
        // Initialize has already put the layers at the stages for this case, so the sequence ends
        // by moving them back to the game.
        if (ShouldPlayOmegaAnimation)
        {
            ShouldPlayOmegaAnimation = false;
            await stageUi.RevealOmega();
            await MoveLayers(toStages: false);
        }
        contentUi.Show();
        LetAreasTakeInput(true);
    }

    private async Task Introduce()
    {
        // The key's presence means the welcome is still due. It holds the user's id, so accounts
        // on one device don't share it.
        var key = PlayerPrefsKey.FIRST_TIME_VISIT_VAZIROREREZ + BaseResponse.UserId;
        if (!Preferences.Has(key) || !vazirorerezResponse.is_tutorial)
            return;
        await partnerRadioMessenger.Say([LocalText.Get("ヴァジロレレズ/talk/firstvisit")], isSkippable: true);
        Preferences.Delete(key);
        await firstWindow.Show(LocalText.Get("ヴァジロレレズ/firstmessage", BaseResponse.Nickname));
    }

    private async Task ShowLastWeeksRanking()
    {
        rankingWindow.Show(vazirorerezResponse.last_week_content, vazirorerezResponse.last_week_ranking);
        await Announce("ヴァジロレレズ/相棒メッセージ3");
        await rankingWindow.PlayAnimation();
    }

    private async Task DrawCard()
    {
        // Show has to come first: it hands over the games that SetUpCard puts on the cards.
        await drawCardWindow.Show(qtype, vazirorerezResponse.dummy_contents);
        await Announce("ヴァジロレレズ/相棒メッセージ1");
        await drawCardWindow.SetUpCard();
        await drawCardWindow.Hide();
        await Announce("ヴァジロレレズ/相棒メッセージ2");
        // Unheard, the server only has the card drawn again at the next visit.
        await BlackFader.During(vazirorerezResponse.OpenCard);
    }

    private Task Announce(string key) =>
        partnerRadioMessenger.Say([LocalText.Get(key, BaseResponse.Nickname)], isSkippable: true, NoFace);
}
