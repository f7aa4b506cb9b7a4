/*
 * Draws the maze of one board in the constructor and then hands out the pieces that change during
 * play. A zoomed root takes floor and walls first, then one shared node takes warps, coins and
 * racers in that order. Callers find a coin by its starting cell, a racer by the number of its
 * PlayerIndex, and get the place of a cell from At.
 */
using BoardGame;

namespace Games.CoinMazeBattle;

/// <summary>The pictures of one round's maze: floor and walls, and above them warps, coins and the two racers.</summary>
public sealed class CoinMazeBattleField
{
    private const float Cell = CellField.UsualCell,
        CoinSize = Cell - 50,
        PlayerSize = Cell + 20;

    private static readonly MazeColours Stone = new("#3a2a6e", "#f3e6ff", "#8f6fe0");

    /// <summary>One for each pair of warps.</summary>
    private static readonly Colour[] WarpColours = [.. new[] { "#4fe08a", "#ff7ad9", "#4fdcf0", "#ff9d3c" }.Select(Colour.Hex)];

    private readonly CellField cells;

    public CoinMazeBattleField(Node room, CoinMazeBattleBoard board, Component game)
    {
        // At reads this grid, so it has to be set before the first warp, coin or racer is placed.
        cells = new CellField(board.Codes.Grid);
        var root = Make.Box(room, "maze", cells.Size);
        // The rim is added to the maze before dividing, so it fits into the room too. The smaller
        // ratio wins: with 0.8 across and 0.6 down the zoom is 0.6, and nothing sticks out.
        var fit = room.Size / (cells.Size + new Vector2(Cell * MazePictures.RimRoom));
        root.Zoom = MathF.Min(fit.X, fit.Y);
        MazePictures.Floor(root, cells, Stone);
        MazePictures.Walls(root, cells, board.Walls.All, Stone.Wall);
        var rootObjects = new Node("objects", root);
        foreach (var tile in cells.Grid.Cells)
            if (board.TargetId(tile) is { } id)
                AddWarp(rootObjects, GameArt.Get(game, "warp_tint"), At(tile), id);
        CoinDictionary = board.Coins.ToDictionary(
            tile => tile,
            tile =>
                Make.Picture(rootObjects, GameArt.Get(game, "coin"), "coin", new Vector2(CoinSize), At(tile))
                    .Node.Add<CoinMazeBattleCoin>()
        );
        // The enum's order makes the list index equal to (int)player.
        Players = [.. Enum.GetValues<PlayerIndex>().Select(player => AddPlayer(rootObjects, board, player))];
    }

    /// <summary>By the cells on which they lay at the start.</summary>
    public IReadOnlyDictionary<int, CoinMazeBattleCoin> CoinDictionary { get; }

    public IReadOnlyList<CoinMazeBattlePlayerController> Players { get; }

    public Vector2 At(int tile) => cells.At(tile);

    private static void AddWarp(Node parent, Picture picture, Vector2 at, int id)
    {
        var warp = Make.Picture(parent, picture, "warp", new Vector2(Cell * 0.84f), at);
        // Ids 0 and 9 keep the plain picture, without tint, turning or letter. The index below
        // fits ids 1 to 8 only; 9 would give 4, past the last colour.
        if (id is 0 or 9)
            return;
        // Two neighbouring ids share a colour and a letter: 1 and 2 give index 0 and A, 7 and 8
        // give index 3 and D.
        warp.Colour = WarpColours[(id - 1) / 2];
        warp.Node.KeepTurning(3);
        // The letter tells the pairs apart without their colour.
        PlayLook.Shout(parent, $"{(char)('A' + (id - 1) / 2)}", Cell * 0.36f, Cell / 2, at);
    }

    private CoinMazeBattlePlayerController AddPlayer(Node parent, CoinMazeBattleBoard board, PlayerIndex player)
    {
        var index = (int)player;
        // A second start is only logged; the racer is still placed on the tile that the board
        // names.
        if (board.Codes.With(CoinMazeBattleBoard.StartMarks[index]).Count() > 1)
            Log.Error($"Theres more than 2 player {index + 1}!");
        var piece = MazeWalker.Create<CoinMazeBattlePlayerController>(
            parent,
            CoinMazeBattleController.DragonOf(player),
            PlayerSize
        );
        piece.Place(At(board.PlayerCurrentTile(player)));
        return piece;
    }
}
