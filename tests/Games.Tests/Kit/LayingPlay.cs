using Games.Kit;
using Games.Kit.Dots;
using Games.Pieces;

namespace Brelvox.Tests;

/// <summary>A laying game on one question written by hand.</summary>
public sealed class LayingPlay<TBoard>(string qtype, string keys) : HandPlay<LayingGame<TBoard>>(qtype, keys, sortingnum: 5)
    where TBoard : LayingBoard
{
    /// <summary>A step is a piece's number alone for a tap, or with ">" and the place of its first square for a drag.</summary>
    public void Do(string steps)
    {
        foreach (var step in steps.Split(' ').Select(step => step.Split('>')))
        {
            Player.Steps(40);
            var piece = Game.Pieces[int.Parse(step[0])];
            var from = piece.Node.ToCanvas(piece.PlaceOf(0));
            Make(
                step is [_, var to]
                    ? Gesture.Stroke(0.4f, from, Game.OnCanvas(new Dot(1, 2)), Game.OnCanvas(Dot.Parse(to)))
                    : Gesture.Tap(from)
            );
        }
    }

    /// <summary>Waits for the verdict; none of these games has a wrong answer.</summary>
    public bool IsWon()
    {
        Player.Steps(90);
        Assert.Equal(0, Player.Wrong);
        return Player.Right == 1;
    }
}
