using Brelvox.Engine.Storage;
using Core;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>A maze written by hand, walked by a finger on its pads.</summary>
/// <param name="question">The game's own keys. A shipped question is played as the second of its game, without a tutorial.</param>
/// <param name="seconds">The play's time.</param>
public sealed class MazePlay<TGame>(string qtype, JsonMap question, float seconds = 1000)
    : HandPlay<TGame>(qtype, AsSecond(question), seconds: seconds)
    where TGame : AbstractGameController
{
    /// <param name="maze">What stands under "maze", as JSON.</param>
    public MazePlay(string qtype, string maze, float seconds = 1000)
        : this(qtype, Json.TryParseMap($$"""{"maze": {{maze}}}""")!, seconds) { }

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
        Make(Gesture.Tap(Game.Node.Find(name)!.CanvasCentre));
        Wait(pause);
    }

    public void Hold(string button, float seconds) =>
        Make(Gesture.Hold(Game.Node.Find(button == "undo" ? button : "arrow_" + button)!.CanvasCentre, seconds));

    private static JsonMap AsSecond(JsonMap question)
    {
        (question["name"], question["sortingnum"]) = ("by hand", 2L);
        return HandMade.Complete(question);
    }
}
