/*
 * Draws picture puzzles in which one or two pieces are missing and each gap has several
 * candidates. The picture is an array with one figure per seam. For each gap Draw lets Lineup
 * collect variants made by Varied, takes the true one as the picture from then on, and stores the
 * others as decoys. A subclass can bring its own rules and themes and still use this Draw.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Puzzle;

namespace Brelvox.Questions.Fitting;

/// <summary>What tells the figures of two pieces apart.</summary>
public enum FigureChange
{
    KindAndColour,
    Kind,
    Colour,
    /// <summary>
    /// Handled by the default arm in Varied, so a new member would also change the place unless it
    /// gets an arm of its own.
    /// </summary>
    Place,
}

/// <param name="Changed">How many of a gap's figures each candidate has in a way of its own.</param>
public sealed record PuzzleRecipe(int Level, int Changed, params FigureChange[] Changes);

/// <summary>For each gap all candidates are changed from one parent in the same way; the lot says whose figures the picture gets.</summary>
public class PuzzleMaker : BoardMaker<PuzzleRecipe>
{
    private const int BigFrom = 50;

    private readonly string[] themes;

    public PuzzleMaker()
        : this(new PuzzleRules(), ["sea", "sky", "space"]) { }

    protected PuzzleMaker(PuzzleRules rules, string[] themes)
        : base(rules) => this.themes = themes;

    public override int ThinkingSeconds => 6;

    protected override IReadOnlyList<Stretch<PuzzleRecipe>> Stretches { get; } =
    [
        new(1, 7, 1, 1, new(5, 2, FigureChange.KindAndColour)),
        new(8, 11, 1, 1, new(10, 1, FigureChange.KindAndColour)),
        new(12, 14, 1, 1, new(30, 1, FigureChange.Kind, FigureChange.Colour)),
        new(15, 29, 2, 2, new(50, 2, FigureChange.KindAndColour)),
        new(30, 44, 2, 2, new(50, 1, FigureChange.KindAndColour)),
        new(45, 64, 2, 2, new(50, 1, FigureChange.Kind, FigureChange.Colour)),
        new(65, 84, 2, 2, new(70, 1, FigureChange.Kind, FigureChange.Place)),
        new(85, 100, 2, 2, new(70, 1, FigureChange.Place)),
    ];

    protected override JsonMap? Draw(PuzzleRecipe recipe, Random random)
    {
        // Below BigFrom the picture has 2 by 2 pieces, one gap and four candidates; from there on
        // 3 by 3 pieces, two gaps and three candidates each.
        var (side, gapCount, candidates) = recipe.Level < BigFrom ? (2, 1, 4) : (3, 2, 3);
        var grid = new CellGrid(side, side);
        var gaps = random.GetItems(grid.Cells.ToArray(), gapCount);
        // GetItems can pick the same cell twice. Neighbouring gaps are refused as well, so that
        // the second gap's changes cannot touch a seam of the first.
        if (gaps is [var one, var other] && (one == other || grid.Neighbours(one).Contains(other)))
            return null;
        var figures = PuzzleScene
            .Seams(grid)
            .Select(_ => new Figure(random.Next(Figure.Kinds), random.Next(Figure.Colours), random.Next(Figure.Places)))
            .ToArray();
        var decoys = new List<object?>();
        foreach (var gap in gaps)
        {
            // Holds on to the picture as it was before this gap, so that all its candidates vary
            // the same parent.
            var parent = figures;
            if (
                Lineup.Draw(random, candidates, () => Varied(parent, PuzzleScene.SeamsOf(grid, gap), recipe, random), Write)
                is not { } lineup
            )
                return null;
            // The next gap starts from the true variant, so the final picture holds the right
            // figures for both gaps.
            figures = lineup.True;
            // A decoy carries the figures of the whole picture, not just those around its gap. Its
            // cell counts from 0, whereas the answers below count from 1: gap 3 is stored as cell
            // 3 and answered as 4.
            decoys.AddRange(lineup.Fakes.Select(fake => new JsonMap { ["cell"] = gap, ["figures"] = Write(fake) }));
        }
        var question = new JsonMap { ["level"] = recipe.Level };
        foreach (var (i, gap) in gaps.Index())
            question[$"ans{i + 1}"] = gap + 1;
        question[Recipes.DraftKey] = new JsonMap
        {
            ["theme"] = random.OneOf(themes),
            ["figures"] = Write(figures),
            ["decoys"] = decoys,
        };
        return question;
    }

    private static string Write(Figure[] figures) => string.Join(' ', figures);

    /// <summary>
    /// Works on a copy, because the parent serves the other candidates too. The seams are shuffled
    /// in place, and there must be at least Changed of them.
    /// </summary>
    private static Figure[] Varied(Figure[] parent, int[] seams, PuzzleRecipe recipe, Random random)
    {
        // Steps on by 1 to count - 1 and wraps round, so the value changes as long as count is at
        // least 2. With 4 values, 3 plus a step of 2 gives 1.
        int Other(int value, int count) => (value + random.Next(1, count)) % count;
        var figures = parent.ToArray();
        random.Shuffle(seams);
        foreach (var seam in seams[..recipe.Changed])
        {
            var (kind, colour, place) = figures[seam];
            // The kind of change is drawn for each seam, so one candidate can mix a new kind on
            // one seam with a new colour on another if Changed is above 1.
            figures[seam] = random.OneOf(recipe.Changes) switch
            {
                FigureChange.KindAndColour => new(Other(kind, Figure.Kinds), Other(colour, Figure.Colours), place),
                FigureChange.Kind => new(Other(kind, Figure.Kinds), colour, place),
                FigureChange.Colour => new(kind, Other(colour, Figure.Colours), place),
                _ => new(kind, colour, Other(place, Figure.Places)),
            };
        }
        return figures;
    }
}
