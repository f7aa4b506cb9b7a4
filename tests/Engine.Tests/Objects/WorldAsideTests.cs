/*
 * Checks a second world that runs beside the main one and shows in a window node of it. The
 * constructor hangs a WorldView of the aside world on that window. Tests put nodes or finish work
 * in the aside world within Visit, then step and paint the main world, which has to carry the
 * other along.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;

namespace Brelvox.Tests.Objects;

public sealed class WorldAsideTests
{
    private readonly World world = new();
    private readonly World aside = World.CreateAside(4f / 3);
    private readonly Node window;

    public WorldAsideTests()
    {
        window = new Node("window") { Size = new Vector2(144, 108), Anchored = new Vector2(500, 0) };
        window.Add(new WorldView(aside, Area.At(Vector2.Zero, aside.CanvasSize)));
    }

    [Fact]
    public void It_runs_during_a_pause_is_drawn_into_its_window_and_ends_with_it()
    {
        Fill square;
        using (aside.Visit())
        {
            square = new Node("square") { Size = new Vector2(100) }.Add<Fill>();
            square.After(0.1, () => square.Node.X = 200);
        }
        GameTime.Scale = 0;
        // With the scale at 0 the main clock stands still, so the 0.1 s timer can only run out on
        // the aside world's own time.
        for (var frame = 0; frame < 4; frame++)
            world.Step();
        var list = new DrawList();
        world.Paint(list, 1);
        // The view shows its canvas at a tenth: 500 + 200 / 10 is the middle, 520, and the
        // square's 100 / 10 reaches 5 to either side.
        Assert.Equal((515f, 525f), (list.Corners.ToArray().Min(at => at.X), list.Corners.ToArray().Max(at => at.X)));
        Assert.Equal((world, 0.0, 4L), (World.Current, GameTime.Now, GameTime.Frame));

        window.Destroy();
        world.Step();
        Assert.False(square.Alive);
    }

    [Fact]
    public void Work_that_ends_while_the_other_world_runs_goes_on_in_its_own()
    {
        var request = new TaskCompletionSource();
        World? wentOnIn = null;
        window
            .Add<Fill>()
            .Run(async () =>
            {
                await request.Task;
                wentOnIn = World.Current;
            });
        // The task ends while the aside world is current, yet the code after the await has to wait
        // for its own world; null would mean it never went on.
        using (aside.Visit())
            request.SetResult();
        world.Step();
        Assert.Same(world, wentOnIn);
    }
}
