namespace Games.SeeAbove;

/// <summary>A maze seen from above, its far side on top. It does not tell where the drone is.</summary>
public sealed class MazeMap : Component
{
    public SeeAboveMaze Maze { get; private set; } = null!;

    public void Show(SeeAboveMaze maze)
    {
        Maze = maze;
        Node.DestroyChildren();
        var side = maze.Size + 2;
        var field = new CellField(side, side, MathF.Min(Node.Size.X, Node.Size.Y) / side);
        foreach (var (column, row) in maze.Framed)
        {
            var look = MazeScene.LookOf(maze, column, row);
            // A hair larger, or the card would shine through between the cells.
            Make.Picture(Node, GameArt.Get(this, look), look, new Vector2(field.Cell + 1), field.At(column + 1, row + 1));
        }
    }
}
