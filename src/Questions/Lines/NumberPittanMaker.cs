using Brelvox.Engine.Storage;
using Games.Kit.Dots;
using Games.NumberPittan;

namespace Brelvox.Questions.Lines;

/// <param name="HiddenShare">Of the walls between boxes at most so many are left to the child; fewer, when the answer would no longer be the only one.</param>
public sealed record NumberPittanRecipe(int Width, int Height, int Boxes, int LeastFrames, int MostFrames, double HiddenShare);

/// <summary>Divides the whole board into boxes: so no given wall can stand idle beside boxes that look right.</summary>
public sealed class NumberPittanMaker() : BoardMaker<NumberPittanRecipe>(new NumberPittanRules())
{
    public override int ThinkingSeconds => 12;

    protected override int MostTries => 4000;

    protected override IReadOnlyList<Stretch<NumberPittanRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(2, 2, 2, 1, 3, 0.5)),
        new(2, 5, 1, 3, new(3, 2, 2, 1, 4, 0.7)),
        new(6, 12, 2, 5, new(3, 3, 3, 2, 4, 0.7)),
        new(13, 19, 4, 8, new(4, 3, 3, 3, 5, 1)),
        new(20, 29, 5, 10, new(4, 3, 4, 2, 5, 1)),
        new(30, 39, 6, 12, new(4, 4, 4, 3, 6, 1)),
        new(40, 54, 8, 16, new(5, 4, 5, 3, 6, 1)),
        new(55, 69, 10, 20, new(5, 5, 5, 4, 7, 1)),
        new(70, 84, 12, 26, new(6, 5, 6, 4, 7, 1)),
        new(85, 100, 14, 32, new(6, 6, 6, 4, 8, 1)),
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
        var given = ChooseGiven(recipe, boxes, numbers, random);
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

    /// <summary>Lets boxes grow from their first frames until the board is full, the smallest mostly first.</summary>
    private static List<List<Dot>>? DrawBoxes(NumberPittanRecipe recipe, Random random)
    {
        var spread = recipe.MostFrames - recipe.LeastFrames;
        var free = Enumerable
            .Range(0, recipe.Width * recipe.Height)
            .Select(index => new Dot(index % recipe.Width, index / recipe.Width))
            .Shuffled(random)
            .ToList();
        var boxes = free.Take(recipe.Boxes).Select(frame => new List<Dot> { frame }).ToList();
        free.RemoveRange(0, recipe.Boxes);
        while (free.Count > 0)
        {
            var (box, frame) = boxes
                .SelectMany(box => free.Where(frame => box.Exists(own => IsBeside(own, frame))).Select(frame => (box, frame)))
                .MinBy(claim => claim.box.Count + spread * random.NextDouble());
            box.Add(frame);
            free.Remove(frame);
        }
        return boxes.TrueForAll(box => box.Count >= recipe.LeastFrames && box.Count <= recipe.MostFrames) ? boxes : null;
    }

    private static bool IsBeside(Dot one, Dot other) => Math.Abs(one.X - other.X) + Math.Abs(one.Y - other.Y) == 1;

    /// <summary>Hides one wall between boxes after the other, as long as the answer stays the only one. The rim of the board is always there.</summary>
    private static HashSet<DotLine> ChooseGiven(
        NumberPittanRecipe recipe,
        List<List<Dot>> boxes,
        SortedDictionary<Dot, int> numbers,
        Random random
    )
    {
        var search = new BoxSearch(recipe.Width, recipe.Height, numbers);
        var given = boxes.SelectMany(DotLine.Outline).ToHashSet();
        var answer = search.Mask(given);
        var between = given.Except(DotLine.Outline(boxes.SelectMany(box => box))).Shuffled(random).ToList();
        var left = (int)Math.Round(recipe.HiddenShare * between.Count);
        foreach (var wall in between)
        {
            given.Remove(wall);
            if (left == 0 || search.Answers(given).Any(other => other != answer))
                given.Add(wall);
            else
                left--;
        }
        return given;
    }

    private static IEnumerable<int> Pairs(IEnumerable<Dot> frames) => frames.SelectMany(frame => new[] { frame.X, frame.Y });

    private static List<object?> AsList(IEnumerable<int> numbers) => [.. numbers.Cast<object?>()];
}
