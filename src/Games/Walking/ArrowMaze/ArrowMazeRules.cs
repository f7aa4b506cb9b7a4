/*
 * Checks on a freshly read board that each street is one-way and its arrow agrees, and derives the
 * maze's form from its rows.
 */
namespace Games.ArrowMaze;

public sealed class ArrowMazeRules : BoardRules<Direction>
{
    public override string Qtype => "arrowmaze";

    public override ArrowMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        foreach (var (cell, side) in board.Links)
        {
            var other = board.Grid.Next(cell, side)!.Value;
            var isClosed = board.CheckingBlock(side, cell);
            // Equal answers mean open from both ends or from neither. The second test catches an
            // empty cell: ArrowOf gives Right for it, although its street runs left or up.
            if (isClosed == board.CheckingBlock(side.Opposite(), other))
                yield return "has a street that is not open in exactly one direction";
            else if (isClosed && board.ArrowOf(cell, side) != side.Opposite())
                yield return "has an arrow that is drawn the wrong way";
        }
    }

    public override string Form(JsonMap question) =>
        MazeForm.OfRows(
            CellCodes.RowLists(question, "maze").Select(row => string.Join(',', row)),
            pointers: ArrowMazeBoard.Pointers
        );
}
