using Brelvox.UI.InGame;

namespace Core;

/// <summary>A row of answer buttons that follows the play and can show which of them was chosen.</summary>
public sealed class GameAnsBtnManager : ControllerBound
{
    public ButtonAnimator[] ansBtns { get; set; } = [];

    /// <summary>The face of all buttons before the choice, of the chosen one, and of the others.</summary>
    public Picture? wait { get; set; }
    public Picture? selected { get; set; }
    public Picture? unselected { get; set; }
    public int answerNum { get; private set; } = -1;

    public override void Reset()
    {
        ResetBtnSprite();
        ToggleBtnEnable(true);
        foreach (var button in ansBtns)
            button.Node.Zoom = 1;
    }

    public override void Disable() => ToggleBtnEnable(false);

    public void SelectBtn(int answer)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_SUBMIT);
        ShowFaces(index => index == answer ? selected : unselected);
    }

    public void ResetBtnSprite() => ShowFaces(_ => wait);

    public void ToggleBtnEnable(bool enable)
    {
        foreach (var button in ansBtns)
            button.Interactable(enable, opacity: 1);
    }

    public void SetAnswerNum(int n) => answerNum = n;

    private void ShowFaces(Func<int, Picture?> faceOf)
    {
        foreach (var (index, button) in ansBtns.Index())
            button.Get<Image>()?.Picture = faceOf(index);
    }
}
