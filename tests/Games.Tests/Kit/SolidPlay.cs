using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Questions.Play;
using Core;
using DataController;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>A game in space on one hand-made question, played without a window by a finger.</summary>
public sealed class SolidPlay<TGame> : IDisposable
    where TGame : AbstractGameController
{
    private const string Common = """
        "sortingnum": 2, "name": "by hand", "id": 1, "level": 1, "subtitle": "", "is_hint": false, "is_touch_hint": false
        """;

    /// <param name="keys">The game's own keys, as JSON without the braces.</param>
    public SolidPlay(string qtype, string keys, float seconds = 1000, Stage stage = Stage.normal)
    {
        Player = new TestPlayer(qtype, [Json.TryParseMap($$"""{{{Common}}, {{keys}}}""")!], stage, seconds: seconds);
        Wait(1.5f);
    }

    public TestPlayer Player { get; }

    public TGame Game => (TGame)Player.Game;

    /// <summary>What the server will be told of each answer so far, as in "Correct 2, 0".</summary>
    public IEnumerable<string> Answers =>
        World
            .Current.Scene.GetBelow<GameModel>()!
            .Answers.Where(answer => answer.answer != Answer.Unanswered)
            .Select(answer => $"{answer.status} {answer.answer}".Trim());

    /// <summary>Where on the canvas a thing in space is seen, or a point beside it in its own measure.</summary>
    public Vector2 Seen(Node thing, Vector3 beside = default) =>
        thing.GetAbove<Diorama>()!.ToCanvas(Vector3.Transform(beside, thing.Matrix));

    public void Make(Gesture gesture) => gesture.Make(World.Current.Input, World.Current.Step);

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

    public void Wait(float seconds) => Player.Steps((int)MathF.Round(seconds / GameTime.FrameStep));

    public void WaitForAnswer() => Assert.True(Player.WaitUntil(() => Answers.Any()));

    public void Dispose()
    {
        Player.End();
        Assert.Empty(Player.Faults);
    }
}
