using System.Numerics;
using Brelvox.Engine.Objects;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>A drawing game on one question written by hand. Places are columns and rows from the first dot or cell, as in "1.5,0".</summary>
public abstract class StrokePlay<TGame>(string qtype, string keys, int sortingnum, float seconds)
    : HandPlay<TGame>(qtype, keys, sortingnum, seconds: seconds)
    where TGame : DrawingGame
{
    /// <summary>Waits for the verdict.</summary>
    public bool IsWon
    {
        get
        {
            Player.Steps(30);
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

    /// <param name="steps">To the right and upwards from the first dot or cell.</param>
    protected abstract Vector2 OnCanvas(Vector2 steps);
}
