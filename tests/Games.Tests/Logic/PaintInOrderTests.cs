/*
 * Checks that rollers run in the right order reproduce a picture, first through the solver and
 * then by gestures on a live game. The solver answers with one-based roller numbers in launch
 * order, or "none". Question turns the compact grid text into JSON for both routes. The played
 * tests launch the same two rollers in the wrong order, then look at how the error mark goes away:
 * by undo, or by itself in a dungeon.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using DataController;
using Games.Kit;
using Games.PaintInOrder;

namespace Brelvox.Tests.Logic;

public sealed class PaintInOrderTests
{
    /// <summary>
    /// Rows are parted by spaces and cells by commas, so this is a 5 by 5 grid. Rb4 runs down
    /// column 1 and Rr2 runs right along row 1; they cross at cell 1 * 5 + 1 = 6. That cell must
    /// end red, so blue (1) goes before red (2).
    /// </summary>
    private const string RedOverBlue = "n,Rb4,n,n,n Rr2,Pr,Pr,Pr,n n,Pb,Pw,Pw,n n,Pb,Pw,Pw,n n,n,n,n,n";

    /// <summary>
    /// In the last two cases no roller reaches the Pp cell, so it can only match if the first
    /// picture already has it.
    /// </summary>
    [Theory]
    [InlineData("later paint covers earlier", RedOverBlue, "", "1 2")]
    [InlineData("the other way round", "n,Rb4,n,n,n Rr2,Pb,Pr,Pr,n n,Pb,Pw,Pw,n n,Pb,Pw,Pw,n n,n,n,n,n", "", "2 1")]
    [InlineData("a drain stays bare and stops nobody", "n,Rb4,n,n,n n,Pb,Pw,Pw,n n,Pn,Pw,Pw,n n,Pb,Pw,Pw,n n,n,n,n,n", "", "1")]
    [InlineData("a diagonal ends at the border", "n,n,n,Rg5,n n,Pw,Pg,Pw,n n,Pg,Pw,Pw,n n,Pw,Pw,Pw,n n,n,n,n,n", "", "1")]
    [InlineData("the floor starts white", "n,Rb4,n,n,n n,Pb,Pw,Pp,n n,Pb,Pw,Pw,n n,Pb,Pw,Pw,n n,n,n,n,n", "n", "none")]
    [InlineData(
        "unless it is given",
        "n,Rb4,n,n,n n,Pb,Pw,Pp,n n,Pb,Pw,Pw,n n,Pb,Pw,Pw,n n,n,n,n,n",
        "n,Rb4,n,n,n n,Py,Pw,Pp,n n,Pw,Pw,Pw,n n,Pw,Pw,Pw,n n,n,n,n,n",
        "1"
    )]
    public void Paints(string rule, string blocks, string first, string order) =>
        Assert.Equal((rule, order), (rule, HandMade.Solution("paintinorder", Question(blocks, first))));

    /// <summary>
    /// Rb0 points up from the top row, away from the panels.
    /// </summary>
    [Fact]
    public void A_roller_that_could_never_finish_is_refused() =>
        Assert.Throws<FormatException>(() => HandMade.Solution("paintinorder", Question(RedOverBlue.Replace("Rb4", "Rb0"))));

    [Fact]
    public void Only_a_pull_forwards_launches_and_a_wrong_picture_is_marked_until_the_undo()
    {
        using var play = new HandPlay<PaintInOrderController>("paintinorder", Json.TryParseMap(Question(RedOverBlue))!);
        var (game, player) = (play.Game, play.Player);
        void Pull(int roller, Vector2 way)
        {
            var at = game.RollerList[roller - 1].Node.CanvasCentre;
            player.Make(Gesture.Stroke(0.2f, at, at + way));
            player.Steps(30);
        }
        IEnumerable<int> Marked() => game.Panels.Where(panel => panel.Value.ShowsError).Select(panel => panel.Key);

        // Roller 2 faces right: a pull across or backwards leaves no undo step, while one to the
        // right launches it.
        Pull(2, new(0, 45));
        Pull(2, new(-45, 0));
        Assert.Equal(0, game.UndoSteps);
        Pull(2, new(45, 0));
        Pull(1, Vector2.Zero);
        // Roller 1 ran last and left cell 6 blue where red is wanted.
        Assert.Equal([6], Marked());
        for (var left = 1; left >= 0; left--)
        {
            player.Make(Gesture.Hold(game.UndoButton!.Node.CanvasCentre, 0.15f));
            player.Steps(15);
            Assert.Equal((left, 0), (game.UndoSteps, Marked().Count()));
        }
        Assert.True(player.Solve());
        player.Steps(60);
        Assert.Equal((1, 0), (player.Right, player.Wrong));
    }

    [Fact]
    public void A_dungeon_shows_what_is_wrong_before_it_starts_over()
    {
        using var play = new HandPlay<PaintInOrderController>(
            "paintinorder",
            Json.TryParseMap(Question(RedOverBlue))!,
            stage: Stage.dungeon
        );
        var (game, player) = (play.Game, play.Player);
        foreach (var roller in (int[])[2, 1])
        {
            player.Make(Gesture.Tap(game.RollerList[roller - 1].Node.CanvasCentre));
            player.Steps(30);
        }
        // The error must be seen while input is locked; the game then clears both steps without an
        // undo.
        Assert.True(game.Panels[6].ShowsError);
        Assert.False(game.IsReady);

        Assert.True(player.WaitUntil(() => game.IsReady));
        Assert.Equal((0, false), (game.UndoSteps, game.Panels[6].ShowsError));
    }

    private static string Question(string blocks, string first = "") =>
        $$"""{"blocks": ["{{blocks.Replace(" ", "\",\"")}}"], "first_blocks": ["{{first.Replace(" ", "\",\"")}}"]}""";
}
