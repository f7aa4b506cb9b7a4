/*
 * Lets the user pick a partner from a row of cards and reports the choice to a callback. Create
 * adds a card for each known id, and SetValues then sets the callback and the first choice. Pick
 * is the one place that changes the look, for loading as well as for taps, while sound and report
 * belong to OnClickedPartnerButton alone.
 */
namespace Brelvox.UI;

/// <summary>The three partners to pick from. The picked one is framed and hovers on its drone.</summary>
public sealed class UserEditPartnerGridController : Component
{
    private static readonly Vector2 CardSize = new(250, 220);

    /// <summary>
    /// Card i belongs to partner i + 1, so the cards have to be added in the order of their ids,
    /// beginning with 1.
    /// </summary>
    private readonly List<(Node Frame, Node Standing, Node Riding)> cards = [];
    private int selectedPartnerId = 1;
    private Action<int>? onSelectedPartner;

    public static UserEditPartnerGridController Create(Node parent)
    {
        var picker = Make.Box(parent, "partners", default).Add<UserEditPartnerGridController>();
        foreach (var partnerId in PartnerIds.All)
            picker.AddCard(partnerId);
        return picker;
    }

    /// <summary>Picks a partner without sound or report.</summary>
    public void SetValues(int partnerId, Action<int>? callback)
    {
        onSelectedPartner = callback;
        Pick(partnerId);
    }

    public void OnClickedPartnerButton(int partnerId)
    {
        // A tap on the partner already picked gives no sound and no report, so it does not mark
        // the form as edited.
        if (partnerId == selectedPartnerId)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_SELECT_PROMENU);
        Pick(partnerId);
        onSelectedPartner?.Invoke(partnerId);
    }

    private void Pick(int partnerId)
    {
        selectedPartnerId = partnerId;
        for (var i = 0; i < cards.Count; i++)
        {
            var (frame, standing, riding) = cards[i];
            // Partner 2 picks the card at index 1. An id without a card leaves them all standing
            // and unframed.
            var isPicked = i == partnerId - 1;
            frame.SetActive(isPicked);
            standing.SetActive(!isPicked);
            riding.SetActive(isPicked);
            // The hover loops without end, so it is stopped on every card before the picked one
            // starts afresh. Otherwise it would run on behind a hidden picture, or twice on the
            // same one.
            riding.KillTweens();
            if (isPicked)
                riding.AnchoredYTo(10, 1).From(-10).Ease(Ease.InOutQuad).Loop(Loops.Yoyo).InSteps();
        }
    }

    private void AddCard(int partnerId)
    {
        // Partner 2 is in the middle: ids 1, 2 and 3 land at -275, 0 and 275.
        var at = new Vector2((partnerId - 2) * (CardSize.X + 25), 0);
        var card = Make.Picture(Node, Make.Art("panels/panel_white"), $"partner {partnerId}", CardSize, at).Node;
        var frame = Make.Picture(card, "panels/frame_selected", CardSize + new Vector2(18)).Node;
        var standing = Make.Ornament(card, $"partners/partner_{partnerId}", 170, new Vector2(0, 6)).Node;
        var riding = Make.Ornament(card, $"partners/partner_{partnerId}_drone", 190).Node;
        // The press itself is silent because OnClickedPartnerButton plays the sound, and only for
        // a real change.
        card.Press(() => OnClickedPartnerButton(partnerId), SEType.None).InvokeTime = 0;
        cards.Add((frame, standing, riding));
    }
}
