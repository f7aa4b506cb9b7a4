/*
 * Sets the board up as a slot search: each drawn tile is a slot and its distinct looks are the
 * options. The constructor records which corners share a point and which guides lie there, and
 * Fits uses these lists to test a choice. Callers read the outcome from Search, IsUnique and
 * Found.
 */
using Games.Logic;

namespace Games.ColorPuzzle;

/// <summary>Works a board out from what the child sees, without the stored answer: corners that meet must agree, also with a guide.</summary>
public sealed class CornerSearch
{
    /// <summary>
    /// These four lists run in parallel: a slot number is the index into each of them.
    /// </summary>
    private readonly List<TileBase> tiles;
    private readonly List<string[]> looks;
    private readonly List<char[]> guides;
    private readonly List<(int Corner, int Other, int OtherCorner)[]> meetings;

    public CornerSearch(ColorPuzzleBoard board)
    {
        tiles = [.. board.DrawnTiles];
        looks = tiles.ConvertAll(Looks);
        var shown = board.Guides();
        var corners = tiles.ConvertAll(board.Corners);
        guides = corners.ConvertAll(points =>
            Array.ConvertAll(points, point => shown.GetValueOrDefault(point, TileBase.NoColor))
        );
        var atPoint = corners
            .SelectMany((points, slot) => points.Select((point, corner) => (point, slot, corner)))
            .ToLookup(one => one.point);
        // A corner also meets itself here, which does no harm since it agrees with itself.
        meetings = corners.ConvertAll(points =>
            points.SelectMany((point, corner) => atPoint[point].Select(other => (corner, other.slot, other.corner))).ToArray()
        );
        // Comes last because Fits reads the lists filled above. Two ways are enough to show that a
        // solution is not the only one.
        Search = new SlotSearch(looks.ConvertAll(all => all.Length), Fits, mostWays: 2);
    }

    public SlotSearch Search { get; }

    /// <summary>
    /// One way found proves nothing unless the search was also complete.
    /// </summary>
    public bool IsUnique => Search is { Ways: 1, IsComplete: true };

    /// <summary>The colours that each tile shows in the solution found, by its number.</summary>
    public Dictionary<int, string> Found =>
        (Search.Way ?? []).ToDictionary(step => tiles[step.Slot].TileId, step => looks[step.Slot][step.Option]);

    /// <summary>
    /// Looks that repeat are merged, or a symmetrical tile would count as several solutions: "0101"
    /// has two looks, not four. A tile that can't turn has the one it shows.
    /// </summary>
    private static string[] Looks(TileBase tile) =>
        [
            .. Enumerable
                .Range(0, tile.TileType == TileType.Rotatable ? tile.CornerColors.Length : 1)
                .Select(steps => tile.Turned(steps).CurrentRotation())
                .Distinct(),
        ];

    /// <summary>
    /// A clash takes two different digits: '0' and '3' disagree, but '3' goes with '!' or '-'.
    /// </summary>
    private static bool Agree(char one, char other) => one == other || !char.IsDigit(one) || !char.IsDigit(other);

    private bool Fits(int[] chosen, int slot)
    {
        var look = looks[slot][chosen[slot]];
        foreach (var (corner, other, otherCorner) in meetings[slot])
        {
            if (!Agree(look[corner], guides[slot][corner]))
                return false;
            // A neighbour still open is passed over; the same meeting is listed under its slot
            // too.
            if (chosen[other] != SlotSearch.Open && !Agree(look[corner], looks[other][chosen[other]][otherCorner]))
                return false;
        }
        return true;
    }
}
