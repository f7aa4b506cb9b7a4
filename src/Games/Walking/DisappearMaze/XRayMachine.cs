namespace Games.DisappearMaze;

/// <summary>A screen that opens over the board and shows it with one set of its secret floors.</summary>
public sealed class XRayMachine : Component
{
    /// <summary>What the frame adds to the board's size.</summary>
    public const float Rim = 90;

    private const float OpenSeconds = 0.15f;

    private Node floorA = null!,
        floorB = null!;
    private MazeWalker secretPlayer = null!;

    public static XRayMachine Create(Node parent, DisappearMazeBoard board, int level)
    {
        var cells = new CellField(board.Grid);
        var machine = Make.Box(parent, "x-ray machine", cells.Size + new Vector2(Rim)).Add<XRayMachine>();
        var node = machine.Node;
        Make.Picture(node, GameArt.Get(machine, "screen"), "screen", node.Size);
        foreach (var cell in board.Grid.Cells)
            Show(node, board.TypeOf(cell) is TileType.Bad or TileType.Secret ? "xray_unknown" : "xray_floor", cell);
        (machine.floorA, machine.floorB) = (new Node("floor A", node), new Node("floor B", node));
        foreach (var cell in board.Grid.Cells.Where(cell => board.TypeOf(cell) == TileType.Secret))
        {
            if (board.IsFloorA(cell))
                Show(machine.floorA, "xray_a", cell);
            else
                Show(machine.floorB, "xray_b", cell);
        }
        Show(node, $"xray_goal_{level}", board.Goal);
        machine.secretPlayer = MazeWalker.Create(node, "twin");
        node.Scale = new Vector3(1, 0, 1);
        node.SetActive(false);
        return machine;

        void Show(Node holder, string art, int cell) =>
            Make.Picture(holder, GameArt.Get(machine, art), art, new Vector2(cells.Cell), cells.At(cell));
    }

    public void ShowTwin(Vector2 at, Direction facing)
    {
        secretPlayer.Place(at);
        secretPlayer.Face(facing);
    }

    public void Open(bool isFloorA)
    {
        ToggleFloors(isFloorA);
        Node.KillTweens();
        Node.SetActive(true);
        Node.ScaleYTo(1, OpenSeconds).From(0);
    }

    public void Close()
    {
        Node.KillTweens();
        Node.ScaleYTo(0, OpenSeconds).OnComplete(() => Node.SetActive(false));
    }

    private void ToggleFloors(bool isFloorA)
    {
        floorA.SetActive(isFloorA);
        floorB.SetActive(!isFloorA);
    }
}
