using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Brelvox.Tests;

/// <summary>A laying game on one hand-made question, played with real pointer events.</summary>
public sealed class LayingPlay<TBoard>(string qtype, string keys) : IDisposable
    where TBoard : LayingBoard
{
    public TestPlayer Player { get; } =
        new(qtype, [Json.TryParseMap($$"""{"name": "by hand", "sortingnum": 5, {{keys}}}""")!], Stage.normal);

    public LayingGame<TBoard> Game => (LayingGame<TBoard>)Player.Game;

    /// <summary>A step is a piece's number alone for a tap, or with ">" and the place of its first square for a drag.</summary>
    public void Do(string steps)
    {
        foreach (var step in steps.Split(' ').Select(step => step.Split('>')))
        {
            Player.Steps(40);
            var piece = Game.Pieces[int.Parse(step[0])];
            var from = piece.Node.ToCanvas(piece.PlaceOf(0));
            var gesture = step is [_, var to]
                ? Gesture.Stroke(0.4f, from, Game.OnCanvas(new Dot(1, 2)), Game.OnCanvas(Dot.Parse(to)))
                : Gesture.Tap(from);
            gesture.Make(World.Current.Input, World.Current.Step);
        }
    }

    /// <summary>Waits for the verdict; none of these games has a wrong answer.</summary>
    public bool IsWon()
    {
        Player.Steps(90);
        Assert.Equal(0, Player.Wrong);
        return Player.Right == 1;
    }

    public void Dispose() => Player.End();
}
