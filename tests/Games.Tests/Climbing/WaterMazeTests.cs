/*
 * Checks the water maze from its rules up to the played game: the solver's answers for small
 * stages, the walker's body under random input, and pads and keys in a running game. Stages are
 * written as rows of one character per cell, which Question turns into the JSON the game reads.
 * Solutions are legs such as Up4, a direction and a number of cells, and Walk plays such legs as
 * gestures. The random test compares where the body gets with what the stage's own Step allows,
 * searched by LeadsTo.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Questions;
using Core;
using Games.Kit;
using Games.WaterMaze;

namespace Brelvox.Tests.Climbing;

public class WaterMazeTests
{
    // The start is the last cell but one. A crystal is written C, open water as a dot.
    private const string RaftToGoal = "CX1XG .X... .XL.. ..... .....";
    /// <summary>
    /// The crystal at cell 0 raises the water and the one at cell 3 lowers it again. Down0 and Up0
    /// end on cell 3 but touch its crystal once more, so the raft at cell 8 is up for Down2 to the
    /// goal.
    /// </summary>
    private const string CrystalAmidRafts = "CX1C. .X.1. .XLG. ..... .....";

    /// <summary>
    /// RaftToGoal traced from cell 23: Up2 to 13, Left2 over the ladder at 12 onto the block at 11,
    /// Up2 to 1, Left1 to the crystal at 0, then Right4 over the raised raft at 2 to the goal at 4.
    /// </summary>
    [Theory]
    [InlineData("a ladder leads up", "GXL.. ..... ..... ..... .....", "Up4 Left3")]
    [InlineData("nothing else does", "GX... ..... ..... ..... .....", "none")]
    [InlineData("only to a plain block: this one leans the other way", "GL... ..... ..... ..... .....", "none")]
    [InlineData("a stone is in the way", "GSXL. ..... ..... ..... .....", "none")]
    [InlineData("a raft needs high water", RaftToGoal, "Up2 Left2 Up2 Left1 Right4")]
    [InlineData("a crystal amid rafts is touched twice", CrystalAmidRafts, "Left1 Up2 Left1 Up2 Left1 Right3 Down0 Up0 Down2")]
    [InlineData("without a crystal it stays down", "XX1XG .X... .XL.. ..... .....", "none")]
    [InlineData("the ground leads under a bridge", "GXL.. ..... XXX0X ..... .....", "Up4 Left3")]
    [InlineData("a single piece beside the goal lies the other way", "G0XL. ..... ..... ..... .....", "none")]
    [InlineData("a long one follows its mark", "Gb2XL ..... ..... ..... .....", "Right1 Up4 Left4")]
    [InlineData("beside a stranded raft one can drop", "GXL.. ..1.. XXXXX ..L.. .....", "Left1 Up4 Left2")]
    [InlineData("elsewhere a barrier holds", "GXL.. ..... XXXXX ..L.. .....", "none")]
    public void Solves(string rule, string rows, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("watermaze", Question(rows))));

    /// <summary>
    /// The first stage has a short last row, and the last one puts a block on the start, the last
    /// cell but one.
    /// </summary>
    [Theory]
    [InlineData("G.. ... ..")]
    [InlineData("G?. ... ...")]
    [InlineData("G.. ... ..3")]
    [InlineData("G.. ... XX.")]
    public void Says_what_cannot_be_read(string rows) =>
        Assert.Throws<FormatException>(() => HandMade.Solution("watermaze", Question(rows)));

    [Fact]
    public void Holding_the_pads_leads_the_real_walker_along_the_way_of_the_solver()
    {
        // The added stage brings in legs of zero cells, which have to work as real gestures too.
        foreach (var question in Shipped(every: 7).Append(Json.TryParseMap(Question(CrystalAmidRafts))!))
        {
            var name = question.Text("name");
            using var play = new MazePlay<WaterMazeController>("watermaze", question);
            play.Player.Solve();
            Assert.True(play.Player.WaitUntil(() => play.Player.Right == 1), name);
        }
    }

    /// <summary>A short cut that the solver doesn't know would spoil a question, a place that it doesn't know could be a trap.</summary>
    [Fact]
    public void However_the_pads_are_held_the_walker_only_gets_where_the_rules_lead()
    {
        // A fixed seed repeats the same walks, so a failure can be reproduced.
        var random = new Random(1);
        foreach (var question in Shipped(every: 3))
        {
            var stage = WaterMazeStage.Read(question);
            var body = new WaterMazeWalker(stage);
            var last = stage.Start;
            var held = Vector3.Zero;
            for (var frame = 0; frame < 30_000; frame++)
            {
                // The direction changes on average every sixth frame and can be diagonal or none.
                // 30,000 frames of a thirtieth of a second make 1000 seconds of walking per
                // question.
                if (random.Next(6) == 0)
                    held = new Vector3(random.Next(-1, 2), 0, random.Next(-1, 2));
                body.Move(held, 1 / 30f);
                var cell = body.Cell;
                // Height is left out of the distance, so that a walker on a block counts as being
                // at the middle of his cell too.
                var isOnTheCell =
                    body.Touched is not null || Vector3.Distance(body.Position with { Y = 0 }, stage.At(cell)) < 0.25f;
                // Heights between ground and block top belong to a climb or a fall and are no spot
                // of the rules. Skipping the cell last recorded also keeps a crystal from
                // switching again while he lingers on it.
                if (!isOnTheCell || cell == last.Cell || body.Position.Y is not (0 or StageSpace.BlockHeight))
                    continue;
                // No game runs here to switch the water, so the test does it, and before the new
                // spot is built: LeadsTo must compare with the water as it is after the touch.
                body.IsUpwater ^= stage[cell] == WaterMazeStage.Crystal;
                var now = new Spot(cell, body.Position.Y > 0, body.IsUpwater);
                Assert.True(LeadsTo(stage, last, now), $"{question.Text("name")}: from {last} to {now}");
                last = now;
            }
        }
    }

    [Fact]
    public void A_crystal_answers_again_only_when_the_water_has_settled_and_high_water_closes_the_ladder()
    {
        using var play = Play(RaftToGoal);
        // The last Left1 returns to the crystal while the water still moves, so it stays high
        // instead of being switched back.
        Walk(play, "Up2 Left2 Up2 Left1 Right1 Left1");
        var body = play.Game.Player!.Body;
        Assert.True(body.IsUpwater);
        // Right1 from the block at 11 would lead down the ladder at 12. With high water he stays
        // on the block.
        Walk(play, "Right1 Down2 Right1");
        Assert.Equal((11, StageSpace.BlockHeight), (body.Cell, body.Position.Y));
        Walk(play, "Up2 Left1");
        Assert.False(body.IsUpwater);
    }

    [Fact]
    public void The_buttons_are_locked_while_a_pad_is_held_and_letting_go_at_the_goal_does_not_free_them()
    {
        using var play = Play("..... ..... ...G. ...X. ...L.");
        var input = World.Current.Input;
        play.Hold("right", 0.1f);
        Assert.True(play.Player.OffersButtons);
        var pad = GamePads.PlaceOf(play.Game.Node, Direction.Up);
        // Pressed without a release, because the pad must still be held when the goal ends the
        // input.
        input.PointerPressed(pad);
        play.Wait(0.1f);
        Assert.False(play.Player.OffersButtons);
        Assert.True(play.Player.WaitUntil(() => !play.Game.TakesInput));
        input.PointerReleased(pad);
        play.Player.Steps(1);
        Assert.False(play.Player.OffersButtons);
        play.Wait(3);
        Assert.Equal(1, play.Player.Right);
    }

    [Fact]
    public void The_last_pad_pressed_leads_while_the_opposite_one_is_still_held()
    {
        using var play = Play("G...... ....... ....... ....... ....... ....... .......");
        var input = World.Current.Input;
        input.KeyPressed(Key.Right);
        play.Wait(0.2f);
        input.KeyPressed(Key.Left);
        play.Wait(0.2f);
        // Checking each frame by itself catches a single frame in which the older key wins, which
        // a comparison of start and end would miss.
        for (var frame = 0; frame < 12; frame++)
        {
            var before = play.Game.Player!.Body.Position.X;
            play.Player.Steps(1);
            Assert.True(play.Game.Player.Body.Position.X < before, $"turned back in frame {frame}");
        }
        input.KeyReleased(Key.Left);
        input.KeyReleased(Key.Right);
    }

    /// <summary>
    /// Takes the questions at index 0, every, twice every and so on. The file is read only when the
    /// result is enumerated, and every must not be 0.
    /// </summary>
    private static IEnumerable<JsonMap> Shipped(int every) =>
        QuestionFile.Read(Project.QuestionsOf(GameRules.All["watermaze"])).Where((_, i) => i % every == 0);

    private static bool LeadsTo(WaterMazeStage stage, Spot from, Spot to)
    {
        // Between the middles of two cells a walker can brush past some others.
        var seen = new HashSet<Spot> { from };
        var open = new Stack<Spot>(seen);
        // Spots go into seen before their water is compared. One with switched water therefore
        // counts as reached but is not searched further, so a way may end at a crystal but not run
        // on past it. As a spot is pushed only when new, circles end.
        while (open.TryPop(out var here))
            foreach (var way in Ways.All)
                if (stage.Step(here, way) is { } next && seen.Add(next) && next.IsUpwater == from.IsUpwater)
                    open.Push(next);
        return seen.Contains(to);
    }

    /// <summary>
    /// SelectMany is lazy: Show is called for a leg only after the gestures of the legs before it
    /// have been made.
    /// </summary>
    private static void Walk(MazePlay<WaterMazeController> play, string legs)
    {
        foreach (var gesture in legs.Split(' ').SelectMany(((IPlaysMoves)play.Game).Show))
            gesture.Make(World.Current.Input, World.Current.Step);
    }

    private static MazePlay<WaterMazeController> Play(string rows) => new("watermaze", Json.TryParseMap(Question(rows))!);

    /// <summary>
    /// A crystal becomes "XB", as it lies on a block and one character can't say both. "GC." gives
    /// the cells "G", "XB" and " "; other characters pass unchanged, so bad ones reach the reader.
    /// </summary>
    private static string Question(string rows) =>
        Json.Write(
            new JsonMap
            {
                ["stage"] = rows.Split(' ')
                    .Select(row =>
                        row.Select(cell =>
                                cell switch
                                {
                                    'C' => "XB",
                                    '.' => " ",
                                    _ => $"{cell}",
                                }
                            )
                            .ToList()
                    )
                    .ToList(),
            }
        );
}
