/*
 * Finds by backtracking whether a board can be divided in no way, one way or more, with the whole
 * search run in the constructor. Callers then read Ways, and Positions for the rectangles tried.
 */
namespace Games.SquarePuzzle;

/// <summary>Covers a board with valid rectangles, always from its first open cell. It stops at the second way that it finds.</summary>
public sealed class PlotSearch
{
    private readonly SquarePuzzleBoard board;
    private readonly List<Plot>[] plotsFrom;
    private readonly List<Plot> laid = [];
    private readonly int limit;

    public PlotSearch(SquarePuzzleBoard board, int limit = int.MaxValue)
    {
        (this.board, this.limit) = (board, limit);
        plotsFrom = [.. board.Grid.Cells.Select(cell => Plot.From(board.Grid, cell).Where(board.CheckCorrectRect).ToList())];
        CoverFrom(0);
    }

    /// <summary>
    /// Two entries mean at least two ways; a search cut short by the limit may have missed some.
    /// </summary>
    public List<Plot[]> Ways { get; } = [];
    public int Positions { get; private set; }

    private void CoverFrom(int cell)
    {
        // All earlier cells are covered or missing, so this one must be the upper left of its
        // rectangle and no way is found twice.
        while (cell < board.Grid.Count && (!board.ExistPanel(cell) || laid.Exists(Plot.Of(board.Grid, cell).Overlaps)))
            cell++;
        if (cell == board.Grid.Count)
        {
            Ways.Add([.. laid]);
            return;
        }
        foreach (var plot in plotsFrom[cell].Where(plot => !laid.Exists(plot.Overlaps)))
        {
            if (Ways.Count > 1 || ++Positions > limit)
                return;
            laid.Add(plot);
            CoverFrom(cell + 1);
            laid.Remove(plot);
        }
    }
}
