/*
 * Draws one entry of a ranking list. The constructor lays out the parts once for a given width,
 * and SetValues then writes all that depends on the entry, so the same view can be filled again
 * for another row. The crown and the place number exclude each other, while the unit beside them
 * stays.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>A row of a ranking: the place, or a crown for the first three, the name and the score.</summary>
public sealed class WorldCupRankingRowView : Component
{
    private static readonly Colour EvenRowColor = Colour.White,
        OddRowColor = new(0.94f, 0.94f, 0.94f);
    private static readonly string[] crownSprites = ["crown_gold", "crown_silver", "crown_bronze"];

    private readonly Fill backgroundImage;
    private readonly Image crownImage;
    private readonly Label nicknameText,
        scoreText,
        rankingNumberText,
        rankingUnitText;

    public WorldCupRankingRowView(Node parent, float width)
    {
        // The view must sit on a node before anything else, since the parts below are all hung on
        // Node.
        new Node("row", parent).Add(this);
        backgroundImage = Node.Add(new Fill { CatchesPointer = false });
        // Positions count from the middle of the row. At width 1200 the left edge is -600, which
        // puts the crown at -460, the name in a box 600 wide and the score at 430.
        var left = -width / 2;
        crownImage = ContestLook.Picture(Node, crownSprites[0], new Vector2(left + 140, 0));
        rankingNumberText = ContestLook.Line(Node, "", 42, 150, new Vector2(left + 85, 2)).AlignRight();
        rankingUnitText = ContestLook.Line(Node, "", 28, 50, new Vector2(left + 205, -4));
        nicknameText = ContestLook.Line(Node, "", 42, width - 600, new Vector2(-20, 2)).AlignLeft();
        nicknameText.Style = nicknameText.Style with { HasTags = false };
        scoreText = ContestLook.Line(Node, "", 42, 240, new Vector2(-left - 170, 2)).AlignRight();
    }

    public void SetValues(RankingResponse.Ranking entry, bool isOwn, int rowIndex)
    {
        backgroundImage.Colour = rowIndex % 2 == 0 ? EvenRowColor : OddRowColor;
        nicknameText.Text = entry.nickname;
        scoreText.Text = ContestTexts.Number(entry.score);
        rankingNumberText.Text = ContestTexts.Number(entry.ranking);
        rankingUnitText.Text = ContestTexts.PlaceUnit(entry.ranking);
        // The place decides, not the row, so two entries sharing place 1 both get gold. Place 0
        // looks up index -1 and place 4 index 3; both yield null, and the number is shown.
        var crown = crownSprites.ElementAtOrDefault(entry.ranking - 1);
        rankingNumberText.Node.SetActive(crown is null);
        crownImage.Node.SetActive(crown is not null);
        if (crown is not null)
            crownImage.Picture = ContestLook.Art(crown);
        foreach (var label in (ReadOnlySpan<Label>)[nicknameText, scoreText, rankingNumberText, rankingUnitText])
            label.Coloured(isOwn ? BaseColors.HIGH_SCORE : Make.Ink);
    }
}
