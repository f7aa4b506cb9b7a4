/*
 * Shows a list of messages one at a time in a popup, with the partner's drone above them. Create
 * builds the parts once, and Show with a partner and messages sets them up for each run. Each
 * click then either moves to the next message or hides the popup. The drone's hover starts in
 * OnGrown and is killed in OnShrunk, and again in Show in case it still runs.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>The partner flies up on its drone and says one thing after another.</summary>
public sealed class RivozoraPartnerMessagePopup : Popup
{
    private const float DroneY = 330;

    private Image drone = null!;
    private Label textBody = null!,
        textButton = null!;
    private string[] messages = [];
    private int index;
    private Tween? seqDrone;

    protected override bool WaitsUntilOpen => true;

    public static RivozoraPartnerMessagePopup Create(Node parent) =>
        Create<RivozoraPartnerMessagePopup>(
            parent,
            new Vector2(1060, 560),
            (popup, panel) =>
            {
                popup.drone = Make.Ornament(panel, "partners/partner_1_drone", 330, new Vector2(0, DroneY));
                popup.textBody = Make.Text(panel, "", 52, new Vector2(920, 250), new Vector2(0, 45), Make.Ink);
                var button = Make.Button(panel, "orange", "", new Vector2(420, 120), new Vector2(0, -165), popup.OnClickedButton);
                popup.textButton = button.Node.GetBelow<Label>(alsoInactive: true)!;
            }
        );

    /// <param name="messages">At least one.</param>
    public void Show(int partnerId, string[] messages)
    {
        this.messages = messages;
        index = 0;
        drone.Picture = Make.Art($"partners/partner_{PartnerIds.Nearest(partnerId)}_drone");
        // A hover still running would go on moving the drone away from the position set next.
        seqDrone?.Kill();
        drone.Node.Anchored = new Vector2(0, DroneY);
        ShowNext();
        Show();
    }

    public void OnClickedButton()
    {
        // The index already points at the message to come, so reaching the length means the last
        // one is on screen.
        if (index < messages.Length)
            ShowNext();
        else
            Hide();
    }

    protected override void OnGrown() => seqDrone = drone.Node.Hover(20, 1.5f, Ease.InOutQuad).RealTime();

    protected override void OnShrunk() => seqDrone?.Kill();

    private void ShowNext()
    {
        // Needs an unread message, or the array access throws. With three messages the third read
        // leaves index at 3, so the button says close and the next click hides.
        textBody.Text = messages[index++];
        textButton.Text = index < messages.Length ? LocalText.Get("つぎへ") : LocalText.Get("とじる");
    }
}
