using System.Numerics;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;
using Games.Kit.Archery;

namespace Brelvox.Tests.Logic;

/// <summary>One question of a game with arrows, played by hand.</summary>
public sealed class ArcheryPlay : IDisposable
{
    public ArcheryPlay(string qtype, JsonMap question)
    {
        Player = new TestPlayer(qtype, [question], Stage.normal);
        Player.WaitUntil(() => Player.Game is IPlaysMoves { IsReady: true });
    }

    public TestPlayer Player { get; }

    public ArcheryGame Game => (ArcheryGame)Player.Game;

    /// <summary>What lies on the board, as in "Up@20 Bomb@21".</summary>
    public string Placed =>
        string.Join(
            ' ',
            Game.Board.Grid.Cells.Where(cell => Game.Board[cell] != null).Select(cell => $"{Game.Board[cell]}@{cell}")
        );

    /// <param name="cells">One digit each; blanks may part the rows.</param>
    public static JsonMap Question(string cells, string counts) =>
        Json.TryParseMap(
            $$"""{"name": "by hand", "sortingnum": 2, "board": [{{string.Join(',', cells.Where(char.IsDigit))}}], {{counts}}}"""
        )!;

    /// <param name="moves">As in "Up@20 Bomb@21".</param>
    public static bool Solves(ArcheryBoard board, string moves)
    {
        foreach (var words in moves.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(move => move.Split('@')))
            Assert.True(board.Apply(new Placing(Enum.Parse<Piece>(words[0]), int.Parse(words[1]))));
        return board.IsSolved;
    }

    public Vector2 At(int cell) => Game.Cells[cell].Node.CanvasCentre;

    public void Put(Piece piece, int cell) => Carry(Game.ButtonOf(piece).CanvasCentre, At(cell));

    public void Carry(Vector2 from, Vector2 to) => Player.Make(Gesture.Stroke(0.1f, from, to));

    public void Go() => Player.Make(Gesture.Tap(Game.GoButton!.CanvasCentre));

    public void Dispose()
    {
        Player.End();
        Assert.Empty(Player.Faults);
    }
}
