/*
 * Checks when CubeForms gives two figures the same form, for views from one side and for rows of
 * shapes. Figure reads each cube as three digits: right, up and back.
 */
using Games.Kit.Solids;

namespace Brelvox.Tests;

public class CubeFormsTests
{
    /// <summary>A tower of two with one cube behind it and one to its right.</summary>
    private const string Corner = "000 010 001 100";

    /// <summary>
    /// A mirrored view counts as the same: the first figure is Corner with x turned to 1 - x. From
    /// the top, a half turn is the same as well, but a tower moved from the corner to an end of the
    /// L is not.
    /// </summary>
    [Theory]
    [InlineData(LookFrom.Front, "100 110 101 000", LookFrom.Front, true)]
    [InlineData(LookFrom.Front, Corner, LookFrom.Left, true)]
    [InlineData(LookFrom.Back, Corner, LookFrom.Right, true)]
    [InlineData(LookFrom.Front, Corner, LookFrom.Back, false)]
    [InlineData(LookFrom.Front, Corner, LookFrom.Right, false)]
    [InlineData(LookFrom.Top, "101 111 001 100", LookFrom.Top, true)]
    [InlineData(LookFrom.Top, "000 110 001 100", LookFrom.Top, false)]
    public void A_view_is_the_same_when_the_viewer_is_turned_with_the_figure(
        LookFrom side,
        string other,
        LookFrom otherSide,
        bool isSame
    ) => Assert.Equal(isSame, CubeForms.SeenFrom(Figure(Corner), side) == CubeForms.SeenFrom(Figure(other), otherSide));

    [Fact]
    public void Shapes_are_mirrored_together_and_only_the_first_keeps_its_place()
    {
        // The screw differs from its mirror image, while the corner equals its own. So mirroring
        // all three shapes and swapping the last two keeps the form, but mirroring one of two
        // screws changes it.
        var (screw, corner) = (Figure("000 100 110 111"), Figure(Corner));
        Assert.Equal(CubeForms.OfShapes(screw, corner, screw), CubeForms.OfShapes(screw.Mirrored(), screw.Mirrored(), corner));
        Assert.NotEqual(CubeForms.OfShapes(screw, screw), CubeForms.OfShapes(screw, screw.Mirrored()));
        Assert.NotEqual(CubeForms.OfShapes(screw, corner), CubeForms.OfShapes(corner, screw));
    }

    private static CubeFigure Figure(string cubes) =>
        new(cubes.Split(' ').Select(cube => new Cube(cube[0] - '0', cube[1] - '0', cube[2] - '0')));
}
