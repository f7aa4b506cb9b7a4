/*
 * Builds the scene of a new best score in the constructor, under the Node that SubPopup keeps
 * hidden, and plays it in ShowAnim. The returned task is that of Open, so it ends when Hide has
 * faded the window out, not when the entrance is over.
 */
namespace Core;

/// <summary>A new best score.</summary>
public sealed class NewRecordPopup : SubPopup
{
    private const float GrowSeconds = 0.3f;

    private static readonly Vector2 RightClackerAt = new(480, 190);

    private readonly Node rectMainLabel,
        rectLeftClacker,
        rectRightClacker;

    public NewRecordPopup(Node parent)
        : base(parent)
    {
        rectMainLabel = new Node("label", Node);
        Make.Ornament(rectMainLabel, $"partners/partner_{PartnerIds.Current}_proud", 440, new Vector2(0, 170));
        var crown = Make.Ornament(rectMainLabel, "icons/crown", 200, new Vector2(0, 400)).Node;
        crown.Hover().RealTime();
        PlayLook.Banner(rectMainLabel, "gold", LocalText.Get("プレイ/しんきろく"), new Vector2(1040, 250), new Vector2(0, -130));
        rectLeftClacker = Make.Ornament(Node, "play/clacker", 360, RightClackerAt with { X = -RightClackerAt.X }).Node;
        rectRightClacker = Make.Ornament(Node, "play/clacker", 360, RightClackerAt).Node;
        Effects.Confetti(Node);
    }

    public Task ShowAnim()
    {
        Effects.Popper(rectLeftClacker);
        Effects.Popper(rectRightClacker);
        // Label and clackers grow together, then Open appends the close button. Both clackers use
        // the same picture; the right one scales to -1 in X, which mirrors it.
        return Open(
            Tween
                .Sequence(Node)
                .OnStart(() => AudioManager.Instance?.PlaySE(AudioName.SE_LEVELUP_SE))
                .Append(rectMainLabel.PopIn(GrowSeconds))
                .Join(rectLeftClacker.PopIn(GrowSeconds))
                .Join(rectRightClacker.ScaleTo(new Vector3(-1, 1, 1), GrowSeconds).From(0).Ease(Ease.OutBack)),
            Ease.OutBack
        );
    }
}
