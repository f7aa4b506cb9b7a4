/*
 * Solves the comet puzzles of ten years by brute force or simulation and compares the results with
 * the answers the puzzles carry. Answers picks a solver by the puzzle's type, and each solver
 * returns what it finds: one number where it counts, or possibly several where it searches. The
 * main test drops duplicates and demands that exactly the puzzle's own answer is left. A new kind
 * of puzzle needs a solver of its own here, as an unknown one yields no answer and fails.
 */
using System.Numerics;
using Brelvox.Server.Comets;

namespace Brelvox.Tests;

/// <summary>Each puzzle is solved again from nothing but what the child is shown, in another way than its maker's.</summary>
public sealed class CometPuzzleTests
{
    /// <summary>
    /// Two comets a month make 24 a year.
    /// </summary>
    private const int CometsOfTenYears = 240;

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void EachHasExactlyOneAnswerWhichCanBeTyped(int step)
    {
        foreach (int number in Enumerable.Range(1, CometsOfTenYears))
        {
            var puzzle = new Comet(number).Puzzle(step);
            // Different solutions may agree on the number that is asked for; that still makes one
            // answer.
            int[] answers = [.. Answers(puzzle, step).Distinct()];
            Assert.True(
                answers.SequenceEqual([puzzle.Answer]),
                $"comet {number}: {puzzle.Answer}, but found {string.Join(", ", answers)}"
            );
            Assert.InRange(puzzle.Answer, 1, puzzle.Options);
        }
    }

    /// <summary>
    /// Eight comets in a row cover four months, and their first puzzles must be of eight different
    /// types.
    /// </summary>
    [Fact]
    public void NoKindComesBackWithinFourMonths() =>
        Assert.Equal(8, Enumerable.Range(30, 8).Select(number => new Comet(number).Puzzle(0).GetType()).Distinct().Count());

    private static IEnumerable<int> Answers(CometPuzzle puzzle, int step) =>
        puzzle switch
        {
            Balances balances => Weigh(balances),
            Triangles triangles => [CountByCorners(triangles)],
            CoinWays coins => [CountByAmounts(coins)],
            CubeHeap heap => [CountOneByOne(heap, step)],
            Pyramid pyramid => Build(pyramid, []),
            Streets streets => [Walk(streets, 0, 0, hasStar: streets.Star is null)],
            HiddenDigits sum => TryAllDigits(sum),
            RollingDie die => [TurnInSpace(die)],
            _ => [],
        };

    /// <summary>
    /// Weights are whole and not negative, so nothing on a scale outweighs its reading, and the
    /// largest reading bounds the search. A load with two A and one B must fulfil 2a + b = weight.
    /// </summary>
    private static IEnumerable<int> Weigh(Balances puzzle)
    {
        var weights = Enumerable.Range(0, puzzle.Scales.Max(scale => scale.Weight) + 1).ToList();
        return from a in weights
            from b in weights
            from c in weights
            where
                puzzle.Scales.All(scale =>
                    scale.Load.Sum(fellow =>
                        fellow == 'A' ? a
                        : fellow == 'B' ? b
                        : c
                    ) == scale.Weight
                )
            select puzzle.Asked == 'B' ? b : c;
    }

    /// <summary>Three points that are joined in pairs, but not all by one line.</summary>
    private static int CountByCorners(Triangles puzzle)
    {
        var points = new List<Vector2>();
        foreach (var (a, b) in puzzle.Lines)
        foreach (var (c, d) in puzzle.Lines)
            if (Matrix3x2.Invert(new(b.X - a.X, b.Y - a.Y, c.X - d.X, c.Y - d.Y, 0, 0), out var inverse))
            {
                // The inverse solves a + s(b - a) = c + t(d - c), and X is s, the share of the way
                // from a to b. Parallel lines have no inverse and are skipped.
                var point = Vector2.Lerp(a, b, Vector2.Transform(c - a, inverse).X);
                // The crossing may lie beyond the ends of the lines, so it must be on at least two
                // of them as drawn. Each is met more than once, as both orders of a pair are
                // tried, hence the check for known points.
                if (LinesThrough(point).Length > 1 && points.All(known => Vector2.Distance(known, point) > 1))
                    points.Add(point);
            }
        var through = points.ConvertAll(LinesThrough);
        // With k < j < i each set of three corners is counted once. Three points on one line are
        // joined too, but enclose nothing.
        return (
            from i in Enumerable.Range(0, points.Count)
            from j in Enumerable.Range(0, i)
            from k in Enumerable.Range(0, j)
            where Joined(i, j) && Joined(j, k) && Joined(k, i) && !through[i].Intersect(through[j]).Intersect(through[k]).Any()
            select 1
        ).Count();

        // Two corners are joined if some line runs through both.
        bool Joined(int one, int other) => through[one].Intersect(through[other]).Any();
        (Vector2, Vector2)[] LinesThrough(Vector2 point) =>
            [
                .. puzzle.Lines.Where(line =>
                    Vector2.Distance(line.From, point) + Vector2.Distance(point, line.To) - Vector2.Distance(line.From, line.To)
                    < 0.01f
                ),
            ];
    }

    private static int CountByAmounts(CoinWays puzzle)
    {
        int[] ways = new int[puzzle.Price + 1];
        // Where every kind must be used, one coin of each is laid down beforehand and only the
        // rest is free.
        ways[puzzle.UsesEveryKind ? puzzle.Coins.Sum() : 0] = 1;
        // Going coin by coin counts each mix once, whatever its order. For coins 1 and 2 and a
        // price of 4, coin 1 makes every entry 1, then coin 2 raises entry 2 to 2 and entry 4 to
        // 3.
        foreach (int coin in puzzle.Coins)
            for (int amount = coin; amount <= puzzle.Price; amount++)
                ways[amount] += ways[amount - coin];
        return ways[^1];
    }

    private static int CountOneByOne(CubeHeap puzzle, int step)
    {
        var places = Enumerable.Range(0, puzzle.Heights.GetLength(0)).ToList();
        var room = (from x in places from y in places from z in places select new Vector3(x, y, z)).ToList();
        var cubes = room.Where(place => place.Z < puzzle.Heights[(int)place.X, (int)place.Y]).ToHashSet();
        Vector3[] axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ];
        // With a gap behind a cube, the picture would not tell what is there.
        Assert.All(cubes, cube => Assert.All(axes, axis => Assert.Contains(Vector3.Max(cube - axis, Vector3.Zero), cubes)));
        // Step 2 asks for the cubes missing to fill the room, step 3 for the outer faces, bottom
        // included: one cube has 6, two side by side have 10. The other steps ask for the cubes
        // themselves.
        return step switch
        {
            2 => room.Except(cubes).Count(),
            3 => cubes.Sum(cube =>
                axes.Count(axis => !cubes.Contains(cube + axis)) + axes.Count(axis => !cubes.Contains(cube - axis))
            ),
            _ => cubes.Count,
        };
    }

    /// <summary>Tries every number for each brick of the ground row, and gives up where a given brick disagrees.</summary>
    private static IEnumerable<int> Build(Pyramid puzzle, int[] ground)
    {
        int[] row = ground;
        // Only the last brick of each row is new, since the others were checked with a shorter
        // ground row. For the ground 1, 2, 3 these are 3, then 5, then 8. No brick may exceed the
        // top, as nothing is negative.
        for (int height = 0; row.Length > 0; height++, row = [.. row.Zip(row.Skip(1), (left, right) => left + right)])
            if (row[^1] > puzzle.Shown[^1][0] || (puzzle.Shown[height][row.Length - 1] is { } given && given != row[^1]))
                return [];
        if (ground.Length < puzzle.Shown.Length)
            return Enumerable.Range(0, puzzle.Shown[^1][0]!.Value + 1).SelectMany(next => Build(puzzle, [.. ground, next]));
        // If two places are asked for, they must hold the same number, or this ground row is no
        // solution.
        return ground[puzzle.Asked[0]] == ground[puzzle.Asked[^1]] ? [ground[puzzle.Asked[0]]] : [];
    }

    /// <summary>
    /// Counts the ways that go only right or down to the far corner. Each branch carries its own
    /// hasStar; in a town without a star it starts as true, so every way counts.
    /// </summary>
    private static int Walk(Streets town, int x, int y, bool hasStar)
    {
        if (x > town.Width || y > town.Height || town.Ponds.Contains((x, y)))
            return 0;
        hasStar |= town.Star == (x, y);
        if ((x, y) == (town.Width, town.Height))
            return hasStar ? 1 : 0;
        return Walk(town, x + 1, y, hasStar) + Walk(town, x, y + 1, hasStar);
    }

    /// <summary>
    /// Letters stand for digits by position: with two asked, 7 becomes 07, so A is 0 and B is 7,
    /// and a row 3B reads as 37.
    /// </summary>
    private static IEnumerable<int> TryAllDigits(HiddenDigits puzzle) =>
        Enumerable
            .Range(0, puzzle.Options + 1)
            .Where(number =>
            {
                string digits = $"{number}".PadLeft(puzzle.Asked.Length, '0');
                return puzzle.Rows.Sum(row =>
                        int.Parse(string.Concat(row.Select(sign => char.IsLetter(sign) ? digits[sign - 'A'] : sign)))
                    ) == puzzle.Sum;
            });

    /// <summary>X runs to the right, y towards the viewer, z up.</summary>
    private static int TurnInSpace(RollingDie puzzle)
    {
        var (top, front, right) = puzzle.Start;
        (Vector3 Looks, int Pips)[] faces = [(Vector3.UnitZ, top), (Vector3.UnitY, front), (Vector3.UnitX, right)];
        // Opposite faces add up to 7, which gives the three that are not named; the check below
        // makes sure that no number comes twice.
        faces = [.. faces, .. faces.Select(face => (-face.Looks, 7 - face.Pips))];
        Assert.Equal([1, 2, 3, 4, 5, 6], faces.Select(face => face.Pips).Order());
        int sum = 0;
        foreach (var (before, (x, y)) in puzzle.Rolls.Index())
        {
            // The axis lies flat and across the direction of the roll, so the top turns towards
            // it. Rolling right with a 3 on the right brings up the left face, a 4.
            var tip = Quaternion.CreateFromAxisAngle(Vector3.Cross(Vector3.UnitZ, new Vector3(x, y, 0)), MathF.PI / 2);
            faces = [.. faces.Select(face => (Vector3.Transform(face.Looks, tip), face.Pips))];
            // Stars are numbered by rolls done, starting at 1. Turning leaves rounding errors, so
            // the face that looks most nearly up or down is taken instead of an exact match.
            if (puzzle.Stars.Contains(before + 1))
                sum += faces.MaxBy(face => puzzle.CountsBottom ? -face.Looks.Z : face.Looks.Z).Pips;
        }
        return sum;
    }
}
