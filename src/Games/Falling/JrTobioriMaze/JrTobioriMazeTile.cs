/*
 * Places the pictures of a cell around its middle, with sizes that overlap a little so that no
 * gaps show. Floors lie on the border to the cell below and walls on the border to the right. A
 * wall also looks at the floors around both its ends to choose its corners.
 */
namespace Games.JrTobioriMaze;

/// <summary>The pictures of one cell.</summary>
public static class JrTobioriMazeTile
{
    public const float tileWidth = 320,
        tileHeight = 320,
        floorHeight = 64;

    /// <summary>From one cell to the next.</summary>
    public static readonly Vector2 Step = new(tileWidth, tileHeight + floorHeight);

    public static void AddBlock(Node parent, Vector2 at, Func<string, Picture> art) =>
        Make.Picture(parent, art("block"), "block", Step * 1.25f, at - new Vector2(0, floorHeight / 2));

    /// <summary>
    /// The middle of the floor lies 192 below that of the cell. Being 20 wider than the cell, it
    /// overlaps the floor next to it.
    /// </summary>
    public static void AddFloor(Node parent, Vector2 at, Func<string, Picture> art) =>
        Make.Picture(
            parent,
            art("floor"),
            "floor",
            new Vector2(tileWidth + 20, floorHeight + 10),
            at - new Vector2(0, Step.Y / 2)
        );

    /// <summary>The wall to the right of a cell.</summary>
    public static void AddWall(Node parent, JrTobioriMazeBoard board, int pos, Vector2 at, Func<string, Picture> art)
    {
        var side = at + new Vector2(tileWidth / 2, 0);
        Make.Picture(parent, art("wall"), "wall", new Vector2(floorHeight, tileHeight + 20), side);
        ActiveCorner(parent, board, pos, side, art);
    }

    /// <summary>Joins a wall to the floors at its ends, or rounds it off.</summary>
    private static void ActiveCorner(Node parent, JrTobioriMazeBoard board, int pos, Vector2 side, Func<string, Picture> art)
    {
        // Counts only a written floor mark, and a cell outside the grid has none.
        bool HasFloor(int? cell) => cell is { } known && board.Has(known, Type.DownWall);
        // Floors on both sides above form one deck over the wall, which needs no corner. With one
        // or none, the end is joined or rounded. In the top row there is no cell above, so no
        // corner either.
        if (
            board.Grid.Next(pos, Direction.Up) is { } above
            && !(HasFloor(above) && HasFloor(board.Grid.Next(above, Direction.Right)))
        )
            AddCorner(1);
        // At the lower end a single floor on either side is enough for a corner.
        if (HasFloor(pos) || HasFloor(board.Grid.Next(pos, Direction.Right)))
            AddCorner(-1);

        // With 1 the corner lies 192 above the wall's middle, with -1 as far below, level with the
        // floors.
        void AddCorner(int upwards) =>
            Make.Picture(
                parent,
                art("corner"),
                "corner",
                new Vector2(floorHeight + 16),
                side + new Vector2(0, upwards * Step.Y / 2)
            );
    }
}
