using Games.Kit.Paths;

namespace Games.SuperOneStroke;

/// <summary>One path from the battery over every cell, through the numbers in their order. It may end anywhere.</summary>
public class SuperOneStrokeBoard : PathBoard
{
    public const string NoCell = "0",
        Plain = "1",
        Start = "2",
        Goal = "3",
        Numbered = "n";

    private readonly CellCodes codes;
    private readonly int?[] numbers;
    private readonly bool[] isActive;
    private readonly int numOfActiveBtn;

    /// <exception cref="FormatException">The map cannot be read.</exception>
    public SuperOneStrokeBoard(JsonMap question)
        : this(CellCodes.ByCommas(question.Texts("map"))) { }

    protected SuperOneStrokeBoard(CellCodes codes)
        : base(codes.Grid)
    {
        this.codes = codes;
        numbers = [.. Grid.Cells.Select(cell => ReadNumber(codes[cell]))];
        isActive = [.. Grid.Cells.Select(cell => codes[cell] != NoCell)];
        numOfActiveBtn = isActive.Count(active => active);
        NumberOfNumbers = numbers.Count(number => number is not null);
    }

    public int NumberOfNumbers { get; }

    /// <summary>The last number that the path has passed; 0 before the first.</summary>
    public int NumberChecked
    {
        get
        {
            for (var place = Path.Count - 1; place >= 0; place--)
                if (numbers[Path[place]] is { } number)
                    return number;
            return 0;
        }
    }

    public override bool IsSolved => Path.Count > 0 && Path.Count == numOfActiveBtn && NumberChecked == NumberOfNumbers;

    /// <summary>All that the path has to cover.</summary>
    public IEnumerable<int> ActiveCells => Grid.Cells.Where(cell => isActive[cell]);

    /// <summary>The same for its turned, mirrored and shifted twins.</summary>
    public string Form =>
        Forms.OfCells(ActiveCells.Select(cell => (Grid.Column(cell), Grid.Row(cell), IsStart(cell) ? "s" : $"{numbers[cell]}")));

    public bool IsStart(int cell) => codes[cell] == Start;

    public int? Number(int cell) => numbers[cell];

    public override int? FewestCellsToGo() => CanReachAll() && CanEndSomewhere() ? numOfActiveBtn - Path.Count : null;

    protected override bool CanStartOn(int cell) => IsStart(cell);

    protected override bool CanFollow(int cell) =>
        isActive[cell] && (numbers[cell] is not { } number || number <= NumberChecked + 1);

    private static int? ReadNumber(string code)
    {
        if (!code.StartsWith(Numbered, StringComparison.Ordinal))
            return null;
        return code.Length > 1 && char.IsAsciiDigit(code[1])
            ? code[1] - '0'
            : throw new FormatException($"The cell \"{code}\" has no number.");
    }

    private bool IsFree(int cell) => isActive[cell] && !Holds(cell);

    /// <summary>Floods the free cells from the head. A number lets the flood through only when the one before it has been reached.</summary>
    private bool CanReachAll()
    {
        var isReached = new bool[Grid.Count];
        var open = new Stack<int>([Head!.Value]);
        var waiting = new List<int>();
        var reached = Path.Count;
        for (var next = NumberChecked + 1; ; next++)
        {
            while (open.TryPop(out var cell))
            {
                foreach (var neighbour in Neighbours(cell))
                {
                    if (!IsFree(neighbour) || isReached[neighbour])
                        continue;
                    isReached[neighbour] = true;
                    reached++;
                    if (numbers[neighbour] is null)
                        open.Push(neighbour);
                    else
                        waiting.Add(neighbour);
                }
            }
            if (next > NumberOfNumbers)
                return reached == numOfActiveBtn;
            var gate = waiting.FindIndex(cell => numbers[cell] == next);
            if (gate < 0)
                return false;
            open.Push(waiting[gate]);
        }
    }

    /// <summary>The path takes the two colours of a chessboard in turn, and a cell with only one way in must be its last.</summary>
    private bool CanEndSomewhere()
    {
        var head = Head!.Value;
        var toGo = numOfActiveBtn - Path.Count;
        var ofHeadColour = 0;
        var hasEnd = false;
        for (var cell = 0; cell < Grid.Count; cell++)
        {
            if (!IsFree(cell))
                continue;
            var hasHeadColour = Grid.IsEven(cell) == Grid.IsEven(head);
            if (hasHeadColour)
                ofHeadColour++;
            if (Neighbours(cell).Count(next => next == head || IsFree(next)) > 1)
                continue;
            if (hasEnd || hasHeadColour != (toGo % 2 == 0) || numbers[cell] < NumberOfNumbers)
                return false;
            hasEnd = true;
        }
        return ofHeadColour == toGo / 2;
    }
}
