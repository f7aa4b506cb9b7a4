using Games.Tiles;

namespace Games.HorseLabyrinth;

public sealed class HorseLabyrinthRules : BoardRules<TilePosition>
{
    public override string Qtype => "horselabyrinth";

    public override HorseLabyrinthBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question)
    {
        var board = Read(question);
        return Forms.OfCells(board.Cells.Select(cell => (cell.X, cell.Y, $"{board.TypeOf(cell)}")));
    }
}
