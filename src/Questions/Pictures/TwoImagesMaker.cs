/*
 * Makes one puzzle from a recipe: a parent picture is built as a list of marks, and each candidate
 * choice is that list with one mark altered. The lineup settles which candidate is the true one;
 * its marks are then dealt over the panes, while all choices are written out whole. Figure and
 * Ornament build the parent, and Changed alters a mark. The randomness comes from the one
 * generator handed to Draw, so the order of the draws decides the picture.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.TwoImages;

namespace Brelvox.Questions.Pictures;

public enum Painting
{
    Figure,
    Tiles,
    Lines,
}

/// <param name="Colours">With fewer of them a part is harder to find again.</param>
/// <param name="Paintings">One of them is drawn.</param>
public sealed record TwoImagesRecipe(int Level, int Cells, int Colours, params Painting[] Paintings);

/// <summary>Paints a parent picture, changes another part of it for each choice, and deals the true one's parts to the panes.</summary>
public sealed class TwoImagesMaker() : BoardMaker<TwoImagesRecipe>(new TwoImagesRules())
{
    private const double BarShare = 0.4;

    /// <summary>
    /// An ornament of lines draws evenly from Strokes, so the repeated "bow" comes up in two of
    /// three draws.
    /// </summary>
    private static readonly string[] Tiles = ["wedge", "fan", "drop", "leaf"],
        Strokes = ["bow", "bow", "slash"];

    public override int ThinkingSeconds => 7;

    /// <summary>
    /// The first two numbers of the entries join without gap or overlap from 1 to 100; keep that
    /// when moving a border. A Figure takes its marks from neither cells nor colours, though Draw
    /// still writes the cells out.
    /// </summary>
    protected override IReadOnlyList<Stretch<TwoImagesRecipe>> Stretches { get; } =
    [
        new(1, 12, 1, 1, new(10, 1, 1, Painting.Figure)),
        new(13, 18, 1, 1, new(10, 2, 3, Painting.Tiles)),
        new(19, 26, 1, 1, new(10, 2, 2, Painting.Lines)),
        new(27, 49, 1, 1, new(30, 3, 3, Painting.Tiles, Painting.Lines)),
        new(50, 53, 1, 1, new(50, 1, 1, Painting.Figure)),
        new(54, 72, 1, 1, new(50, 3, 2, Painting.Tiles, Painting.Lines)),
        new(73, 86, 1, 1, new(70, 4, 2, Painting.Tiles)),
        new(87, 100, 1, 1, new(70, 4, 1, Painting.Tiles, Painting.Lines)),
    ];

    protected override JsonMap? Draw(TwoImagesRecipe recipe, Random random)
    {
        var painting = random.OneOf(recipe.Paintings);
        var parent = painting == Painting.Figure ? Figure(random) : Ornament(recipe, painting, random);
        // Bodies and bars stay as they are: Changed has no variant for a body, and a bar's turn
        // follows from its place.
        var changed = parent.Where(mark => !mark.IsBody && mark.Art != Mark.Bar).Shuffled(random);
        var lineup = Lineup.Of(
            random,
            changed
                .Take(TwoImagesPuzzle.ChoiceNames.Length)
                .Select(old => parent.ConvertAll(mark => mark == old ? Changed(old, random) : mark))
        );

        var pieces = TwoImagesPuzzle.PiecesAt(recipe.Level);
        // Dealing in turn puts each mark in exactly one pane, with sizes at most one apart: 7
        // marks over 3 panes give 3, 2 and 2.
        var dealt = lineup.True.Shuffled(random).Index().ToLookup(mark => mark.Index % pieces, mark => mark.Item);
        var pictures = new JsonMap { ["cells"] = recipe.Cells };
        foreach (var piece in dealt)
            pictures[TwoImagesPuzzle.PieceNames[piece.Key]] = string.Join(' ', piece);
        // The true picture goes first, so the first choice name holds the answer.
        foreach (var (name, choice) in TwoImagesPuzzle.ChoiceNames.Zip(lineup.Fakes.Prepend(lineup.True)))
            pictures[name] = string.Join(' ', choice);
        return new JsonMap { ["level"] = recipe.Level, [Recipes.DraftKey] = pictures };
    }

    private static List<Mark> Figure(Random random)
    {
        var figure = random.OneOf(Mark.Figures);
        return
        [
            new(figure),
            .. Enumerable.Range(0, Mark.Features).Select(feature => Mark.OfFigure(figure, feature, random.Next(Mark.Variants))),
        ];
    }

    /// <summary>Its right half mirrors the left one, so that it looks made and not spilt.</summary>
    private static List<Mark> Ornament(TwoImagesRecipe recipe, Painting painting, Random random)
    {
        var colours = Enumerable.Range(0, Mark.Colours).Shuffled(random).Take(recipe.Colours).ToArray();
        var arts = painting == Painting.Tiles ? random.GetItems(Tiles, 2) : Strokes;
        var marks = new List<Mark>();
        // Coordinates count half cells: odd x with odd y is a cell's centre, and an odd sum is a
        // border between cells. With 2 cells, x runs to 2 and y to 4, giving centres (1,1) and
        // (1,3), which mirroring makes four.
        for (var y = 0; y <= 2 * recipe.Cells; y++)
        for (var x = 0; x <= recipe.Cells; x++)
        {
            var colour = random.OneOf(colours);
            var art = random.OneOf(arts);
            if (x % 2 == 1 && y % 2 == 1)
                marks.Add(new Mark(art, x, y, random.Next(Mark.Periods[art]), colour));
            else if (painting == Painting.Lines && (x + y) % 2 == 1 && random.NextDouble() < BarShare)
                marks.Add(new Mark(Mark.Bar, x, y, y % 2, colour));
        }
        // Marks on the axis, where x equals the cells, are left out of the mirroring, or they
        // would be doubled.
        return [.. marks, .. marks.Where(mark => mark.X < recipe.Cells).Select(mark => mark.Mirrored(recipe.Cells))];
    }

    /// <summary>
    /// The step is at least 1 and below the period, so the result differs from the old mark: turn 3
    /// of 4 plus 2 gives 1. This needs a period of at least 2.
    /// </summary>
    private static Mark Changed(Mark mark, Random random)
    {
        if (mark.IsOfFigure)
            return new Mark(mark.Art[..^1] + (char)('a' + (mark.Art[^1] - 'a' + random.Next(1, Mark.Variants)) % Mark.Variants));
        var period = Mark.Periods[mark.Art];
        return mark with { Turn = (mark.Turn + random.Next(1, period)) % period };
    }
}
