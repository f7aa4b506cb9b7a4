namespace Games.NumberSlime;

/// <summary>A move drops a slime on a floor cell, or takes it away. Slimes that touch are a group; with a main slime in it, a team.</summary>
public sealed class NumberSlimeBoard : Board<int>
{
    public const string Floor = ".",
        Hole = "x";

    private readonly CellCodes mazeDataSet;
    private readonly Dictionary<int, int> teamSizes = [];
    private CellSet dropped;
    private bool isTouched;

    public NumberSlimeBoard(JsonMap question)
    {
        mazeDataSet = CellCodes.ByCommas(question.Texts("maze"));
        foreach (var cell in Grid.Cells.Where(cell => mazeDataSet[cell] is not (Floor or Hole)))
            teamSizes[cell] = ushort.TryParse(mazeDataSet[cell], out var attachedNum)
                ? attachedNum + 1
                : throw new FormatException($"\"{mazeDataSet[cell]}\" is no cell of a slime maze.");
    }

    public CellGrid Grid => mazeDataSet.Grid;

    /// <summary>For the cell of each main slime the number that it shows: its team's size, itself included.</summary>
    public IReadOnlyDictionary<int, int> TeamSizes => teamSizes;

    public override bool IsSolved => isTouched && AreAllComplete;

    public override string Key => dropped.ToString();

    private bool AreAllComplete => teamSizes.Keys.All(IsInCompleteTeam);

    public bool IsHole(int cell) => mazeDataSet[cell] == Hole;

    public bool IsFloor(int cell) => mazeDataSet[cell] == Floor;

    public bool HasSlime(int cell) => dropped.Has(cell) || teamSizes.ContainsKey(cell);

    /// <summary>The cell and all slimes that stick to it, or would if it held one.</summary>
    public List<int> GroupAt(int cell) => Flood.From(cell, slime => Grid.Neighbours(slime).Where(HasSlime));

    public bool IsInCompleteTeam(int cell)
    {
        var group = GroupAt(cell);
        return HasSlime(cell) && group.Exists(member => teamSizes.GetValueOrDefault(member) == group.Count);
    }

    public override IEnumerable<int> Moves() => Grid.Cells.Where(IsFloor);

    public override bool Apply(int move)
    {
        if (!IsFloor(move))
            return false;
        if (dropped.Has(move) || Takes(move))
            dropped = dropped.Toggled(move);
        // A board of nothing but ones is solved by any tap.
        else if (!AreAllComplete)
            return false;
        return isTouched = true;
    }

    public override NumberSlimeBoard Copy() => (NumberSlimeBoard)MemberwiseClone();

    /// <summary>For a board on which nothing is dropped yet.</summary>
    public override IReadOnlyList<int>? Solve(int limit = 200_000) => new TeamSearch(this, limit).Ways().FirstOrDefault();

    /// <summary>A drop must not join two teams, nor make one too large.</summary>
    private bool Takes(int cell)
    {
        var group = GroupAt(cell);
        return group.FindAll(teamSizes.ContainsKey) switch
        {
            [] => true,
            [var main] => group.Count <= teamSizes[main],
            _ => false,
        };
    }
}
