namespace Games.HiddenCount;

/// <summary>One floor of the board. A cube is one unit long, and the middle of the board is the origin.</summary>
public sealed class HiddenCountFloor
{
    private const int NumbersPerLevel = 20,
        Levels = 5;

    private readonly int maxcol;

    public HiddenCountFloor(HiddenCountController controller, HiddenCountStack stack, int floorNum, int sortingNum)
    {
        maxcol = stack.Side;
        Node = new Node("floor", controller.background) { Position = Vector3.UnitY * (floorNum + 0.5f) };
        var gameLevel = Math.Clamp(sortingNum / NumbersPerLevel + 1, 1, Levels);
        foreach (var tile in stack.Tiles.Where(tile => stack.Heights[tile] > floorNum))
        {
            var isHidden = stack.GetHiddenCubeCond(floorNum, tile);
            var node = new Node("cube", Node) { Position = PlaceOf(tile, maxcol) };
            var cube = node.Add(new HiddenCountCardBoardController { controller = controller, tileNum = tile });
            cube.SetBox(gameLevel, isHidden);
            (isHidden ? hiddenBoxes : surCubeNum).Add(cube);
        }
    }

    public Node Node { get; }

    /// <summary>The cubes that can be seen.</summary>
    public List<HiddenCountCardBoardController> surCubeNum { get; } = [];

    public List<HiddenCountCardBoardController> hiddenBoxes { get; } = [];

    public static Vector3 PlaceOf(int tile, int side)
    {
        var middle = (side - 1) / 2f;
        return new Vector3(tile % side - middle, 0, middle - tile / side);
    }

    /// <summary>What lies beyond the middle moves further back, by the distance for each tile that it is away.</summary>
    public static Vector3 Expanded(Vector3 place, float distance) =>
        place + new Vector3(MathF.Min(place.X, 0), 0, MathF.Max(place.Z, 0)) * distance;

    public void SpreadNCoverBox(bool isTopFloor)
    {
        foreach (var cube in surCubeNum)
        {
            cube.isTop = isTopFloor;
            cube.isLeft = cube.tileNum % maxcol >= cube.tileNum / maxcol;
            cube.Spreadout();
        }
    }

    public void StartCover() => surCubeNum.ForEach(cube => cube.Cover());

    public void HideBoxes() => surCubeNum.ForEach(cube => cube.Vanish());

    public void ExpandHiddenBoxes(float distance, float time) =>
        hiddenBoxes.ForEach(cube => cube.Node.MoveTo(Expanded(cube.Node.Position, distance), time));
}
