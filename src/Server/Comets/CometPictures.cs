/*
 * Builds the names of pictures and turns the parts of such a name back into PNG bytes. Paint is
 * the entry: it matches the parts, checks the numbers in them through CometOf and Below, and hands
 * over to Cover, Tip, PaintSheet or Medal. The comet's number leads to its puzzle, which supplies
 * question, answer and drawing, while Say fetches the wording in the asked language. The name
 * builders and the patterns in Paint must keep the same parts in the same order, or a picture that
 * was named can't be found.
 */
using System.Numerics;
using System.Text.Json;
using Brelvox.Server.Children;
using Brelvox.Server.Data;
using Brelvox.Server.Pictures;

namespace Brelvox.Server.Comets;

/// <summary>The pictures of the challenge planet, and their names.</summary>
internal static class CometPictures
{
    /// <summary>Begins every name. The game keeps pictures by their names, so whoever changes what a name shows counts this up.</summary>
    public const string Edition = "comet5";

    /// <summary>
    /// The upper part of a sheet, kept for the words and the answer. The puzzle is centred in what
    /// remains below.
    /// </summary>
    private const float HeadHeight = 200;

    /// <summary>A heap of cubes to count: easy to grasp.</summary>
    private const int FirstRiddle = 10_003;

    /// <summary>As a zoom: it mirrors both ways.</summary>
    private const float UpsideDown = -1;

    /// <summary>
    /// Leaves the 1280 × 640 of CometPuzzle.Room a margin of 40 at each side, and space for the
    /// head above.
    /// </summary>
    private static readonly Vector2 Sheet = new(1360, 880);
    /// <summary>
    /// Indexed by step for the heart of a medal, so it needs as many entries as Comet.Steps.
    /// </summary>
    private static readonly (int Light, int Full)[] StepColours =
    [
        (0xa7e86b, 0x4fb54a),
        (0x8fd8ff, 0x2f8fe0),
        (0xff9d7a, 0xf0553c),
        (0xd7a6ff, 0x9152d8),
    ];
    /// <summary>
    /// Indexed by step for the box behind a sheet's words, in paler shades that keep the writing
    /// readable.
    /// </summary>
    private static readonly (int Light, int Full)[] Heads =
    [
        (0xe6fbd0, 0xc4efa0),
        (0xdcf4ff, 0xb0e0ff),
        (0xffe6dc, 0xffc7b3),
        (0xf3e3ff, 0xdfc0ff),
    ];
    /// <summary>
    /// Read once, when the class is first used. The outer key is that of Words, the inner one the
    /// language.
    /// </summary>
    private static readonly JsonElement Texts = Tables.Read("comets");

    /// <summary>
    /// The gradient runs from left to right and ends fully transparent, so the tail dissolves into
    /// the sky on its right.
    /// </summary>
    private const string CometTail = """
        <svg xmlns="http://www.w3.org/2000/svg" width="480" height="360">
          <linearGradient id="fade"><stop stop-color="#fff1a8" stop-opacity=".8"/><stop offset="1" stop-color="#fff1a8" stop-opacity="0"/></linearGradient>
          <path d="M140 125Q300 40 470 10Q400 60 350 100Q420 80 475 70Q400 130 360 160Q410 150 465 135Q340 230 220 280Z" fill="url(#fade)"/>
        </svg>
        """;

    /// <summary>
    /// Without a language, because a cover shows no words.
    /// </summary>
    public static string CoverName(Comet comet) => $"{Edition}-cover-{comet.Number}";

    /// <summary>
    /// The advice is a sentence, so each language has a picture of its own.
    /// </summary>
    public static string TipName(Comet comet, string language) => $"{Edition}-tip-{comet.Number}-{language}";

    /// <param name="page">0 is the puzzle; the solution's pages follow.</param>
    public static string SheetName(CometStep step, int page, string language) =>
        $"{Edition}-sheet-{step.Comet.Number}-{step.Number}-{page}-{language}";

    /// <summary>A puzzle that no comet of these centuries brings, with its answer upside down.</summary>
    /// <param name="number">From 0.</param>
    public static string RiddleName(int number, string language) => $"{Edition}-riddle-{FirstRiddle + number}-{language}";

    /// <summary>
    /// Holds no comet number: comets share the medal for the same step and prize.
    /// </summary>
    public static string MedalName(CometStep step) => $"{Edition}-medal-{step.Number}-{step.Prize}";

    /// <param name="name">The parts of a name after the edition.</param>
    /// <returns>Null when no picture has that name.</returns>
    public static byte[]? Paint(string[] name) =>
        name switch
        {
            ["cover", var comet] when CometOf(comet) is { } known => Cover(known),
            ["tip", var comet, "ja" or "en" or "zh"] when CometOf(comet) is { } known => Tip(known, name[^1]),
            ["sheet", var comet, var step, var page, "ja" or "en" or "zh"]
                when CometOf(comet) is { } known
                    && Below(step, Comet.Steps) is { } number
                    && Below(page, known.Puzzle(number).Solution.Count + 1) is { } place => PaintSheet(
                known.Puzzle(number),
                number,
                place,
                name[^1]
            ),
            ["riddle", var comet, "ja" or "en" or "zh"] when CometOf(comet) is { } known => PaintSheet(
                known.Puzzle(0),
                0,
                0,
                name[^1],
                isRiddle: true
            ),
            ["medal", var step, var prize] when Below(step, Comet.Steps) is { } number => Medal(number, prize),
            _ => null,
        };

    /// <summary>
    /// Null for text that is no whole number, for negative ones and from the limit on: with a limit
    /// of 4, "3" gives 3 while "4" and "-1" give null. Paint relies on this before it indexes
    /// colours, puzzles and pages by step or page.
    /// </summary>
    private static int? Below(string text, int limit) =>
        int.TryParse(text, out int number) && number >= 0 && number < limit ? number : null;

    /// <summary>
    /// Lets numbers from 0 to 32766 through, which leaves room for the riddles from 10003 on.
    /// </summary>
    private static Comet? CometOf(string text) => Below(text, short.MaxValue) is { } number ? new Comet(number) : null;

    /// <summary>
    /// The text always passes through string.Format, even without values, so a literal brace in the
    /// table has to be doubled. A missing key or language throws.
    /// </summary>
    private static string Say(Words words, string language) =>
        string.Format(Texts.GetProperty(words.Key).GetProperty(language).GetString()!, words.Values);

    /// <summary>
    /// Page 0 is the question and page n is Solution[n - 1]. The step picks the colours of the
    /// head; what is asked comes from the puzzle.
    /// </summary>
    private static byte[] PaintSheet(CometPuzzle puzzle, int step, int page, string language, bool isRiddle = false)
    {
        // Wrapping the question as a SolutionPage lets the rest of the method treat both sorts of
        // page alike.
        var (words, paint) = page == 0 ? new SolutionPage(puzzle.Question, puzzle.Paint) : puzzle.Solution[page - 1];
        // With two solution pages, page 2 carries the answer and page 1 doesn't. A riddle has just
        // the one sheet, so its answer goes there.
        bool hasAnswer = isRiddle || page == puzzle.Solution.Count;
        using var painting = new Painting((int)Sheet.X, (int)Sheet.Y);
        // Later shapes cover earlier ones: first the paper, then the head, then the words on it.
        painting
            .FillEdged(Shape.Box(Sheet / 2, Sheet.X - 8, Sheet.Y - 8, 44), 0xfff8e6, 0xfff8e6, 8)
            .Fill(
                Shape.Box(new Vector2(Sheet.X / 2, HeadHeight / 2 + 8), Sheet.X - 40, HeadHeight - 24, 30),
                Heads[step].Light,
                Heads[step].Full
            );
        // On a narrow screen the game's back button lies on the puzzle's upper left corner.
        float left = page == 0 && !isRiddle ? 140 : 50,
            right = Sheet.X - (hasAnswer ? 290 : 50);
        // The words are centred between left and right. A last page has them from 50 to 1070,
        // which is 1020 wide around 560, and so they end before the answer's box, whose left edge
        // is at 1095.
        painting.Paragraph(
            Say(words, language),
            new Vector2((left + right) / 2, HeadHeight / 2 + 8),
            new Vector2(right - left, HeadHeight - 40),
            46,
            language
        );
        // The box and its contents are placed around (0, 0), so the zoom of -1 turns the whole
        // group on the spot by half a circle.
        if (hasAnswer)
            painting.At(
                new Vector2(Sheet.X - 150, HeadHeight / 2 + 8),
                isRiddle ? UpsideDown : 1,
                () =>
                    painting
                        .FillEdged(Shape.Box(Vector2.Zero, 230, 150, 26), 0xffffff, 0xfff1c9, 5)
                        .Paragraph(Say(new("answer"), language), new Vector2(0, -46), new Vector2(200, 50), 32, language)
                        .Text($"{puzzle.Answer}", new Vector2(0, 22), 80, CometPuzzle.Red)
            );
        // Puzzles paint around (0, 0). Moved to (680, 534), their room reaches from 214 to 854,
        // below the head and inside the paper. The PNG is made before the painting is disposed of.
        return painting.At(new Vector2(Sheet.X / 2, (Sheet.Y + HeadHeight) / 2 - 6), 1, () => paint(painting)).ToPng();
    }

    /// <summary>The comet flies by with a glimpse of its puzzle in tow.</summary>
    private static byte[] Cover(Comet comet)
    {
        // The card further down is laid out for these measures, so they change together.
        const int Width = 800,
            Height = 600;
        using var painting = new Painting(Width, Height);
        using var corners = Shape.Box(new Vector2(Width, Height) / 2, Width, Height, 36);
        // Must come before the first stroke, since a clip affects just what is painted after it.
        painting.Canvas.ClipPath(corners, antialias: true);
        var card = new Vector2(Width / 2, 385);
        // Painted from back to front, so the card covers whatever of the tail or the fellow
        // reaches below its upper edge. At 0.55 the puzzle's room shrinks to 704 × 352 and fits
        // the card of 730 × 380.
        return painting
            .NightSky(Width, Height, comet.Number)
            .Svg(CometTail, new Vector2(420, 125), new Vector2(640, 270))
            .Fellow(comet.Number, new Vector2(335, 135), 170)
            .FillEdged(Shape.Box(card, 730, 380, 34), 0xfff8e6, 0xffeec9)
            .At(card, 0.55f, () => comet.Puzzle(1).Paint(painting))
            .ToPng();
    }

    /// <summary>A word of advice on the comet's kind of puzzle.</summary>
    private static byte[] Tip(Comet comet, string language)
    {
        const int Size = 400;
        using var painting = new Painting(Size, Size);
        // The advice is found under the key of step 0's question, such as "cubes/tip". Later steps
        // may ask under another key, like "cubes/missing", so each kind needs its tip under the
        // first one.
        return painting
            .FillEdged(Shape.Box(new Vector2(Size / 2, 228), Size - 10, 330, 34), 0xfff8e6, 0xffeec9)
            .FillEdged(Shape.Box(new Vector2(235, 62), 220, 68, 34), 0xffe98a, 0xffbe4d, 5)
            .Paragraph(Say(new("tip"), language), new Vector2(235, 62), new Vector2(180, 60), 40, language)
            .Fellow(comet.Number, new Vector2(82, 60), 112)
            .Paragraph(
                Say(new(comet.Puzzle(0).Question.Key + "/tip"), language),
                new Vector2(Size / 2, 250),
                new Vector2(Size - 56, 250),
                40,
                language
            )
            .ToPng();
    }

    /// <summary>The metal tells how many tries it took; the rim's points and the heart's colour tell the step.</summary>
    private static byte[]? Medal(int step, string prize)
    {
        const int Size = 384;
        var centre = new Vector2(Size / 2f);
        using var painting = new Painting(Size, Size);
        // Looks the same for each step, as nothing about the step enters here.
        if (prize == CometStep.NoPrize)
            return painting.Fill(Shape.Circle(centre, 150), 0xa9b2c8, strength: 0.45f).Text("?", centre, 190, 0xffffff).ToPng();
        // The fellow's kind follows the step, so the steps differ in this picture.
        if (prize == CometStep.Consolation)
            return painting.FillEdged(Shape.Circle(centre, 150), 0xffffff, 0xffd9e2, 9).Fellow(step, centre, 200).ToPng();
        (int Light, int Full)? metal = prize switch
        {
            "stars5" => (0xffe98a, 0xf5a623),
            "stars4" => (0xffffff, 0xa8b8d8),
            "stars3" => (0xf7c9a0, 0xc47a3e),
            _ => null,
        };
        // A prize that is none of the known ones makes Paint return null, as for any unknown name.
        if (metal is not var (light, full))
            return null;
        // From the outside in, each shape covering the middle of the one before. The rim has 18
        // points at step 0 and 9 at step 3, and its notches deepen from radius 164 to 143. The
        // ring swaps light and full, which sets it off from the rim of the same metal.
        return painting
            .FillEdged(Shape.Star(centre, 18 - step * 3, 186, 164 - step * 7, 6), light, full, 8)
            .FillEdged(Shape.Circle(centre, 136), full, light, 6)
            .FillEdged(Shape.Circle(centre, 108), StepColours[step].Light, StepColours[step].Full, 6)
            .FillEdged(Shape.Star(centre + new Vector2(0, 4), 5, 92, 50, 8), light, full, 6)
            .Fill(
                Shape.Stroke(
                    [centre + new Vector2(-108, -58), centre + new Vector2(-88, -86), centre + new Vector2(-60, -107)],
                    9
                ),
                0xffffff,
                strength: 0.85f
            )
            .ToPng();
    }
}
