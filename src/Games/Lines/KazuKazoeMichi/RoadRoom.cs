using Games.Kit.Paths;

namespace Games.KazuKazoeMichi;

/// <summary>
/// Tells the search early that a road cannot be finished. It works out on which tiles each count could still lie, and whether all can have a tile of their own.
/// </summary>
/// <typeparam name="TTiles">Some tiles, as one bit for each.</typeparam>
internal sealed class RoadRoom<TTiles>
    where TTiles : IBinaryInteger<TTiles>
{
    private readonly int columns;
    private readonly TTiles withLeftNeighbour,
        withRightNeighbour;

    /// <summary>Where each count can lie on the empty map, from count 1 on.</summary>
    private readonly TTiles[] allowed;

    public RoadRoom(LevelData level)
    {
        var grid = level.Grid;
        columns = grid.Columns;
        withLeftNeighbour = Bits(grid.Cells.Where(tile => grid.Column(tile) > 0));
        withRightNeighbour = Bits(grid.Cells.Where(tile => grid.Column(tile) < columns - 1));
        var free = Bits(grid.Cells.Where(tile => !level.IsPreset(tile)));
        allowed =
        [
            .. Enumerable
                .Range(1, level.endNumberTile)
                .Select(count => level.PresetsByNumber.Contains(count) ? Bits(level.PresetsByNumber[count]) : free),
        ];
    }

    public bool Fits(PathBoard board)
    {
        var road = Bits(board.Path);
        var places = allowed[(board.Path.Count - 1)..];
        places[0] = TTiles.One << board.Path[^1];
        for (var i = 1; i < places.Length; i++)
            places[i] &= ~road;
        TTiles[] before;
        do
        {
            before = [.. places];
            for (var i = 1; i < places.Length; i++)
                Narrow(places, i);
            for (var i = places.Length - 2; i > 0; i--)
                Narrow(places, i);
            if (Array.Exists(places, TTiles.IsZero))
                return false;
            KeepOffTakenTiles(places);
        } while (!places.SequenceEqual(before));
        return EachGetsATile(places);
    }

    private static TTiles Bits(IEnumerable<int> tiles) => tiles.Aggregate(TTiles.Zero, (bits, tile) => bits | TTiles.One << tile);

    private static void KeepOffTakenTiles(TTiles[] places)
    {
        var taken = places.Where(TTiles.IsPow2).Aggregate(TTiles.Zero, (all, tile) => all | tile);
        for (var i = 0; i < places.Length; i++)
            if (!TTiles.IsPow2(places[i]))
                places[i] &= ~taken;
    }

    /// <summary>Hands out tiles one by one; where a count finds none left, another count moves aside if it can.</summary>
    private static bool EachGetsATile(TTiles[] places)
    {
        var owners = new Dictionary<TTiles, int>();
        var taken = TTiles.Zero;
        TTiles tried;
        for (var count = 0; count < places.Length; count++)
        {
            tried = TTiles.Zero;
            if (!Seat(count))
                return false;
        }
        return true;

        bool Seat(int count)
        {
            while (!TTiles.IsZero(places[count] & ~tried))
            {
                var vacant = places[count] & ~taken;
                var choice = TTiles.IsZero(vacant) ? places[count] & ~tried : vacant;
                var tile = choice & ~(choice - TTiles.One);
                tried |= tile;
                if (owners.TryGetValue(tile, out var owner) && !Seat(owner))
                    continue;
                owners[tile] = count;
                taken |= tile;
                return true;
            }
            return false;
        }
    }

    /// <summary>A count needs the one before it on one side, and the one after it on another.</summary>
    private void Narrow(TTiles[] places, int i)
    {
        places[i] &= Beside(places[i - 1]).One;
        if (i + 1 < places.Length)
            places[i] &= Beside(places[i + 1]).One & Beside(places[i - 1] | places[i + 1]).Two;
    }

    /// <summary>The tiles that have at least one, and at least two of these as neighbours.</summary>
    private (TTiles One, TTiles Two) Beside(TTiles tiles)
    {
        var left = (tiles & withLeftNeighbour) >> 1;
        var right = (tiles & withRightNeighbour) << 1;
        var above = tiles >> columns;
        var below = tiles << columns;
        return (left | right | above | below, left & right | above & below | (left | right) & (above | below));
    }
}
