/*
 * Makes puzzles in which short pieces of lines must be matched with the picture of the full lines.
 * Draw lists all usable lines with Chords, picks some as the parent, and has Lineup build three
 * pictures, each with one line of the parent moved by Changed. The true picture's lines are cut to
 * two dots for the question, and Grid writes the line ends as codes in rows of cells. Draw returns
 * null whenever the pictures or the short pieces come out too close to each other.
 */
using Brelvox.Engine.Storage;
using Games.ExtendLine;
using Games.Kit.Dots;

namespace Brelvox.Questions.Pictures;

/// <param name="Slant">How many dots along a line may go for one across; 1 allows diagonals.</param>
/// <param name="Stray">How far, in dots, the ends of a changed line move at most, both together.</param>
public sealed record ExtendLineRecipe(int Side, int Lines, int Slant, int Stray);

/// <summary>Draws lines from edge to edge, moves one of them for each picture, and cuts the true picture's lines short.</summary>
public sealed class ExtendLineMaker() : BoardMaker<ExtendLineRecipe>(new ExtendLineRules())
{
    /// <summary>Less could not be seen on a card.</summary>
    private const int LeastStray = 2;

    public override int ThinkingSeconds => 7;

    /// <summary>
    /// Stray must not fall below LeastStray, or Changed would find no line to move to.
    /// </summary>
    protected override IReadOnlyList<Stretch<ExtendLineRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(5, 1, 1, 8)),
        new(4, 18, 1, 1, new(5, 2, 1, 6)),
        new(19, 30, 1, 1, new(5, 3, 1, 4)),
        new(31, 33, 1, 1, new(7, 1, 2, 4)),
        new(34, 48, 1, 1, new(7, 2, 2, 4)),
        new(49, 68, 1, 1, new(7, 3, 2, 4)),
        new(69, 86, 1, 1, new(7, 4, 3, 3)),
        new(87, 100, 1, 1, new(7, 5, 3, 3)),
    ];

    protected override JsonMap? Draw(ExtendLineRecipe recipe, Random random)
    {
        // Lines are compared by reference from here on (Except, ==, IndexOf), so the parent and
        // its changes must hold the very lists made here.
        var chords = Chords(recipe);
        var parent = chords.Shuffled(random).Take(recipe.Lines).ToList();
        var turn = 0;
        List<List<Dot>>? Changed()
        {
            // Successive calls move the next line in turn; with a single line, each call moves
            // that one.
            var old = parent[turn++ % parent.Count];
            var near = chords
                .Except(parent)
                .Where(chord => Stray(old, chord) is var stray and >= LeastStray && stray <= recipe.Stray);
            // A random key for each candidate makes MinBy a random pick, and it gives null when
            // there are no candidates.
            return near.MinBy(_ => random.Next()) is { } moved ? parent.ConvertAll(chord => chord == old ? moved : chord) : null;
        }
        // The sorted line numbers make a key that is the same for the same lines in any order.
        if (
            Lineup.Draw(random, 3, Changed, lines => string.Join(' ', lines.Select(line => chords.IndexOf(line)).Order()))
            is not { } lineup
        )
            return null;
        // Each change keeps its distance from the parent, yet two changes may still land next to
        // each other.
        if (lineup.All.Any(one => lineup.All.Any(other => LookAlike(one, other))))
            return null;

        // Turning a line at random decides which of its ends is numbered 1. Enumerable.Reverse
        // makes a new sequence, whereas the list's own Reverse would alter the shared chord.
        var whole = lineup.True.Select(line => random.Next(2) == 0 ? line : [.. Enumerable.Reverse(line)]).ToList();
        // A line of 5 dots can be cut from dot 0, 1, 2 or 3, and the piece keeps the line's
        // direction and place in the list, so their codes agree.
        var worms = whole.ConvertAll(line => line.GetRange(random.Next(line.Count - 1), 2));
        if (worms.Any(one => worms.Any(other => one != other && Touch(one, other))))
            return null;
        return new JsonMap
        {
            ["question"] = Grid(recipe.Side, [.. Groups(worms, 's'), .. Groups(whole, 'g')]),
            ["wrong1"] = Grid(recipe.Side, Groups(lineup.Fakes[0], 'g')),
            ["wrong2"] = Grid(recipe.Side, Groups(lineup.Fakes[1], 'g')),
        };
    }

    /// <summary>Every line across the bed with a dot between its ends, as all the dots on it.</summary>
    private static List<List<Dot>> Chords(ExtendLineRecipe recipe)
    {
        var grid = new LineGrid(recipe.Side, []);
        var edge = Enumerable
            .Range(0, recipe.Side * recipe.Side)
            .Select(i => new Dot(i % recipe.Side, i / recipe.Side))
            .Where(grid.IsOnEdge)
            .ToList();
        // Comparing start with end keeps each pair once, and the test of the second dot drops
        // lines that run along the edge. With Slant 2, a step of (2, 1) counts 3 and just passes.
        return
        [
            .. from start in edge
            from end in edge
            where start.CompareTo(end) < 0
            let dots = LineGrid.DotsAlong(start, end, recipe.Side)
            where dots.Count > 2 && !grid.IsOnEdge(dots[1]) && Steps(dots[0], dots[1]) <= recipe.Slant + 1
            select dots,
        ];
    }

    private static int Steps(Dot one, Dot other) => Math.Abs(one.X - other.X) + Math.Abs(one.Y - other.Y);

    /// <summary>
    /// Ends have no fixed order, so both pairings are tried. For (0,0)-(4,4) and (4,4)-(0,1) they
    /// give 15 and 1, so the stray is 1.
    /// </summary>
    private static int Stray(List<Dot> one, List<Dot> other) =>
        Math.Min(Steps(one[0], other[0]) + Steps(one[^1], other[^1]), Steps(one[0], other[^1]) + Steps(one[^1], other[0]));

    private static bool LookAlike(List<List<Dot>> one, List<List<Dot>> other) =>
        one != other && one.All(line => other.Any(twin => Stray(line, twin) < LeastStray));

    /// <summary>Two short worms whose boxes meet might hide each other.</summary>
    private static bool Touch(List<Dot> one, List<Dot> other)
    {
        // Ranges that share just one value meet as well: 0 to 1 meets 1 to 2, but not 2 to 3.
        bool Meet(Func<Dot, int> along) => one.Min(along) <= other.Max(along) && other.Min(along) <= one.Max(along);
        return Meet(dot => dot.X) && Meet(dot => dot.Y);
    }

    private static List<(Dot At, string Code)> Groups(List<List<Dot>> lines, char moment) =>
        [
            .. lines.SelectMany(
                (line, i) => new[] { (line[0], $"{(char)('a' + i)}1{moment}"), (line[^1], $"{(char)('a' + i)}2{moment}") }
            ),
        ];

    private static List<object?> Grid(int side, List<(Dot At, string Code)> groups)
    {
        // A dot without a code gives an empty string, and several codes are joined: a piece that
        // starts at its line's first end gives "a1sa1g".
        var codes = groups.ToLookup(group => group.At, group => group.Code);
        List<object?> Row(int y) => [.. Enumerable.Range(0, side).Select(x => string.Concat(codes[new Dot(x, y)]))];
        return [.. Enumerable.Range(0, side).Select(Row)];
    }
}
