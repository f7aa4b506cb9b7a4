/*
 * Checks figures made of cubes: their turns, their mirror images, their flat views and their
 * picture on the screen. One figure that differs from its mirror image serves throughout, because
 * a swapped side would go unnoticed on a symmetrical one.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Brelvox.Tests;

public class SolidTests
{
    // A screw: it cannot be turned into its mirror image.
    private static readonly CubeFigure Screw = new([new(0, 0, 0), new(1, 0, 0), new(1, 1, 0), new(1, 1, 1)]);

    [Fact]
    public void There_are_24_turns_and_they_agree_with_the_turns_of_the_engine()
    {
        Assert.Equal(24, CubeTurn.All.Count);
        // Each quarter turn is tried on a cube along each axis, which is enough to fix a rotation.
        // It must match both the engine's rotation by angles and the turn's own quaternion, so
        // that the figures and their pictures turn the same way.
        foreach (
            var (turn, angles) in ((CubeTurn, Vector3)[])
                [(CubeTurn.AboutX, new(90, 0, 0)), (CubeTurn.AboutY, new(0, 90, 0)), (CubeTurn.AboutZ, new(0, 0, 90))]
        )
        foreach (var cube in (Cube[])[new(1, 0, 0), new(0, 1, 0), new(0, 0, 1)])
        {
            Assert.True(
                Vector3.Distance(turn.Apply(cube).Centre, Vector3.Transform(cube.Centre, Turns.FromAngles(angles))) < 1e-4f
            );
            Assert.True(Vector3.Distance(turn.Apply(cube).Centre, Vector3.Transform(cube.Centre, turn.ToQuaternion())) < 1e-4f);
        }
    }

    [Fact]
    public void A_mirror_image_is_another_shape_and_a_turned_figure_the_same()
    {
        // A turn and a shift together: the key must depend on neither.
        Assert.Equal(Screw.ShapeKey, Screw.Turned(CubeTurn.All[17]).Moved(new(3, 0, -2)).ShapeKey);
        Assert.NotEqual(Screw.ShapeKey, Screw.Mirrored().ShapeKey);
    }

    /// <summary>
    /// Two of the four cubes hide one another from each of these sides, so three cells remain. From
    /// the front a cell is x and y: 00, 10, 11. From the back the columns are reversed, which gives
    /// 10, 00, 01.
    /// </summary>
    [Theory]
    [InlineData(LookFrom.Front, "00 10 11")]
    [InlineData(LookFrom.Back, "00 01 10")]
    [InlineData(LookFrom.Right, "00 01 11")]
    [InlineData(LookFrom.Left, "01 10 11")]
    [InlineData(LookFrom.Top, "00 10 11")]
    public void A_viewer_sees_the_figure_from_where_it_stands(LookFrom side, string seen)
    {
        // Moved to the corner first, so that columns and rows count from 0 whatever the side, and
        // sorted, as the order of the cells does not matter here.
        var cells = FlatFigure
            .Of(Screw, side)
            .AtCorner()
            .Cells.Select(cell => $"{cell.Column}{cell.Row}")
            .Order(StringComparer.Ordinal);
        Assert.Equal(seen, string.Join(' ', cells));
    }

    [Fact]
    public void On_the_screen_nothing_is_mirrored()
    {
        var world = new World();
        var view = FigureView.Create(world.Scene, new Vector2(400), default, new Vector3(30, -35, 0));
        view.Show(Screw, Engine.Drawing.Colour.White);
        var middle = view.Diorama.ToCanvas(Vector3.Zero);
        // Each axis is compared with the middle, which tests its direction and not its length.
        Assert.True(view.Diorama.ToCanvas(Vector3.UnitX).X > middle.X);
        Assert.True(view.Diorama.ToCanvas(Vector3.UnitY).Y > middle.Y);
        // The viewer looks down: what lies farther away is seen higher up.
        Assert.True(view.Diorama.ToCanvas(Vector3.UnitZ).Y > middle.Y);
    }
}
