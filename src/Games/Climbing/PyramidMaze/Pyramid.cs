namespace Games.PyramidMaze;

/// <summary>The stacks on their slanted ground. Each layer has a colour of its own, so that heights can be told at a glance.</summary>
public sealed class Pyramid
{
    private const float Squash = 0.58f,
        BlockHeight = 62,
        PlinthHeight = 22;

    /// <summary>What the climber needs above the top that it stands on.</summary>
    private const float HeadRoom = 210;

    private static readonly Vector2 TopSize = new(292, 174),
        BlockSize = TopSize + new Vector2(0, BlockHeight);

    private static readonly Colour Sand = Colour.Hex("#fff3cf"),
        Sandstone = Colour.Hex("#b97a45"),
        Plinth = Colour.Hex("#d99b52");

    private readonly SlantedBoard board;
    private readonly IReadOnlyList<int> heights;
    private readonly List<Node> allTiles = [],
        guides = [];

    /// <param name="blockTypes">From the ground upwards, and then over again.</param>
    public Pyramid(Node parent, CellGrid grid, IReadOnlyList<int> heights, IReadOnlyList<Colour> blockTypes)
    {
        this.heights = heights;
        board = SlantedBoard.Create(parent, new CellField(grid), Squash);
        var field = board.Field;
        MazePictures.Slab(
            board.AddLevel(-PlinthHeight),
            field.Size + new Vector2(30),
            field.Cell,
            MazeColours.Shade(Plinth, 0.3f)
        );
        MazePictures.Slab(board.Ground, field.Size + new Vector2(30), field.Cell, Plinth);
        foreach (var cell in grid.Cells)
            Stack(cell, blockTypes);
        var top = MathF.Max(board.Node.Size.Y / 2, grid.Cells.Max(cell => TopOf(cell).Y) + HeadRoom);
        var bottom = -board.Node.Size.Y / 2 - 2 * PlinthHeight;
        Size = new Vector2(board.Node.Size.X + 60, top - bottom);
        board.Node.Y = -(top + bottom) / 2;
    }

    /// <summary>Of all that is drawn, which lies centred in the parent.</summary>
    public Vector2 Size { get; }

    /// <summary>What is put here is seen in front of every stack, at places from <see cref="TopOf"/>.</summary>
    public Node Front => board.Node;

    public Vector2 TopOf(int cell) => board.At(cell) + new Vector2(0, heights[cell] * BlockHeight);

    /// <summary>A place on a stack for something that nearer stacks may cover.</summary>
    public Node On(int cell) => Make.Box(allTiles[cell], "on top", Vector2.Zero, new Vector2(0, heights[cell] * BlockHeight));

    /// <summary>One step that way on the ground, as the screen shows it.</summary>
    public Vector2 Step(Direction way) => board.At(CellField.Way(way) * board.Field.Cell);

    /// <summary>Marks these cells and no others.</summary>
    public void MovableGuideAnim(IEnumerable<int> cells)
    {
        foreach (var guide in guides)
            guide.Destroy();
        guides.Clear();
        foreach (var cell in cells)
        {
            guides.Add(On(cell));
            var mark = Make.Picture(guides[^1], GameArt.Get(Game, "guide"), "guide", TopSize).Node;
            mark.ScaleTo(0.8f, 0.5f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        }
    }

    private AbstractGameController Game => board.Node.GetAbove<AbstractGameController>()!;

    private void Stack(int cell, IReadOnlyList<Colour> blockTypes)
    {
        var tile = Make.Box(board.Figures, "tile", Vector2.Zero, board.At(cell));
        allTiles.Add(tile);
        int HeightBeside(Direction way) => board.Field.Grid.Next(cell, way) is { } next ? heights[next] : 0;
        var buried = Math.Min(HeightBeside(Direction.Right), HeightBeside(Direction.Down));
        for (var layer = buried; layer < heights[cell]; layer++)
        {
            var colour = blockTypes[layer % blockTypes.Count];
            var at = new Vector2(0, (layer + 0.5f) * BlockHeight);
            // Dark sides let the tops stand out, which are what the child plans with.
            Make.Picture(tile, GameArt.Get(Game, "block_tint"), "block", BlockSize, at).Colour = Colour.Lerp(
                colour * colour,
                Sandstone,
                0.5f
            );
        }
        var top = Make.Picture(tile, GameArt.Get(Game, "top_tint"), "top", TopSize, new Vector2(0, heights[cell] * BlockHeight));
        top.Colour = heights[cell] == 0 ? Sand : blockTypes[(heights[cell] - 1) % blockTypes.Count];
    }
}
