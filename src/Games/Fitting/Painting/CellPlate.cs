namespace Games.Painting;

/// <summary>A plate in the shape of some cells: it follows their outline, around holes too.</summary>
public static class CellPlate
{
    private const float Outline = 7,
        Thickness = 10;

    /// <param name="rim">How far it stands out beyond the cells.</param>
    public static void Add(Node field, CellField cells, Func<int, bool> exists, float rim, Colour fill, Colour edge)
    {
        var runs = Runs(cells, exists).ToList();
        foreach (var (first, last) in runs)
            AddSlab(field, cells, first, last, rim, edge, Thickness);
        foreach (var (first, last) in runs)
            AddSlab(field, cells, first, last, rim - Outline, fill, 0);
    }

    /// <summary>Cells that stand side by side in a row.</summary>
    private static IEnumerable<(int First, int Last)> Runs(CellField cells, Func<int, bool> exists)
    {
        bool GoesOn(int cell, Direction way) => cells.Grid.Next(cell, way) is { } next && exists(next);
        var all = cells.Grid.Cells.Where(exists).ToList();
        return all.Where(cell => !GoesOn(cell, Direction.Left)).Zip(all.Where(cell => !GoesOn(cell, Direction.Right)));
    }

    private static void AddSlab(Node field, CellField cells, int first, int last, float rim, Colour colour, float below)
    {
        var size = cells.At(last) - cells.At(first) + new Vector2(cells.Cell + rim * 2) + new Vector2(0, below);
        var middle = (cells.At(first) + cells.At(last) - new Vector2(0, below)) / 2;
        Make.Box(field, "plate", size, middle).Add(new RoundBox { Radius = rim, Colour = colour });
    }
}
