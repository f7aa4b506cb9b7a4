namespace Games.JrPiping;

public enum TileType
{
    Default = 'd',
    Goal = 'g',
    Hole = 'h',
    Start = 's',
}

/// <summary>A panel, by its place in the tray, is let go over the hole on a cell.</summary>
public readonly record struct Drop(int Panel, int Hole);

/// <summary>A road with holes in it, and panels of which each can fill one hole that needs just its road.</summary>
public sealed class JrPipingBoard : Board<Drop>
{
    private readonly (TileType Kind, int Mask)[] tiles;
    private List<Drop> laid = [];

    /// <exception cref="FormatException">The question cannot be read, or its road does not lead to the goal.</exception>
    public JrPipingBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("maze"));
        Grid = codes.Grid;
        tiles = [.. Grid.Cells.Select(cell => ReadTile(codes[cell]))];
        var select = CellCodes.ByCommas(question.Texts("select"));
        Tray = new CellGrid(select.Grid.Rows, select.Grid.Columns);
        Panels =
        [
            .. select.Grid.Cells.Select(panel =>
                int.TryParse(select[panel], out var mask) ? mask : throw new FormatException($"\"{select[panel]}\" is no panel.")
            ),
        ];
        Route = MakeRouteList();
        if (HoleCount == 0)
            throw new FormatException("The road has no hole.");
    }

    public CellGrid Grid { get; }

    /// <summary>The panels fill it column by column.</summary>
    public CellGrid Tray { get; }

    /// <summary>Their road masks.</summary>
    public IReadOnlyList<int> Panels { get; }

    /// <summary>Each step of the ride: where the car heads, and the cell it comes to.</summary>
    public IReadOnlyList<(Direction Heading, int Cell)> Route { get; }

    public int Start => Array.FindLastIndex(tiles, tile => tile.Kind == TileType.Start);

    /// <summary>Those still open.</summary>
    public int HoleCount => Grid.Cells.Count(IsOpen);

    public override bool IsSolved => HoleCount == 0;

    public override string Key => string.Join(' ', laid.Select(drop => drop.Hole).Order());

    public (TileType Kind, int Mask) this[int cell] => tiles[cell];

    public bool IsOpen(int cell) => tiles[cell].Kind == TileType.Hole && !laid.Exists(drop => drop.Hole == cell);

    public override IEnumerable<Drop> Moves() =>
        from hole in Grid.Cells.Where(IsOpen)
        from panel in Enumerable.Range(0, Panels.Count)
        select new Drop(panel, hole);

    public override bool Apply(Drop drop)
    {
        if (
            !IsOpen(drop.Hole)
            || Panels[drop.Panel] != tiles[drop.Hole].Mask
            || laid.Exists(earlier => earlier.Panel == drop.Panel)
        )
            return false;
        laid = [.. laid, drop];
        return true;
    }

    public override JrPipingBoard Copy() => (JrPipingBoard)MemberwiseClone();

    private static (TileType, int) ReadTile(string token) =>
        token.Length > 0 && int.TryParse(token[1..], out var mask)
            ? (Enum.IsDefined((TileType)token[0]) ? (TileType)token[0] : TileType.Default, mask)
            : (TileType.Default, 0);

    private List<(Direction, int)> MakeRouteList()
    {
        if (Start < 0)
            throw new FormatException("The road has no start.");
        var route = new List<(Direction, int)>();
        for (var (at, canUseRoadNum) = (Start, tiles[Start].Mask); tiles[at].Kind != TileType.Goal; )
        {
            if (RoadMask.DirectionWhenExitPlayer(canUseRoadNum) is not { } heading || Grid.Next(at, heading) is not { } next)
                throw new FormatException($"The road does not go on from cell {at}.");
            (at, canUseRoadNum) = (next, RoadMask.EnterPlayer(tiles[next].Mask, heading));
            if (canUseRoadNum == tiles[next].Mask)
                throw new FormatException($"The road is broken before cell {next}.");
            route.Add((heading, next));
        }
        return route;
    }
}
