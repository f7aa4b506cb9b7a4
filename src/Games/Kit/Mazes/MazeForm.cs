namespace Games.Kit;

/// <summary><see cref="Forms"/> for mazes, whose rows hold more than cells: walls between them, marks that point somewhere, numbered pieces.</summary>
public static class MazeForm
{
    /// <param name="walls">The marks of a wall to the right of a cell and of one below it.</param>
    /// <param name="pointers">The marks that mean up, right, down and left, if there are any.</param>
    public static string OfRows(
        IEnumerable<string> rows,
        string walls = "|_",
        string pointers = "",
        Symmetry symmetry = Symmetry.All
    ) => Of(Parts(CellCodes.ByCommas(rows, cutsLongRows: true), walls), pointers, symmetry);

    /// <summary>Floors that lie above each other, and so turn together.</summary>
    public static string OfFloors(IEnumerable<IEnumerable<string>> floors, string walls = "|_", string pointers = "") =>
        Of(
            floors.SelectMany(
                (rows, floor) =>
                    Parts(CellCodes.ByCommas(rows), walls).Select(part => part with { What = part.What + new string('^', floor) })
            ),
            pointers
        );

    /// <summary>For a game that lists its parts itself. With pointers, the order of a part's marks means nothing.</summary>
    public static string Of(
        IEnumerable<(int X, int Y, string What)> parts,
        string pointers = "",
        Symmetry symmetry = Symmetry.All
    )
    {
        if (pointers is not [var up, var right, var down, var left])
            return Forms.OfCells(parts, symmetry);
        string Pointing(string marks, string now) =>
            string.Concat(marks.Select(mark => pointers.IndexOf(mark) is var way and >= 0 ? now[way] : mark).Order());
        return Forms.OfCells(
            parts.Select(part => part with { What = Pointing(part.What, pointers) }),
            symmetry,
            turned: marks => Pointing(marks, $"{right}{down}{left}{up}"),
            mirrored: marks => Pointing(marks, $"{up}{left}{down}{right}")
        );
    }

    /// <summary>A part on a cell. Cells lie two apart, which leaves room for what is between them.</summary>
    public static (int X, int Y, string What) On(CellGrid grid, int cell, string what) =>
        (2 * grid.Column(cell), 2 * grid.Row(cell), what);

    /// <summary>The parts of a piece of several cells: these, and the joints between them. Which number the piece has does not show.</summary>
    public static IEnumerable<(int X, int Y, string What)> Piece(IEnumerable<(int X, int Y)> cells, string what)
    {
        var all = cells.ToList();
        return from one in all
            from other in all
            where (other.X - one.X, other.Y - one.Y) is (0, 0) or (1, 0) or (0, 1)
            select (one.X + other.X, one.Y + other.Y, what);
    }

    private static IEnumerable<(int X, int Y, string What)> Parts(CellCodes codes, string walls)
    {
        var grid = codes.Grid;
        foreach (var cell in grid.Cells)
            yield return On(grid, cell, string.Concat(codes[cell].Where(mark => mark != '.' && !walls.Contains(mark))));
        // A wall on the board's own edge bars nothing.
        foreach (var (cell, side) in new EdgeWalls(codes, walls[0], walls[1]).All)
        {
            if (grid.Next(cell, side) is { } next)
                yield return (grid.Column(cell) + grid.Column(next), grid.Row(cell) + grid.Row(next), "wall");
        }
    }
}
