/*
 * Reads questions as boards, reports one that needs no move, and writes each as a text by which
 * equal questions can be recognised.
 */
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Games.Filtering;

public sealed class FilteringRules : BoardRules<Shift>
{
    public override string Qtype => "filtering";

    public override Board<Shift> Read(JsonMap question) => new FilteringBoard(question);

    public override IEnumerable<string> Check(JsonMap question) => Read(question).IsSolved ? ["is solved from the start"] : [];

    /// <summary>Upside down it is the same question; turned by a quarter it would fold another way.</summary>
    public override string Form(JsonMap question)
    {
        var board = new FilteringBoard(question);
        // Writes the mark and whether each cover has a hole here, such as "PanelATrue/False". A
        // missing cover leaves its side blank, which keeps it apart from a closed spot.
        string Spot(Dot place)
        {
            var marks = board.Groups.Where(group => group.Value.Squares.Contains(place)).Select(group => group.Key);
            return $"{string.Concat(marks)}{board.LeftHoles?.Contains(place)}/{board.RightHoles?.Contains(place)}";
        }
        // Y is passed before X, so the mirroring swaps top and bottom and leaves the covers on
        // their sides.
        return Forms.OfCells(board.Grid.Squares().Select(place => (place.Y, place.X, Spot(place))), Symmetry.Mirror);
    }
}
