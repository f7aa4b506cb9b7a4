/*
 * Checks how the two singleton bases make, keep and replace their one instance when scenes change
 * or the game closes, and how the back key's handler limits presses. Each test gets a fresh World,
 * and ChangeScene loads an empty scene to show what survives. Two small nested classes stand for
 * the services under test.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Utils;
using Brelvox.Utils.V2;

namespace Brelvox.Tests.Foundation;

public class SingletonTests
{
    private readonly World world = new();

    [Fact]
    public void One_that_is_needed_is_made_set_up_once_and_survives_scenes()
    {
        var service = OldService.Instance;
        // The node is named after the full type name, in which .NET puts a plus sign before a
        // nested class.
        Assert.Equal((1, "Brelvox.Tests.Foundation.SingletonTests+OldService"), (service.SetUps, service.Node.Name));
        ChangeScene();
        Assert.Same(service, OldService.Instance);
        Assert.Equal(1, service.SetUps);
    }

    [Fact]
    public void One_found_in_a_scene_goes_with_it_and_a_second_one_is_reported()
    {
        var placed = new Node("placed").Add<OldService>();
        // Opened after the first was placed, so the one line expected can come just from the
        // second.
        using var log = new HeardLog();
        new Node("second").Add<OldService>();

        Assert.Same(placed, OldService.Instance);
        Assert.Equal(["Brelvox.Tests.Foundation.SingletonTests+OldService is duplicated"], log.Lines);
        ChangeScene();
        Assert.NotSame(placed, OldService.Instance);
    }

    [Fact]
    public void Of_two_for_the_whole_run_the_first_stays()
    {
        var first = new Node("first").Add<Service>();
        var second = new Node("second").Add<Service>();
        ChangeScene();
        Assert.Same(first, Service.Instance);
        // The later one is the one destroyed, even though both were added by hand.
        Assert.False(second.Alive);
    }

    [Fact]
    public void While_the_game_closes_none_is_made()
    {
        world.Quit();
        Assert.Null(Service.Instance);
    }

    [Fact]
    public void The_back_key_acts_once_a_press_at_most_twice_a_second_and_a_scene_clears_it()
    {
        var count = 0;
        AndroidEscapeKeyHandler.Instance.onEscape = () => count++;
        // Waits out the half-second limit, so that the first press can't be swallowed by it.
        Hand.Pass(0.6);
        world.Input.KeyPressed(Key.Escape);
        world.Input.KeyReleased(Key.Escape);
        Hand.Pass(0.3);
        Assert.Equal(1, count);
        // The key stays down for the two seconds that follow, yet the count rises by one: holding
        // it doesn't repeat the action.
        world.Input.KeyPressed(Key.Escape);
        Hand.Pass(2);
        Assert.Equal(2, count);
        ChangeScene();
        Hand.Pass(1);
        Assert.Null(AndroidEscapeKeyHandler.Instance.onEscape);
    }

    /// <summary>
    /// The step after Load is needed for the change of scene to be carried out before the caller
    /// looks.
    /// </summary>
    private void ChangeScene()
    {
        Scenes.Register("_Next", _ => { });
        Scenes.Load("_Next");
        world.Step();
    }

    private sealed class OldService : OldSingletonComponent<OldService>
    {
        /// <summary>
        /// Counts the calls of Init, so a second set-up of the same instance would show.
        /// </summary>
        public int SetUps { get; private set; }

        protected override void Init() => SetUps++;
    }

    private sealed class Service : SingletonComponent<Service>;
}
