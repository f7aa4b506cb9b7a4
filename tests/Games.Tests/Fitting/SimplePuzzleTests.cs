/*
 * Checks a jigsaw of square pieces, first on the bare SimplePuzzleBoard and then through the
 * controller with real gestures. The board cases apply short move strings to the four pieces of
 * Corners and look at whether the last move fits. The gesture test follows a single piece from
 * tray to cell and back, and each step relies on where the one before left it.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.SimplePuzzle;

namespace Brelvox.Tests.Fitting;

public sealed class SimplePuzzleTests
{
    // Unturned, all four are upper left corners: 0 and 3 with two tabs, 1 and 2 with two blanks.
    private static readonly JsonMap Corners = Json.TryParseMap(
        """{"level": 0, "set": 0, "piece": [0, 1, 1, 0], "pt": [0, 1, 3, 2]}"""
    )!;

    /// <param name="moves">Piece, cell ("t" for the tray) and turn.</param>
    [Theory]
    [InlineData("a tab may not face the frame", "001", false)]
    [InlineData("nor a blank", "110", false)]
    [InlineData("a piece may lie where it was not cut", "011", true)]
    [InlineData("a tab meets a blank", "000 111", true)]
    [InlineData("two tabs", "000 311", false)]
    [InlineData("two blanks", "100 223", false)]
    [InlineData("a cell is taken", "000 300", false)]
    [InlineData("until its piece is back in the tray", "000 0t0 300", true)]
    [InlineData("a piece is not its own neighbour", "000 011", true)]
    public void Fits(string rule, string moves, bool lastFits)
    {
        // A move such as "311" reads as piece 3, cell 1, one turn. Each turn takes an upper left
        // corner clockwise to the next, so that piece fits the frame at cell 1, but its tab meets
        // the tab of piece 0 in cell 0.
        var board = new SimplePuzzleBoard(Corners);
        // The list runs each move once and in order. A lazy query would apply them all to the
        // board again at each look. The moves before the last must fit, or the last would not test
        // its rule.
        var results = moves
            .Split(' ')
            .Select(m => board.Apply(new(m[0] - '0', m[1] == 't' ? null : m[1] - '0', m[2] - '0')))
            .ToList();
        Assert.Equal((rule, lastFits), (rule, results[^1]));
        Assert.DoesNotContain(false, results[..^1]);
    }

    [Fact]
    public void The_largest_board_never_has_more_than_eight_pieces_in_the_tray()
    {
        // Sixteen pieces less the eight that are preset leave eight for the tray.
        var zeros = string.Join(',', new int[16]);
        var question = Json.TryParseMap($$"""{"level": 50, "set": 3, "piece": [{{zeros}}], "pt": [{{zeros}}]}""")!;
        Assert.Equal(8, new SimplePuzzleBoard(question).PresetCount);
    }

    [Fact]
    public void A_piece_turns_only_in_the_tray_and_leaves_its_cell_only_for_a_place_that_takes_it()
    {
        using var play = new HandPlay<SimplePuzzleController>("simplepuzzle", Corners);
        var (game, player) = (play.Game, play.Player);
        var piece = game.Pieces[0];
        var home = piece.Node.CanvasCentre;
        // No steps are added after the gesture, so a carry that follows a tap can begin while the
        // piece is still turning.
        void Make(Gesture gesture) => gesture.Make(World.Current.Input, World.Current.Step);
        void Carry(Vector2 to, Vector2 endsAt)
        {
            Make(Gesture.Stroke(0.1f, piece.Node.CanvasCentre, to));
            player.Steps(10);
            Assert.InRange(Vector2.Distance(endsAt, piece.Node.CanvasCentre), 0, 1);
        }

        // A slip of 15 still counts as a tap, so the piece turns once and ends where it began.
        var turn = (piece.Turn + 1) % 4;
        Carry(home + new Vector2(15, 0), endsAt: home);
        Assert.Equal(("a tap that slips is a tap", turn), ("a tap that slips is a tap", piece.Turn));

        // The cell where an upper left corner belongs after 0, 1, 2 or 3 turns, on a board whose
        // cells are 0 1 over 2 3. The opposite corner is 3 minus that cell: after two turns 3 fits
        // and 0 does not.
        int[] cornerByTurn = [0, 1, 3, 2];
        Make(Gesture.Tap(home));
        var corner = game.OnCanvas(cornerByTurn[piece.Turn]);
        Carry(corner, endsAt: home); // It was still turning.
        Carry(corner, endsAt: corner);

        // In its cell the piece ignores the tap. It also stays there when it is carried to the
        // opposite corner or off to nowhere, and goes home when it is let go over another piece in
        // the tray.
        turn = piece.Turn;
        Make(Gesture.Tap(corner));
        Assert.Equal(turn, piece.Turn);
        Carry(game.OnCanvas(3 - cornerByTurn[turn]), endsAt: corner);
        Carry(new Vector2(0, -520), endsAt: corner);
        Carry(game.Pieces[3].Node.CanvasCentre, endsAt: home);

        Assert.True(player.Solve());
        player.Steps(40);
        Assert.Equal(1, player.Right);
    }
}
