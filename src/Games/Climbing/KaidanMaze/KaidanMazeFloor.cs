/*
 * Draws one floor of the maze under a new node: the ground first, then one thing in each cell,
 * then the walls over them. A cell without stairs gets a tinted picture, and a cell with stairs
 * gets a mat and a stair picture. ColoursOf is where both the floor's own colours and those of the
 * mats come from, so a mat matches the walls of the floor it leads to.
 */
namespace Games.KaidanMaze;

/// <summary>The picture of one floor. Each floor has its colour, and stairs lie on a mat in the colour of the floor that they lead to.</summary>
public static class KaidanMazeFloor
{
    private static readonly (string Floor, string Wall)[] Colours =
    [
        ("#fff0c8", "#ffa63d"),
        ("#d8f6dc", "#4fc47c"),
        ("#ffe0ea", "#f7739f"),
        ("#d9ecff", "#55a5f5"),
        ("#ebe0ff", "#a67df2"),
    ];

    private static readonly Colour Wood = Colour.Hex("#b06f48");

    public static MazeColours ColoursOf(int floor)
    {
        // Colours repeat after the fifth floor: floor 5 gives 5 % 5 = 0 and looks like floor 0.
        // Floor -1 would give index -1 and throw.
        var (tiles, wall) = Colours[floor % Colours.Length];
        return new MazeColours("#56639e", tiles, wall);
    }

    public static Node Create(Node parent, KaidanMazeBoard board, int floor, Func<string, Picture> art)
    {
        var cells = new CellField(board.Grid);
        var node = new Node("floor " + floor, parent);
        var colours = ColoursOf(floor);
        MazePictures.Floor(node, cells, colours);
        foreach (var cell in board.Grid.Cells)
        {
            var climb = board.Climb(floor, cell);
            if (climb == 0)
            {
                var whole = new Vector2(cells.Cell * 0.86f);
                Make.Picture(node, art("parquet_tint"), "parquet", whole, cells.At(cell)).Colour = colours.Wall;
                continue;
            }
            // Small enough to lie between walls.
            var size = new Vector2(cells.Cell * 0.77f);
            // From floor 1, a climb of -1 takes the wall colour of floor 0.
            Make.Box(node, "mat", size, cells.At(cell)).Add(new RoundBox { Colour = ColoursOf(floor + climb).Wall, Radius = 20 });
            Make.Picture(node, art(climb > 0 ? "stairs_up" : "stairs_down"), "stairs", size, cells.At(cell));
        }
        MazePictures.Walls(node, cells, board.Walls[floor].All, Wood);
        return node;
    }
}
