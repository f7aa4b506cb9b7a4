using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;
using Games.Kit.Dots;

namespace Brelvox.Tests.Lines;

/// <summary>A drawing game on one hand-made question, played with real pointer events. Places are columns and rows from the first dot, as in "1.5,0".</summary>
public sealed class DotPlay : IDisposable
{
    private const int Countdown = 40;

    public DotPlay(string qtype, string keys, int sortingnum = 1, float seconds = 1000)
    {
        var question = Json.TryParseMap($$"""{"name": "by hand", "sortingnum": {{sortingnum}}, {{keys}}}""")!;
        Player = new TestPlayer(qtype, [question], Stage.normal, seconds: seconds);
        Player.Steps(Countdown);
    }

    public TestPlayer Player { get; }

    public DotGame Game => (DotGame)Player.Game;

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
        var map = Game.Pen!.Map;
        return Game.Pen.Node.ToCanvas(map[map.Places.Keys.Min()] + new Vector2(numbers[0], -numbers[1]) * map.Spacing);
    }

    /// <summary>Steps with ";" between them: tap, stroke (pressed, moved, lifted), press, move, lift, lose (the finger leaves the window), restart, wait SECONDS.</summary>
    public DotPlay Do(string steps)
    {
        var input = World.Current.Input;
        foreach (var words in steps.Split(';').Select(step => step.Split(' ', StringSplitOptions.RemoveEmptyEntries)))
        {
            switch (words[0])
            {
                case "tap" or "stroke": Make(Gesture.Stroke(0.2f * (words.Length - 2), [.. words[1..].Select(At)])); break;
                case "press": input.PointerPressed(At(words[1])); break;
                case "move": Array.ForEach(words[1..], place => input.PointerMoved(At(place))); break;
                case "lift": input.PointerReleased(World.Current.Pointer.At); break;
                case "lose": input.PointerLeft(); break;
                case "restart": Game.Restart(); break;
                case "wait": Make(Gesture.Rest(float.Parse(words[1]))); break;
                default: throw new ArgumentException($"There is no step \"{words[0]}\".");
            }
            Player.Steps(1);
        }
        return this;
    }

    public void Make(Gesture gesture) => gesture.Make(World.Current.Input, World.Current.Step);

    public void Dispose() => Player.End();
}
