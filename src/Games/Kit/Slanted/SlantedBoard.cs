namespace Games.Kit;

/// <summary>
/// A flat grid seen from above at a slant, as a diamond: cell 0 is at the top, columns run down to the right, rows down to the left.
/// What lies is drawn as on any board and put on <see cref="Ground"/>; what stands is put on <see cref="Figures"/>, where the nearer hides the farther.
/// </summary>
public sealed class SlantedBoard : Component
{
    private const float Turn = -45;

    private Matrix3x2 slant;
    private float squash;

    public CellField Field { get; private set; }

    /// <summary>Turned and squashed, with all below it. Its places are those of <see cref="Field"/>.</summary>
    public Node Ground { get; private set; } = null!;

    /// <summary>Upright. Each child stands with its origin at a place from <see cref="At(int)"/>; whatever hops or is stacked belongs below that child.</summary>
    public Node Figures { get; private set; } = null!;

    /// <param name="squash">A cell's height on the screen as a share of its width.</param>
    /// <returns>Its object is as large as the diamond.</returns>
    public static SlantedBoard Create(Node parent, CellField field, float squash = 0.5f)
    {
        var width = (field.Size.X + field.Size.Y) / MathF.Sqrt(2);
        var board = Make.Box(parent, "slanted board", new Vector2(width, width * squash)).Add<SlantedBoard>();
        board.Field = field;
        board.squash = squash;
        board.slant = Matrix3x2.CreateRotation(float.DegreesToRadians(Turn)) * Matrix3x2.CreateScale(1, squash);
        board.Figures = new Node("figures", board.Node);
        board.Ground = board.AddLevel(0);
        return board;
    }

    /// <summary>A further plane like <see cref="Ground"/>, so much higher on the screen. Higher ones lie in front, and all behind the figures.</summary>
    public Node AddLevel(float height)
    {
        var level = Make.Box(Node, "level", Vector2.Zero, new Vector2(0, height));
        level.Scale = new Vector3(1, squash, 1);
        level.Index = Node.Children.Count(other => other != level && other != Figures && other.Y <= height);
        var plane = Make.Box(level, "plane", Field.Size);
        plane.Angle = Turn;
        return plane;
    }

    /// <summary>Where a figure stands on this cell.</summary>
    public Vector2 At(int cell) => At(Field.At(cell));

    /// <summary>The same for any point of the ground, such as the side of a cell. It turns a step on the ground into one on the screen too.</summary>
    public Vector2 At(Vector2 onGround) => Vector2.Transform(onGround, slant);

    /// <returns>Null beside the board.</returns>
    public int? CellAt(Vector2 canvasPoint)
    {
        var cells = (Ground.ToLocal(canvasPoint) * new Vector2(1, -1) + Field.Size / 2) / Field.Cell;
        return Field.Grid.At((int)MathF.Floor(cells.X), (int)MathF.Floor(cells.Y));
    }

    /// <summary>Sorts from back to front. Figures at one depth keep their order, and a frame in which none passes another costs one look at each.</summary>
    protected override void OnLateFrame()
    {
        var figures = Figures.Children;
        for (var i = 1; i < figures.Count; i++)
        for (var at = i; at > 0 && figures[at - 1].Y < figures[at].Y; at--)
            figures[at].Index = at - 1;
    }
}
