/*
 * Tests the game in which a figure of cubes has to pass the holes in two walls, once by the
 * solver's answer and once by the holes really drawn. The solver test names the turns that bring a
 * turned figure back into both holes, followed by "Decide". The screen test sends rays through the
 * walls of a played game. Keys writes the question for both.
 */
using System.Numerics;
using Brelvox.Engine.Space;
using Games.ExRotateProjection;

namespace Brelvox.Tests.Views;

public sealed class ExRotateProjectionTests
{
    /// <summary>Three cubes along x, one behind the left one and one on top of that: no turn leaves both outlines as they are.</summary>
    private const string Hook = """[["1,1,1","1,0,0"],["0,0,0","1,0,0"]]""";

    /// <summary>
    /// The rule is compared along with the solution only so that a failure names it. An empty turn
    /// list, a plain "Decide", means the figure already passes.
    /// </summary>
    [Theory]
    [InlineData("unturned", Hook, 0, 0, 0, "Decide")]
    [InlineData("about y", Hook, 0, 90, 0, "YMinus Decide")]
    [InlineData("the question's x points at the viewer's right", Hook, 90, 0, 0, "ZPlus Decide")]
    [InlineData("its z points at the right wall", Hook, 0, 0, -90, "XPlus Decide")]
    [InlineData("x comes first, then y, then z", Hook, 90, 90, 90, "YMinus Decide")]
    [InlineData("one hole is not enough", """[["1,1"]]""", 0, 90, 0, "YPlus Decide")]
    [InlineData("half a cell aside is a miss", """[["1,0"]]""", 0, 90, 0, "YMinus Decide")]
    [InlineData("a code with a blank is empty", """[[" 1,1,1 "]]""", 0, 90, 0, "Decide")]
    public void A_figure_has_to_pass_both_holes(string rule, string cubes, int x, int y, int z, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("exrotateprojection", "{" + Keys(cubes, x, y, z) + "}")));

    /// <summary>
    /// Walls with an even and an odd number of tiles have their middle on a tile's edge or inside a
    /// tile, so the holes are placed differently.
    /// </summary>
    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    public void The_holes_on_the_screen_lie_in_the_way_of_the_cubes(int side)
    {
        using var play = new SolidPlay<ExRotateProjectionController>("exrotateprojection", Keys(Hook, side: side));
        // Sends a ray from the point towards the wall, in the space of its tile mesh; meeting no
        // tile means a hole.
        bool IsOpen(Wall wall, Vector3 from)
        {
            var tiles = play.Game.Yard[wall].Node.AllBelow<MeshView>().First();
            return new Ray(from, ExRotateProjectionBoard.WayTo(wall)).Into(tiles.Node.Matrix).ToMesh(tiles.Mesh!) is null;
        }
        // Near two opposite corners of the upper cube, then beside it.
        foreach (var wall in ExRotateProjectionBoard.Walls)
        {
            Assert.True(IsOpen(wall, new Vector3(0.9f, 0.9f, 1.4f)));
            Assert.True(IsOpen(wall, new Vector3(0.1f, 0.1f, 0.6f)));
            // The upper cube spans 0 to 1 in x and y and 0.5 to 1.5 in z. This point is 0.1
            // outside in both x and z, so it misses the hole in either wall.
            Assert.False(IsOpen(wall, new Vector3(-0.1f, 0.5f, 0.4f)));
        }
    }

    private static string Keys(string cubes, int x = 0, int y = 0, int z = 0, int side = 5) =>
        $"\"cubes\": {cubes}, \"tiles_row_count\": {side}, \"rotate_angle_x\": {x}, \"rotate_angle_y\": {y}, \"rotate_angle_z\": {z}";
}
