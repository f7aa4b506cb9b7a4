namespace Games.InOrder;

/// <summary>Pads sink behind the walker. A key's pad opens when it is that key's turn, the goal's after the last key.</summary>
public sealed class InOrderBoard : PadBoard
{
    private const string Water = " ";

    private readonly CellCodes codes;
    private CellSet sunk;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public InOrderBoard(JsonMap question)
    {
        codes = Inside(question.Texts("maze").ConvertAll(row => row.Split(',')));
        Player = codes.Last("start", code => code == "S");
        Goal = codes.Last("goal", code => code == "G");
        Keys = Pads.Where(pad => codes[pad] is not ("S" or "G" or "X")).ToDictionary(pad => pad, pad => KeyNumber(codes[pad]));
        TargetKeyNum = Keys.Values.DefaultIfEmpty(-1).Max();
    }

    /// <summary>Without the border that the question has around it.</summary>
    public CellGrid Grid => codes.Grid;

    public IEnumerable<int> Pads => Grid.Cells.Where(cell => codes[cell] != Water);

    /// <summary>The number of the key on each pad that has one.</summary>
    public IReadOnlyDictionary<int, int> Keys { get; }

    public int Goal { get; }

    public int Player { get; private set; }

    /// <summary>The way of the last step; null on the start.</summary>
    public Direction? Facing { get; private set; }

    /// <summary>The last key taken; -1 before the first.</summary>
    public int CurrentKeyNum { get; private set; } = -1;

    public int TargetKeyNum { get; }

    public bool IsGoalOpen => CurrentKeyNum == TargetKeyNum;

    public override bool IsSolved => Player == Goal;

    public override string Key => $"{Player} {sunk}";

    public bool IsSunk(int cell) => sunk.Has(cell);

    public string CodeOf(int cell) => codes[cell];

    public override bool Apply(Direction move)
    {
        if (Grid.Next(Player, move) is not { } target || !IsOpen(target))
            return false;
        sunk = sunk.With(Player);
        (Player, Facing) = (target, move);
        CurrentKeyNum = Keys.GetValueOrDefault(target, CurrentKeyNum);
        return true;
    }

    /// <summary>Each row has a border of its own, so a short one ends in water.</summary>
    private static CellCodes Inside(List<string[]> rows)
    {
        if (rows.Count < 3 || rows[0].Length < 3)
            throw new FormatException("The question has no maze.");
        var width = rows[0].Length - 2;
        var inner = rows[1..^1].ConvertAll(row => row.Skip(1).SkipLast(1).ToArray());
        if (inner.Exists(row => row.Length > width))
            throw new FormatException("A row of the maze is longer than the first.");
        return new CellCodes(inner.ConvertAll(row => row.Concat(Enumerable.Repeat(Water, width - row.Length)).ToArray()));
    }

    private static int KeyNumber(string code) =>
        code.Trim() is [>= '0' and <= '9' and var digit] ? digit - '0' : throw new FormatException($"\"{code}\" is no key.");

    private bool IsOpen(int cell)
    {
        if (codes[cell] == Water || IsSunk(cell))
            return false;
        return Keys.TryGetValue(cell, out var number) ? number == CurrentKeyNum + 1 : cell != Goal || IsGoalOpen;
    }
}
