namespace Games.DisappearMaze;

public enum TileType
{
    Start,
    Goal,
    Bad,
    Normal,
    Secret,
}

/// <summary>A plain walk around holes. What makes it hard is on the screen: secret floors look like holes.</summary>
public sealed class DisappearMazeBoard : PadBoard
{
    private readonly CellCodes codes;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public DisappearMazeBoard(JsonMap question)
    {
        codes = CellCodes.ByCommas(question.Texts("maze"));
        Player = codes.Last("start", code => code == "s");
        Goal = codes.Last("goal", code => code == "g");
    }

    public CellGrid Grid => codes.Grid;

    public int Player { get; private set; }

    public int Goal { get; }

    public bool HasFloorB => Grid.Cells.Any(cell => TypeOf(cell) == TileType.Secret && !IsFloorA(cell));

    public override bool IsSolved => Player == Goal;

    public override string Key => $"{Player}";

    public TileType TypeOf(int cell) =>
        codes[cell] switch
        {
            "s" => TileType.Start,
            "g" => TileType.Goal,
            "0" => TileType.Bad,
            "1" => TileType.Normal,
            _ => TileType.Secret,
        };

    /// <summary>The first X-ray button shows it; every other secret floor belongs to the second.</summary>
    public bool IsFloorA(int cell) => codes[cell] == "a";

    public bool OutsideWall(Direction way) => Grid.Next(Player, way) is null;

    public override bool Apply(Direction move)
    {
        if (Grid.Next(Player, move) is not { } target || TypeOf(target) == TileType.Bad)
            return false;
        Player = target;
        return true;
    }
}
