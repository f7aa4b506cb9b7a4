/*
 * Handles what comes up in a visit without a tap: the offer to resume a play, and the messages
 * shown once the menu is open. StartAsync makes the offer and later starts ShowInfos, which goes
 * through the empty-planet message, the contest result, the review request and the news in that
 * order. Wait.Callback holds each step until its popup reports that it has closed, so a popup that
 * never reports back would hold up the ones after it.
 */
using Brelvox.UI.SeasonalDesign;

namespace Brelvox.UI.Menu;

// The popups that open by themselves.
public sealed partial class MainMenuController
{
    private const int PremiumCourse = 2;

    /// <summary>Goes on with the play that was cut off today.</summary>
    public static void RestoreGame()
    {
        BackKey.Set(null);
        AudioManager.Instance?.StopBGM();
        AudioManager.Instance?.PlaySE(AudioName.SE_START_GAME);
        // GameLoader and the list of previous scenes must be filled before the last line replaces
        // the scene. An extra stage has no course to set and leads back to its own scene; course 2
        // leads back to the premium scene, other courses to SCENE_ZUVARUVIDE.
        GameLoader.SetGame(DataSerializer.UnfinishedGameQtype, DataSerializer.UnfinishedGameStage, BaseResponse.IsLefty, false);
        if (DataSerializer.UnfinishedGameStage.IsExtra())
        {
            Scenes.LoadingVazirorerezCountdown(true);
            Scenes.AddToPreviousSceneList(SceneName.SCENE_VAZIROREREZ);
        }
        else
        {
            var course = DataSerializer.UnfinishedGameCourseNum;
            GameLoader.SetCourseIndex(course);
            Scenes.LoadingCountdown(true, course);
            Scenes.AddToPreviousSceneList(course == PremiumCourse ? SceneName.SCENE_PREMIUM : SceneName.SCENE_ZUVARUVIDE);
        }
        Scenes.Replace(SceneName.SCENE_GAME, false);
    }

    /// <summary>Not among the popups of a visit while no survey is running.</summary>
    public async Task ShowTemporarySurveyPopup()
    {
        if (Reply.user is not { } user || !TemporarySurveyPopup.IsDue(user))
            return;
        // Marked before the popup opens, so leaving the menu while it is still up counts as shown.
        Preferences.Set(PlayerPrefsKey.ALREADY_SHOWED_TEMPORARY_SURVEY_POPUP, 1);
        await Wait.Callback(closed => TemporarySurveyPopup.Create(popups).ShowWithBackKey(closed));
    }

    private static async Task RequestReview(ReviewPopup popup, bool accept)
    {
        var request = new SpaceResponse();
        var isSent = await BlackFader.During(() =>
            accept ? request.AcceptReview(BaseResponse.UserId) : request.RejectReview(BaseResponse.UserId)
        );
        // The review itself is asked for only if the child accepted and the answer was sent. The
        // popup is hidden in either case, even after a failed send.
        if (accept && isSent)
            ReviewManager.Instance.RequestReview();
        popup.Hide();
    }

    private void OfferUnfinishedGame()
    {
        var popup = WarningPopup.Create(popups);
        popup.SetValues(LocalText.Get("宇宙/復元内容"), "", LocalText.Get("宇宙/復元ボタン"), showWarningIcon: false);
        Make.Picture(popup.rectPopupPanel, null, "partner", new Vector2(140), new Vector2(0, 195))
            .ShowPartnerIcon(PartnerIds.Current);
        popup.SetOnClickedAllowButton(RestoreGame);
        popup.Show();
    }

    private void ShowMessage(string key, Action onClosed)
    {
        var popup = ReportPopup.Create(popups);
        popup.SetValues(LocalText.Get(key), null, wide: false);
        popup.SetOnClickedCloseButton(popup.Hide);
        popup.ShowWithBackKey(onClosed);
    }

    private async Task ShowInfos(NewsResponse.PopupNews[] news, bool wasPlanetEmpty)
    {
        if (wasPlanetEmpty)
            await Wait.Callback(closed => ShowMessage("ジンドトピア/ゲームがない", closed));
        await AnnounceContestResult();
        await AskForReview();
        // The earlier steps don't depend on the news, so an empty list ends the method only here.
        if (news.Length == 0)
            return;
        // One popup serves all the items; each waits until the one before it is closed.
        var newsPopup = NewsPopup.Create(popups);
        foreach (var item in news)
            await Wait.Callback(closed =>
            {
                newsPopup.LendBackKey(OnClickedBackButton);
                newsPopup.onPopupClosed += closed;
                newsPopup.Show(item.title, item.body);
            });
    }

    /// <summary>Once for a child, whichever contest it is.</summary>
    private async Task AnnounceContestResult()
    {
        // The user id at the end of the keys keeps children on the same device apart. Either mark
        // is enough to hold the message back, and both are set once it has been closed.
        string[] marks =
        [
            PlayerPrefsKey.SHOWN_WORLDCUP_RESULT_RECOMMEND_POPUP + BaseResponse.UserId,
            PlayerPrefsKey.SHOWN_MONTHLY_RESULT_RECOMMEND_POPUP + BaseResponse.UserId,
        ];
        if (mainMenuModel.Contest is not { status: SpaceResponse.TaikaiInfo.Status.result } contest || marks.Any(Preferences.Has))
            return;
        await Wait.Callback(closed =>
            RivozoraInfoPopup.Create(popups).Show(LocalText.Get("diziz/結果発表開始メッセージ", contest.title), closed)
        );
        foreach (var mark in marks)
            Preferences.Set(mark, 1);
    }

    private async Task AskForReview()
    {
        if (!ShowReview)
            return;
        // Cleared before the popup opens, so a later visit doesn't ask again unless the flag is
        // set anew.
        ShowReview = false;
        var popup = ReviewPopup.Create(popups);
        popup.SetOnReviewButtonClicked(() => Run(() => RequestReview(popup, accept: true)));
        popup.SetOnCancelButtonClicked(() => Run(() => RequestReview(popup, accept: false)));
        await Wait.Callback(popup.ShowWithBackKey);
        await Wait.Frame();
    }
}
