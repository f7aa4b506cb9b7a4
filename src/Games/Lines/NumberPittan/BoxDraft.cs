using Games.Kit.Dots;

namespace Games.NumberPittan;

/// <summary>The boxes, numbers and lit frames of a question in the making. At every step what it writes can be loaded.</summary>
public sealed class BoxDraft
{
    public const int None = -1;

    private readonly List<PathPoint> editorAbsoluteCoordinateList = [];
    private readonly List<int> numberColumns = [],
        numberRows = [],
        numbers = [];

    /// <summary>Where in the path the box that is being drawn begins.</summary>
    private int boxStart;

    public BoxDraft() { }

    /// <param name="question">One that loads.</param>
    public BoxDraft(JsonMap question)
    {
        var level = new LevelData(question);
        framescale = (level.Width, level.Height);
        foreach (var point in OutlinePath.ConvertJSONCoordinatesToAbsolute(question.Runs("line", 3)))
        {
            if (isEditorFinishedDrawingBox)
                NewBox();
            Path.Add(point);
        }
        foreach (var (frame, number) in level.Numbers)
        {
            AddNumberColumn(frame.X);
            AddNumberRow(frame.Y);
            numbers.Add(number);
        }
        glowFrames.AddRange(question.Ints("glowFrames"));
    }

    public (int Width, int Height) framescale { get; set; } = (3, 3);

    public List<int> glowFrames { get; } = [];

    public bool isEditorAddingFrames { get; private set; }

    public bool isEditorFinishedDrawingBox => editorJewelCaughtCount > 1 && Path[^1].Jewel == Path[boxStart].Jewel;

    /// <summary>The loose end of the box that is being drawn.</summary>
    public Dot? CurrentJewel => editorJewelCaughtCount == 0 || isEditorFinishedDrawingBox ? null : Path[^1].Jewel;

    private List<PathPoint> Path => editorAbsoluteCoordinateList;

    private int editorJewelCaughtCount => Path.Count - boxStart;

    /// <summary>A box that was left open is dropped: a path can only jump from one that is closed.</summary>
    public void NewBox()
    {
        if (!isEditorFinishedDrawingBox)
            Path.RemoveRange(boxStart, editorJewelCaughtCount);
        boxStart = Path.Count;
        isEditorAddingFrames = false;
    }

    /// <summary>Begins a box, or leads its wall on to a neighbouring jewel. A wall that it shares with another box stays given.</summary>
    public void AddJewel(Dot jewel)
    {
        if (editorJewelCaughtCount == 0)
            Path.Add(new PathPoint(jewel, IsGiven: true));
        else if (CurrentJewel is { } from && Math.Abs(from.X - jewel.X) + Math.Abs(from.Y - jewel.Y) == 1)
            Path.Add(new PathPoint(jewel, IsGiven(new DotLine(from, jewel))));
    }

    public void SwitchLine(DotLine line)
    {
        var isGiven = !IsGiven(line);
        foreach (var step in StepsAlong(line))
            Path[step] = Path[step] with { IsGiven = isGiven };
    }

    /// <summary>Begins a group of frames that light up in one colour.</summary>
    public void PickFrames()
    {
        isEditorAddingFrames = true;
        if (glowFrames is [.., not LevelData.GroupEnd])
            glowFrames.Add(LevelData.GroupEnd);
    }

    public void AddFrame(Dot frame)
    {
        if (!glowFrames.Where(value => value != LevelData.GroupEnd).Chunk(2).Any(pair => new Dot(pair[0], pair[1]) == frame))
            glowFrames.AddRange([frame.X, frame.Y]);
    }

    public void AddNumberColumn(int x) => numberColumns.Add(x);

    public void AddNumberRow(int y) => numberRows.Add(y);

    public void AddNumber(int number) => numbers.Add(number);

    public void ResetNumbers()
    {
        numberColumns.Clear();
        numberRows.Clear();
        numbers.Clear();
    }

    public void WriteInto(JsonMap question)
    {
        var places = Math.Max(1, Math.Max(numberColumns.Count, numberRows.Count));
        // In a list of numbers every place needs its own, so a further place waits for it.
        if (numbers.Count > 1)
            places = Math.Min(places, numbers.Count);
        question["panelnum"] = At(numbers, 0);
        question["framescale"] = new[] { framescale.Width, framescale.Height };
        question["numpos"] = Enumerable.Range(0, places).SelectMany(i => new[] { At(numberColumns, i), At(numberRows, i) });
        question["line"] = OutlinePath.ConvertAbsoluteCoordinatesToRelative(Path);
        question["glowFrames"] = glowFrames;
        question["panelNums"] = numbers.Count > 1 ? numbers : [];
    }

    private static int At(List<int> values, int index) => index < values.Count ? values[index] : None;

    private bool IsGiven(DotLine line) => StepsAlong(line).Exists(step => Path[step].IsGiven);

    /// <summary>Without the jumps from one box to the next, which may happen to be one line long.</summary>
    private List<int> StepsAlong(DotLine line)
    {
        var steps = new List<int>();
        for (var (i, start) = (1, 0); i < Path.Count; i++)
        {
            if (i == start)
                continue;
            if (new DotLine(Path[i - 1].Jewel, Path[i].Jewel) == line)
                steps.Add(i);
            if (Path[i].Jewel == Path[start].Jewel)
                start = i + 1;
        }
        return steps;
    }
}
