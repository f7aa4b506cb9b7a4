/*
 * Checks that painting a world gathers images of the same page into one run, as long as the
 * picture on the screen stays the same.
 */
using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;

namespace Brelvox.Tests.Canvas;

public class DrawListTests
{
    [Theory]
    [InlineData(200, "tile tile mark mark")]
    [InlineData(20, "tile mark tile mark")]
    public void Things_of_one_page_are_drawn_together_unless_that_would_cover_what_lies_on_top(float apart, string order)
    {
        var world = new World();
        var (tile, mark) = (new PixelPicture(100, 100), new PixelPicture(100, 100));
        // Adds tile, mark, tile, mark. The images are 100 wide: at 200 apart nothing overlaps and
        // the second tile may move forward, but at 20 it covers part of the first mark and must
        // stay after it.
        foreach (var x in (float[])[0, apart])
        foreach (var picture in (Picture[])[tile, mark])
            new Node("thing") { Size = new Vector2(100), X = x }.Add(new Image { Picture = picture });

        var list = new DrawList();
        world.Paint(list, 1);

        Assert.Equal(
            order,
            string.Join(' ', list.Commands.ToArray().Select(command => command.Page == tile.Page ? "tile" : "mark"))
        );
    }
}
