/*
 * Tests the game of finding owls on an island that turns by quarter steps. One small diorama, with
 * an owl behind a tower and another in the open, serves for the solver, for taps during a turn and
 * for a restart. The last test plays each question of the game's file and has its solution tapped,
 * so the rules and the screen must agree on what can be seen.
 */
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;
using Brelvox.Questions;
using Core;
using Games.HideAndSeek;
using Games.Kit;

namespace Brelvox.Tests.Views;

public class HideAndSeekTests
{
    /// <summary>Owl 0 sits behind a tower, owl 1 in the open.</summary>
    private const string BehindATower = """
        {"maze": 0, "named_recipes": {"diorama_0":
            {"landscape": "forest", "props": [{"kind": "Tower"}], "owls": [0, 0, 0, 19,  1, 25, 0, -20]}}}
        """;

    /// <summary>
    /// Owl 1 is found from the front, then one turn to the right uncovers owl 0.
    /// </summary>
    [Fact]
    public void The_solver_turns_for_a_hidden_owl() =>
        Assert.Equal("owl1 Right owl0", HandMade.Solution("hideandseek", BehindATower));

    [Fact]
    public void An_owl_is_found_neither_through_a_tower_nor_while_the_island_turns()
    {
        using var play = Play();
        void TapOwl() =>
            play.Player.Make(
                Gesture.Tap(play.Game.Node.GetBelow<Diorama>()!.ToCanvas(play.Game.Node.Find("owl 0")!.WorldPosition))
            );
        // The first tap meets the tower and the second comes in mid-turn. One check after both is
        // enough, as a found owl would still be found; the third tap shows that the same owl can
        // be reached.
        TapOwl();
        play.Game.OnClickedButton(Direction.Right);
        play.Wait(0.35f);
        TapOwl();
        play.Wait(0.5f);
        Assert.False(play.Game.Board.IsFound(0));
        TapOwl();
        Assert.True(play.Game.Board.IsFound(0));
    }

    [Fact]
    public void A_restart_in_mid_turn_faces_front_and_the_buttons_pulse_no_more()
    {
        using var play = Play();
        play.Game.OnClickedButton(Direction.Left);
        // Shorter than a turn, so the restart has to break off a running one and also set the
        // button's zoom back to 1.
        play.Wait(0.2f);
        play.Game.Restart();
        play.Wait(0.3f);
        Assert.Equal((0, 1), (play.Game.Node.Find("stage")!.Angles.Y, play.Game.buttons[0].Zoom));
    }

    [Fact]
    public void A_pulsing_button_stays_on_the_panel()
    {
        using var play = Play();
        var (panel, button) = (play.Game.Screen.Panel, play.Game.buttons[1]);
        // Places are measured from the panel's middle, with y upwards. The button sits at the
        // lower right, so its right and lower edges, at full pulse, are the ones that could leave
        // the panel.
        var corner = panel.ToLocal(button.CanvasCentre);
        var reach = button.Size.X * HideAndSeekController.PulseScale / 2;
        Assert.InRange(corner.X + reach, 0, panel.Size.X / 2);
        Assert.InRange(reach - corner.Y, 0, panel.Size.Y / 2);
    }

    /// <summary>What the rules take to be in sight must also be what the finger meets first.</summary>
    [Fact]
    public void Every_owl_of_every_diorama_can_be_tapped()
    {
        foreach (var question in QuestionFile.Read(Project.QuestionsOf(new HideAndSeekRules())))
        {
            // A new game for each question, so nothing found in one diorama counts in the next.
            using var play = new MazePlay<HideAndSeekController>("hideandseek", question);
            play.Player.Solve();
            Assert.True(play.Game.Board.IsSolved, $"diorama {question.Int("maze")}");
        }
    }

    private static MazePlay<HideAndSeekController> Play() => new("hideandseek", Json.TryParseMap(BehindATower)!);
}
