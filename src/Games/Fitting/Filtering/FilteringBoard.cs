/*
 * Models a square window in which the panels of each mark form one rigid group, with a set of
 * holes for each cover. A move names a group and the place for its first square; CanDrop tests it
 * and Apply carries it out. The board is solved when no folded cover hides a panel. After
 * construction only the groups change, and they are replaced as a whole, so that copies can share
 * them.
 */
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Games.Filtering;

/// <summary>
/// The order matters, since CodeOf turns the numbers 0, 1 and 2 into the codes a, b and c.
/// </summary>
public enum PanelType
{
    PanelA,
    PanelB,
    PanelC,
}

public enum Answer
{
    Correct,
    LeftIsWrong,
    RightIsWrong,
}

/// <summary>All panels of a mark move, so that the first of them in reading order stands on this place.</summary>
public readonly record struct Shift(PanelType Type, Dot To)
{
    public override string ToString() => $"{Type} {To}";
}

/// <summary>Groups of linked panels in a window, and up to two covers that fold over it.</summary>
public sealed class FilteringBoard : Board<Shift>
{
    private readonly HashSet<Dot> places;
    private Dictionary<PanelType, Polyomino> groups = [];

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public FilteringBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("center_panel"));
        Grid = codes.Grid;
        if (Grid.Columns != Grid.Rows || codes.Squares(code => code is not ("a" or "b" or "c" or "*")).Any())
            throw new FormatException("\"center_panel\" must be a square of a, b, c and *.");
        // Places marked * belong here too: they are empty, not closed, and groups may move onto
        // them.
        places = [.. Grid.Squares()];
        foreach (var type in Enum.GetValues<PanelType>())
        {
            // A mark that is not on the board gets no entry, so looking up its group would throw.
            if (codes.Squares(code => code == CodeOf(type)).ToList() is [_, ..] squares)
                groups[type] = new Polyomino(squares);
        }
        // The covers are read after the grid is set, because ReadCover compares sizes with it.
        LeftHoles = ReadCover(question.Texts("left_cover"));
        RightHoles = ReadCover(question.Texts("right_cover"));
    }

    public CellGrid Grid { get; }
    public IReadOnlyDictionary<PanelType, Polyomino> Groups => groups;

    /// <summary>As the open cover is seen; null without a cover.</summary>
    public IReadOnlySet<Dot>? LeftHoles { get; }

    public IReadOnlySet<Dot>? RightHoles { get; }

    public override bool IsSolved => CheckAnswer() == Answer.Correct;

    /// <summary>
    /// Groups never turn, so their corners are enough to tell two states of a question apart.
    /// </summary>
    public override string Key => string.Join(';', groups.Values.Select(group => group.Corner));

    public static string CodeOf(PanelType type) => $"{(char)('a' + (int)type)}";

    /// <summary>A folded cover is mirrored.</summary>
    public bool IsHidden(Dot place, IReadOnlySet<Dot>? holes) =>
        holes?.Contains(place with { X = Grid.Columns - 1 - place.X }) == false;

    /// <summary>
    /// The left cover is tested first, so RightIsWrong also means that the left one hides nobody.
    /// The controller relies on this.
    /// </summary>
    public Answer CheckAnswer() =>
        HidesAny(LeftHoles) ? Answer.LeftIsWrong
        : HidesAny(RightHoles) ? Answer.RightIsWrong
        : Answer.Correct;

    /// <summary>
    /// Only the window's edges are considered here. Overlaps and standing still are refused by
    /// Apply.
    /// </summary>
    public override IEnumerable<Shift> Moves() =>
        groups.SelectMany(group =>
            group.Value.Placements(places, Freedom.Fixed).Select(place => new Shift(group.Key, place.Squares[0]))
        );

    /// <summary>The places that the group is leaving count as free.</summary>
    public bool CanDrop(Shift move)
    {
        // Moves the whole group so that its square 0 stands on the target.
        var place = groups[move.Type].With(0, move.To);
        return place.FitsIn(places)
            && !groups.Any(other => other.Key != move.Type && other.Value.Squares.Any(place.Squares.Contains));
    }

    /// <summary>
    /// Returns false and changes nothing if the group already stands there or cannot be dropped.
    /// </summary>
    public override bool Apply(Shift move)
    {
        if (groups[move.Type].Squares[0] == move.To || !CanDrop(move))
            return false;
        // A new dictionary is made because Copy shares the old one; editing it in place would move
        // the groups of the copies as well.
        groups = new(groups) { [move.Type] = groups[move.Type].With(0, move.To) };
        return true;
    }

    public override Board<Shift> Copy() => (FilteringBoard)MemberwiseClone();

    /// <summary>
    /// With 4 columns, a panel at x = 0 needs a hole at x = 3 of the open cover. A missing cover
    /// hides nobody, because null == false is false.
    /// </summary>
    private bool HidesAny(IReadOnlySet<Dot>? holes) =>
        groups.Values.Any(group => group.Squares.Any(place => IsHidden(place, holes)));

    /// <summary>
    /// No rows mean no cover. Any number but 0 is a hole, so "0,1,0" opens the middle place, and
    /// text that is no number throws a FormatException.
    /// </summary>
    private HashSet<Dot>? ReadCover(List<string> rows)
    {
        if (rows.Count == 0)
            return null;
        var codes = CellCodes.ByCommas(rows);
        return codes.Grid == Grid
            ? [.. codes.Squares(code => int.Parse(code) != 0)]
            : throw new FormatException("A cover must have the size of the board.");
    }
}
