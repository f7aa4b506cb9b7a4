/*
 * Lists comets in rows, under a line of coloured heads that name the steps. The number of steps is
 * settled first, since the heads, the row size and the medal slots all depend on it. A tap on a
 * medal comes back to OnClickMedal, which moves the single mark by writing SelectIndex into the
 * rows' data and has the list drawn again.
 */
using Brelvox.UI.Challenge;
using CellData = Brelvox.UI.PlayerGrades.PlayerGradesVizodiruCellView.CellData;

namespace Brelvox.UI.PlayerGrades;

/// <summary>The comets with their medals. One medal of the whole list can be marked.</summary>
internal sealed class PlayerGradesPlanetInfoVizodiruView : PlayerGradesPlanetInfoViewBase
{
    private const float HeaderHeight = 76;

    /// <summary>As the hearts of their medals.</summary>
    private static readonly string[] StepColours = ["#4fb54a", "#2f8fe0", "#f0553c", "#9152d8"];

    private readonly PlayerGradesScrollerController<CellData> scrollerController;

    public PlayerGradesPlanetInfoVizodiruView(Node page, PlayerGradesMainModel mainModel)
        : base(page, mainModel.CometMedals.questions.Length == 0)
    {
        // The hardest step stays a secret until the child has met one.
        var slots = mainModel.CometMedals.very_hard_challenged ? 4 : 3;
        for (var slot = 0; slot < slots; slot++)
        {
            // SlotX is also what places the medals in a row. As the room below is not shifted
            // sideways, each head stands over its own column.
            var at = new Vector2(PlayerGradesVizodiruCellView.SlotX(slot, slots), Board.Size.Y / 2 - 52);
            var head = PlayLook.Pill(Board, Colour.Hex(StepColours[slot]), new Vector2(156, 56), at).Node;
            Make.Text(head, Props.NameOf((ChallengeMenuResponse.QuestionDifficulty)slot), 28, new Vector2(136, 50))
                .Outlined()
                .OneLine();
        }
        scrollerController = new(
            Room(top: HeaderHeight),
            PlayerGradesVizodiruCellView.SizeFor(slots),
            () => new PlayerGradesVizodiruCellView(slots, OnClickMedal)
        );
        // A null medal counts as not won but keeps its place, so the later medals stay under their
        // own heads.
        scrollerController.SetGridCellDataList([
            .. mainModel.CometMedals.questions.Select(question => new CellData(
                mainModel.GetSprite(question.thumbnail_image),
                $"{RecordsLook.ReadDate(question.start_date):MM/dd} - {RecordsLook.ReadDate(question.end_date):MM/dd}",
                [.. question.comet_medals.Select(medal => (mainModel.GetSprite(medal?.image), medal?.IsWon == true))]
            )),
        ]);
    }

    private void OnClickMedal(CellData row, int index)
    {
        // Clears the mark in all other rows, so at most one is left. ReferenceEquals asks for the
        // tapped row itself, whereas == on a record would compare values.
        foreach (var other in scrollerController.CellDataList)
            other.SelectIndex = ReferenceEquals(other, row) ? index : CellData.NoMedal;
        // Cells read SelectIndex only in Show, so without this the mark would not move on the
        // screen.
        scrollerController.Scroller.Redraw();
    }
}
