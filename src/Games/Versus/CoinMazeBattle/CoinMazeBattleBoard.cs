using BoardGame;

namespace Games.CoinMazeBattle;

/// <summary>A maze with coins and warps, and where the two racers stand in it. They are no obstacle to each other.</summary>
public sealed class CoinMazeBattleBoard
{
    /// <summary>The marks of the start cells, by player.</summary>
    public const string StartMarks = "pe";

    private readonly HashSet<int> coins;
    private readonly int[] tiles;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public CoinMazeBattleBoard(JsonMap question)
    {
        Codes = CellCodes.ByCommas(question.Texts("map"));
        Walls = new EdgeWalls(Codes);
        tiles = [.. StartMarks.Select(mark => Codes.Last($"start \"{mark}\"", code => code.Contains(mark)))];
        coins = [.. Codes.With('c')];
        if (coins.Count == 0)
            throw new FormatException("The maze has no coin.");
    }

    /// <summary>A pad's code is the player's index times four, plus the place of its way here.</summary>
    public static IReadOnlyList<Direction> PadWays { get; } = [Direction.Down, Direction.Left, Direction.Up, Direction.Right];

    public CellCodes Codes { get; }
    public EdgeWalls Walls { get; }

    /// <summary>The cells whose coin nobody has taken.</summary>
    public IReadOnlySet<int> Coins => coins;

    public static int PadCode(PlayerIndex player, int dir) => (int)player * PadWays.Count + dir;

    public static (PlayerIndex Player, int Dir) ReadPadCode(int code) =>
        ((PlayerIndex)(code / PadWays.Count), code % PadWays.Count);

    public int PlayerCurrentTile(PlayerIndex player) => tiles[(int)player];

    /// <summary>The number of the warp on a cell. 1 and 2 lead to each other, 3 and 4, and so on.</summary>
    public int? TargetId(int tile) => Codes[tile].Where(char.IsAsciiDigit).Select(digit => (int?)(digit - '0')).FirstOrDefault();

    /// <returns>The same cell when a wall or the edge is in the way.</returns>
    public int NextTile(int dir, int currentTile) => Walls.Through(currentTile, PadWays[dir]) ?? currentTile;

    /// <summary>The racer sets off; what lies on the new cell counts when it has <see cref="Arrive"/>d.</summary>
    /// <returns>Whether the way was free.</returns>
    public bool Step(PlayerIndex player, int dir)
    {
        var from = PlayerCurrentTile(player);
        tiles[(int)player] = NextTile(dir, from);
        return PlayerCurrentTile(player) != from;
    }

    /// <summary>Takes the coin of the racer's cell, or else its warp. Nothing is taken where a warp ends.</summary>
    /// <returns>Whether there was a coin.</returns>
    public bool Arrive(PlayerIndex player)
    {
        var tile = PlayerCurrentTile(player);
        tiles[(int)player] = Landing(tile);
        return coins.Remove(tile);
    }

    /// <summary>For each coin that can be reached from a cell, the first step of a shortest way to it; the nearest coin first.</summary>
    public IEnumerable<(int Coin, int Dir)> WaysToCoins(int start)
    {
        HashSet<int> seen = [start],
            found = [];
        var open = new Queue<(int Tile, int? First)>([(start, null)]);
        while (open.TryDequeue(out var here))
        {
            for (var dir = 0; dir < PadWays.Count; dir++)
            {
                if (Walls.Through(here.Tile, PadWays[dir]) is not { } next)
                    continue;
                if (coins.Contains(next) && found.Add(next))
                    yield return (next, here.First ?? dir);
                if (seen.Add(Landing(next)))
                    open.Enqueue((Landing(next), here.First ?? dir));
            }
        }
    }

    private int Landing(int tile)
    {
        if (coins.Contains(tile) || TargetId(tile) is not { } id)
            return tile;
        var partner = int.IsOddInteger(id) ? id + 1 : id - 1;
        return Codes.Grid.Cells.FirstOrDefault(cell => TargetId(cell) == partner, tile);
    }
}
