using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Kit.Solids;
using Games.SymetryFlip;

namespace Brelvox.Questions.Pictures;

public enum FlipDrawing
{
    Upright,
    Pictures,
    Lopsided,
    NearlyEven,
}

/// <param name="Cells">The side of the square that holds the figure.</param>
public sealed record FlipRecipe(int Sortingnum, FlipDrawing Drawing, int Cells = 6, int Flips = 1);

public sealed class SymetryFlipMaker() : BoardMaker<FlipRecipe>(new SymetryFlipRules())
{
    private const string HalfCells = "36c9";
    private const float MostRadius = 3.7f * Quarter.CellSize;

    /// <summary>Left halves of a heart, a house, a tree, a rocket, a cat, a butterfly, a crown, a tulip, a mushroom and a fish.</summary>
    private static readonly string[] Pictures =
    [
        "6fc fff fff 3ff .3f ..3",
        "..6 .6f 6ff .ff .f. .f.",
        "..6 .6f .6f 6ff ..f ..f",
        "..6 ..f ..f .6f .ff .9.",
        "... c.. fff f.f fff 3ff",
        "6c. ffc 3ff .6f 6f9 39.",
        "... c.6 fef fff 3ff ...",
        ".c6 .ff .3f c.f 3cf .3f",
        ".6f 6ff fff ..f ..f ..f",
        "..6 .6f .ff .3f ..f .6f",
    ];

    public override int ThinkingSeconds => 9;

    protected override int MostTries => 12_000;

    protected override IReadOnlyList<Stretch<FlipRecipe>> Stretches { get; } =
    [
        Of(1, 2, 2, FlipDrawing.Upright),
        Of(3, 5, 3, FlipDrawing.Pictures),
        Of(6, 11, 4, FlipDrawing.Pictures),
        Of(12, 16, 5, FlipDrawing.Lopsided, cells: 4),
        Of(17, 20, 5, FlipDrawing.Lopsided),
        Of(21, 24, 5, FlipDrawing.NearlyEven),
        Of(25, 34, 5, FlipDrawing.Lopsided, cells: 4, flips: 2),
        Of(35, 54, 8, FlipDrawing.Lopsided, cells: 4, flips: 2),
        Of(55, 84, 9, FlipDrawing.Lopsided, flips: 2),
        Of(85, 100, 9, FlipDrawing.NearlyEven, flips: 2),
    ];

    /// <summary>The game goes by "level" in pointing at the turn buttons, which only the first questions need.</summary>
    public override List<JsonMap> Make()
    {
        var questions = base.Make();
        foreach (var (index, question) in questions.Index())
        {
            var number = index / QuestionsPerNumber + 1;
            question["sortingnum"] = question["level"] = number;
            question["name"] = $"{Rules.Qtype}_{number:000}_{index % QuestionsPerNumber + 1}";
        }
        return questions;
    }

    protected override JsonMap? Draw(FlipRecipe recipe, Random random)
    {
        var (figure, first) = recipe.Drawing switch
        {
            FlipDrawing.Upright or FlipDrawing.Pictures => TwoHalves(
                random,
                recipe.Drawing == FlipDrawing.Pictures && random.Next(2) == 0
            ),
            FlipDrawing.Lopsided => (Blot(random, recipe.Cells), AnyPole(random)),
            _ => (Spoilt(random, Blot(random, recipe.Cells), recipe.Cells), AnyPole(random)),
        };
        // Two flips along the same line or at right angles can always be had in another way too.
        Pole[] answer = recipe.Flips == 1 ? [first] : [first, first.Turned(2 * random.Next(4) + 1)];
        var start = recipe.Drawing == FlipDrawing.Upright ? first.Turned(-2) : AnyPole(random);
        var target = figure.After(answer);
        if (start == first || !IsShapely(figure, recipe.Cells) || !IsShapely(target, recipe.Cells))
            return null;

        var puzzle = new SymetryFlipFlipQuestionTemplateScript(start, answer, figure, target).Write();
        // The difficulty number sets the pole's step, so the solver needs it already.
        return new JsonMap { ["sortingnum"] = recipe.Sortingnum, [Recipes.DraftKey] = puzzle };
    }

    private static Stretch<FlipRecipe> Of(
        int first,
        int last,
        int mostMoves,
        FlipDrawing drawing,
        int cells = 6,
        int flips = 1
    ) => new(first, last, 2, mostMoves, new FlipRecipe(first, drawing, cells, flips));

    private static Pole AnyPole(Random random) => new(random.Next(Pole.Positions));

    /// <summary>One piece that nowhere hangs by a point, neither a crumb nor a full square. A large one must leave the corners free, or its cells get small.</summary>
    private static bool IsShapely(FlipFigure figure, int cells)
    {
        if (figure.Quarters.Count / (4.0 * cells * cells) is < 0.3 or > 0.8 || figure.Radius > MostRadius)
            return false;
        var rings = figure.Outline();
        return rings.Count(ring => Rings.Area(ring) > 0) == 1
            && rings.SelectMany(ring => ring).CountBy(corner => corner).All(corner => corner.Value == 1);
    }

    /// <summary>Halves of two pictures; the flip makes one of them whole.</summary>
    private static (FlipFigure, Pole) TwoHalves(Random random, bool liesDown)
    {
        IEnumerable<Quarter> Half() =>
            FlipFigure.Read([.. random.OneOf(Pictures).Split(' ').Select(row => row + "...")]).Quarters;
        var right = new Pole(2);
        var quarters = Half().Concat(Half().Select(right.Mirror));
        var kept = right.AfterFlips(random.Next(2));
        return liesDown
            ? (new FlipFigure(quarters.Select(new Pole(3).Mirror)), kept.Turned(2))
            : (new FlipFigure(quarters), kept);
    }

    /// <summary>Cells grown from the middle, with most of the corners that stick out cut off.</summary>
    private static FlipFigure Blot(Random random, int cells)
    {
        var filled = new HashSet<(int Column, int Row)> { (cells / 2, cells / 2) };
        var wanted = cells * cells * random.Next(50, 72) / 100;
        while (filled.Count < wanted)
        {
            var (column, row) = (random.Next(cells), random.Next(cells));
            if (Around(column, row).Any(filled.Contains))
                filled.Add((column, row));
        }

        char Code(int column, int row)
        {
            if (!filled.Contains((column, row)))
                return '.';
            var touching = Around(column, row).Select(filled.Contains).ToArray();
            var halves = Enumerable.Range(0, 4).Where(side => !touching[(side + 2) % 4] && !touching[(side + 3) % 4]).ToList();
            return halves.Count > 0 && random.Next(5) > 0 ? HalfCells[random.OneOf(halves)] : 'f';
        }
        return FlipFigure.Read([
            .. Enumerable
                .Range(0, cells)
                .Select(row => string.Concat(Enumerable.Range(0, cells).Select(column => Code(column, row)))),
        ]);
    }

    /// <summary>Clockwise from above.</summary>
    private static (int, int)[] Around(int column, int row) =>
        [(column, row - 1), (column + 1, row), (column, row + 1), (column - 1, row)];

    /// <summary>Made alike in all eight directions and then changed in a few cells, so that all flips give nearly the same.</summary>
    private static FlipFigure Spoilt(Random random, FlipFigure figure, int cells)
    {
        const string Codes = ".f" + HalfCells;
        var rows = figure
            .Flipped(new Pole(3))
            .Flipped(new Pole(0))
            .Flipped(new Pole(2))
            .Write(cells)
            .ConvertAll(row => row.ToCharArray());
        for (var changes = random.Next(4, 9); changes > 0; changes--)
            rows[random.Next(cells)][random.Next(cells)] = random.OneOf(Codes);
        return FlipFigure.Read(rows.ConvertAll(row => new string(row)));
    }
}
