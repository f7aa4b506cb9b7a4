/*
 * Checks that a slider turns presses and drags into values, in all four directions and in whole
 * numbers. Input goes through the world, and the tests read Value, the knob's place or the values
 * told by Changed.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;

namespace Brelvox.Tests.Canvas;

public class SliderTests
{
    private readonly World world = new();

    [Theory]
    [InlineData(SliderWay.Right, 50, 0)]
    [InlineData(SliderWay.Left, -50, 0)]
    [InlineData(SliderWay.Up, 0, 50)]
    [InlineData(SliderWay.Down, 0, -50)]
    public void A_press_and_a_drag_set_the_value_along_its_way(SliderWay way, float x, float y)
    {
        var node = new Node("slider") { Size = new Vector2(240) };
        node.Add<HitArea>();
        var knob = new Node("knob", node) { Size = new Vector2(40) };
        // The margins leave 200 of 240, from -100 to 100 about the centre. A press 50 along the
        // way is at 150 of 200, which is 7.5 of 10.
        var slider = node.Add<Slider>(slider => (slider.Way, slider.Margin, slider.Max, slider.Knob) = (way, 20, 10, knob));
        world.Press(x, y);
        Assert.Equal(7.5f, slider.Value, 3);
        Assert.True(Vector2.Distance(new Vector2(x, y), knob.CanvasCentre) < 0.01f);

        // The knob is held where it was touched, and stops at the end.
        world.Release(x, y);
        world.Press(x * 1.2f, y * 1.2f);
        Assert.Equal(7.5f, slider.Value, 3);
        // The press at 60 held the knob 10 beyond its centre at 50. At 80 the centre is therefore
        // at 70: 170 of 200, or 8.5.
        world.Drag(x * 1.6f, y * 1.6f);
        Assert.Equal(8.5f, slider.Value, 3);
        world.Drag(x * 5, y * 5);
        Assert.Equal(10, slider.Value);
    }

    [Fact]
    public void Whole_numbers_are_told_once_each()
    {
        var told = new List<float>();
        var node = new Node("slider") { Size = new Vector2(300, 50) };
        node.Add<HitArea>();
        var slider = node.Add<Slider>(slider => (slider.Min, slider.Max, slider.WholeNumbers) = (1, 4, true));
        slider.Changed += told.Add;
        world.Press(-149);
        world.Drag(149, frames: 30);
        slider.SetSilently(1);
        // The press at the far left gives 1, which is the value already and so is not told; nor is
        // the silent change at the end.
        Assert.Equal([2, 3, 4], told);
    }
}
