using Games.Kit;

namespace Brelvox.Tests;

public static class TappedBoard
{
    /// <summary>Makes moves as the game's finger would, with a pause after each.</summary>
    /// <param name="moves">With blanks between them.</param>
    public static void Tap<TGame>(this MazePlay<TGame> play, string moves, float pause = 1)
        where TGame : Core.AbstractGameController, IPlaysMoves
    {
        foreach (var move in moves.Split(' '))
        {
            foreach (var gesture in play.Game.Show(move))
                play.Player.Make(gesture);
            play.Wait(pause);
        }
    }

    /// <summary>Makes moves on the rules alone.</summary>
    /// <returns>For each move "+" when the board took it, else "-".</returns>
    public static string Try(this Board<int> board, string moves) =>
        string.Concat(moves.Split(' ').Select(move => board.Apply(int.Parse(move)) ? '+' : '-'));
}
