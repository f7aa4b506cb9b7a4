namespace Games.PathGame;

/// <summary>A piece goes from one place to another. The frames are the first places, the slots of the tray the rest.</summary>
public readonly record struct Carry(int From, int To);

/// <summary>Frames to be filled with pieces of road. Only the question's own filling is right; pieces of one type are alike.</summary>
public sealed class PathGameBoard : Board<Carry>
{
    private static readonly Dictionary<int, int> ColumnsByFrames = new()
    {
        [2] = 2,
        [3] = 3,
        [4] = 2,
        [6] = 3,
        [9] = 3,
        [12] = 4,
        [16] = 4,
    };

    private readonly List<bool> initState;
    private int?[] places;

    /// <param name="shuffle">Changes the order of the pieces in the tray.</param>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public PathGameBoard(JsonMap question, Action<List<int>>? shuffle = null)
    {
        Ans = question.Ints("ans");
        if (!ColumnsByFrames.TryGetValue(Ans.Count, out var columns))
            throw new FormatException($"There is no layout of {Ans.Count} frames.");
        if (Ans.Any(type => type is < 0 or >= PathPieces.Types))
            throw new FormatException("\"ans\" names a piece that does not exist.");
        Grid = new CellGrid(columns, Ans.Count / columns);
        initState = Flags(question, "init_state", Grid.Count);
        var markers = Markers(Grid);
        Stars =
        [
            .. markers.Zip(Flags(question, "star_state", markers.Count)).Where(pair => pair.Second).Select(pair => pair.First),
        ];
        var dealt = OpenFrames.Select(frame => Ans[frame]).ToList();
        if (dealt.Count == 0)
            throw new FormatException("Every frame is filled already.");
        shuffle?.Invoke(dealt);
        places = [.. Grid.Cells.Select(frame => IsFixed(frame) ? Ans[frame] : (int?)null), .. dealt.Cast<int?>()];
    }

    public CellGrid Grid { get; }
    public IReadOnlyList<int> Ans { get; }

    /// <summary>Where the road leaves the board.</summary>
    public HashSet<(int Frame, Direction Side)> Stars { get; }

    public IEnumerable<int> OpenFrames => Grid.Cells.Where(frame => !IsFixed(frame));
    public IEnumerable<int> Slots => Enumerable.Range(Grid.Count, places.Length - Grid.Count);
    public bool IsFull => Grid.Cells.All(frame => places[frame] is not null);

    public override bool IsSolved => Grid.Cells.All(frame => places[frame] == Ans[frame]);

    public override string Key => string.Join(',', places);

    /// <summary>The type of the piece on a place.</summary>
    public int? this[int place] => places[place];

    /// <summary>The outer sides of a board in the order of "star_state": clockwise from the top of the first frame.</summary>
    public static List<(int Frame, Direction Side)> Markers(CellGrid grid)
    {
        IEnumerable<(int, Direction)> Edge(Direction side) =>
            grid.Cells.Where(frame => grid.Next(frame, side) is null).Select(frame => (frame, side));
        return
        [
            .. Edge(Direction.Up),
            .. Edge(Direction.Right),
            .. Edge(Direction.Down).Reverse(),
            .. Edge(Direction.Left).Reverse(),
        ];
    }

    public bool IsFixed(int place) => place < Grid.Count && initState[place];

    /// <summary>Two pieces touch here, and only one of them has a road to that side.</summary>
    public bool Clashes(int frame, Direction side) =>
        places[frame] is { } type
        && Grid.Next(frame, side) is { } next
        && places[next] is { } other
        && PathPieces.Opens(type, side) != PathPieces.Opens(other, side.Opposite());

    public override IEnumerable<Carry> Moves() => Slots.SelectMany(slot => OpenFrames.Select(frame => new Carry(slot, frame)));

    public override bool Apply(Carry move)
    {
        if (IsFixed(move.From) || places[move.From] is null || places[move.To] is not null)
            return false;
        (places[move.To], places[move.From]) = (places[move.From], null);
        return true;
    }

    public override Board<Carry> Copy()
    {
        var copy = (PathGameBoard)MemberwiseClone();
        copy.places = [.. places];
        return copy;
    }

    private static List<bool> Flags(JsonMap question, string key, int count) =>
        question.List(key) is var flags && flags.Count >= count
            ? flags.ConvertAll(Question.ParseBool)
            : throw new FormatException($"\"{key}\" must hold {count} flags.");
}
