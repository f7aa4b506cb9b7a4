using Games.Kit.Dots;

namespace Games.NumberPittan;

/// <summary>A frame that lights up on the solved board, and in which of the colours.</summary>
public readonly record struct Glow(Dot Frame, int ColorIndex);

/// <summary>A question: boxes on a board of square frames. A frame has the coordinates of the jewel at its upper left corner.</summary>
public sealed class LevelData
{
    public const int Colors = 5,
        GroupEnd = -1;

    public static readonly (int Width, int Height)[] IndexedFrameScales =
    [
        (2, 2),
        (3, 2),
        (3, 3),
        (4, 3),
        (4, 4),
        (5, 4),
        (5, 5),
        (6, 5),
        (6, 6),
    ];

    private readonly HashSet<DotLine> lines;
    private readonly Dictionary<DotLine, ConnectionStates> figure = [];

    public LevelData(JsonMap question)
    {
        CanvasIndex = question.Runs("framescale", 2) is [var size] ? Array.IndexOf(IndexedFrameScales, (size[0], size[1])) : -1;
        if (CanvasIndex < 0)
            throw new FormatException($"There is no board of the size {string.Join('x', question.Texts("framescale"))}.");
        (Width, Height) = IndexedFrameScales[CanvasIndex];
        Frames = [.. Enumerable.Range(0, Width * Height).Select(index => new Dot(index % Width, index / Width))];
        lines = [.. DotLine.OfGrid(Width + 1, Height + 1)];
        CheckJewelsJSON(OutlinePath.ConvertJSONCoordinatesToAbsolute(question.Runs("line", 3)));
        Numbers = InitializeNumPos(question);
        Glows = question.Ints("glowFrames") is { Count: > 0 } listed ? ReadGlows(listed) : CheckIncludedFrames();
    }

    /// <summary>Which of the nine sizes the board has.</summary>
    public int CanvasIndex { get; }

    /// <summary>In frames.</summary>
    public int Width { get; }
    public int Height { get; }

    /// <summary>In reading order.</summary>
    public IReadOnlyList<Dot> Frames { get; }

    /// <summary>By frame: how many frames the box around it holds.</summary>
    public IReadOnlyDictionary<Dot, int> Numbers { get; }

    /// <summary>In the order in which they light up.</summary>
    public IReadOnlyList<Glow> Glows { get; }

    public TracingBoard NewBoard() => new(lines, figure);

    private void CheckJewelsJSON(List<PathPoint> path)
    {
        if (path.Exists(point => point.Jewel.X < 0 || point.Jewel.X > Width || point.Jewel.Y < 0 || point.Jewel.Y > Height))
            throw new FormatException("The outline leaves the board.");
        var boxStart = 0;
        for (var i = 1; i < path.Count; i++)
        {
            if (i == boxStart)
                continue;
            var line = new DotLine(path[i - 1].Jewel, path[i].Jewel);
            if (!lines.Contains(line))
                throw new FormatException($"The line {line} joins no neighbouring jewels.");
            // A wall that only one of two boxes gives is there all the same: it could never be drawn.
            if (path[i].IsGiven)
                figure[line] = ConnectionStates.Prefilled;
            else
                figure.TryAdd(line, ConnectionStates.Answer);
            if (path[i].Jewel == path[boxStart].Jewel)
                boxStart = i + 1;
        }
    }

    private Dictionary<Dot, int> InitializeNumPos(JsonMap question)
    {
        var places = question.Runs("numpos", 2).ConvertAll(pair => new Dot(pair[0], pair[1]));
        if (places.Count == 0)
            throw new FormatException("\"numpos\" needs at least one pair.");
        var numbers = question.Ints("panelNums");
        if (numbers.Count == 0)
            return Frames.Where(frame => frame == places[0]).ToDictionary(frame => frame, _ => question.Int("panelnum"));
        var numbered = Frames.Where(places.Contains).ToList();
        if (numbered.Count > numbers.Count)
            throw new FormatException($"{numbered.Count} frames want a number, but there are only {numbers.Count}.");
        return numbered.Zip(numbers).ToDictionary();
    }

    private List<Glow> ReadGlows(List<int> listed)
    {
        var glows = new List<Glow>();
        for (var (at, group) = (0, 0); at < listed.Count; )
        {
            var frame = new Dot(listed[at], at + 1 < listed.Count ? listed[at + 1] : -1);
            if (!Frames.Contains(frame))
                throw new FormatException($"The frame {frame} of \"glowFrames\" is not on the board.");
            glows.Add(new Glow(frame, group < Colors ? group : 0));
            at += 2;
            if (at == listed.Count || listed[at] != GroupEnd)
                continue;
            at++;
            group++;
        }
        return glows;
    }

    /// <summary>Takes what lies between a left and a right wall. The frame behind a right wall counts as outside, so boxes that touch need "glowFrames".</summary>
    private List<Glow> CheckIncludedFrames()
    {
        bool HasWallLeftOf(int x, int y) => figure.ContainsKey(new DotLine(new Dot(x, y), new Dot(x, y + 1)));
        var glows = new List<Glow>();
        for (var y = 0; y < Height; y++)
        for (var (x, isInside) = (0, false); x < Width; x++)
        {
            if (!isInside && !HasWallLeftOf(x, y))
                continue;
            glows.Add(new Glow(new Dot(x, y), 0));
            isInside = !HasWallLeftOf(x + 1, y);
            if (!isInside)
                x++;
        }
        return glows;
    }
}
