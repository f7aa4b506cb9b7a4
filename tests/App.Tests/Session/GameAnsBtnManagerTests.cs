/*
 * Checks the row of answer buttons in a running play: the faces for chosen and not chosen appear
 * with an answer, and the waiting face returns with the next question. FakePlay supplies the game,
 * and the panel is added below its node with three pictures that can be told apart.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.UI;
using Core;

namespace Brelvox.Tests.Session;

public sealed class GameAnsBtnManagerTests
{
    [Fact]
    public void The_buttons_show_the_choice_and_rest_until_the_next_question()
    {
        var play = new FakePlay().Start();
        var (waiting, chosen, other) = (Make.Art("icons/new"), Make.Art("icons/star"), Make.Art("icons/close"));
        var faces = Enumerable
            .Range(0, 3)
            .Select(_ => Make.Picture(play.Game.Node, waiting, "answer", new Vector2(100)))
            .ToList();
        var panel = play.Game.Node.Add(
            new GameAnsBtnManager
            {
                ansBtns = [.. faces.Select(face => face.Node.Add<ButtonAnimator>())],
                wait = waiting,
                selected = chosen,
                unselected = other,
            }
        );
        play.Steps(1);

        panel.SelectBtn(1);
        play.Game.Answer(true);
        // Button 1 was chosen, so only the middle face differs, and none may be touched while the
        // answer is being scored.
        Assert.Equal([other, chosen, other], faces.Select(face => face.Picture));
        Assert.All(faces, face => Assert.False(face.Node.Group().CatchesPointer));

        // Longer than the 1.5 seconds the fake view holds a score, so the next question has come.
        play.Pass(2);
        Assert.All(faces, face => Assert.Equal((waiting, true), (face.Picture, face.Node.Group().CatchesPointer)));
    }
}
