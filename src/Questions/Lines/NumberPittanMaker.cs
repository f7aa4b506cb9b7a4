using Brelvox.Engine.Storage;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;
using Games.NumberPittan;

namespace Brelvox.Questions.Lines;

/// <param name="HiddenShare">Of the walls at most so many are left to the child; fewer, when the answer would no longer be the only one.</param>
public sealed record NumberPittanRecipe(int Width, int Height, int Boxes, int LeastFrames, int MostFrames, double HiddenShare);

public sealed class NumberPittanMaker() : BoardMaker<NumberPittanRecipe>(new NumberPittanRules())
{
    public override int ThinkingSeconds => 12;

    protected override int MostTries => 4000;

    protected override IReadOnlyList<Stretch<NumberPittanRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(2, 2, 1, 1, 2, 0.2)),
        new(2, 5, 2, 3, new(3, 2, 1, 2, 3, 0.4)),
        new(6, 12, 3, 6, new(3, 3, 1, 3, 5, 0.5)),
        new(13, 19, 5, 9, new(4, 3, 1, 4, 6, 0.7)),
        new(20, 29, 6, 10, new(4, 3, 2, 2, 4, 0.55)),
        new(30, 39, 9, 14, new(4, 4, 2, 3, 6, 0.65)),
        new(40, 54, 12, 18, new(5, 4, 3, 3, 6, 0.6)),
        new(55, 69, 17, 25, new(5, 5, 3, 5, 7, 1)),
        new(70, 84, 23, 32, new(6, 5, 4, 4, 7, 1)),
        new(85, 100, 29, 50, new(6, 6, 5, 4, 8, 1)),
    ];

    protected override JsonMap? Draw(NumberPittanRecipe recipe, Random random)
    {
        if (DrawBoxes(recipe, random) is not { } boxes)
            return null;
        var rims = boxes.ConvertAll(box => Stroke.Fewest(DotLine.Outline(box)));
        // A box with a hole takes two strokes; one that touches itself at a corner passes a jewel twice.
        if (rims.Exists(strokes => strokes.Count > 1 || strokes[0].Distinct().Count() < strokes[0].Count - 1))
            return null;

        var numbers = new SortedDictionary<Dot, int>(boxes.ToDictionary(box => random.OneOf(box), box => box.Count));
        var given = ChooseGiven(recipe, [.. boxes.SelectMany(DotLine.Outline).Distinct()], numbers, random);
        var path = rims.Select(strokes => strokes[0])
            .SelectMany(rim =>
                rim.Select((jewel, i) => new PathPoint(jewel, i == 0 || given.Contains(new DotLine(rim[i - 1], jewel))))
            )
            .ToList();
        return new JsonMap
        {
            ["panelnum"] = numbers.Values.First(),
            ["framescale"] = AsList([recipe.Width, recipe.Height]),
            ["numpos"] = AsList(Pairs(numbers.Keys)),
            ["line"] = AsList(OutlinePath.ConvertAbsoluteCoordinatesToRelative(path)),
            ["glowFrames"] = AsList(boxes.SelectMany(box => Pairs(box.Order()).Prepend(LevelData.GroupEnd)).Skip(1)),
            ["panelNums"] = AsList(numbers.Values),
        };
    }

    private static List<List<Dot>>? DrawBoxes(NumberPittanRecipe recipe, Random random)
    {
        var free = Enumerable
            .Range(0, recipe.Width * recipe.Height)
            .Select(index => new Dot(index % recipe.Width, index / recipe.Width))
            .ToList();
        var boxes = new List<List<Dot>>();
        while (boxes.Count < recipe.Boxes)
        {
            var size = random.Next(recipe.LeastFrames, recipe.MostFrames + 1);
            if (free.Count == 0 || Polyomino.Grow(random.OneOf(free), size, free.Contains, random) is not { } box)
                return null;
            free.RemoveAll(box.Contains);
            boxes.Add(box);
        }
        return boxes;
    }

    /// <summary>Hides one wall after the other, as long as the answer stays the only one.</summary>
    private static HashSet<DotLine> ChooseGiven(
        NumberPittanRecipe recipe,
        DotLine[] walls,
        SortedDictionary<Dot, int> numbers,
        Random random
    )
    {
        var search = new BoxSearch(recipe.Width, recipe.Height, numbers);
        var answer = search.Mask(walls);
        var given = walls.ToHashSet();
        random.Shuffle(walls);
        foreach (var wall in walls.TakeWhile(_ => walls.Length - given.Count < Math.Round(recipe.HiddenShare * walls.Length)))
        {
            given.Remove(wall);
            if (search.Answers(given).Any(other => other != answer))
                given.Add(wall);
        }
        return given;
    }

    private static IEnumerable<int> Pairs(IEnumerable<Dot> frames) => frames.SelectMany(frame => new[] { frame.X, frame.Y });

    private static List<object?> AsList(IEnumerable<int> numbers) => [.. numbers.Cast<object?>()];
}
