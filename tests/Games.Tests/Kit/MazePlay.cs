using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>A hand-made maze, played without a window by a finger on its pads.</summary>
public sealed class MazePlay<TGame> : IDisposable
    where TGame : Core.AbstractGameController
{
    /// <param name="maze">What stands under "maze", as JSON.</param>
    /// <param name="seconds">The play's time.</param>
    public MazePlay(string qtype, string maze, float seconds = 1000)
        : this(qtype, Json.TryParseMap($$"""{"maze": {{maze}}}""")!, seconds) { }

    /// <param name="question">The game's own keys.</param>
    public MazePlay(string qtype, JsonMap question, float seconds = 1000)
    {
        question["sortingnum"] = 2L;
        question["name"] = "by hand";
        Player = new TestPlayer(qtype, [HandMade.Complete(question)], Stage.normal, seconds: seconds);
        Wait(1.5f);
    }

    public TestPlayer Player { get; }

    public TGame Game => (TGame)Player.Game;

    /// <summary>Taps one button after the other; a tap takes two frames.</summary>
    /// <param name="buttons">With blanks between them: up, down, left, right, undo.</param>
    /// <param name="pause">Seconds after each.</param>
    public void Press(string buttons, float pause = 1)
    {
        foreach (var button in buttons.Split(' '))
        {
            Hold(button, 0);
            Wait(pause);
        }
    }

    /// <summary>Taps the thing with this name, and waits.</summary>
    public void TapNamed(string name, float pause = 1)
    {
        Player.Make(Gesture.Tap(Game.Node.Find(name)!.CanvasCentre));
        Wait(pause);
    }

    public void Hold(string button, float seconds) =>
        Gesture
            .Hold(Game.Node.Find(button == "undo" ? button : "arrow_" + button)!.CanvasCentre, seconds)
            .Make(World.Current.Input, World.Current.Step);

    public void Wait(float seconds) => Player.Steps((int)MathF.Round(seconds * 30));

    public void Dispose()
    {
        Player.End();
        Assert.Empty(Player.Faults);
    }
}
