/*
 * Checks single tweens: when they end, on which value, which callbacks they make, and how they
 * behave when killed, paused, looped or mixed with others. Most tests start tweens on a shared
 * node, step the world at 30 frames a second and compare the node's values with the entries
 * callbacks left in told. Frame counts follow from seconds times 30, rounded up. Many checks are
 * exact on purpose, because a tween has to land on its target without a rounding error.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Engine.Tweens;

namespace Brelvox.Tests.Tweens;

public class TweenTests
{
    private readonly World world = new();
    private readonly Node node = new("piece");
    private readonly List<string> told = [];

    /// <summary>
    /// Even a tween of zero seconds takes one frame, and 0.25 seconds, or 7.5 frames, take 8. As a
    /// float 1.1 is slightly more than 1.1, so strict rounding up would give 34 frames; the tween
    /// must still end in 33.
    /// </summary>
    [Theory]
    [InlineData(0f, 1)]
    [InlineData(0.01f, 1)]
    [InlineData(0.1f, 3)]
    [InlineData(0.25f, 8)]
    [InlineData(0.7f, 21)]
    [InlineData(1.1f, 33)]
    [InlineData(8.1f, 243)]
    public void It_ends_in_the_very_frame_and_on_the_very_value(float seconds, int frames)
    {
        var endedIn = 0L;
        node.MoveXTo(0.3f, seconds).OnComplete(() => endedIn = GameTime.Frame);
        // Two frames more than needed, so that a late end is reported with its frame instead of as
        // 0.
        world.Steps(frames + 2);
        Assert.Equal(frames, endedIn);
        Assert.Equal(0.3f, node.X);
    }

    [Fact]
    public void Every_ease_goes_from_start_to_end_and_the_named_ones_keep_their_character()
    {
        // Reflection collects the public fields of type Ease, so a new one is checked without
        // touching this test. Eases made by a method, such as OutBackBy, are not among them.
        var eases = typeof(Ease)
            .GetFields()
            .Where(f => f.FieldType == typeof(Ease))
            .ToDictionary(f => f.Name, f => (Ease)f.GetValue(null)!);
        foreach (var (name, ease) in eases)
        {
            Assert.True(MathF.Abs(ease.At(0)) < 0.0001f, name);
            Assert.True(MathF.Abs(ease.At(1) - 1) < 0.0001f, name);
            if (name.StartsWith("InOut", StringComparison.Ordinal))
                Assert.True(MathF.Abs(ease.At(0.5f) - 0.5f) < 0.0001f, name);
        }
        // The named eases are held to their shape: the default is past half way at half time,
        // OutBack overshoots by a tenth, OutBounce never goes beyond 1.
        Assert.Equal(0.75f, Ease.Default.At(0.5f));
        Assert.Equal(1.1f, Max(Ease.OutBack), 0.01f);
        Assert.Equal(1f, Max(Ease.OutBackBy(0)), 0.0001f);
        Assert.Equal(1f, Max(Ease.OutBounce), 0.0001f);
        Assert.True(Max(Ease.OutElastic) > 1.2f);
        Assert.Equal([0, 1, 0, 1], new[] { 0, 1 / 3f, 2 / 3f, 1 }.Select(t => MathF.Round(Ease.Flash.At(t), 3)));

        // Samples 101 points from 0 to 1, which is why the peak of OutBack is compared with a
        // tolerance.
        static float Max(Ease ease) => Enumerable.Range(0, 101).Max(i => ease.At(i / 100f));
    }

    [Fact]
    public void Of_two_on_one_value_the_later_made_wins_and_its_end_comes_last()
    {
        // Both moves run for the same 6 frames and write X. The later made one writes last, and
        // the two ends are told in the order of making.
        node.MoveXTo(100, 0.2f).OnEnd(() => told.Add("hide"));
        node.MoveTo(new Vector2(-50, 7), 0.2f).OnEnd(() => told.Add("show"));
        world.Steps(3);
        Assert.True(node.X < 0);
        world.Steps(3);
        Assert.Equal(new Vector3(-50, 7, 0), node.Position);
        Assert.Equal(["hide", "show"], told);
    }

    [Fact]
    public void What_moves_in_steps_moves_in_the_same_frames_as_all_else_at_that_pace_and_reaches_its_turning_points()
    {
        var other = new Node("other");
        node.MoveXTo(3, 0.1f).Ease(Ease.Linear).Loop(Loops.Yoyo).InSteps();
        world.Steps(2);
        // Started after frame 2, yet it moves in frames 3, 6 and 9 like the first: the pace is
        // shared and not counted from each tween's start. At 10 units a second it gains 1 in three
        // frames.
        other.MoveXTo(20, 2).Ease(Ease.Linear).Loop().InSteps();
        var moves = new List<string>();
        for (var frame = 3; frame <= 11; frame++)
        {
            var (x, otherX) = (node.X, other.X);
            world.Steps(1);
            // Only frames in which something moved are noted, so the list also proves that the
            // frames between them are still.
            if (node.X != x || other.X != otherX)
                moves.Add($"{frame}: {node.X}, {other.X}");
        }
        Assert.Equal(["3: 3, 0", "6: 0, 1", "9: 3, 2"], moves);
    }

    [Theory]
    [InlineData(Loops.Restart, "1 2 1 2 1 2")]
    [InlineData(Loops.Yoyo, "1 2 1 0 1 2")]
    [InlineData(Loops.Incremental, "1 2 3 4 5 6")]
    public void Loops_go_round_after_one_delay(Loops kind, string expected)
    {
        var rounds = 0;
        var tween = node.MoveXTo(2, 2 / 30f).Ease(Ease.Linear).Delay(0.1f).Loop(3, kind).OnStep(() => rounds++);
        // The delay takes these three frames. It comes once: if each round had it, the list below
        // would show further frames without movement.
        world.Steps(3);
        Assert.Equal(0, node.X);
        var shown = Enumerable
            .Range(0, 6)
            .Select(_ =>
            {
                // Runs only when string.Join reads the values, so the rounds and the end have to
                // be checked after it.
                world.Step();
                return MathF.Round(node.X);
            });
        Assert.Equal(expected, string.Join(' ', shown));
        Assert.Equal(3, rounds);
        Assert.True(tween.HasCompleted);
    }

    [Theory]
    [InlineData(270, 180, 225)]
    [InlineData(-90, 180, -135)]
    [InlineData(350, 10, 360)]
    public void It_turns_the_short_way(float from, float to, float halfWay)
    {
        node.Angle = from;
        node.TurnTo(to, 0.2f).Ease(Ease.Linear);
        world.Steps(3);
        Assert.Equal(halfWay, node.Angle, 0.001f);
        world.Steps(3);
        Assert.Equal(to, node.Angle);
    }

    [Theory]
    [InlineData(1, 270)]
    [InlineData(2, 0)]
    [InlineData(3, 270)]
    public void A_turn_in_space_that_goes_there_and_back_ends_where_its_last_round_does(int rounds, float yaw)
    {
        node.TurnTo(new Vector3(0, 270, 0), 0.1f).Loop(rounds, Loops.Yoyo);
        world.Steps(12);
        Assert.Equal(yaw, node.Angles.Y, 0.001f);
    }

    [Fact]
    public void Relative_turns_at_once_add_up_also_beyond_half_a_turn()
    {
        // 260 - 40 - 40 is 180, so the node ends up looking backwards. The turns overlap in time,
        // so each has to add its own share instead of writing a whole rotation over the others.
        node.TurnBy(Vector3.UnitY, 260, 0.5f);
        node.TurnBy(Vector3.UnitY, -40, 0.3f).Delay(0.1f);
        node.TurnBy(Vector3.UnitY, -40, 0.2f).Delay(0.2f);
        world.Steps(20);
        var ahead = Vector3.Transform(Vector3.UnitZ, node.Rotation);
        Assert.True(Vector3.Distance(-Vector3.UnitZ, ahead) < 0.0001f, $"{ahead}");

        node.Angles = Vector3.Zero;
        for (var i = 0; i < 40; i++)
        {
            node.TurnBy(90, 0.1f);
            world.Steps(3);
        }
        // 40 quarter turns are 3600 degrees: the angle is not wrapped at 360, and no error may
        // build up, as the comparison is exact.
        Assert.Equal(3600, node.Angle);
    }

    [Fact]
    public void A_killed_one_stays_where_it_is_or_goes_to_its_end_and_says_so()
    {
        node.MoveXTo(90, 0.3f).Ease(Ease.Linear).OnComplete(() => told.Add("complete")).OnEnd(() => told.Add("end"));
        world.Steps(3);
        node.KillTweens();
        world.Steps(20);
        // Three of nine frames give 90 / 3 = 30. Without complete the value stays there, and only
        // OnEnd is called.
        Assert.Equal(30, node.X, 0.001f);
        Assert.Equal(["end"], told);

        told.Clear();
        var pulse = node.ScaleTo(2, 0.3f)
            .Loop(Loops.Yoyo)
            .Id("pulse")
            .OnComplete(() => told.Add("complete"))
            .OnEnd(() => told.Add("end"));
        world.Steps(3);
        // An endless loop has no last round, but killing it with complete still brings it to its
        // target and counts as completed.
        world.Tweens.Kill("pulse", complete: true);
        Assert.Equal(2, node.Zoom);
        Assert.Equal(["complete", "end"], told);
        Assert.True(pulse.HasCompleted);

        told.Clear();
        var blink = node.ScaleTo(1, 0.1f).Loop().OnComplete(() => told.Add("complete"));
        world.Steps(3);
        blink.Kill(complete: true);
        Assert.Equal(["complete"], told);

        told.Clear();
        // Declared first because the lambda has to capture it; it is set by the time a step makes
        // the call. Killing a tween from its own update must complete it once and not a second
        // time when the step goes on.
        Tween? slide = null;
        slide = node.MoveXTo(500, 1).OnUpdate(() => slide!.Kill(complete: true)).OnComplete(() => told.Add("complete"));
        world.Steps(1);
        Assert.Equal(500, node.X);
        Assert.Equal(["complete"], told);
    }

    private sealed class Killer : Component
    {
        public Tween? Tween;

        /// <summary>
        /// Kill normally calls OnEnd, as the test above shows. Called while the owner is being
        /// destroyed, it must stay silent.
        /// </summary>
        protected override void OnDestroyed() => Tween?.Kill();
    }

    [Theory]
    [InlineData("owner destroyed")]
    [InlineData("owner destroyed in a pause")]
    [InlineData("question over")]
    [InlineData("scene left")]
    public void It_goes_without_a_word_when(string what)
    {
        // Has to be set before the tweens are made, so that they belong to the scope that one of
        // the cases ends.
        node.Scope = new Scope();
        var tween = node.MoveXTo(90, 0.3f).OnComplete(() => told.Add("complete")).OnEnd(() => told.Add("end"));
        // The call is due in frame 6, after the cut in frame 3, so it shows whether sequences go
        // silent as well.
        Tween.Sequence(node).Wait(0.2f).Call(() => told.Add("call"));
        node.Add<Killer>(killer => killer.Tween = tween);
        world.Steps(3);
        switch (what)
        {
            case "owner destroyed":
                node.Destroy();
                break;
            case "owner destroyed in a pause":
                tween.Paused = true;
                node.Destroy();
                break;
            case "question over":
                node.Scope.End();
                break;
            case "scene left":
                Scenes.Register("other", _ => { });
                Scenes.Load("other");
                break;
        }
        world.Steps(20);
        Assert.Empty(told);
        Assert.True(tween.IsOver);
        Assert.False(tween.HasCompleted);
    }

    [Fact]
    public void What_fails_is_logged_and_stops_nothing_else()
    {
        using var log = new HeardLog();
        // Keeps the expected errors off the console; HeardLog still collects them for the checks
        // below.
        Log.ConsoleLevel = LogLevel.Error + 1;
        node.MoveXTo(1, 0.1f).OnStart(() => throw new InvalidOperationException("first"));
        Tween
            .Sequence(node)
            .Append(Tween.Count(node, 0, 9, 0.1f, _ => throw new InvalidOperationException("second")))
            .Append(node.MoveYTo(1, 0.1f))
            .Call(() => told.Add("answered"));
        world.Steps(7);
        Log.ConsoleLevel = LogLevel.Warning;
        Assert.Equal(new Vector3(1, 1, 0), node.Position);
        Assert.Equal(["answered"], told);
        // One line for each failing callback: the count runs over three frames, yet its failure is
        // logged once. The node's name in the line tells whose tween it was.
        Assert.Equal(2, log.Lines.Count());
        Assert.All(log.Lines, line => Assert.Contains("piece", line));
    }

    [Fact]
    public void Game_time_stands_still_in_a_pause_and_real_time_goes_on()
    {
        GameTime.Scale = 0;
        // Even a move of zero seconds needs game time to pass, so it waits through the pause and
        // ends in the first frame after it.
        node.MoveXTo(5, 0);
        node.MoveYTo(5, 0.1f).RealTime();
        world.Steps(3);
        Assert.Equal(new Vector3(0, 5, 0), node.Position);
        GameTime.Scale = 1;
        world.Steps(1);
        Assert.Equal(5, node.X);
    }

    [Fact]
    public void Waits_for_tweens_add_up_exactly()
    {
        node.Add<Killer>()
            .Run(async () =>
            {
                await Wait.Frame();
                // A long tween on the same node, still running, must not hold up the waits for the
                // short ones.
                node.ScaleTo(2, 9);
                for (var i = 1; i <= 5; i++)
                    await node.MoveXTo(i, 0.2f);
                told.Add($"{GameTime.Frame}");
            });
        world.Steps(40);
        // One frame for the first wait and five times six for the moves: 31. A frame lost between
        // the end of one move and the start of the next would raise the number.
        Assert.Equal(["31"], told);
    }

    [Fact]
    public void From_sets_the_start_at_once_and_others_read_it_when_they_begin()
    {
        node.FadeTo(1, 0.2f).From(0).Ease(Ease.Linear);
        Assert.Equal(0, node.Group().Alpha);
        node.ScaleTo(1, 0.2f).From(0.5f);
        Assert.Equal(new Vector3(0.5f), node.Scale);
        node.MoveXTo(10, 0.2f).Ease(Ease.Linear).Delay(0.1f);
        // Set after the tween was made but before its delay is over. The move starts from 4 and is
        // at 7 half way; had it read X when made, it would be at 5.
        node.X = 4;
        world.Steps(3);
        Assert.Equal(0.5f, node.Group().Alpha, 0.0001f);
        world.Steps(3);
        Assert.Equal(7, node.X, 0.0001f);
        Assert.Equal(1, node.Group().Alpha);
    }

    [Fact]
    public void A_cell_of_a_grid_can_be_moved_until_its_place_changes()
    {
        var grid = new Node("grid") { Size = new Vector2(400, 100) }.Add<GridLayout>(layout => layout.Columns = 4);
        var first = new Node("first", grid.Node);
        var second = new Node("second", grid.Node);
        world.Steps(1);
        var place = second.Position;
        second.MoveBy(new Vector2(0, 30), 0.1f);
        world.Steps(5);
        // The move has been over for two frames and the layout has not undone it, because the
        // cell's place is still the same.
        Assert.Equal(place.Y + 30, second.Y, 0.001f);
        first.Destroy();
        world.Steps(1);
        // Four columns in a width of 400 are 100 each. With the first cell gone the second moves
        // up by one column, and the 30 it was moved down are dropped.
        Assert.Equal(place - new Vector3(100, 0, 0), second.Position);
        second.Y += 20;
        // Places the cells at once and takes back the change, even though the cell's place is the
        // same as before.
        grid.PlaceNow();
        Assert.Equal(place.Y, second.Y);
    }

    [Fact]
    public void A_path_is_walked_at_constant_speed_through_its_points()
    {
        var last = node.Position;
        var steps = new List<float>();
        var closest = float.MaxValue;
        node.MoveAlong([new Vector3(50, 0, 0), new Vector3(200, 100, 0), new Vector3(400, 30, 0)], 2)
            .Ease(Ease.Linear)
            .OnUpdate(() =>
            {
                steps.Add(Vector3.Distance(last, node.Position));
                last = node.Position;
                closest = MathF.Min(closest, Vector3.Distance(last, new Vector3(200, 100, 0)));
            });
        world.Steps(60);
        Assert.Equal(new Vector3(400, 30, 0), node.Position);
        // The middle point may fall between two frames, so the nearest frame need only be closer
        // to it than the longest step. A path cutting the corner would stay farther away.
        Assert.True(closest < steps.Max());
        Assert.InRange(steps.Min(), steps.Max() * 0.98f, steps.Max());
    }

    [Fact]
    public void Frames_in_which_tweens_only_run_make_no_garbage()
    {
        var other = new Node("other");
        node.MoveTo(new Vector2(100, 100), 60);
        node.TurnBy(-360, 4).Loop();
        node.ShakePosition(5, 60);
        node.FadeTo(0, 0.5f).Loop(Loops.Yoyo);
        Tween
            .Sequence(other)
            .Append(other.ScaleTo(2, 0.1f))
            .Join(other.HopTo(new Vector2(9, 9), 50, 0.2f))
            .Wait(0.1f)
            .Call(() => { })
            .Loop();
        // The first hundred steps are not measured: tweens start in them and code runs for the
        // first time, which may allocate.
        for (var i = 0; i < 100; i++)
            world.Tweens.Step(1 / 30f, 1 / 30f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // The loops begin new rounds within these steps, so that is measured too. Only the tweens
        // are stepped, which keeps what the rest of the world allocates out of the count.
        for (var i = 0; i < 100; i++)
            world.Tweens.Step(1 / 30f, 1 / 30f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
