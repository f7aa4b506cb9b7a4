using Brelvox.Engine.Storage;
using Games.Kit.Dots;
using Games.NumberLink;

namespace Brelvox.Questions.Lines;

/// <param name="Lines">So many are drawn at random; the numbers are counted from them.</param>
/// <param name="Obvious">How many circles need every line that they can have: where a child can begin.</param>
/// <param name="MostPlain">The share of the lines that may follow from there without a thought for what a slanted line would bar.</param>
public sealed record NumberLinkRecipe(int Columns, int Rows, int EmptyPlaces, Range Lines, Range Obvious, double MostPlain = 1);

public sealed class NumberLinkMaker() : BoardMaker<NumberLinkRecipe>(new NumberLinkRules())
{
    private const int AnyStrokes = 24;

    public override int ThinkingSeconds => 10;

    protected override int MostTries => 20_000;

    protected override IReadOnlyList<Stretch<NumberLinkRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(2, 2, 1, 2..3, 1..3)),
        new(2, 2, 1, 2, new(2, 2, 0, 3..5, 1..4)),
        new(3, 4, 1, 2, new(3, 2, 2, 3..4, 1..4)),
        new(5, 11, 1, AnyStrokes, new(3, 2, 1, 4..6, 1..5)),
        new(12, 19, 1, AnyStrokes, new(3, 2, 0, 6..9, 1..4)),
        new(20, 29, 1, AnyStrokes, new(3, 3, 2, 7..10, 2..5)),
        new(30, 39, 1, AnyStrokes, new(3, 3, 0, 11..14, 1..4)),
        new(40, 54, 1, AnyStrokes, new(4, 3, 1, 13..16, 1..3, 0.6)),
        new(55, 69, 1, AnyStrokes, new(4, 3, 0, 15..18, 1..3, 0.5)),
        new(70, 84, 1, AnyStrokes, new(5, 3, 2, 15..19, 1..2, 0.25)),
        new(85, 100, 1, AnyStrokes, new(4, 4, 2, 17..20, 1..2, 0.12)),
    ];

    protected override JsonMap? Draw(NumberLinkRecipe recipe, Random random)
    {
        var places = Enumerable
            .Range(0, recipe.Columns * recipe.Rows)
            .Select(index => new Dot(index % recipe.Columns, index / recipe.Columns))
            .ToArray();
        JsonMap Question(Func<Dot, int> numberAt) =>
            new()
            {
                ["board"] = places.Select(numberAt).Chunk(recipe.Columns).Select(row => string.Join(',', row)).ToList<object?>(),
            };

        var empty = places.Shuffled(random).Take(recipe.EmptyPlaces).ToList();
        var sketch = new NumberLinkPuzzle(Question(place => empty.Contains(place) ? 0 : 1));
        var lines = random.Next(recipe.Lines.Start.Value, recipe.Lines.End.Value + 1);
        foreach (var line in sketch.Guides.Shuffled(random).TakeWhile(_ => sketch.Drawn.Count < lines))
            sketch.Apply(line);
        // The empty places must not tear the board apart, nor a circle be left without a line.
        if (
            sketch.Drawn.Count < lines
            || Stroke.Reachable(sketch.Numbers.Keys.First(), sketch.Drawn).Count < sketch.Numbers.Count
        )
            return null;

        var question = Question(sketch.LinesAt);
        var puzzle = new NumberLinkPuzzle(question);
        var obvious = puzzle.Numbers.Keys.Count(puzzle.IsObvious);
        if (obvious < recipe.Obvious.Start.Value || obvious > recipe.Obvious.End.Value)
            return null;
        return new PlainLines(puzzle).Count <= lines * recipe.MostPlain ? question : null;
    }
}
