/*
 * Covers the path game's board, its question check and its play by drags. Places are numbered with
 * the frames of the board first and the places for loose pieces after them, so a question of three
 * pieces has 0 to 2 on the board and 3 to 5 beside it. Question builds the data from compact texts
 * in which x stands for a set flag.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.PathGame;

namespace Brelvox.Tests.Routes;

public sealed class PathGameTests
{
    [Theory]
    [InlineData("two straights meet", "9,9", false)]
    [InlineData("a road runs into the side of another", "9,7", true)]
    [InlineData("the other way round", "5,10", true)]
    [InlineData("two corners meet", "8,5", false)]
    [InlineData("two backs", "10,6", false)]
    [InlineData("two dead ends meet", "2,4", false)]
    [InlineData("a road runs into a blank", "6,0", true)]
    public void Cautions(string rule, string pieces, bool clash)
    {
        var board = new PathGameBoard(Question(pieces, "..", "......"));
        // With two frames the loose pieces start at 2 and 3. The first one alone can't clash, as
        // its neighbour is still empty.
        board.Apply(new Carry(2, 0));
        Assert.False(board.Clashes(0, Core.Direction.Right));
        board.Apply(new Carry(3, 1));
        Assert.Equal((rule, clash), (rule, board.Clashes(0, Core.Direction.Right)));
    }

    [Fact]
    public void A_board_on_which_two_fillings_join_up_is_refused()
    {
        var rules = new PathGameRules();
        // A road of two dead ends, and two blanks: it fits either row.
        Assert.NotEmpty(rules.Check(Question("2,4,0,0", "....", "........")));
        // Fixing the last frame pins a blank into the second row, so the road fits only the first.
        Assert.Empty(rules.Check(Question("2,4,0,0", "...x", "........")));
    }

    [Fact]
    public void Flags_may_be_written_as_texts()
    {
        var question = Question("6,9,10", "x..", "x...x...");
        // The flags become "True" and "False", and the board must still find the fixed 6 and both
        // stars.
        foreach (var key in new[] { "init_state", "star_state" })
            question[key] = question.List(key).ConvertAll(flag => (object?)$"{flag}");
        var board = new PathGameBoard(question);
        Assert.Equal((6, 2), (board[0], board.Stars.Count));
    }

    [Fact]
    public void Pieces_go_where_they_are_let_go_and_only_the_right_board_is_handed_in()
    {
        using var play = new MazePlay<PathGameKaizenController>("pathgame", Question("6,9,10", "...", "x...x..."));
        var (game, outside) = (play.Game, new Vector2(0, -520));
        // Finds a piece by its type, which works only while the types in the question differ.
        int PlaceOf(int type) => Enumerable.Range(0, 6).First(place => game.Board[place] == type);
        void Carry(int type, int? place)
        {
            var to = place is { } known ? game.Places[known].CanvasCentre : outside;
            play.Player.Make(Gesture.Stroke(0.2f, game.Places[PlaceOf(type)].CanvasCentre, to));
            play.Wait(0.7f);
        }
        int Marks() => game.Places[0].Parent!.Children.Count(child => child is { Name: "caution", ActiveSelf: true });

        Carry(10, 0);
        Carry(10, 1);
        Carry(6, 0);
        var slot = PlaceOf(9);
        // Let go outside, or on the frame that 10 holds, the 9 returns to the slot it came from.
        Carry(9, null);
        Carry(9, 1);
        Assert.Equal((0, 1, slot, 0), (PlaceOf(6), PlaceOf(10), PlaceOf(9), Marks()));

        // The board is now full but reads 6, 10, 9: it gets a caution mark and is not handed in,
        // so neither count moves.
        Carry(9, 2);
        Assert.Equal((0, 0, 1), (play.Player.Right, play.Player.Wrong, Marks()));
        Carry(9, 0);
        Assert.Equal(2, PlaceOf(9));
        Carry(9, null);
        Assert.Equal((5, 0), (PlaceOf(9), Marks()));

        // 10 has to leave the middle first, because a piece dropped on a taken frame goes back.
        Carry(10, 2);
        Carry(9, 1);
        play.Wait(1);
        Assert.Equal(1, play.Player.Right);
    }

    private static JsonMap Question(string pieces, string fixedFrames, string stars) =>
        new()
        {
            ["ans"] = pieces.Split(',').Select(type => (object?)long.Parse(type)).ToList(),
            ["init_state"] = fixedFrames.Select(mark => (object?)(mark == 'x')).ToList(),
            ["star_state"] = stars.Select(mark => (object?)(mark == 'x')).ToList(),
        };
}
