/*
 * Checks a cube's roll in two ways: as a table of where each face goes, and as the place and
 * rotation of the node that shows it.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Core;
using Games.Kit.Solids;

namespace Brelvox.Tests;

public class RollingCubeTests
{
    /// <param name="after">Where top, left, front, right, back and bottom are after the roll.</param>
    [Theory]
    [InlineData(Direction.Right, 1, 0, "302541")]
    [InlineData(Direction.Up, 0, 1, "410352")]
    [InlineData(Direction.Left, -1, 0, "152043")]
    [InlineData(Direction.Down, 0, -1, "215304")]
    public void It_rolls_as_a_real_cube_does_and_is_shown_so(Direction way, int x, int z, string after)
    {
        // Rolling right gives "302541": the top (0) goes to the right (3), the left (1) to the top
        // (0), and front and back stay.
        Assert.Equal(after, string.Concat(Enum.GetValues<Face>().Select(face => (int)RollingCube.After(face, way))));

        var world = new World();
        var node = new Node("cube");
        var cube = new RollingCube(0, 0, RollingCube.Facing(Face.Left));
        cube.Show(node, way, 0.2f);
        for (var frame = 0; frame < 10; frame++)
            world.Step();
        Assert.Equal(new FloorCell(x, z), cube.Roll(way).Cell);
        Assert.True(Vector3.Distance(new Vector3(x, 0.5f, z), node.Position) < 1e-4f);
        // A quaternion and its negative are the same rotation, hence the absolute value.
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(cube.Roll(way).Pose.ToQuaternion(), node.Rotation)), 4);
    }
}
