using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Questions.Play;
using Core;
using DataController;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>Any game on one question written by hand, played by a finger without a window. No fault may have been logged when it ends.</summary>
public class HandPlay<TGame> : IDisposable
    where TGame : AbstractGameController
{
    /// <summary>The countdown, and a moment to build the board.</summary>
    private const float BeginningSeconds = 1.5f;

    /// <param name="question">The game's own keys will do.</param>
    /// <param name="seconds">The play's time.</param>
    public HandPlay(string qtype, JsonMap question, int sortingnum = 2, Stage stage = Stage.normal, float seconds = 1000)
    {
        question.TryAdd("name", "by hand");
        question.TryAdd("sortingnum", (long)sortingnum);
        Player = new TestPlayer(qtype, [question], stage, seconds: seconds);
        Wait(BeginningSeconds);
    }

    /// <param name="keys">The game's own, as JSON without the braces.</param>
    public HandPlay(string qtype, string keys, int sortingnum = 2, Stage stage = Stage.normal, float seconds = 1000)
        : this(qtype, Json.TryParseMap($"{{{keys}}}")!, sortingnum, stage, seconds) { }

    public TestPlayer Player { get; }

    public TGame Game => (TGame)Player.Game;

    public T Find<T>()
        where T : Component => Game.Node.AllBelow<T>().Last();

    public void Make(Gesture gesture) => Player.Make(gesture);

    public void Stroke(float seconds, IEnumerable<Vector2> points) => Make(new Gesture([.. points], seconds));

    public HandPlay<TGame> Tap(Node node, int frames = 10) => Tap(node.CanvasCentre, frames);

    public HandPlay<TGame> Tap(Node field, CellGrid grid, int cell, int frames = 10) =>
        Tap(field.ToCanvas(new CellField(grid).At(cell)), frames);

    public void Wait(float seconds) => Player.Steps((int)MathF.Round(seconds / GameTime.FrameStep));

    public void Dispose()
    {
        Player.End();
        Assert.Empty(Player.Faults);
        GC.SuppressFinalize(this);
    }

    private HandPlay<TGame> Tap(Vector2 place, int frames)
    {
        Make(Gesture.Tap(place));
        Player.Steps(frames);
        return this;
    }
}
