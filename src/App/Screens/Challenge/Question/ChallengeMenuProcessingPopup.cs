/*
 * Shows a sending message whose dots keep changing until the popup is hidden. Show starts a
 * looping sequence that calls UpdateText, and Hide has to kill it because it doesn't end by
 * itself.
 */
namespace Brelvox.UI.Challenge;

/// <summary>Covers the wait for the verdict.</summary>
public sealed class ChallengeMenuProcessingPopup : Popup
{
    private const int MostDots = 3;

    private Label textLoadingMessage = null!;
    private int countTextDots = 1;
    private Tween? ticking;

    public static ChallengeMenuProcessingPopup Create(Node parent) =>
        Create<ChallengeMenuProcessingPopup>(
            parent,
            new Vector2(960, 400),
            (popup, panel) =>
            {
                Make.Ornament(panel, "planets/satellite", 250, new Vector2(-270, 4)).Node.Rock(12, 0.6f);
                popup.textLoadingMessage = Make.Text(panel, "", 60, new Vector2(520, 120), new Vector2(160, 4), Make.Ink)
                    .AlignLeft()
                    .OneLine();
            }
        );

    public override void Show()
    {
        base.Show();
        // Fills the label at once, as the loop waits a quarter of a second before its first call.
        UpdateText();
        ticking = Tween.Sequence(this).Wait(0.25f).Call(UpdateText).Loop();
    }

    public override void Hide()
    {
        ticking?.Kill();
        base.Hide();
    }

    private void UpdateText()
    {
        // Runs through 0 to 3 dots. Starting from 1, the first showing begins with 2, then 3, 0
        // and 1; the count isn't reset between showings.
        countTextDots = (countTextDots + 1) % (MostDots + 1);
        textLoadingMessage.Text = LocalText.Get("raveru/送信画面/そうしんちゅう") + new string('.', countTextDots);
    }
}
