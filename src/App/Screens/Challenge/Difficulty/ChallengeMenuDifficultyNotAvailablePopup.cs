/*
 * Shows a notice beside a captain who changes his pose once a second. Show sets text and first
 * pose and starts the endless loop, and Hide ends it, whether by the close button or by another
 * caller.
 */
namespace Brelvox.UI.Challenge;

/// <summary>The captain tells which step comes first.</summary>
public sealed class ChallengeMenuDifficultyNotAvailablePopup : Popup
{
    /// <summary>
    /// The order matters: the loop walks through it by index, and Create takes the first entry as
    /// the starting picture.
    /// </summary>
    private static readonly string[] spriteAnimationSequence = ["captain", "captain_wave", "captain_cheer"];

    private Label textNotice = null!;
    private Image imageOctopus = null!;
    /// <summary>
    /// Place in spriteAnimationSequence; written only by ShowFrame, so it always matches the
    /// picture.
    /// </summary>
    private int currentAnimIndex;
    private Tween? animSequence;

    protected override bool WaitsUntilOpen => true;

    protected override string? OpenSound => null;

    public static ChallengeMenuDifficultyNotAvailablePopup Create(Node parent) =>
        Create<ChallengeMenuDifficultyNotAvailablePopup>(
            parent,
            new Vector2(1160, 460),
            (popup, panel) =>
            {
                popup.imageOctopus = Props.Picture(panel, spriteAnimationSequence[0], new Vector2(320), new Vector2(-360, 0));
                popup.textNotice = Make.Text(panel, "", 52, new Vector2(660, 300), new Vector2(170, 0), Make.Ink);
                Make.CloseButton(panel, popup.Hide, SEType.None);
            }
        );

    public void Show(string notice)
    {
        textNotice.Text = notice;
        ShowFrame(0);
        // Show may be called again while a loop is running; without this, two loops would advance
        // the same index.
        animSequence?.Kill();
        // Steps forward, and one back from the last pose: 0, 1, 2, 1, 2 and so on. The first pose
        // therefore appears only at the start.
        animSequence = Tween
            .Sequence(this)
            .Wait(1)
            .Call(() => ShowFrame(currentAnimIndex + (currentAnimIndex == spriteAnimationSequence.Length - 1 ? -1 : 1)))
            .Loop();
        this.ShowWithBackKey();
    }

    public override void Hide()
    {
        // The loop has no end of its own, so it is stopped before the popup closes.
        animSequence?.Kill();
        base.Hide();
    }

    private void ShowFrame(int frame) => imageOctopus.Picture = Props.Art(spriteAnimationSequence[currentAnimIndex = frame]);
}
