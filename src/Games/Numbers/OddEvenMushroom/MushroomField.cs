namespace Games.OddEvenMushroom;

/// <param name="Value">0 for a poison mushroom, 1 for a single, 2 for a double.</param>
/// <param name="HugBuddyGroup">The passes in which it hugs: "a" to "c" in the small role, "A" to "C" in the big one. Empty when it has none.</param>
/// <param name="Place">In cells from the middle of the field.</param>
public sealed record Mushroom(int Value, string HugBuddyGroup, Vector2 Place)
{
    public bool isPoison => Value == 0;
    public bool isSingle => Value == 1;
    public bool isDouble => Value == 2;
    public bool isHugger => HugBuddyGroup != "";

    /// <summary>It hugs twice, which uses up both caps of a double.</summary>
    public bool GetAnimNumDouble() => HugBuddyGroup.Length == 2;
}

/// <summary>A question: beds of mushrooms, laid out in cells, and who hugs whom after the answer.</summary>
public sealed class MushroomField
{
    private const float BedGap = 1;
    private const string SmallRoles = "abc",
        BigRoles = "ABC";

    private readonly List<Mushroom> mushrooms = [];
    private readonly List<Area> beds = [];

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public MushroomField(JsonMap question)
    {
        var rows = question.Texts("mazepos").ConvertAll(row => row.Split(','));
        var (mazes, anims) = (CellCodes.RowLists(question, "maze"), CellCodes.RowLists(question, "anim"));
        var directions = rows.SelectMany(row => row).ToList();
        if (directions.Count == 0 || mazes.Count != directions.Count || anims.Count != directions.Count)
            throw new FormatException("\"mazepos\", \"maze\" and \"anim\" must describe the same beds.");
        var waiting = new Queue<Bed>(directions.Select((direction, i) => new Bed(direction == "h", mazes[i], anims[i])));
        var bedRows = rows.ConvertAll(row => Array.ConvertAll(row, _ => waiting.Dequeue()));
        Size = new Vector2(bedRows.Max(WidthOf), bedRows.Sum(row => HeightOf(row) + BedGap) - BedGap);
        var top = Size.Y / 2;
        foreach (var row in bedRows)
        {
            var left = -WidthOf(row) / 2;
            foreach (var bed in row)
            {
                var middle = new Vector2(left + bed.Size.X / 2, top - HeightOf(row) / 2);
                beds.Add(Area.At(middle, bed.Size));
                mushrooms.AddRange(bed.Mushrooms(middle));
                left += bed.Size.X + BedGap;
            }
            top -= HeightOf(row) + BedGap;
        }
    }

    /// <summary>In reading order: bed by bed, line by line.</summary>
    public IReadOnlyList<Mushroom> Mushrooms => mushrooms;
    public IReadOnlyList<Area> Beds => beds;
    public Vector2 Size { get; }

    public bool IsOdd => MushroomNum % 2 == 1;

    /// <summary>The one that is left without a partner.</summary>
    public Mushroom? OddMushroom =>
        IsOdd
            ? mushrooms.LastOrDefault(mushroom =>
                (mushroom.isSingle && !mushroom.isHugger) || (mushroom.isDouble && !mushroom.GetAnimNumDouble())
            )
            : null;

    /// <summary>What has to be explained: 0 singles only, 1 poison too, 2 doubles too.</summary>
    public int InstructionState =>
        mushrooms.Any(mushroom => mushroom.isDouble) ? 2
        : mushrooms.Any(mushroom => mushroom.isPoison) ? 1
        : 0;

    private int MushroomNum => mushrooms.Sum(mushroom => mushroom.Value);

    /// <summary>The pairs of each pass. An empty pass ends the show.</summary>
    public IEnumerable<List<(Mushroom Small, Mushroom Big)>> Passes() =>
        SmallRoles.Zip(BigRoles, (small, big) => Members(small).Zip(Members(big)).ToList()).TakeWhile(pairs => pairs.Count > 0);

    private static float WidthOf(Bed[] row) => row.Sum(bed => bed.Size.X + BedGap) - BedGap;

    private static float HeightOf(Bed[] row) => row.Max(bed => bed.Size.Y);

    private IEnumerable<Mushroom> Members(char role) =>
        from mushroom in mushrooms
        from letter in mushroom.HugBuddyGroup
        where letter == role
        select mushroom;

    private sealed class Bed
    {
        private readonly bool isHorizontal;
        private readonly List<string[]> lines,
            letters;

        public Bed(bool isHorizontal, List<string> maze, List<string> anim)
        {
            this.isHorizontal = isHorizontal;
            (lines, letters) = (maze.ConvertAll(line => line.Split(',')), anim.ConvertAll(line => line.Split(',')));
            if (lines.Count == 0 || !lines.Select(line => line.Length).SequenceEqual(letters.Select(line => line.Length)))
                throw new FormatException("\"maze\" and \"anim\" must have the same shape.");
            var longest = lines.Max(line => line.Length);
            Size = isHorizontal ? new Vector2(longest, lines.Count) : new Vector2(lines.Count, longest);
        }

        public Vector2 Size { get; }

        public IEnumerable<Mushroom> Mushrooms(Vector2 middle) =>
            from line in lines.Index()
            from cell in line.Item.Index()
            where cell.Item != "."
            let along = cell.Index - (line.Item.Length - 1) / 2f
            let across = line.Index - (lines.Count - 1) / 2f
            let anim = letters[line.Index][cell.Index]
            select new Mushroom(
                ValueOf(cell.Item),
                anim == "." ? "" : anim,
                middle + (isHorizontal ? new Vector2(along, -across) : new Vector2(across, -along))
            );

        private static int ValueOf(string code) =>
            code is "0" or "1" or "2" ? code[0] - '0' : throw new FormatException($"\"{code}\" is no mushroom.");
    }
}
