using System.Numerics;
using Brelvox.Engine.Storage;
using Games.Archery;
using Games.Kit;

namespace Brelvox.Tests.Logic;

/// <summary>A game with arrows on one question written by hand.</summary>
public sealed class ArcheryPlay(string qtype, JsonMap question) : HandPlay<ArcheryGame>(qtype, question)
{
    /// <summary>What lies on the board, as in "Up@20 Bomb@21".</summary>
    public string Placed =>
        string.Join(
            ' ',
            Game.Board.Grid.Cells.Where(cell => Game.Board[cell] != null).Select(cell => $"{Game.Board[cell]}@{cell}")
        );

    /// <param name="cells">One digit each; blanks may part the rows.</param>
    public static JsonMap Question(string cells, string counts) =>
        Json.TryParseMap($$"""{"board": [{{string.Join(',', cells.Where(char.IsDigit))}}], {{counts}}}""")!;

    /// <param name="moves">As in "Up@20 Bomb@21".</param>
    public static bool Solves(ArcheryBoard board, string moves)
    {
        foreach (var words in moves.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(move => move.Split('@')))
            Assert.True(board.Apply(new Placing(Enum.Parse<Piece>(words[0]), int.Parse(words[1]))));
        return board.IsSolved;
    }

    public Vector2 At(int cell) => Game.Cells[cell].Node.CanvasCentre;

    public void Put(Piece piece, int cell) => Carry(Game.ButtonOf(piece).CanvasCentre, At(cell));

    public void Carry(Vector2 from, Vector2 to) => Make(Gesture.Stroke(0.1f, from, to));

    public void Go() => Make(Gesture.Tap(Game.GoButton!.CanvasCentre));
}
