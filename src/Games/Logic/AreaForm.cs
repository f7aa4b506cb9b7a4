namespace Games.Logic;

/// <summary>The rules' <c>Form</c> of a board that is divided into numbered areas. Which number an area has does not show.</summary>
public static class AreaForm
{
    /// <param name="what">Null for a cell that is not part of the board.</param>
    public static string Of(CellGrid grid, Func<int, int> area, Func<int, string?> what, Symmetry symmetry = Symmetry.All) =>
        Forms.OfCells(
            grid.Cells.Where(cell => what(cell) is not null)
                .GroupBy(cell => (area(cell), What: what(cell)!), cell => (grid.Column(cell), grid.Row(cell)))
                .SelectMany(cells => MazeForm.Piece(cells, cells.Key.What)),
            symmetry
        );
}
