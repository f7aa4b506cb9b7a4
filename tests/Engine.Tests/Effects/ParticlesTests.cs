/*
 * Runs Particles in a stepped world and looks at their number, their drawn corners and the life of
 * their node. Fill sets the flight and one picture while the component is being added, and Corners
 * paints the world into the shared list to make the drawn state comparable. Bursts end their node
 * by themselves here, while the confetti keeps coming.
 */
using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Effects;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;

namespace Brelvox.Tests.Effects;

public class ParticlesTests
{
    private readonly World world = new();
    private readonly DrawList list = new();

    [Fact]
    public void A_burst_begins_with_its_object_stands_still_in_a_pause_and_ends_alone()
    {
        var node = new Node("stars");
        var effect = node.Add<Particles>(Fill(Flight.Stars));
        effect.EndsAlone = true;
        world.Steps(5);
        Assert.Equal(Flight.Stars.Burst, effect.Count);
        GameTime.Scale = 0;
        // With the time scale at 0, sixty frames must leave the corners equal, four for each star.
        var before = Corners();
        Assert.Equal(Flight.Stars.Burst * 4, before.Length);
        world.Steps(60);
        Assert.Equal(before, Corners());
        GameTime.Scale = 1;
        world.Steps(40);
        Assert.False(node.Alive);
    }

    [Fact]
    public void What_pops_up_once_does_not_do_so_again_when_its_page_comes_back()
    {
        var page = new Node("page");
        var effect = new Node("stars", page).Add<Particles>(Fill(Flight.Stars));
        effect.EndsAlone = true;
        world.Steps(5);
        page.SetActive(false);
        world.Steps(5);
        page.SetActive(true);
        // Leaving the page drops the burst for good: no star returns, and the node is gone within
        // two frames.
        Assert.Equal(0, effect.Count);
        world.Steps(2);
        Assert.Empty(page.Children);
    }

    [Fact]
    public void A_shower_goes_on_with_few_pieces_and_without_garbage()
    {
        var node = new Node("confetti") { Size = new Vector2(800, 600) };
        var effect = node.Add<Particles>(Fill(Flight.Confetti));
        world.Steps(300);
        Assert.InRange(effect.Count, 60, 200);
        // A first paint lets the list grow before allocations are counted.
        Corners();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 60; i++)
        {
            world.Step();
            world.Paint(list, 1);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        node.SetActive(false);
        Assert.Equal(0, effect.Count);
    }

    private static Action<Particles> Fill(Flight flight) =>
        effect =>
        {
            effect.Flight = flight;
            effect.Pictures = [new PixelPicture(8, 8)];
        };

    private Corner[] Corners()
    {
        world.Paint(list, 1);
        return list.Corners.ToArray();
    }
}
