/*
 * Tests the two-player game first on its board alone and then through taps. The board test plays a
 * written list of moves and compares the cells and the state at the end. The tap test follows one
 * match into the next and uses the count of ghosts, the marks on tiles where the chosen piece may
 * go, to see what the game allows.
 */
using Brelvox.Engine.Storage;
using Games.BlackWhiteTictactoe;
using Games.Kit;

namespace Brelvox.Tests.Versus;

public sealed class BlackWhiteTictactoeTests
{
    /// <param name="moves">White opens. "1>4" drops a piece of the pool (0 and 8 are the permanent ones), "4" flips; "!" marks a refusal.</param>
    [Theory]
    [InlineData("no permanent piece opens in the centre", "0>4! 8>4! 1>4", "....w....", "Black moves")]
    [InlineData("from the second move on it may", "1>0 0>4", "w...W....", "White moves")]
    [InlineData("a flip is not flipped straight back", "1>0 0 0! 2>1 0", "ww.......", "White moves")]
    [InlineData("but after another flip", "1>0 2>1 0 1 0", "ww.......", "Black moves")]
    [InlineData("what cannot be done", "8>0 0! 1! 1>0!", "B........", "Black moves")]
    [InlineData("a flip can make the other's line", "1>0 2>1 3>8 8>2 0", "bbB.....w", "Black wins")]
    [InlineData("a full board", "1>0 2>1 3>2 4>4 5>3 6>5 7>7 8>6 0>8", "wbwwbbBwW", "Draw")]
    [InlineData("a line with the ninth piece", "1>0 2>1 3>2 4>3 5>4 6>5 7>7 8>6 0>8", "wbwbwbBwW", "White wins")]
    public void A_match_goes(string rule, string moves, string cells, string state)
    {
        var board = new BlackWhiteTictactoeBoard(TurnState.White);
        foreach (var move in moves.Split(' '))
        {
            // A drop has ">" after its first digit, all else is a flip. The pattern's open end
            // lets a trailing "!" through, so "0>4!" still drops piece 0 on cell 4.
            var isMade = move[1..] is ['>', var cell, ..] ? board.Drop(move[0] - '0', cell - '0') : board.Flip(move[0] - '0');
            // Checked move by move, because a refused move must leave the turn with the same
            // player for the rest to fit.
            Assert.Equal((move, !move.EndsWith('!')), (move, isMade));
        }
        var came =
            board.Winner is { } winner ? $"{winner} wins"
            : board.HasEnded ? "Draw"
            : $"{board.currentTurnState} moves";
        Assert.Equal(
            (rule, cells, state),
            (rule, string.Concat(Enumerable.Range(0, 9).Select(cell => ".wWbB"[(int)board[cell]])), came)
        );
    }

    [Fact]
    public void Two_children_play_a_match_and_who_moved_last_opens_the_next()
    {
        using var play = new HandPlay<BlackWhiteTictactoe>("blackwhitetictactoe", new JsonMap());
        var (game, player) = (play.Game, play.Player);
        // Waits once, before the first tap, so a choice and its tile follow each other directly.
        void Tap(params BlackWhiteTictactoeTile[] tiles)
        {
            Assert.True(player.WaitUntil(() => game.IsReady));
            foreach (var tile in tiles)
                player.Make(Gesture.Tap(tile.Node.CanvasCentre));
        }
        int Ghosts() => game.tiles.Count(tile => tile.IsGhost);

        Tap(game.choices[0], game.tiles[4]);
        // The permanent piece was refused in the centre but stays chosen, which leaves the eight
        // other tiles.
        Assert.Equal(8, Ghosts());
        Tap(game.choices[1]);
        Assert.Equal(9, Ghosts());
        // Tapping the chosen piece again puts it back, so the tap on the tile does nothing.
        Tap(game.choices[1], game.tiles[0]);
        Assert.Equal((0, PieceTypes.None), (Ghosts(), game.Board[0]));

        Tap(game.choices[1], game.tiles[0]);
        // This piece is already on the board and cannot be chosen again.
        Tap(game.choices[1]);
        Assert.Equal(0, Ghosts());
        Tap(game.choices[2], game.tiles[1]);
        Tap(game.choices[3], game.tiles[8]);
        Tap(game.choices[4], game.tiles[2]);
        Tap(game.choices[5], game.tiles[6]);
        // Tile 0 is taken, so the tap flips White's piece there. With tiles 1 and 2 that completes
        // Black's top row.
        Tap(game.choices[6], game.tiles[0]);
        Assert.Equal((true, TurnState.Black, 0), (game.IsDecided, game.Board.Winner, Ghosts()));

        player.Steps(80);
        Hand.Tap("たいせん/もういっかい");
        Tap(game.choices[1], game.tiles[4]);
        // Black made the last move, so the first piece of the new match is black.
        Assert.Equal([PieceTypes.BlackNormal], game.tiles.Select(tile => tile.PieceType).Where(type => type != PieceTypes.None));
        Assert.Equal(0, player.Right);
    }
}
