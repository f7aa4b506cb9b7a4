/*
 * Makes a written sum whose letters stand for secret digits, and asks for the number they form in
 * alphabetical order. The constructor picks the looks, the shown digits and the secret ones, then
 * works out the sum. ValueOf and DigitOf translate rows into numbers for the answer, the solution
 * and the picture. Up to three letters are solved by ByColumns, four by ByPlaces, and one Paint
 * draws both the puzzle and its check.
 */
using System.Numerics;
using Brelvox.Server.Pictures;

namespace Brelvox.Server.Comets;

/// <summary>Little fellows hide digits of a written sum, each kind its own. Which number do they make?</summary>
public sealed class HiddenDigits : CometPuzzle
{
    /// <summary>"#" is a digit that is shown. All but the last can be solved column by column from the right.</summary>
    private static readonly string[][] Patterns =
    [
        ["A#", "#B"],
        ["ABC", "BC#"],
        ["ABC", "ABC", "BC"],
        ["ABCD", "ABC", "AB", "A"],
    ];

    /// <summary>
    /// Index 0 belongs to A. They all differ and none is 0, so no hidden number begins with a zero.
    /// </summary>
    private readonly int[] digits;
    /// <summary>
    /// Shifts which kind of fellow stands for A. It changes the looks and not the answer.
    /// </summary>
    private readonly int firstFellow;

    public HiddenDigits(int step, Random random)
    {
        // The draws share one random source, so changing their order or number gives existing
        // comets other puzzles.
        firstFellow = random.Next(5);
        Asked = string.Concat(Patterns[step].SelectMany(row => row).Where(char.IsLetter).Distinct().Order());
        // One draw from 3 to 9 for each row. It may equal a hidden digit.
        Rows = [.. Patterns[step].Select(row => row.Replace('#', (char)('0' + random.Next(3, 10))))];
        digits = Different(random, Asked.Length, 1, 9);
        // Needs both Rows and digits, so it comes last.
        Sum = Rows.Sum(ValueOf);
    }

    /// <summary>A letter is a fellow.</summary>
    public string[] Rows { get; }
    public int Sum { get; }
    public string Asked { get; }

    public override int Answer => ValueOf(Asked);

    /// <summary>
    /// Nines aren't letters and stand for themselves: two fellows give 99, four give 9999.
    /// </summary>
    public override int Options => ValueOf(new string('9', Asked.Length));

    internal override Words Question => new("digits");

    /// <summary>
    /// The last pattern is the one with four letters. Its units hold all four at once, so working
    /// from the right wouldn't start there.
    /// </summary>
    internal override IReadOnlyList<SolutionPage> Solution =>
        [
            Asked.Length < 4
                ? new(new("digits/columns"), painting => painting.Formulas([.. ByColumns()], firstFellow))
                : new(new("digits/places"), painting => painting.Formulas([.. ByPlaces()], firstFellow)),
            new(new("digits/check"), painting => Paint(painting, isSolved: true)),
        ];

    internal override void Paint(Painting painting) => Paint(painting, isSolved: false);

    /// <summary>
    /// The letters of a pattern must run from A without a gap, or the index leaves the array.
    /// </summary>
    private int DigitOf(char sign) => char.IsLetter(sign) ? digits[sign - 'A'] : sign - '0';

    /// <summary>
    /// Each sign moves the value one place to the left: B7 with B = 4 gives 47.
    /// </summary>
    private int ValueOf(string row) => row.Aggregate(0, (value, sign) => value * 10 + DigitOf(sign));

    /// <summary>
    /// For A7 + 4B with the sum 82, the units give "7 + B = 12" and B = 5. The carried 1 joins the
    /// tens, "A + 4 + 1 = 8", and A = 3.
    /// </summary>
    private IEnumerable<string> ByColumns()
    {
        int carried = 0;
        for (int column = 1; column <= Asked.Length; column++)
        {
            char[] signs = [.. Rows.Where(row => row.Length >= column).Select(row => row[^column])];
            int total = signs.Sum(DigitOf) + carried;
            yield return $"{string.Join(" + ", signs)}{(carried > 0 ? $" + {carried}" : "")} = {total}   →   {Asked[^column]} = {DigitOf(Asked[^column])}";
            carried = total / 10;
        }
    }

    /// <summary>
    /// In ABCD + ABC + AB + A, the A counts 1111 times, B 111, C 11 and D once. What the later
    /// letters add stays below each count, at most 1107, 108 and 9, so dividing finds one digit
    /// after the other. A sum of 3917 gives 3 and leaves 584, then 5 and 29, then 2 and 7.
    /// </summary>
    private IEnumerable<string> ByPlaces()
    {
        int[] times = [1111, 111, 11, 1];
        yield return $"{string.Join(" + ", Asked.Zip(times, (fellow, count) => $"{count} × {fellow}"))} = {Sum}";
        int rest = Sum;
        // The last count is cut off, as the final rest is D itself.
        foreach (var (fellow, count) in Asked.Zip(times[..^1]))
        {
            yield return $"{rest} = {count} × {DigitOf(fellow)} + {rest % count}   →   {fellow} = {DigitOf(fellow)}";
            rest %= count;
        }
        yield return $"{Asked[^1]} = {rest}";
    }

    private void Paint(Painting painting, bool isSolved)
    {
        string[] lines = [.. Rows, $"{Sum}"];
        // The sum is at least as long as any row, and the extra column on its left is free for the
        // plus sign.
        int columns = lines[^1].Length + 1;
        float cell = MathF.Min(160, MathF.Min(560f / lines.Length, 640f / columns));
        // Columns count from the right, so rows of different length line up at their units.
        Vector2 At(float fromRight, float line) =>
            new(-270 + ((columns - 1) / 2f - fromRight) * cell, (line - (lines.Length - 1) / 2f) * cell);
        painting.FillEdged(
            Shape.Box(new Vector2(-270, 0), columns * cell + 50, lines.Length * cell + 56, 30),
            0xffffff,
            0xeaf6ff
        );
        foreach (var (line, signs) in lines.Index())
        foreach (var (fromRight, sign) in signs.Reverse().Index())
        {
            // Rows move up a little and the sum down, which makes room for the line between them.
            var at = At(fromRight, line) + new Vector2(0, line == Rows.Length ? 8 : -8);
            if (char.IsLetter(sign) && !isSolved)
                painting.Fellow(sign - 'A' + firstFellow, at, cell * 0.9f);
            else
                painting.Text($"{DigitOf(sign)}", at, cell * 0.85f, char.IsLetter(sign) ? Red : Painting.Edge);
        }
        painting
            .Text("+", At(columns - 1, Rows.Length - 1), cell * 0.8f)
            .Fill(Shape.Stroke([At(-0.45f, Rows.Length - 0.5f), At(columns - 0.55f, Rows.Length - 0.5f)], 8), Painting.Edge)
            .At(
                new Vector2(370, 0),
                0.8f,
                () => painting.Plate($"{Asked} = {(isSolved ? Answer : "?")}", Vector2.Zero, firstFellow)
            );
    }
}
