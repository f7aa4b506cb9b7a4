namespace Games.Kit.Beams;

/// <summary>Dark tiles, as a rule in a rim. Their chessboard is kept faint, so that nothing on it draws the eye like the light does.</summary>
public static class DarkFloor
{
    private const float OddShade = 0.2f,
        JointShade = 0.75f;

    public static void Lay(Node parent, CellField cells, MazeColours colours, bool withRim = true)
    {
        var floor = new Node("floor", parent);
        MazePictures.Slab(floor, cells.Size, cells.Cell, MazeColours.Shade(colours.Floor, JointShade));
        foreach (var cell in cells.Grid.Cells)
            MazePictures.Tile(floor, cells, cell, MazeColours.Shade(colours.Floor, cells.Grid.IsEven(cell) ? 0 : OddShade));
        if (withRim)
            MazePictures.Walls(floor, cells, [], colours.Wall);
    }
}
