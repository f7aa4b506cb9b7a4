/*
 * Checks how the 3D line game reads its questions, the lattice of dots and lines beneath it, the
 * block drawings, and the turning model beside the paper. The rule tests compare text or counts
 * and need no running game. Tests of the model and of taps open a DotPlay on a question with a
 * single missing edge. Placements, paper and model must agree with each other, so a change to the
 * lattice's axes shows up in several tests.
 */
using System.Numerics;
using Brelvox.Engine.Space;
using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Solids;
using Games.Pittan3D;

namespace Brelvox.Tests.Lines;

public class Pittan3DTests
{
    /// <summary>
    /// With is_new_json present the z values count as written. Only one line is missing, so a
    /// single right tap wins.
    /// </summary>
    private const string OneEdge = """ "block": "1", "is_new_json": true, "line": [0,0,0, 0,0,-1, 0] """;

    /// <summary>
    /// Without the key, z drops by one: 1,1,0 to 1,1,1 becomes 1,1,-1 to 1,1,0. In the last case
    /// the first pair ends up two apart and the second reaches 0,0,1, which is no neighbour of
    /// 0,0,0, so only the third remains.
    /// </summary>
    [Theory]
    [InlineData("older questions count z from one higher", """ "line": [1,1,0, 1,1,1, 0] """, "1,1,-1>1,1,0")]
    [InlineData("the key counts even when false", """ "is_new_json": false, "line": [1,1,0, 1,1,-1, 0] """, "1,1,-1>1,1,0")]
    [InlineData(
        "what joins no neighbours is left out",
        """ "line": [0,0,1, 0,0,-1, 0,  0,0,2, 0,0,1, 0,  1,0,1, 0,0,1, 0] """,
        "0,0,0>1,0,0"
    )]
    public void Solves(string rule, string keys, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("pittan3d", $$"""{"block": "1", {{keys}}}""")));

    /// <summary>
    /// An inner dot has six neighbours: one above and one below in its own column, and two in the
    /// column on either side. The corner 0,0,0 keeps two.
    /// </summary>
    [Theory]
    [InlineData("0,0,0", "0,0,-1 1,0,0")]
    [InlineData("2,1,-3", "1,1,-4 1,1,-3 2,1,-4 2,1,-2 2,2,-4 2,2,-3")]
    [InlineData("1,1,-2", "1,0,-2 1,0,-1 1,1,-3 1,1,-1 2,1,-2 2,1,-1")]
    public void A_dot_has_its_neighbours(string name, string neighbours)
    {
        var dot = Dot.Parse(name);
        Assert.Equal(
            neighbours,
            string.Join(' ', Lattice.Lines.Where(line => line.Touches(dot)).Select(line => line.OtherEnd(dot)).Order())
        );
    }

    [Fact]
    public void The_blocks_are_forty_different_shapes()
    {
        Assert.Equal(40, Blocks.Names.Select(name => Blocks.Get(name).ShapeKey).Distinct().Count());
        Assert.All(
            Blocks.Names,
            name => Assert.True(Blocks.Get(name).IsConnected() && name.StartsWith($"{Blocks.Get(name).Cubes.Count}"), name)
        );
    }

    /// <summary>The counts are taken from drawings on paper. Flush cubes have no line between them, and what is hidden is not drawn.</summary>
    [Theory, InlineData("1", 9), InlineData("3-1", 15), InlineData("4-5", 15)]
    public void Only_visible_edges_are_drawn(string block, int lines) =>
        Assert.Equal(lines, BlockDrawing.Of(Blocks.Get(block)).Count);

    [Fact]
    public void The_paper_that_is_shown_holds_the_figure_wherever_it_lies()
    {
        // Takes every place on the whole lattice for every block. Assert.Subset wants the larger
        // set first, so the paper must contain all ends of the figure's lines.
        var figures = Blocks.Names.SelectMany(name => Lattice.Placements(BlockDrawing.Of(Blocks.Get(name)), Lattice.Dots));
        Assert.All(
            figures,
            figure => Assert.Subset(LevelData.PaperAround(figure), figure.SelectMany(line => line.Ends).ToHashSet())
        );
    }

    /// <summary>A mirrored model would make every right drawing of a twisted block wrong.</summary>
    [Fact]
    public void A_still_model_is_seen_as_it_is_to_be_drawn()
    {
        using var play = new DotPlay("pittan3d", $"{OneEdge}, \"is_rotating\": false");
        var space = play.Game.Node.GetBelow<Diorama>()!;
        var platform = ((Pittan3DController)play.Game).Preview.PreviewPlatform;
        // Taking away the projected origin leaves only the direction on the canvas. It is
        // normalised below, so size and distance from the camera don't count.
        Vector2 OnCard(Cube corner) =>
            space.ToCanvas(Vector3.Transform(corner.Centre, platform.Rotation)) - space.ToCanvas(Vector3.Zero);
        Assert.All(
            Cube.Ways,
            way =>
                Assert.Equal(
                    0,
                    Vector2.Distance(Vector2.Normalize(OnCard(way)), Lattice.Place(Lattice.Seen(way.X, way.Z, way.Y))),
                    0.01
                )
        );
    }

    [Fact]
    public void The_model_turns_unless_told_not_to_and_starts_over_with_the_question()
    {
        using var play = new DotPlay("pittan3d", OneEdge);
        play.Do("restart; wait 2");
        // Fifty degrees in two seconds is 25 a second, and the tolerance of 3 allows for about
        // 0.12 seconds.
        Assert.Equal(50, ((Pittan3DController)play.Game).Preview.PreviewPlatform.Angles.Y, 3.0);
    }

    [Fact]
    public void A_tap_on_a_dot_takes_its_nearest_line()
    {
        using var play = new DotPlay("pittan3d", OneEdge);
        // Both lines of this corner dot meet at the tapped spot. The 8 units of offset lean
        // towards 0,0,-1, the far end of the missing line.
        play.Make(Gesture.Tap(play.Game.Pen!.Node.ToCanvas(play.Game.Pen.Map[new Dot(0, 0, 0)] - new Vector2(0, 8))));
        Assert.True(play.IsWon);
    }
}
