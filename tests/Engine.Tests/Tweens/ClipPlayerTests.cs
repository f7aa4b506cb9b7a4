/*
 * Checks ClipPlayer, which plays named clips, reports their marks and picks the next clip by
 * trigger, value or idle setting. The constructor builds one player with three clips that all
 * tests share, and its mark handlers write the mark and the frame to told. Tests start a clip,
 * step the world at 30 frames a second and compare told, the state and the node's values.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.Engine.Tweens;

namespace Brelvox.Tests.Tweens;

public class ClipPlayerTests
{
    private readonly World world = new();
    private readonly Node node = new("shutter");
    private readonly ClipPlayer player;
    private readonly List<string> told = [];

    /// <summary>
    /// "Play" moves for 0.2 seconds and waits 0.1, so its marks fall 6 and 9 frames after its
    /// start, and "Breathe" follows. "Nothing drawn yet" changes no value and names no next clip.
    /// </summary>
    public ClipPlayerTests() =>
        player = node.Add<ClipPlayer>()
            .Add("Breathe", clip => clip.Append(node.ScaleTo(1.2f, 0.5f)).Append(node.ScaleTo(1, 0.5f)).Loop())
            .Add("Play", clip => clip.Append(node.MoveYTo(50, 0.2f)).Mark("closed").Wait(0.1f).Mark("ended"), next: "Breathe")
            .Add("Nothing drawn yet", clip => clip.Wait(0.1f).Mark("ended"))
            .When("Activated", 1, "Play")
            .When("Activated", 0, "Breathe")
            .OnMark("closed", () => told.Add($"closed {GameTime.Frame}"))
            .OnMark("ended", () => told.Add($"ended {GameTime.Frame}"));

    [Fact]
    public void Marks_are_reached_in_time_and_the_next_clip_follows()
    {
        player.SetTrigger("Play");
        world.Steps(9);
        Assert.Equal(["closed 6", "ended 9"], told);
        Assert.Equal("Breathe", player.State);
        player.Play("Nothing drawn yet");
        world.Steps(3);
        Assert.Equal("ended 12", told[^1]);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void At_any_speed_no_mark_is_lost()
    {
        // One frame now covers 100/30, about 3.3 seconds, far beyond the 0.3 of the clip, so both
        // marks fall into frame 1 and must keep their order.
        player.Speed = 100;
        player.Play("Play");
        world.Steps(1);
        Assert.Equal(["closed 1", "ended 1"], told);
    }

    [Fact]
    public void A_value_plays_its_clip_only_when_it_changes()
    {
        player.SetInteger("Activated", 1);
        world.Steps(3);
        // Had the same value started the clip again after three frames, "closed" would come in
        // frame 9 instead of 6.
        player.SetInteger("Activated", 1);
        world.Steps(3);
        Assert.Equal(["closed 6"], told);
        player.SetInteger("Activated", 0);
        Assert.Equal("Breathe", player.State);
    }

    [Fact]
    public void A_clip_that_is_cut_off_puts_back_what_it_changed()
    {
        player.Play("Play");
        world.Steps(3);
        player.Play("Breathe");
        // Y goes back inside the call to Play, before any further step.
        Assert.Equal(0, node.Y);
        world.Steps(10);
        node.SetActive(false);
        Assert.Equal(Vector3.One, node.Scale);
        world.Steps(10);
        Assert.Equal(Vector3.One, node.Scale);
        Assert.Empty(told);
    }

    [Fact]
    public void The_idle_clip_comes_back_with_the_object_and_with_each_question()
    {
        player.Idle = "Breathe";
        world.Steps(2);
        Assert.Equal("Breathe", player.State);
        node.Scope = new Scope();
        player.Play("Play");
        world.Steps(3);
        node.Scope.End();
        Assert.Equal(0, node.Y);
        node.Scope = new Scope();
        // Set after the cut, this must stay: the clip puts its values back once, when it ends, and
        // not again later.
        node.Y = 7;
        world.Steps(20);
        Assert.Equal("Breathe", player.State);
        Assert.NotEqual(1, node.Zoom);
        Assert.Equal(7, node.Y);
        Assert.Empty(told);
        node.SetActive(false);
        node.SetActive(true);
        world.Steps(2);
        Assert.True(player.IsPlaying);
    }
}
