using Games.Archery;

namespace Games.MonsterBomb;

/// <summary>Each bomb takes one life from every monster around it. A move is a free cell: its bomb is put down, or taken back.</summary>
public sealed class MonsterBombBoard : Board<int>
{
    private readonly string[] boardList;
    private readonly int?[] lives;
    private CellSet bombs;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public MonsterBombBoard(JsonMap question)
    {
        boardList = [.. question.Texts("board").SelectMany(row => row.Split(','))];
        Grid = CellGrid.Square(boardList.Length, 3, 7);
        BombCount = ArcheryBoard.Count(question, "bombnum");
        lives = Array.ConvertAll(boardList, LifeOf);
    }

    public CellGrid Grid { get; }

    /// <summary>The bombs not yet placed.</summary>
    public int BombCount { get; private set; }

    /// <summary>The lives that the bombs as they lie would leave the monsters.</summary>
    public int LivesLeft => Grid.Cells.Sum(LifeLeft);

    public override bool IsSolved => LivesLeft == 0;

    public override string Key => bombs.ToString();

    /// <returns>Null where there is no monster.</returns>
    public int? MonsterLife(int cell) => lives[cell];

    public bool IsStone(int cell) => boardList[cell] == "0";

    public bool CanSelect(int cell) => lives[cell] is null && !IsStone(cell);

    public bool HasBomb(int cell) => bombs.Has(cell);

    /// <summary>How many bombs hit a cell, its own included.</summary>
    public int ExplosionLevel(int cell) => Grid.Around(cell).Append(cell).Count(HasBomb);

    public int LifeLeft(int cell) => lives[cell] is { } life ? Math.Max(0, life - ExplosionLevel(cell)) : 0;

    public override IEnumerable<int> Moves() => Grid.Cells.Where(cell => BombCount > 0 && CanSelect(cell) && !HasBomb(cell));

    public override bool Apply(int cell)
    {
        if (!CanSelect(cell) || !HasBomb(cell) && BombCount < 1)
            return false;
        BombCount += HasBomb(cell) ? 1 : -1;
        bombs = bombs.Toggled(cell);
        return true;
    }

    public override Board<int> Copy() => (MonsterBombBoard)MemberwiseClone();

    public override IReadOnlyList<int>? Solve(int limit = 200_000) => new BombSearch(this, limit).Run().Way;

    private static int? LifeOf(string code) =>
        code switch
        {
            _ when !code.Contains('m') => null,
            [_, >= '0' and <= '9' and var digit, ..] => digit - '0',
            _ => throw new FormatException($"The monster \"{code}\" has no life points."),
        };
}
