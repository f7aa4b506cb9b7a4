/*
 * Pins down when routines started with Run begin, wait, resume and stop. Tests write to the shared
 * list told from inside routines, step the world by hand and compare the list, so both the entries
 * and their order count. A routine runs on a component, here mostly an empty Host on a node of its
 * own, and is cut off with that component or with the scope it was started in. xUnit makes a new
 * instance for each test case, so world and told start fresh.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;

namespace Brelvox.Tests.Time;

public class RoutineTests
{
    private readonly World world = new();
    private readonly List<string> told = [];

    /// <summary>
    /// Empty on purpose: a routine needs a component to run on, and this one adds no behaviour of
    /// its own.
    /// </summary>
    private sealed class Host : Component;

    private sealed class Starter : Component
    {
        public Action Start { get; set; } = null!;

        protected override void OnStart() => Start();
    }

    private sealed class Early : Component
    {
        public List<string> Told { get; set; } = null!;

        protected override void OnCreated() =>
            Run(async () =>
            {
                // Told is first read after this wait, when the callback given to Add has already
                // set it.
                await Wait.Frame();
                Told.Add("waited");
            });
    }

    /// <summary>
    /// Each call makes a separate node, so that a test can switch one host off while a routine on
    /// another goes on.
    /// </summary>
    private Host NewHost() => new Node("host").Add<Host>();

    [Fact]
    public void It_runs_to_its_first_wait_inside_the_starting_call_and_goes_on_when_due()
    {
        var routine = NewHost()
            .Run(async () =>
            {
                told.Add("begun");
                // At 30 frames a second 0.1 seconds are three frames: nothing new after two steps,
                // resumed in the third.
                await Wait.Seconds(0.1);
                told.Add("waited");
            });
        Assert.Equal(["begun"], told);
        world.Steps(2);
        Assert.Equal(["begun"], told);
        world.Steps(1);
        Assert.Equal(["begun", "waited"], told);
        Assert.True(routine.IsOver);
    }

    [Fact]
    public void Code_outside_any_routine_can_wait_for_one_and_go_on_waiting()
    {
        var host = NewHost();
        // Start is an Action, so this async lambda returns no task and is called from OnStart
        // without a routine around it. Its second wait shows that such code can still wait after a
        // routine it awaited has ended.
        new Node("starter").Add<Starter>(starter =>
            starter.Start = async () =>
            {
                await host.Run(async () => await Wait.Frame());
                await Wait.Frame();
                told.Add("done");
            }
        );
        world.Steps(5);
        Assert.Equal(["done"], told);
    }

    [Theory]
    [InlineData("switched off")]
    [InlineData("destroyed")]
    [InlineData("stopped")]
    [InlineData("scope ended")]
    public void Once_cut_off_it_is_never_resumed(string how)
    {
        var host = NewHost();
        // The scope has to be on the node before Run, because a routine started without a scope
        // argument ends with the one its node has at that time.
        var scope = host.Node.Scope = new Scope();
        var done = new TaskCompletionSource();
        var routine = host.Run(async () =>
        {
            // The waits sit in a nested async method, so cutting off the routine has to reach
            // through the inner task. Two waits keep it under way after the single step below.
            await Inner();
            told.Add("frame");
        });
        host.Run(async () =>
        {
            // This one waits for a task the engine does not drive. The task is completed only
            // after the cut, and even then the code behind it must not run.
            await done.Task;
            told.Add("work");
        });
        world.Steps(1);
        switch (how)
        {
            case "switched off":
                host.Node.SetActive(false);
                // Switching the node on again must not bring back what switching it off has
                // stopped.
                host.Node.SetActive(true);
                break;
            case "destroyed":
                host.Node.Destroy();
                break;
            case "stopped":
                host.StopAllRoutines();
                break;
            default:
                scope.End();
                break;
        }
        done.SetResult();
        world.Steps(5);
        Assert.Empty(told);
        Assert.True(routine.WasStopped);

        async Task Inner()
        {
            await Wait.Frame();
            await Wait.Frame();
        }
    }

    [Fact]
    public void A_routine_outside_the_scope_survives_the_question_that_it_ends()
    {
        var host = NewHost();
        host.Node.Scope = new Scope();
        host.Run(async () =>
        {
            told.Add("commit");
            // The explicit null keeps Answer out of the node's scope. Answer ends that scope while
            // the outer routine waits for it, so the outer one is cut off here and its last line
            // never runs, while Answer goes on over another frame.
            await host.Run(Answer, scope: null);
            told.Add("must not come");
        });
        world.Steps(4);
        Assert.Equal(["commit", "next question", "framework goes on"], told);

        async Task Answer()
        {
            await Wait.Frame();
            host.Node.Scope!.End();
            host.Node.Scope = new Scope();
            told.Add("next question");
            await Wait.Frame();
            told.Add("framework goes on");
        }
    }

    [Fact]
    public void A_failure_ends_only_that_routine()
    {
        var host = NewHost();
        host.Run(async () =>
        {
            await Wait.Frame();
            throw new InvalidOperationException("on purpose");
        });
        var looks = 0;
        // The condition answers false at the first look and throws at the second. That looks stays
        // at 2 proves that a failed condition is not asked again.
        host.Run(() => Until(() => ++looks > 1 ? throw new InvalidOperationException("on purpose") : false));
        host.Run(async () =>
        {
            await Wait.Frames(3);
            told.Add("fine");
        });
        world.Steps(4);
        Assert.Equal(["fine"], told);
        Assert.Equal(2, looks);

        static async Task Until(Func<bool> condition) => await Wait.Until(condition);
    }

    [Fact]
    public void A_window_that_closes_itself_lets_go_on_who_waits_for_it()
    {
        var window = NewHost();
        // The waiting routine needs a host of its own: on the window's node it would be stopped
        // together with the window.
        NewHost()
            .Run(async () =>
            {
                await window.Run(async () =>
                {
                    await Wait.Frame();
                    // This stops the very routine that is running. Whoever awaits it must still be
                    // released, or "closed" would never be told.
                    window.Node.SetActive(false);
                });
                told.Add("closed");
            });
        world.Steps(2);
        Assert.Equal(["closed"], told);
    }

    [Fact]
    public void It_can_begin_in_the_created_hook()
    {
        new Node("early").Add<Early>(early => early.Told = told);
        world.Steps(1);
        Assert.Equal(["waited"], told);
    }

    [Fact]
    public void Waiting_ones_go_on_in_the_order_in_which_they_were_started()
    {
        var host = NewHost();
        host.Run(async () =>
        {
            await Wait.Frame();
            await Wait.Frame();
            told.Add("first");
        });
        host.Run(async () =>
        {
            // 0.05 seconds are one and a half frames, so this wait is due in the second frame,
            // just like the two single frames above. With both due at once, the order of starting
            // decides.
            await Wait.Seconds(0.05);
            told.Add("second");
        });
        world.Steps(2);
        Assert.Equal(["first", "second"], told);
    }

    [Fact]
    public void A_pause_stops_game_seconds_and_fixed_steps_but_not_frames_and_real_seconds()
    {
        var host = NewHost();
        host.Run(async () =>
        {
            await Wait.Seconds(0.05);
            told.Add("game");
        });
        host.Run(async () =>
        {
            await Wait.FixedStep();
            told.Add("fixed");
        });
        host.Run(async () =>
        {
            await Wait.RealSeconds(0.05);
            told.Add("real");
        });
        host.Run(async () =>
        {
            await Wait.Frame();
            told.Add("frame");
        });
        GameTime.Scale = 0;
        world.Steps(10);
        Assert.Equal(["frame", "real"], told);
        GameTime.Scale = 1;
        // Time spent in the pause does not count: the 0.05 game seconds still need two frames
        // after it, which puts "game" behind the fixed step.
        world.Steps(3);
        Assert.Equal(["frame", "real", "fixed", "game"], told);
    }

    [Fact]
    public void Work_elsewhere_comes_back_to_the_game_thread_in_a_frame()
    {
        var thread = Environment.CurrentManagedThreadId;
        var work = new TaskCompletionSource();
        NewHost()
            .Run(async () =>
            {
                await work.Task;
                told.Add(Environment.CurrentManagedThreadId == thread ? "here" : "elsewhere");
            });
        var elsewhere = new Thread(work.SetResult);
        elsewhere.Start();
        // Join makes sure that SetResult has returned before the check. Had the continuation run
        // on the setting thread, told would already hold an entry; instead it waits for the next
        // step.
        elsewhere.Join();
        Assert.Empty(told);
        world.Steps(1);
        Assert.Equal(["here"], told);
    }
}
