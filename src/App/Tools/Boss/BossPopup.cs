/*
 * Builds a popup with a rocking picture of the boss, a line of text and a close button that runs
 * the caller's onClose. The lamp frames share one spot and start inactive, so whoever holds the
 * popup animates it by activating one frame of loadingText at a time.
 */
namespace Brelvox.Tools;

/// <summary>Where a child waits for the boss.</summary>
public sealed class BossPopup : Popup
{
    private const int Lamps = 3;

    /// <summary>The frames of the waiting animation: one, two and three lamps alight.</summary>
    public Node[] loadingText { get; private set; } = [];

    public static BossPopup Create(Node parent, Action onClose) =>
        Create<BossPopup>(
            parent,
            new Vector2(960, 740),
            (popup, panel) =>
            {
                Make.Picture(panel, BossEventScreen.Boss, "face", new Vector2(320), new Vector2(0, 140)).Node.Rock(5, 1);
                Make.Text(panel, LocalText.Get("ボス/まっています"), 48, new Vector2(800, 140), new Vector2(0, -100), Make.Ink);
                popup.loadingText = [.. Enumerable.Range(1, Lamps).Select(lit => Frame(panel, lit))];
                Make.CloseButton(panel, onClose);
            }
        );

    private static Node Frame(Node panel, int lit)
    {
        var frame = Make.Box(panel, $"waiting {lit}", new Vector2(360, 100), new Vector2(0, -240));
        // Lamps light from the left: with lit = 2, those at x -120 and 0 are on and the one at 120
        // is off.
        for (var lamp = 0; lamp < Lamps; lamp++)
            Make.Ornament(frame, lamp < lit ? "effects/lamp_on" : "effects/lamp_off", 100, new Vector2((lamp - 1) * 120, 0));
        frame.SetActive(false);
        return frame;
    }
}
