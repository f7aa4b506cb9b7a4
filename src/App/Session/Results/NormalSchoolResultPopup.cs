using Brelvox.UI.School;
using Brelvox.UI.Start;
using DataController.Sql;
using School.Online;

namespace Core;

/// <summary>The end of a play in a school edition: it is rated on this computer and recorded in the child's school profile.</summary>
public sealed class NormalSchoolResultPopup(Node parent) : StageResultPopup(parent)
{
    private Stage stage;
    private string qtype = "";
    private int score,
        beforeBestScore;
    private bool isGameDebug;

    protected override bool TakesBackKey => false;

    public void SetValues(int score, IGame gameData, Stage stage, bool isGameDebug)
    {
        this.score = score;
        this.stage = stage;
        this.isGameDebug = isGameDebug;
        qtype = gameData.QType();
        beforeBestScore = gameData.BeforeBestScore() ?? 0;
        ShowGame(qtype, stage, beforeBestScore);
    }

    public override void OnClickedBackButton()
    {
        var menu = isGameDebug && Edition.MenuScene == SceneName.SCHOOL_MENU ? SceneName.SCENE_GAMEDEBUG : Edition.MenuScene;
        PlayExit.To(menu, addToBackQueue: true);
    }

    protected override async Task ShowAnim()
    {
        // A slow school server must not look like a game that hangs.
        var waiting = Scenery.MiniLoading(Node);
        waiting.Zoom = 0;
        waiting.ScaleTo(1, 0.3f).Delay(0.5f);
        await SchoolProfile.Instance.GameFinished(
            qtype,
            stage,
            score,
            result =>
            {
                // Beside the result, not in it, so that it stays above the windows that the result opens later.
                if (result == SchoolProfile.Result.notactive)
                    OnlineProfile.OnAccountDisabled(WarningPopup.Create(Node.Parent!));
            }
        );
        waiting.Destroy();
        await PanelAnim(Ease.OutBack);
        await ShowScoreAndRating(score, SqlGame.GetRating(stage, score));
        await StarCountAnim(SqlGame.GetStarCount(stage, score));
        if (IsNewRecord(beforeBestScore, score))
            await Dimmed(() => ShowNewRecord(Board, score));
    }

    private async Task StarCountAnim(int count)
    {
        if (count == 0)
            return;
        foreach (var star in Stars[..count])
        {
            AudioManager.Instance?.PlaySE(AudioName.SE_LEVELUP_STAR);
            EarnStar(star);
            await Wait.Seconds(0.3);
        }
        await Wait.Seconds(0.2);
    }
}
