/*
 * Drives a game through one question for the tests in this namespace. The constructor starts a
 * TestPlayer and lets it run before the first gesture; Make and the Tap methods send a gesture,
 * let frames pass and return the play, so that calls can be chained.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;

namespace Brelvox.Tests.Routes;

/// <summary>A play of one question written by hand, which must end without a fault.</summary>
internal sealed class HandPlay<TGame> : IDisposable
    where TGame : MiniGame
{
    public HandPlay(string qtype, JsonMap question, long sortingnum = 2, Stage stage = Stage.normal)
    {
        (question["name"], question["sortingnum"]) = ("by hand", sortingnum);
        Player = new TestPlayer(qtype, [question], stage);
        Player.Steps(45);
    }

    public TestPlayer Player { get; }

    public TGame Game => (TGame)Player.Game;

    public HandPlay<TGame> Make(Gesture gesture, int frames = 10)
    {
        Player.Make(gesture);
        Player.Steps(frames);
        return this;
    }

    public HandPlay<TGame> Tap(Node node, int frames = 10) => Make(Gesture.Tap(node.CanvasCentre), frames);

    public HandPlay<TGame> Tap(Node field, CellGrid grid, int cell, int frames = 10) =>
        Make(Gesture.Tap(field.ToCanvas(new CellField(grid).At(cell))), frames);

    public void Dispose()
    {
        // End comes first, so that faults raised while the game closes also fail the test.
        Player.End();
        Assert.Empty(Player.Faults);
    }
}
