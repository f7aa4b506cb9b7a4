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

    private static readonly Colour Sand = Colour.Hex("#fff3cf");

    private readonly SlantedBoard board;
    private readonly Colour stone;
    private readonly Func<int, int, Colour> colourOf;
    private readonly List<Node> allTiles = [],
        allBlockInTile = [],
        guides = [];
    private IReadOnlyList<int> heights;

    /// <param name="colourOf">Of a block, by its cell and its layer.</param>
    /// <param name="stone">Is mixed into the blocks' sides.</param>
    public Pyramid(
        Node parent,
        CellGrid grid,
        IReadOnlyList<int> heights,
        Func<int, int, Colour> colourOf,
        Colour plinth,
        Colour stone
    )
    {
        (this.heights, this.colourOf, this.stone) = (heights, colourOf, stone);
        board = SlantedBoard.Create(parent, new CellField(grid), Squash);
        var field = board.Field;
        MazePictures.Slab(
            board.AddLevel(-PlinthHeight),
            field.Size + new Vector2(30),
            field.Cell,
            MazeColours.Shade(plinth, 0.3f)
        );
        MazePictures.Slab(board.Ground, field.Size + new Vector2(30), field.Cell, plinth);
        foreach (var cell in grid.Cells)
        {
            allTiles.Add(Make.Box(board.Figures, "tile", Vector2.Zero, board.At(cell)));
            allBlockInTile.Add(new Node("blocks", allTiles[cell]));
            Stack(cell, Buried(cell));
        }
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
            mark.Pulse(0.8f, 0.5f);
        }
    }

    /// <summary>Shows other heights at once.</summary>
    public void Restack(IReadOnlyList<int> changed)
    {
        var before = heights;
        heights = changed;
        var grid = board.Field.Grid;
        // A stack that changes also covers more or less of its neighbours.
        foreach (
            var cell in grid.Cells.Where(cell => grid.Neighbours(cell).Append(cell).Any(near => before[near] != changed[near]))
        )
            Stack(cell, Buried(cell));
    }

    /// <summary>One block fades away, and those above it drop into the gap.</summary>
    /// <param name="changed">The heights without it.</param>
    public Tween KnockOut(int cell, int layer, IReadOnlyList<int> changed, float seconds)
    {
        Restack(changed);
        var pieces = Stack(cell, 0);
        var knocked = new Node("knocked", allBlockInTile[cell]);
        Block(knocked, cell, layer);
        var show = Tween.Sequence(knocked).Append(knocked.FadeTo(0, seconds));
        if (layer == heights[cell])
        {
            Top(knocked, cell, layer + 1);
            return show;
        }
        knocked.Index = pieces[layer].Index;
        foreach (var piece in pieces.Skip(layer))
        {
            piece.Y += BlockHeight;
            show.Join(piece.MoveYTo(piece.Y - BlockHeight, seconds).Ease(Ease.InOutBack));
        }
        return show;
    }

    /// <summary>The middle of one block, as a place for <see cref="Front"/>.</summary>
    public Vector2 BlockAt(int cell, int layer) => board.At(cell) + new Vector2(0, (layer + 0.5f) * BlockHeight);

    private AbstractGameController Game => board.Node.GetAbove<AbstractGameController>()!;

    /// <summary>So many of a stack's blocks are hidden by the two stacks before it.</summary>
    private int Buried(int cell)
    {
        int HeightBeside(Direction way) => board.Field.Grid.Next(cell, way) is { } next ? heights[next] : 0;
        return Math.Min(HeightBeside(Direction.Right), HeightBeside(Direction.Down));
    }

    /// <returns>The blocks from that layer upwards, then the top.</returns>
    private List<Node> Stack(int cell, int firstLayer)
    {
        var stack = allBlockInTile[cell];
        stack.DestroyChildren();
        List<Node> pieces = [];
        for (var layer = firstLayer; layer < heights[cell]; layer++)
            pieces.Add(Block(stack, cell, layer));
        pieces.Add(Top(stack, cell, heights[cell]));
        return pieces;
    }

    private Node Block(Node stack, int cell, int layer)
    {
        var colour = colourOf(cell, layer);
        var block = Make.Picture(
            stack,
            GameArt.Get(Game, "block_tint"),
            "block",
            BlockSize,
            new Vector2(0, (layer + 0.5f) * BlockHeight)
        );
        // Dark sides let the tops stand out, which are what the child plans with.
        block.Colour = Colour.Lerp(colour * colour, stone, 0.5f);
        return block.Node;
    }

    private Node Top(Node stack, int cell, int height)
    {
        var top = Make.Picture(stack, GameArt.Get(Game, "top_tint"), "top", TopSize, new Vector2(0, height * BlockHeight));
        top.Colour = height == 0 ? Sand : colourOf(cell, height - 1);
        return top.Node;
    }
}
