/*
 * Checks the maze of blocks, ladders, bridges and pads in which the walker moves freely instead of
 * cell by cell. The solver and the reader are tried on short texts, and the played tests cover
 * keys, a sliding finger, edges and the arrow above the walker. The longest test moves a body at
 * random through real questions and compares where it gets with the steps that the stage allows.
 * That ties the free motion to the rules of the solver.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Questions;
using Core;
using Games.Kit;
using Games.Rittai;

namespace Brelvox.Tests.Climbing;

public class RittaiTests
{
    /// <summary>
    /// The rows form a square read from the top, and the start is column 3 of the bottom row. In
    /// the first case Up4 leads to the top row, and Left3 over the ladder L and the block X to the
    /// goal G.
    /// </summary>
    [Theory]
    [InlineData("a ladder leads up", "GXL.. ..... ..... ..... .....", "Up4 Left3")]
    [InlineData("it leans on a plain block only", "GL... ..... ..... ..... .....", "none")]
    [InlineData("a stone is in the way", "GSXL. ..... ..... ..... .....", "none")]
    [InlineData("a short bridge leads away from the block on its left", "GX1XL ..... ..... ..... .....", "Right1 Up4 Left4")]
    [InlineData("beside the goal it lies the other way", "G1XL. ..... ..... ..... .....", "none")]
    [InlineData("a long one follows its marks", "GBB3X ....L ..... ..... .....", "Right1 Up4 Left4")]
    [InlineData("the ground leads under a bridge", "GXL.. ..... XXX1X ..... .....", "Up4 Left3")]
    [InlineData("a pad on the ground leads to its twin on a block", "GA... ..... ...a. ..... .....", "Up2 Left1")]
    [InlineData("not to another number", "GC.A. ..... ...a. ..... .....", "none")]
    [InlineData("a pad without a twin is floor", "GXL.. ..... XXXaX ..... .....", "Up4 Left3")]
    [InlineData("a block is fenced towards a pad", "GXL.. ..a.. XXXXX ..L.. .....", "none")]
    public void Solves(string rule, string rows, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("rittaiwarp", Json.Write(Question(rows)))));

    /// <summary>
    /// The first text gives a single empty cell. The others have nine, with one that doesn't fit: a
    /// W without a number, XB, and a 3 in the last cell.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("G,W, , , , , , , ")]
    [InlineData("G,XB, , , , , , , ")]
    [InlineData("G, , , , , , , ,3")]
    public void Says_what_cannot_be_read(string cells) =>
        Assert.Throws<FormatException>(() => RittaiStage.JsonStageReader(cells.Split(',')));

    [Fact]
    public void A_press_against_the_motion_counts_only_when_made_anew_and_two_axes_add_up()
    {
        using var play = new MazePlay<RittaiWarpController>(
            "rittai",
            Question("G...... ....... ....... ....... ....... ....... .......")
        );
        var input = World.Current.Input;
        // Up is towards greater Z and Left towards smaller X; held together they give both.
        Assert.Equal(new Vector3(-1, 0, 1), Motion(() => input.KeyPressed(Key.Up), () => input.KeyPressed(Key.Left)));
        Assert.False(play.Player.OffersButtons);
        // Up is still held, so Down, pressed against it, doesn't count and he goes on upwards.
        Assert.Equal(new Vector3(0, 0, 1), Motion(() => input.KeyReleased(Key.Left), () => input.KeyPressed(Key.Down)));
        // Down has been held all along, but since it was pressed against the motion he stands
        // still, and the buttons come back.
        Assert.Equal(default, Motion(() => input.KeyReleased(Key.Up), () => play.Wait(1)));
        Assert.True(play.Player.OffersButtons);
        // Released and pressed anew, the same key counts.
        Assert.Equal(new Vector3(0, 0, -1), Motion(() => input.KeyReleased(Key.Down), () => input.KeyPressed(Key.Down)));

        Vector3 Motion(Action first, Action second)
        {
            first();
            second();
            // The first step lets the new input take effect and isn't measured. Only the signs of
            // the next two are compared, so the speed doesn't matter.
            play.Player.Steps(1);
            var from = play.Game.Player!.Body.Position;
            play.Player.Steps(2);
            var moved = play.Game.Player.Body.Position - from;
            return new Vector3(MathF.Sign(moved.X), 0, MathF.Sign(moved.Z));
        }
    }

    [Fact]
    public void A_finger_steers_by_sliding_from_pad_to_pad()
    {
        using var play = new MazePlay<RittaiWarpController>("rittai", Question("G.... ..... ..... ..... ....."));
        var (game, input) = (play.Game, World.Current.Input);
        input.PointerPressed(GamePads.PlaceOf(game.Node, Direction.Left));
        play.Wait(0.2f);
        // The finger isn't lifted in between: moving onto the other pad has to change the
        // direction by itself.
        input.PointerMoved(GamePads.PlaceOf(game.Node, Direction.Up));
        play.Player.Steps(1);
        var from = game.Player!.Body.Position;
        play.Wait(0.2f);
        // Exactly equal, so nothing of the motion to the left is left over after that one step.
        Assert.Equal(from.X, game.Player.Body.Position.X);
        Assert.True(game.Player.Body.Position.Z > from.Z);
        input.PointerReleased(GamePads.PlaceOf(game.Node, Direction.Up));
        play.Player.Steps(2);
        Assert.True(play.Player.OffersButtons);
    }

    [Theory]
    [InlineData("right", 4)]
    [InlineData("left", 1)]
    public void Pressed_against_the_edge_or_a_block_the_walker_is_still_seen_whole(string way, int column)
    {
        // The start is column 3 of the bottom row. To the right the edge stops him in column 4, to
        // the left the block of column 0 stops him in column 1.
        using var play = new MazePlay<RittaiWarpController>("rittai", Question("G.... X.... X.... X.... X...."));
        play.Hold(way, seconds: 2);
        // A cell is one unit wide with its middle at the column's number, so he may be at most
        // 0.15 away from that middle.
        Assert.InRange(play.Game.Player!.Node.Position.X, column - 0.15f, column + 0.15f);
    }

    [Fact]
    public void The_arrow_over_the_walker_goes_and_comes_back_only_under_a_bridge()
    {
        // The bridge lies two cells above the start, in the same column, with open ground under
        // it.
        using var play = new MazePlay<RittaiWarpController>("rittai", Question("GXL.. ..... XXX1X ..... ....."));
        var pointer = play.Game.Node.Find("pointer")!.Group();
        Assert.Equal(1, pointer.Alpha);
        play.Wait(3);
        Assert.Equal(0, pointer.Alpha);
        // Leads under the bridge, where the arrow returns; the second hold leads out on the far
        // side, where it goes again.
        play.Hold("up", seconds: 0.5f);
        play.Wait(0.5f);
        Assert.Equal(1, pointer.Alpha);
        play.Hold("up", seconds: 0.4f);
        play.Wait(0.5f);
        Assert.Equal(0, pointer.Alpha);
    }

    /// <summary>A short cut that the solver doesn't know would spoil a question, a place that it doesn't know could be a trap.</summary>
    [Theory]
    [InlineData("rittai")]
    [InlineData("rittaiwarp")]
    public void However_the_pads_are_held_the_walker_only_gets_where_the_rules_lead(string qtype)
    {
        // The fixed seed gives the same walks in each run, so a failure can be repeated.
        var random = new Random(1);
        foreach (var question in QuestionFile.Read(Project.QuestionsOf(GameRules.All[qtype])).Where((_, i) => i % 5 == 0))
        {
            var stage = RittaiStage.Read(question);
            var body = stage.NewBody();
            var last = stage.Start;
            var held = Vector3.Zero;
            for (var frame = 0; frame < 20_000; frame++)
            {
                // The direction is drawn anew about once in six frames and kept otherwise.
                // Diagonals and standing still are among the draws.
                held = random.Next(6) == 0 ? new Vector3(random.Next(-1, 2), 0, random.Next(-1, 2)) : held;
                var before = body.Touched;
                body.Move(held, 1 / 30f);
                var now = new Footing(body.Cell, body.Position.Y > 0);
                var middle = now.IsUp ? stage.TopOf(now.Cell) : stage.At(now.Cell);
                // Skips frames that say nothing about a cell: the body is more than 0.1 from its
                // middle and touches nothing new, or it has just left what it touched. A new touch
                // is judged at once, wherever in the cell the body is.
                if (
                    body.Touched == before && Vector3.Distance(body.Position, middle) > 0.1f
                    || body.Touched is null && before is not null
                )
                    continue;
                // Compared with the last place noted and not with the last cell: a body that cuts
                // corners may cross several cells without coming near their middles.
                Assert.True(LeadsTo(stage, last, now), $"{question.Text("name")}: from {last} to {now}");
                // A newly touched pad takes him to its landing. The body doesn't go there by
                // itself in this loop, so the test places it. Where the landing is the same
                // footing, nothing is moved.
                last = body.Touched == before ? now : stage.Landing(now);
                if (last != now)
                    body.Place(last.IsUp ? stage.TopOf(last.Cell) : stage.At(last.Cell));
            }
        }
    }

    /// <summary>Open ground is a dot. The pads 1 and 2 are a and c on the ground, A and C on a block. The start is the last cell but one.</summary>
    internal static JsonMap Question(string rows)
    {
        // Signs that aren't listed, such as G, X, L and the digits, stand for themselves.
        var codes = new Dictionary<char, string>
        {
            ['.'] = " ",
            ['a'] = "W1",
            ['c'] = "W2",
            ['A'] = "X1",
            ['C'] = "X2",
        };
        return new()
        {
            ["puzzle"] = rows.Replace(" ", "").Select(object? (cell) => codes.GetValueOrDefault(cell, $"{cell}")).ToList(),
        };
    }

    /// <summary>On foot, and past no pad.</summary>
    private static bool LeadsTo(RittaiStage stage, Footing from, Footing to)
    {
        // Searches in breadth: the list is both the queue and the memory of what was found. It
        // ends when the target turns up or when no new footing is left.
        List<Footing> found = [from];
        for (var i = 0; i < found.Count && !found.Contains(to); i++)
        {
            var here = found[i];
            // A pad with a twin may be reached but not walked on from, since it would carry the
            // walker off. The first footing is exempt, because he may well start out from a pad
            // that he has landed on.
            if (i == 0 || stage.Partner(here.Cell) is null)
                found.AddRange([.. Ways.All.Select(way => stage.Step(here, way)).OfType<Footing>().Except(found)]);
        }
        return found.Contains(to);
    }
}
