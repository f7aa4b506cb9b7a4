namespace Games.MoreMelon;

/// <summary>One thing in a picture, and the cell that it lies on.</summary>
public readonly record struct MelonChild(string Name, int Column, int Row);

/// <summary>How large a level shows its things, and how many cells that leaves room for.</summary>
public sealed record MelonLevel(float Scale, int Columns, int Rows, int MostDifference)
{
    /// <exception cref="FormatException">There is no such level.</exception>
    public static MelonLevel Of(int level) =>
        level switch
        {
            10 or 25 => new(0.9f, 7, 5, 5),
            30 or 35 => new(0.9f, 7, 5, 6),
            50 => new(0.8f, 8, 6, 7),
            70 => new(0.65f, 9, 7, 8),
            90 => new(0.5f, 12, 9, 9),
            _ => throw new FormatException($"There is no level {level}."),
        };
}

/// <summary>
/// A question's picture, from its recipe: a "scene" and "children" written as "name column row".
/// The k-th watermelon is paired with the k-th melon to delete. Children of other names are ornaments.
/// </summary>
public sealed class MelonPicture
{
    public const string Melon = "melon",
        MelonToDelete = "melontodelete",
        Watermelon = "watermelon";

    public static readonly IReadOnlyList<string> Scenes = ["field", "picnic", "beach", "stall"],
        Ornaments = ["ladybird", "chick", "snail", "flower", "crab"];

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public MelonPicture(JsonMap question)
    {
        var recipe = Recipes.Of(question, typeof(MelonPicture));
        Level = MelonLevel.Of(question.Int("level"));
        Scene = recipe.Text("scene");
        Children = recipe.Texts("children").ConvertAll(ReadChild);
        if (!Scenes.Contains(Scene) || Children.Count == 0)
            throw new FormatException("A picture needs a known scene and something in it.");
        if (Count(MelonToDelete) < Count(Watermelon))
            throw new FormatException("A watermelon has no melon to be paired with.");
    }

    public MelonLevel Level { get; }
    public string Scene { get; }
    public IReadOnlyList<MelonChild> Children { get; }

    public int Difference => Count(Melon) + Count(MelonToDelete) - Count(Watermelon);

    public int Count(string name) => Children.Count(child => child.Name == name);

    /// <summary>A melon doesn't show whether it will be paired.</summary>
    public static string LookOf(MelonChild child) => child.Name == MelonToDelete ? Melon : child.Name;

    private static MelonChild ReadChild(string text) =>
        text.Split(' ') is [var name, var column, var row]
            ? new(name, int.Parse(column), int.Parse(row))
            : throw new FormatException($"\"{text}\" is not a name with a column and a row.");
}
