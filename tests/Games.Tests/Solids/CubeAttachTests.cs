/*
 * Tests the game in which two pieces are joined at their stickers to form one of the offered
 * shapes. The rules are asked which shape is right, and plays follow the pieces until they have
 * joined. Keys builds a question from the simple bars with a given true shape, while BulkyPieces
 * has pieces that could bump into each other on their way.
 */
using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Storage;
using Games.CubeAttach;

namespace Brelvox.Tests.Solids;

/// <summary>A bar of three has its sticker on top of its last cube, a bar of two on the front of its first.</summary>
public class CubeAttachTests
{
    private const string Qtype = "cubeattach",
        Step = "0,0,0, 0,1,0, 0,2,0, 1,2,0, 1,3,0",
        BulkyPieces =
            """
                {"-1": {"cubes": [0, 0, 0, 1, 0, 0, 2, 0, 0, 1, 1, 0, 2, 1, 0], "sticker": [2, 1, 0, 1, 0, 0]}, "-2": {"cubes": [1, 0, 1, 0, 1, 0, 1, 1, 0, 1, 1, 1], "sticker": [1, 1, 0, 1, 0, 0]}, "-true": [2, 0, 0, 3, 0, 0, 4, 0, 0, 0, 1, 0, 1, 1, 0, 2, 1, 0, 3, 1, 0, 1, 2, 0, 1, 2, 1], "-wrong-1": [1, 0, 0, 2, 0, 0, 3, 0, 0, 0, 1, 0, 1, 1, 0, 2, 1, 0, 3, 1, 0, 1, 2, 0, 1, 2, 1], "-wrong-2": [0, 0, 0, 1, 0, 0, 2, 0, 0, 1, 1, 0, 2, 1, 0, 3, 1, 0, 4, 1, 0, 4, 1, 1, 3, 2, 0]}
                """;

    /// <summary>
    /// The bar of two meets the last cube of the long bar with its side, so its other cube may
    /// point any way across the joint but not straight on. That rules out 2,2,0 above 2,1,0. In the
    /// last case the bar sits on the middle cube, where there is no sticker.
    /// </summary>
    [Theory]
    [InlineData(Step, true)]
    [InlineData("0,0,0, 1,0,0, 2,0,0, 2,1,0, 1,1,0", true)]
    [InlineData("0,0,0, 1,0,0, 2,0,0, 2,1,0, 2,1,1", true)]
    [InlineData("0,0,0, 1,0,0, 2,0,0, 2,1,0, 2,2,0", false)]
    [InlineData("0,0,0, 1,0,0, 2,0,0, 1,1,0, 1,1,1", false)]
    public void The_pieces_may_be_twisted_but_meet_only_at_their_stickers(string shape, bool isRight) =>
        Assert.Equal(isRight, new CubeAttachRules().Offers(Json.TryParseMap($"{{{Keys(shape)}}}")!)[0].IsRight);

    [Theory]
    [InlineData("-true", 30, "Correct by hand-true", "#7ace84")]
    [InlineData("-wrong-2", 20, "Incorrect by hand-2", "#ae8dbc")]
    public void Whatever_is_picked_the_pieces_end_as_the_true_shape(string pick, int level, string answer, string colour)
    {
        // The colour shows whether the pick was right, but the pieces join to the true shape in
        // both cases.
        using var play = new SolidPlay<CubeAttachController>(Qtype, $"\"level\": {level}, {Keys(Step)}");
        play.Make(play.Game.Show(pick).Single());
        var (first, second) = (play.Game.PieceObjects[0].Cubes, play.Game.PieceObjects[1].Cubes);
        Assert.True(play.Player.WaitUntil(() => first.Colour == Colour.Hex(colour)));
        // The shape Step spans 0 to 1 across and 0 to 3 upwards, so its middle is at 0.5, 1.5. The
        // long bar has its centre at 0, 1 and ends at -0.5, -0.5; the short one has it at 1, 2.5
        // and ends at 0.5, 1.
        Assert.True(Vector3.Distance(new Vector3(-0.5f, -0.5f, 0), first.Node.WorldPosition) < 0.01f);
        Assert.True(Vector3.Distance(new Vector3(0.5f, 1, 0), second.Node.WorldPosition) < 0.01f);
        play.WaitForAnswer();
        Assert.Equal([answer], play.Answers);
    }

    [Fact]
    public void The_pieces_keep_out_of_each_other_on_their_way()
    {
        const string keys = $"\"recipe\": {BulkyPieces}";
        var puzzle = CubeAttachPuzzle.Read(Json.TryParseMap($"{{{keys}}}")!);
        using var play = new SolidPlay<CubeAttachController>(Qtype, keys);
        play.Make(play.Game.Show("-true").Single());
        // Looks at every frame up to the answer, since pieces that end well could still pass
        // through each other before.
        for (var frame = 0; !play.Answers.Any(); frame++)
        {
            play.Player.Steps(1);
            var (first, second) = (Cubes(puzzle.First, 0), Cubes(puzzle.Second, 1));
            // Cubes that touch have their centres 1 apart; 0.9 leaves a little room for rounding
            // and turning.
            Assert.True(first.Min(one => second.Min(other => Vector3.Distance(one, other))) > 0.9f, $"frame {frame}");
        }

        List<Vector3> Cubes(StickyPiece piece, int number)
        {
            // The pose says where the sticker's spot is, so each cube is first measured from that
            // spot, then turned, then moved to the place.
            var (place, turn) = play.Game.PieceObjects[number].Pose;
            return [.. piece.Figure.Cubes.Select(cube => place + Vector3.Transform(cube.Centre - piece.Spot, turn))];
        }
    }

    private static string Keys(string shape) =>
        $$"""
            "recipe": {
                "-1": {"cubes": [0,0,0, 1,0,0, 2,0,0], "sticker": [2,0,0, 0,1,0]},
                "-2": {"cubes": [0,0,0, 0,1,0], "sticker": [0,0,0, 0,0,-1]},
                "-true": [{{shape}}], "-wrong-1": [0,0,0, 1,0,0, 2,0,0, 3,0,0, 4,0,0], "-wrong-2": [0,0,0, 1,0,0, 2,0,0, 2,1,0, 2,2,0]
            }
            """;
}
