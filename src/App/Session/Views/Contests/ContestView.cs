using Brelvox.UI.Rivozora;

namespace Core;

/// <summary>What the views of the monthly contest and the world cup share: a mix of games, played for practice or in earnest.</summary>
public abstract class ContestView : HudView
{
    private RivozoraViewPauseWindow pauseWindow = null!;

    protected override string Home => SceneName.SCENE_RIVOZORA;

    private bool IsPractice => Const.Qtypes.IsPractiseGame(qtype);

    public override void SetQtype(string qtype) => pauseWindow.SetValues(qtype, game.GetMixQtypes());

    protected override PauseWindow CreatePauseWindow() => pauseWindow = new RivozoraViewPauseWindow(Front, IsPractice);

    protected override void SetResults(int score, IGame gameData)
    {
        if (IsPractice)
        {
            var partner = RivozoraPartnerMessagePopup.Create(Front);
            partner.onPopupClosed = () => PlayExit.To(Home);
            partner.Show(BaseResponse.PartnerId, [LocalText.Get("diziz/ワールドカップ/練習後相棒メッセージ")]);
        }
        else if (gameData.TaikaiResult() is { taikai: { } taikai } reply)
        {
            PlayResultMusic();
            ShowContestResult(gameData, taikai, string.IsNullOrEmpty(reply.date) ? $"{GameTime.Today:yyyy-MM-dd}" : reply.date);
        }
        else
            LeaveWithoutResult("the contest");
    }

    /// <summary>Notes the play for the contest's screen and opens the result.</summary>
    /// <param name="date">Of the play.</param>
    protected abstract void ShowContestResult(IGame gameData, RivozoraResponse.Taikai taikai, string date);

    /// <summary>The server has the play, so the contest's screen can still show what came of it.</summary>
    protected void LeaveWithoutResult(string missing)
    {
        Log.Warn($"The reply to a contest's play lacks {missing}; no result is shown.");
        PlayExit.To(Home);
    }
}
