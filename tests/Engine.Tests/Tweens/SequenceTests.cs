/*
 * Checks how a sequence lays out its parts in time, and what it calls when it loops, is eased,
 * killed or put at another time. Tests build a sequence on a node, step the world at 30 frames a
 * second, and compare values and the list told. Tell adds the frame number to an entry, so a wrong
 * frame shows up as well as a wrong order.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.Engine.Tweens;

namespace Brelvox.Tests.Tweens;

public class SequenceTests
{
    private readonly World world = new();
    private readonly Node node = new("piece");
    private readonly List<string> told = [];

    [Fact]
    public void Parts_follow_each_other_or_go_together()
    {
        // The delay holds the parts back for 3 frames, though OnStart comes in frame 1. The move
        // runs from 3 to 9, and the joined scale starts after its own delay at 6. Call with a time
        // counts from the start of the sequence, wherever it is written: 3 + 1.5 frames, so frame
        // 5. After the wait the inner sequence runs from 12 to 15.
        Tween
            .Sequence(node)
            .Call(Tell("first"))
            .Append(node.MoveXTo(1, 0.2f).OnStart(Tell("move")).OnComplete(Tell("moved")))
            .Join(node.ScaleTo(2, 0.1f).Delay(0.1f).OnStart(Tell("grow")))
            .Wait(0.1f)
            .Append(Tween.Sequence(node).Append(node.MoveXTo(0, 0.1f).OnStart(Tell("back"))).Call(Tell("inner end")))
            .Call(0.05f, Tell("inserted"))
            .Delay(0.1f)
            .OnStart(Tell("start"))
            .OnComplete(Tell("complete"));
        world.Steps(30);
        Assert.Equal(
            ["start 1", "first 3", "move 3", "inserted 5", "grow 6", "moved 9", "back 12", "inner end 15", "complete 15"],
            told
        );
        Assert.Equal(0, node.X);
    }

    [Fact]
    public void However_long_a_step_is_all_happens_in_order_and_nothing_is_lost()
    {
        Tween
            .Sequence(node)
            .Append(node.MoveXTo(5, 0.1f))
            .Append(node.MoveBy(new Vector2(2, 0), 0.1f).OnComplete(() => told.Add($"at {node.X}")))
            .Append(node.MoveXTo(1, 0.1f))
            .Mark("done")
            .OnMark(told.Add)
            .Loop(2)
            .OnStep(() => told.Add("round"));
        // A single step of ten seconds covers both rounds of 0.3 seconds, so each callback has to
        // be caught up on in order within one call.
        world.Tweens.Step(10, 10);
        Assert.Equal(["at 7", "done", "round", "at 7", "done", "round"], told);
        Assert.Equal(1, node.X);
    }

    [Theory]
    [InlineData(Loops.Restart, "1 2 1 2 1 2", "call call call")]
    [InlineData(Loops.Yoyo, "1 2 1 0 1 2", "call call")]
    [InlineData(Loops.Incremental, "1 2 3 4 5 6", "call call call")]
    public void Loops_take_all_parts_along_and_call_on_the_way_forward(Loops kind, string expected, string calls)
    {
        Tween
            .Sequence(node)
            .Append(node.MoveBy(new Vector2(1, 0), 1 / 30f))
            .Append(node.MoveBy(new Vector2(1, 0), 1 / 30f))
            .Call(() => told.Add("call"))
            .Loop(3, kind);
        // Select is lazy: the world is stepped only when string.Join reads the values, once for
        // each. So told must be checked after that, and reading shown twice would step the world
        // again.
        var shown = Enumerable
            .Range(0, 6)
            .Select(_ =>
            {
                world.Step();
                return MathF.Round(node.X);
            });
        Assert.Equal(expected, string.Join(' ', shown));
        Assert.Equal(calls, string.Join(' ', told));
    }

    [Fact]
    public void Endless_rounds_begin_at_the_first_start_values()
    {
        node.X = 3;
        Tween
            .Sequence(node)
            .Append(node.MoveXTo(10, 0.1f))
            .Append(node.MoveXTo(20, 0.1f))
            .Append(node.ScaleTo(0, 0.1f))
            .Wait(0.1f)
            .Loop();
        // A round takes 12 frames, so this stops one frame into the sixth. X has to be on its way
        // from 3 again, not from 20, and the scale has to be back at 1 after shrinking to 0.
        world.Steps(12 * 5 + 1);
        Assert.InRange(node.X, 3, 9.9f);
        Assert.Equal(1, node.Zoom);
    }

    [Fact]
    public void An_ease_over_the_whole_bends_the_time_of_its_parts_and_calls_once()
    {
        Tween
            .Sequence(node)
            .Append(node.MoveXTo(100, 0.5f).Ease(Ease.Linear))
            .Append(node.MoveYTo(100, 0.5f).Ease(Ease.Linear).OnStart(Tell("turn")))
            .Ease(Ease.InQuad);
        // Half of the time squared is a quarter: the sequence stands at 0.25 of its 1 second,
        // which is the middle of the first move, so X is 50.
        world.Steps(15);
        Assert.Equal(50, node.X, 0.1f);
        world.Steps(15);
        Assert.Equal(new Vector3(100, 100, 0), node.Position);

        told.Clear();
        Tween
            .Sequence(node)
            .Append(node.MoveXTo(0, 0.1f))
            .Call(() => told.Add("once"))
            .Append(node.MoveXTo(50, 0.1f))
            .Ease(Ease.Flash);
        world.Steps(10);
        Assert.Equal(["once"], told);
        Assert.Equal(50, node.X);
    }

    [Fact]
    public void Killed_it_ends_the_parts_under_way_but_not_those_to_come()
    {
        var sequence = Tween
            .Sequence(node)
            .Append(node.MoveXTo(1, 0.1f).OnEnd(Tell("past")))
            .Append(node.MoveXTo(2, 0.1f).OnEnd(Tell("present")))
            .Append(node.MoveXTo(3, 0.1f).OnEnd(Tell("future")))
            .OnEnd(Tell("whole"));
        // After 4 frames the first part is over, the second is one frame in and the third has not
        // begun, so Kill ends just the second and the whole.
        world.Steps(4);
        sequence.Kill();
        world.Steps(10);
        Assert.Equal(["past 3", "present 4", "whole 4"], told);
    }

    [Fact]
    public void Killing_all_of_one_object_leaves_the_rest_of_a_shared_sequence()
    {
        var host = new Node("host");
        // Both sequences belong to host, but pulse has only parts that change node. With those
        // killed nothing is left of it, while shared still has its move of host.
        var pulse = Tween.Sequence(host).Append(node.ScaleTo(2, 0.1f)).Append(node.ScaleTo(1, 0.1f)).Loop();
        var shared = Tween.Sequence(host).Append(node.MoveXTo(9, 0.2f)).Append(host.MoveXTo(9, 0.2f));
        world.Steps(1);
        node.KillTweens();
        Assert.True(pulse.IsOver);
        Assert.False(shared.IsOver);
        world.Steps(12);
        Assert.True(node.X < 9);
        Assert.Equal(9, host.X);
    }

    [Fact]
    public void It_can_be_put_at_another_time_without_calls_for_what_lies_between()
    {
        var sequence = Tween
            .Sequence(node)
            .Append(node.MoveXTo(10, 1).Ease(Ease.Linear))
            .Mark("middle")
            .Append(node.MoveXTo(0, 1).Ease(Ease.Linear))
            .Mark("end")
            .OnMark(told.Add);
        // 1.5 seconds is half way through the second move. "middle" at 1 second is jumped over and
        // not told, but it is told once the sequence, put back to 0.5, plays past it.
        sequence.JumpTo(1.5f);
        Assert.Equal(5, node.X, 0.001f);
        world.Steps(3);
        Assert.Empty(told);
        sequence.JumpTo(0.5f);
        Assert.Equal(5, node.X, 0.001f);
        world.Steps(15);
        Assert.Equal(10, node.X);
        world.Steps(30);
        Assert.Equal(["middle", "end"], told);
        Assert.True(sequence.HasCompleted);
    }

    /// <summary>
    /// The frame is read when the action runs, not when it is made.
    /// </summary>
    private Action Tell(string what) => () => told.Add($"{what} {GameTime.Frame}");
}
