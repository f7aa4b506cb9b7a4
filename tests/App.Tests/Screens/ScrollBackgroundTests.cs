/*
 * Checks how a two-layer endless background moves: one test lays three panels per layer side by
 * side, feeds SetDiff its moves and compares where the panels end up.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.UI;
using Brelvox.UI.Menu;

namespace Brelvox.Tests.Screens;

public sealed class ScrollBackgroundTests
{
    /// <summary>
    /// Fronts go half the difference and backs a quarter, summed over calls: 198 takes the first
    /// front from -100 to -1. At 200 it has gone its whole width of 100 and the row starts at -100
    /// again.
    /// </summary>
    [Theory]
    [InlineData(new float[] { 198 }, -1, -50.5f)]
    [InlineData(new float[] { 200 }, -100, -50)]
    [InlineData(new float[] { -150, -150, -150 }, -125, -112.5f)]
    public void A_panel_that_has_gone_a_whole_width_changes_ends(float[] moves, float firstFront, float firstBack)
    {
        var world = new World();
        var strips = new Node("sky").Add<ScrollBackground>();
        foreach (var layer in new[] { strips.parallaxFronts, strips.parallaxBacks })
            layer.AddRange(
                Enumerable
                    .Range(-1, 3)
                    .Select(place => Make.Box(strips.Node, "panel", new Vector2(100), new Vector2(place * 100, 0)))
            );
        world.Step();

        foreach (var move in moves)
            strips.SetDiff(move);

        Assert.Equal([firstFront, firstFront + 100, firstFront + 200], strips.parallaxFronts.Select(panel => panel.X));
        Assert.Equal([firstBack, firstBack + 100, firstBack + 200], strips.parallaxBacks.Select(panel => panel.X));
    }
}
