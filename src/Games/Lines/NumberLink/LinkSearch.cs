using System.Text;
using Games.Kit.Dots;

namespace Games.NumberLink;

/// <summary>
/// Finds the lines for one island of circles that take the fewest strokes. Every two odd numbers cost a stroke whatever is drawn;
/// beyond that, each group of joined circles that has only even numbers costs one. So it looks for the fewest such groups.
/// </summary>
public sealed class LinkSearch
{
    private readonly IReadOnlyDictionary<Dot, int> numbers;
    private readonly List<Dot> circles;
    private readonly Dictionary<Dot, DotLine[]> onward;
    private readonly Dictionary<Dot, int> missing;
    private readonly HashSet<DotLine> drawn = [];
    private readonly HashSet<string> hopeless = [];
    private readonly int limit,
        leastEvenGroups;
    private int evenGroups = int.MaxValue;

    private LinkSearch(NumberLinkPuzzle puzzle, IEnumerable<Dot> island, int limit)
    {
        this.limit = limit;
        numbers = puzzle.Numbers;
        circles = [.. island.Order()];
        onward = circles.ToDictionary(
            circle => circle,
            circle => Array.FindAll(NumberLinkPuzzle.LinesOnward(circle), puzzle.Guides.Contains)
        );
        missing = circles.ToDictionary(circle => circle, circle => numbers[circle]);
        leastEvenGroups = AreEven(circles) ? 1 : 0;
        if (missing.Values.All(number => number > 0) && missing.Values.Sum(number => number % 2) % 2 == 0)
            Fill(0, 0);
    }

    /// <summary>Null when there is no answer.</summary>
    public List<DotLine>? Lines { get; private set; }

    public int Steps { get; private set; }

    /// <summary>One search for each part of the board that no line can leave.</summary>
    public static IEnumerable<LinkSearch> OfIslands(NumberLinkPuzzle puzzle, int limit)
    {
        var left = puzzle.Numbers.Keys.ToList();
        while (left.Count > 0)
        {
            var island = Stroke.Reachable(left[0], puzzle.Guides);
            left.RemoveAll(island.Contains);
            yield return new LinkSearch(puzzle, island, limit);
        }
    }

    /// <summary>Gives one circle after the other the lines that it still misses.</summary>
    /// <param name="closed">Even groups that are complete.</param>
    /// <returns>False when it is sure that no answer at all lies this way.</returns>
    private bool Fill(int index, int closed)
    {
        var stillToClose = index < circles.Count ? leastEvenGroups : 0;
        if (closed + stillToClose >= evenGroups || evenGroups == leastEvenGroups || ++Steps > limit)
            return true;
        if (index == circles.Count)
        {
            evenGroups = closed;
            Lines = [.. drawn];
            return true;
        }
        var key = Frontier(index);
        if (hopeless.Contains(key))
            return false;
        var circle = circles[index];
        var open = Array.FindAll(onward[circle], line => missing[line.B] > 0 && !IsCrossed(line));
        var hasHope = false;
        for (var choice = 0; choice < 1 << open.Length; choice++)
        {
            if (int.PopCount(choice) != missing[circle])
                continue;
            var lines = open.Where((_, bit) => (choice >> bit & 1) == 1).ToList();
            Switch(lines);
            hasHope |= Fill(index + 1, closed + (lines.Count == 0 && ClosesEvenGroup(circle) ? 1 : 0));
            Switch(lines);
        }
        if (!hasHope)
            hopeless.Add(key);
        return hasHope;
    }

    private void Switch(List<DotLine> lines)
    {
        drawn.SymmetricExceptWith(lines);
        foreach (var line in lines)
            missing[line.B] += drawn.Contains(line) ? -1 : 1;
    }

    private bool IsCrossed(DotLine line) => NumberLinkPuzzle.Across(line) is { } other && drawn.Contains(other);

    private bool ClosesEvenGroup(Dot circle) =>
        numbers[circle] % 2 == 0 && Stroke.Reachable(circle, drawn) is var group && group.Max() == circle && AreEven(group);

    private bool AreEven(IEnumerable<Dot> group) => group.All(circle => numbers[circle] % 2 == 0);

    /// <summary>All that the rest of the search depends on.</summary>
    private string Frontier(int index)
    {
        var key = new StringBuilder(Array.Exists(onward[circles[index]], IsCrossed) ? "x" : "");
        for (var i = index; i < circles.Count; i++)
            key.Append((char)missing[circles[i]]);
        return key.Append(',').Append(index).ToString();
    }
}
