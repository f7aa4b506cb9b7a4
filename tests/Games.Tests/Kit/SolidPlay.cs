using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Space;
using Core;
using DataController;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>A game in space on one question written by hand.</summary>
/// <param name="keys">The game's own keys, as JSON without the braces.</param>
public sealed class SolidPlay<TGame>(string qtype, string keys, float seconds = 1000, Stage stage = Stage.normal)
    : HandPlay<TGame>(qtype, $"{Common}, {keys}", stage: stage, seconds: seconds)
    where TGame : AbstractGameController
{
    private const string Common = """
        "id": 1, "level": 1, "subtitle": "", "is_hint": false, "is_touch_hint": false
        """;

    /// <summary>What the server will be told of each answer so far, as in "Correct 2, 0".</summary>
    public IEnumerable<string> Answers =>
        World
            .Current.Scene.GetBelow<GameModel>()!
            .Answers.Where(answer => answer.answer != Answer.Unanswered)
            .Select(answer => $"{answer.status} {answer.answer}".Trim());

    /// <summary>Where on the canvas a thing in space is seen, or a point beside it in its own measure.</summary>
    public Vector2 Seen(Node thing, Vector3 beside = default) =>
        thing.GetAbove<Diorama>()!.ToCanvas(Vector3.Transform(beside, thing.Matrix));

    /// <summary>Taps buttons by their names, with blanks between them.</summary>
    /// <param name="pause">Seconds after each.</param>
    public void Press(string buttons, float pause = 0.5f)
    {
        foreach (var button in buttons.Split(' '))
        {
            Make(
                Gesture.Tap(
                    Game.Node.WithAllBelow().First(node => node.Name == button || node.Name == "arrow_" + button).CanvasCentre
                )
            );
            Wait(pause);
        }
    }

    public void WaitForAnswer() => Assert.True(Player.WaitUntil(() => Answers.Any()));
}
