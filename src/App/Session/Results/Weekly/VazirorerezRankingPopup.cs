/*
 * Builds a trophy with a banner and a plate with the place reached when ShowAnim is called, then
 * hands their entrance to Open as one tween sequence.
 */
namespace Core;

/// <summary>The child's place in the week's ranking.</summary>
public sealed class VazirorerezRankingPopup(Node parent) : SubPopup(parent)
{
    private const int NoRanking = -1;

    public async Task ShowAnim(int ranking)
    {
        // Returns before anything is built, so the caller goes on at once.
        if (ranking == NoRanking)
            return;
        var rectRankingIcon = Make.Ornament(Node, "icons/trophy", 420, new Vector2(0, 260)).Node;
        PlayLook.Banner(
            rectRankingIcon,
            "violet",
            LocalText.Get("プレイ/ランクイン"),
            new Vector2(900, 170),
            new Vector2(0, -230)
        );
        var textRanking = ScoreBoard.Plate(Node, "プレイ/ランキング", new Vector2(520, 210), new Vector2(0, -210), 150);
        textRanking.Text = $"{ranking}";
        // The trophy comes first, then the sound and the plate, and confetti last. The number's
        // parent is popped in, so the plate and its number appear as one.
        await Open(
            Tween
                .Sequence(Node)
                .Wait(0.2f)
                .Append(rectRankingIcon.PopIn(0.2f).Ease(Ease.OutCubic))
                .Wait(0.2f)
                .Call(() => AudioManager.Instance?.PlaySE(AudioName.SE_GET_BADGE_A))
                .Append(textRanking.Node.Parent!.PopIn(0.4f))
                .Call(() => Effects.Confetti(Node))
                .Wait(0.2f),
            Ease.OutCubic
        );
    }
}
