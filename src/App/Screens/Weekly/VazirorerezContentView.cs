/*
 * Lays out the view with the week's game: the thumbnail to tap on the left, and on the right a
 * partner whose speech bubble gives the name and the rule. The owner calls SetGame for the texts
 * and initializes the Thumbnail itself, then Conceal if the card is still to be drawn, and Show at
 * the end.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.Vazirorerez;

/// <summary>The week's game on its card, and the partner who tells its rule.</summary>
internal sealed class VazirorerezContentView
{
    private readonly Node bubble;
    private readonly Label contentName,
        contentRule;

    public VazirorerezContentView(Node view, Action onClickedGameThumbnail)
    {
        Thumbnail = new VazirorerezThumbnail(view, new Vector2(-350, -10), onClickedGameThumbnail);
        PlayLook.Banner(
            view,
            "violet",
            LocalText.Get("ヴァジロレレズ/こんしゅうのゲーム"),
            new Vector2(820, 140),
            new Vector2(0, 450)
        );
        bubble = Make.Picture(view, "panels/speech_bubble", new Vector2(660, 340), new Vector2(325, 150)).Node;
        // The bubble ends 170 below its middle and the tail begins at 150, so they overlap by 20
        // and no gap shows.
        Make.Picture(bubble, "panels/speech_tail", new Vector2(70), new Vector2(0, -185)).Node.Angle = 180;
        contentName = Make.Text(bubble, "", 54, new Vector2(580, 80), new Vector2(0, 105), Colour.Hex("#6a43c4")).OneLine();
        contentRule = Make.Text(bubble, "", 44, new Vector2(590, 190), new Vector2(0, -38), Make.Ink).OneLine();
        Scenery.Partner(view, PartnerIds.Current, 320, new Vector2(325, -225), EyesDirection.Left);
    }

    public VazirorerezThumbnail Thumbnail { get; }

    public void SetGame(string qtype)
    {
        contentName.Text = GameTexts.NameOf(qtype);
        contentRule.Text = GameTexts.RulesOf(qtype);
    }

    /// <summary>The game stays a secret until its card is drawn.</summary>
    public void Conceal() => Thumbnail.Node.Zoom = bubble.Zoom = 0;

    public void Show()
    {
        // After Conceal both parts grow from nothing; otherwise they are at full size already.
        foreach (var part in (Node[])[Thumbnail.Node, bubble])
            part.ScaleTo(1, 0.15f).Ease(Ease.Linear);
    }
}
