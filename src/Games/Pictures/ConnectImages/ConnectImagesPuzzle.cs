namespace Games.ConnectImages;

/// <summary>A wedge of a dish, in degrees clockwise from the top.</summary>
public readonly record struct Slice(int Start, int Sweep)
{
    private const int ArcSteps = 24;

    /// <summary>From the dish's middle out and round its edge.</summary>
    public Vector2[] Outline(float radius)
    {
        var (start, sweep) = this;
        return
        [
            Vector2.Zero,
            .. Enumerable.Range(0, ArcSteps + 1).Select(i => Polar.Point(start + (float)sweep * i / ArcSteps, radius)),
        ];
    }
}

/// <summary>A question's pictures. Each is known by what its address adds to the question's name.</summary>
/// <param name="Whole">What the slices were cut from.</param>
public sealed record ConnectImagesPuzzle(Dish Whole, IReadOnlyList<Slice> Slices, IReadOnlyList<Dish> Choices)
{
    public const string WholeKey = "whole";

    public static readonly string[] ChoiceNames = ["_correct", "_dummyA", "_dummyB"];

    public static string SliceName(int index) => $"-{index + 1}";

    /// <summary>There are places for two, three or four slices; with any other count none is shown.</summary>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static ConnectImagesPuzzle Read(JsonMap question)
    {
        var recipe = Recipes.Of(question, typeof(ConnectImagesPuzzle));
        var spritesCount = question.Int("sprites_count") is var count and >= 2 and <= 4 ? count : 0;
        Slice ReadSlice(int index) =>
            recipe.Ints(SliceName(index)) is [var start, > 0 and < 360 and var sweep]
                ? new Slice(start, sweep)
                : throw new FormatException($"There is no picture \"{SliceName(index)}\".");
        return new(
            Dish.Read(recipe, WholeKey),
            [.. Enumerable.Range(0, spritesCount).Select(ReadSlice)],
            [.. ChoiceNames.Select(name => Dish.Read(recipe, name))]
        );
    }
}
