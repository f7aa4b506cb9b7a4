using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>A drawing game on one hand-made question, played with real pointer events. Places are columns and rows from the first dot or cell, as in "1.5,0".</summary>
public abstract class StrokePlay<TGame> : IDisposable
    where TGame : DrawingGame
{
    private const int Countdown = 40;

    protected StrokePlay(string qtype, string keys, int sortingnum, float seconds)
    {
        var question = Json.TryParseMap($$"""{"name": "by hand", "sortingnum": {{sortingnum}}, {{keys}}}""")!;
        Player = new TestPlayer(qtype, [question], Stage.normal, seconds: seconds);
        Player.Steps(Countdown);
    }

    public TestPlayer Player { get; }

    public TGame Game => (TGame)Player.Game;

    /// <summary>Waits for the verdict.</summary>
    public bool IsWon
    {
        get
        {
            Player.Steps(30);
            Assert.Empty(Player.Faults);
            return Player.Right == 1;
        }
    }

    public Vector2 At(string place)
    {
        var numbers = Array.ConvertAll(place.Split(','), float.Parse);
        return OnCanvas(new Vector2(numbers[0], -numbers[1]));
    }

    /// <summary>Steps with ";" between them: tap, stroke (pressed, moved, lifted), press, move, lift, lose (the finger leaves the window), restart, wait SECONDS.</summary>
    public StrokePlay<TGame> Do(string steps)
    {
        var input = World.Current.Input;
        foreach (var words in steps.Split(';').Select(step => step.Split(' ', StringSplitOptions.RemoveEmptyEntries)))
        {
            switch (words[0])
            {
                case "tap" or "stroke":
                    Make(Gesture.Stroke(0.2f * (words.Length - 2), [.. words[1..].Select(At)]));
                    break;
                case "press":
                    input.PointerPressed(At(words[1]));
                    break;
                case "move":
                    Array.ForEach(words[1..], place => input.PointerMoved(At(place)));
                    break;
                case "lift":
                    input.PointerReleased(World.Current.Pointer.At);
                    break;
                case "lose":
                    input.PointerLeft();
                    break;
                case "restart":
                    Game.Restart();
                    break;
                case "wait":
                    Make(Gesture.Rest(float.Parse(words[1])));
                    break;
                default:
                    throw new ArgumentException($"There is no step \"{words[0]}\".");
            }
            Player.Steps(1);
        }
        return this;
    }

    public void Make(Gesture gesture) => gesture.Make(World.Current.Input, World.Current.Step);

    public void Dispose()
    {
        Player.End();
        GC.SuppressFinalize(this);
    }

    /// <param name="steps">To the right and upwards from the first dot or cell.</param>
    protected abstract Vector2 OnCanvas(Vector2 steps);
}
