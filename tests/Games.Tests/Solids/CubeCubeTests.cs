/*
 * Tests the game in which two of three pieces have to be picked that together fill the model. The
 * rules are asked which piece may be left over; plays tap pieces, ask for hints and drag the
 * model, then compare colours and answers. Pieces 0 and 1 are the right pair, piece 2 is the spare
 * that Keys takes from the test.
 */
using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Storage;
using Games.CubeCube;
using Games.Kit;

namespace Brelvox.Tests.Solids;

public class CubeCubeTests
{
    private const string Qtype = "cubecube",
        Bar = "0,0,0, 1,0,0, 2,0,0";

    /// <summary>The model is a wall of three by two; its parts are a corner of four cubes and a bar of two.</summary>
    [Theory]
    [InlineData(Bar, "-false")]
    [InlineData("0,0,0, 1,0,0, 0,0,1, 1,0,1", "-1 -false")]
    [InlineData("0,0,0, 1,0,0, 2,0,0, 1,1,0", "-false")]
    public void Every_pair_that_fills_the_model_is_right(string spare, string leftOver)
    {
        // An offer bears the name of the piece left over. The square of four also fills the wall
        // with the bar of two, so -1 may be left over as well; the third spare leaves two separate
        // corners that the bar can't fill.
        var offers = new CubeCubeRules().Offers(Json.TryParseMap($"{{{Keys(spare)}}}")!);
        Assert.Equal(leftOver, string.Join(' ', offers.Where(offer => offer.IsRight).Select(offer => offer.Name)));
    }

    [Fact]
    public void A_pick_can_be_taken_back_and_the_second_is_the_answer()
    {
        // The second tap on piece 2 takes it back, so piece 0 is the only pick and there is no
        // answer until piece 1 follows.
        using var play = new SolidPlay<CubeCubeController>(Qtype, Keys(Bar));
        foreach (var piece in (int[])[2, 2, 0])
            Tap(play, piece);
        play.Wait(1);
        Assert.Empty(play.Answers);
        Tap(play, 1);
        play.WaitForAnswer();
        Assert.Equal(["Correct todo"], play.Answers);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void The_hint_colours_the_missing_piece_and_its_part_takes_that_colour(int picked, int hinted)
    {
        using var play = new SolidPlay<CubeCubeController>(Qtype, Keys(Bar));
        var (pieces, model) = (play.Game.Pieces, play.Game.ModelObject);
        Tap(play, picked);
        play.Game.Hint();
        play.Wait(0.7f);
        var colour = Assert.Single(pieces, piece => piece.Colour != Colour.White).Colour;
        // The spare completes a wrong pair and ends the question. The hinted piece must keep its
        // colour, and both parts of the model take the colours of their own pieces.
        Tap(play, 2);
        Assert.Equal(colour, pieces[hinted].Colour);
        Assert.Equal((pieces[0].Colour, pieces[1].Colour), (model.LeftCube.Colour, model.RightCube.Colour));
        Assert.NotEqual(pieces[0].Colour, pieces[1].Colour);
    }

    [Fact]
    public void A_hint_does_not_reach_the_next_question()
    {
        using var play = new SolidPlay<CubeCubeController>(Qtype, Keys(Bar));
        play.Game.Hint();
        play.Game.Skip();
        // Long enough for a hint still under way to show itself on the new pieces.
        play.Wait(1.5f);
        Assert.All(play.Game.Pieces, piece => Assert.Equal(Colour.White, piece.Colour));
    }

    [Fact]
    public void A_drag_turns_the_model_about_the_upright_axis_only()
    {
        using var play = new SolidPlay<CubeCubeController>(Qtype, Keys(Bar));
        play.Make(Gesture.Stroke(0.3f, Vector2.Zero, new Vector2(100, 60)));
        // The 100 across turn the model by 30 degrees; the 60 upwards must have no effect.
        Assert.True(Vector3.Distance(new Vector3(0, -30, 0), play.Game.ModelObject.Node.Angles) < 0.1f);
    }

    private static void Tap(SolidPlay<CubeCubeController> play, int piece)
    {
        play.Make(Gesture.Tap(play.Game.Pieces[piece].Node.Parent!.CanvasCentre));
        play.Wait(0.1f);
    }

    /// <summary>
    /// Left and right together are the wall. Piece -1 is the left part and -2 the right one, each
    /// in another position, so that a child must turn them in mind.
    /// </summary>
    private static string Keys(string spare) =>
        $$"""
            "recipe": {
                "left": [0,0,0, 1,0,0, 2,0,0, 0,1,0], "right": [1,1,0, 2,1,0],
                "-1": [0,0,0, 0,0,1, 0,0,2, 1,0,0], "-2": [0,0,0, 0,1,0], "-false": [{{spare}}]
            }
            """;
}
