namespace Games.PeachHunter;

/// <summary>Where the floors lie, and their pictures with those of the slides. A floor's place is the middle of its top.</summary>
public sealed class PeachHunterMaze(PeachHunterBoard board)
{
    /// <summary>Sideways from the middle of the upper floor.</summary>
    public const float sliderStartX = 105,
        sliderEndX = 255;

    public const float nextFloorX = 320,
        nextFloorY = 290;

    /// <summary>Above the top floor for the walker and the bird, below the last row for its floors.</summary>
    private const float Sky = 330,
        Depth = 100;

    private static readonly Vector2 FloorSize = new(270, 130),
        SlideSize = new(260, 370);

    public Vector2 Size => new((board.Rows - 1) * 2 * nextFloorX + FloorSize.X, (board.Rows - 1) * nextFloorY + Sky + Depth);

    public Vector2 At(int floor)
    {
        var row = PeachHunterBoard.RowOf(floor);
        var column = floor - PeachHunterBoard.FirstOf(row);
        return new((2 * column - row) * nextFloorX, Size.Y / 2 - Sky - row * nextFloorY);
    }

    public void Initialize(Node field, Func<string, Picture> art)
    {
        var floors = Enumerable.Range(0, board.FloorTypeList.Count).ToList();
        foreach (var floor in floors.Where(floor => board.FloorTypeList[floor] != FloorType.None))
            Make.Picture(field, art("floor"), "floor", FloorSize, At(floor) - new Vector2(0, FloorSize.Y / 2 - 14));
        foreach (var floor in floors)
        {
            foreach (var way in board.Moves().Where(way => board.HasSlide(floor, way)))
            {
                var middle = new Vector2(CellField.Way(way).X * (sliderStartX + sliderEndX) / 2, -nextFloorY / 2);
                Make.Picture(field, art("slide"), "slide", SlideSize, At(floor) + middle).Mirrored = way == Direction.Left;
            }
        }
    }
}
