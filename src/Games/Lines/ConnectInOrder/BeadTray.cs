using Games.Kit.Dots;

namespace Games.ConnectInOrder;

/// <summary>All beads and strings of a board.</summary>
public sealed class BeadTray
{
    private const float WaveSeconds = 0.4f,
        FrameWidth = 16;

    private static readonly Colour Wood = Colour.Hex("#e0a05c"),
        Felt = Colour.Hex("#fffcf4");

    private readonly ConnectInOrderBoard board;
    private readonly Dictionary<(int, int), ConnectInOrderLine> linesDictionary = [];

    public BeadTray(Node parent, ConnectInOrderBoard board)
    {
        this.board = board;
        var cells = new CellField(board.Level.Grid);
        var felt = new Node("felt", parent);
        felt.Add<DrawOrder>().Order = InkLine.Ground;
        MazePictures.Slab(felt, cells.Size, cells.Cell, Wood);
        MazePictures.Slab(felt, cells.Size - new Vector2(FrameWidth * 2), cells.Cell, Felt);
        foreach (var cell in cells.Grid.Cells)
        {
            foreach (var next in cells.Grid.Neighbours(cell).Where(next => next > cell))
                linesDictionary[(cell, next)] = linesDictionary[(next, cell)] = new(parent, cells.At(cell), cells.At(next));
            var number = board.Level.answerArray[cell].Number;
            nodesArray.Add(ConnectInOrderNode.Create(parent, cells.At(cell), number, board.InheritedGroup(cell)));
        }
    }

    public List<ConnectInOrderNode> nodesArray { get; } = [];

    /// <summary>Two chains, one of them over a plain bead.</summary>
    public static void ShowExample(Node card)
    {
        var level = new LevelData(new CellGrid(3, 2), [(0, 1), (LevelData.NoGroup, 0), (0, 2), (1, 1), (1, 2), (1, 3)]);
        var board = new ConnectInOrderBoard(level);
        var example = ExampleCard.Frame(card, new CellField(level.Grid).Size);
        example.Zoom *= 0.94f;
        var tray = new BeadTray(example, board);
        foreach (var chain in board.gameState)
        {
            chain.InsertEnd(chain.Tail + 1);
            chain.InsertEnd(chain.Tail + 1);
            tray.Show(chain, isRaised: false);
        }
    }

    /// <param name="isRaised">While it is being dragged.</param>
    public void Show(DoubleLinkedList chain, bool isRaised)
    {
        for (var place = 0; place < chain.Cells.Count; place++)
            ShowLink(chain, place, isRaised);
    }

    /// <summary>A bead of a chain, and the string that leads to it.</summary>
    public void ShowLink(DoubleLinkedList chain, int place, bool isRaised)
    {
        var node = nodesArray[chain.Cells[place]];
        var line = place > 0 ? linesDictionary[(chain.Cells[place - 1], chain.Cells[place])] : null;
        if (isRaised)
        {
            node.ToAnimatedNode(chain.Group);
            line?.ToAnimatedLine(chain.Group);
        }
        else
        {
            node.ToNormalNode(chain.Group);
            line?.ToNormalLine(chain.Group);
        }
    }

    /// <summary>A bead has been taken off behind this tail.</summary>
    public void Release(int cell, int tail)
    {
        nodesArray[cell].ToNormalNode(LevelData.NoGroup);
        linesDictionary[(cell, tail)].ToNormalLine(LevelData.NoGroup);
    }

    public void Celebrate()
    {
        foreach (var chain in board.gameState)
        foreach (var (place, cell) in chain.Cells.Index())
            nodesArray[cell].Celebrate(WaveSeconds * place / chain.Cells.Count);
    }
}
