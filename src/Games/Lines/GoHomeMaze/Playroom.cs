/*
 * Builds the picture of a board in one call to Create: a shaded ground slab, one tile per cell, an
 * outlet on each goal tile, then the walls and the cords. The same CellField places all of these,
 * so they line up. Cords maps each history entry to its picture.
 */
using Games.Kit.Dots;

namespace Games.GoHomeMaze;

/// <summary>The picture of a board: mats, outlets and walls, with the cords on them.</summary>
public sealed class Playroom : Component
{
    private const float OutletSize = 150;

    public Dictionary<GoHomeMazeHistory, GoHomeMazeTileCord> Cords { get; } = [];

    public static Playroom Create(Node parent, GoHomeMazeBoard board, Colour mats, Colour walls)
    {
        var room = new Node("playroom", parent).Add<Playroom>();
        var cells = new CellField(board.Grid);
        var floor = new Node("floor", room.Node);
        floor.Add<DrawOrder>().Order = InkLine.Ground;
        MazePictures.Slab(floor, cells.Size, cells.Cell, MazeColours.Shade(mats, 0.2f));
        // Even and other cells get two tones, the second made by multiplying the mat colour with
        // itself.
        foreach (var cell in board.Grid.Cells)
            MazePictures.Tile(floor, cells, cell, board.Grid.IsEven(cell) ? mats : mats * mats);
        foreach (var cell in board.goalTiles)
            Make.Picture(floor, GameArt.Get(room, "outlet"), "outlet", new Vector2(OutletSize), cells.At(cell));
        MazePictures.Walls(room.Node, cells, board.Walls.All, walls);
        foreach (var cord in board.historyList)
            room.Cords[cord] = GoHomeMazeTileCord.Create(room.Node, cells, cord);
        return room;
    }
}
