/*
 * Provides the two popups shown on arrival, a tutorial and a notice of new problems, on one common
 * base. The factories build the panel and call Furnish for its heading and closing button. Show
 * stores two callbacks, one for the moment before closing and one for after it, and Hide runs the
 * first before the base class closes the popup. The problem popup adds turning pictures, which it
 * starts in Show and stops in Hide.
 */
namespace Brelvox.UI.Challenge;

/// <summary>What the captain's hologram presents on the child's arrival.</summary>
public abstract class ChallengeMenuNoticePopup : Popup
{
    private Action? onBeforeClosingCallback;

    protected override bool WaitsUntilOpen => true;

    public virtual void Show(Action? onClosedCallback, Action? onBeforeClosingCallback)
    {
        // An assignment, not an addition: handlers from an earlier showing are replaced and do not
        // pile up.
        onPopupClosed = onClosedCallback;
        this.onBeforeClosingCallback = onBeforeClosingCallback;
        Show();
        popupBackground.Show(0.65f);
    }

    public override void Hide()
    {
        // Button and back key may come in one breath.
        var beforeClosing = onBeforeClosingCallback;
        // Cleared before the call, so even a Hide from inside the callback finds nothing left to
        // run.
        onBeforeClosingCallback = null;
        beforeClosing?.Invoke();
        base.Hide();
    }

    /// <summary>Moves the panel aside for the hologram, and gives it a heading and the button that closes it.</summary>
    protected void Furnish(string heading, string button)
    {
        var panel = rectPopupPanel;
        panel.Anchored = new Vector2(185, 0);
        Make.Text(
                panel,
                LocalText.Get(heading),
                58,
                new Vector2(panel.Size.X - 140, 90),
                new Vector2(0, panel.Size.Y / 2 - 105),
                Make.Ink
            )
            .OneLine();
        // The button is bound to the virtual Hide, so an override in a derived popup runs as well.
        // On a panel 900 high its centre lies at 120 - 450 = -330.
        Make.Button(panel, "orange", LocalText.Get(button), new Vector2(440, 110), new Vector2(0, 120 - panel.Size.Y / 2), Hide);
    }
}

public sealed class ChallengeMenuTutorialPopup : ChallengeMenuNoticePopup
{
    /// <summary>
    /// The order matters: the picture at index 0 goes with text 1, and so on. Another picture needs
    /// another text.
    /// </summary>
    private static readonly string[] Pictures = ["planets/planet_challenge", "icons/pencil", "icons/medal_gold"];

    public static ChallengeMenuTutorialPopup Create(Node parent) =>
        Create<ChallengeMenuTutorialPopup>(
            parent,
            new Vector2(1000, 900),
            (popup, panel) =>
            {
                popup.Furnish("raveru/チュートリアル/タイトル", "raveru/チュートリアル/わかった");
                foreach (var (row, picture) in Pictures.Index())
                {
                    // The rows lie at 195, 20 and -155, and their texts are 160 high with a gap of
                    // 15. A fourth row would fall on -330, where the button is.
                    var y = 195 - row * 175;
                    Make.Ornament(panel, picture, 150, new Vector2(-345, y));
                    Make.Text(
                            panel,
                            LocalText.Get($"raveru/チュートリアル/{row + 1}"),
                            42,
                            new Vector2(670, 160),
                            new Vector2(95, y),
                            Make.Ink
                        )
                        .AlignLeft();
                }
            }
        );
}

public sealed class ChallengeMenuNewProblemPopup : ChallengeMenuNoticePopup
{
    private const float SecondsPerTurn = 5;

    private Node messageIcon = null!,
        messageIconBG = null!;

    public static ChallengeMenuNewProblemPopup Create(Node parent) =>
        Create<ChallengeMenuNewProblemPopup>(
            parent,
            new Vector2(1000, 820),
            (popup, panel) =>
            {
                // Created before the planet, so that the rays lie behind it.
                var rays = Make.Ornament(panel, "effects/rays", 470, new Vector2(0, 15));
                rays.Colour = Props.Gold;
                popup.messageIconBG = rays.Node;
                popup.messageIcon = Make.Ornament(panel, "planets/planet_challenge", 320, new Vector2(0, 15)).Node;
                popup.Furnish("raveru/新問題/タイトル", "raveru/新問題/みる");
            }
        );

    public override void Show(Action? onClosedCallback, Action? onBeforeClosingCallback)
    {
        // A full turn ends at the angle it began with, so the loop restarts without a jump. The
        // rays turn against the planet.
        messageIcon.SpinTo(360, SecondsPerTurn).From(0).Ease(Ease.Linear).Loop();
        messageIconBG.SpinTo(-360, SecondsPerTurn).From(0).Ease(Ease.Linear).Loop();
        base.Show(onClosedCallback, onBeforeClosingCallback);
    }

    public override void Hide()
    {
        // The turns loop without end and have to be stopped by hand.
        messageIcon.KillTweens();
        messageIconBG.KillTweens();
        base.Hide();
    }
}
