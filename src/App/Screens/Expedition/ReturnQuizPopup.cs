/*
 * Shows the riddle on a sheet that grows from nothing, followed by the close button; SetValues
 * supplies the picture before Show is called.
 */
namespace Brelvox.UI.Menu;

/// <summary>A sheet with a picture riddle was found.</summary>
public sealed class ReturnQuizPopup : ReturnPopup
{
    private Node rectPaper = null!;
    private Image imageQuiz = null!;

    public static ReturnQuizPopup Create(Node parent) => Create<ReturnQuizPopup>(parent);

    public void SetValues(Picture spriteQuiz) => imageQuiz.Picture = spriteQuiz;

    public override void Show()
    {
        rectPaper.Zoom = 0;
        closeButton.Group().Alpha = 0;
        // The button is transparent at first but would still take taps, so input stays off until
        // the sheet has been open for 0.2 seconds, half a second after the start.
        closeButton.TakeInput(false);
        Node.SetActive(true);
        Tween
            .Sequence(this)
            .OnStart(() => AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_TAKARA_OPEN_ATARI))
            .Append(rectPaper.ScaleTo(1, 0.3f).Ease(Ease.Linear))
            .Wait(0.2f)
            .Call(() => closeButton.TakeInput(true))
            .Append(closeButton.FadeTo(1, 0.2f));
    }

    protected override void Build()
    {
        rectPaper = Make.Picture(Node, "panels/panel_cream", new Vector2(1160, 800), new Vector2(0, 70)).Node;
        imageQuiz = Make.Picture(rectPaper, null, "riddle", new Vector2(1060, 690), new Vector2(0, 6));
        // Fits riddles of other proportions into the 1060 by 690 area without stretching them.
        imageQuiz.KeepsAspect = true;
    }
}
