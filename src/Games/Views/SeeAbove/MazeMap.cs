namespace Games.SeeAbove;

/// <summary>A maze seen from above, its far side on top. It does not tell where the drone is.</summary>
public sealed class MazeMap : Component
{
    /// <summary>So much of the frame is shown, in cells; the rest of the room belongs to the maze.</summary>
    private const float FrameWidth = 0.4f;

    public SeeAboveMaze Maze { get; private set; } = null!;

    public void Show(SeeAboveMaze maze)
    {
        Maze = maze;
        Node.DestroyChildren();
        var side = maze.Size + 2;
        var field = new CellField(side, side, Node.Size.X / (maze.Size + 2 * FrameWidth));
        foreach (var (column, row) in maze.Framed)
        {
            var look = MazeScene.LookOf(maze, column, row);
            // A hair larger, or the card would shine through between the cells.
            Make.Picture(Node, GameArt.Get(this, look), look, new Vector2(field.Cell + 1), field.At(column + 1, row + 1));
        }
    }

    protected override void OnCreated()
    {
        Node.Size = new Vector2(MathF.Min(Node.Size.X, Node.Size.Y));
        Node.Add<ClipBox>();
    }
}
