namespace Games.FruitDelivery;

/// <summary>By the first letter of an entry. Any other letter is a fruit of its own that looks like an apple.</summary>
public enum Fruit
{
    Apple = 'a',
    Banana = 'b',
    Orange = 'c',
    Grape = 'g',
}

/// <summary>What hangs on the tree, and what the animal asks for.</summary>
public sealed record FruitDeliveryQuestion(IReadOnlyList<Fruit> fruits, IReadOnlyList<Fruit> want)
{
    public const int MostFruits = 8,
        MostWants = 5;

    /// <exception cref="FormatException">A row is missing, too long, or has an empty entry.</exception>
    public static FruitDeliveryQuestion Parse(JsonMap question) =>
        new(Row(question, "fruits", MostFruits), Row(question, "want", MostWants));

    private static Fruit[] Row(JsonMap question, string key, int most)
    {
        var entries = Question.ParseStringList(question.Text(key));
        return entries.Count > most || entries.Contains("")
            ? throw new FormatException($"\"{key}\" must name 1 to {most} fruits.")
            : [.. entries.Select(entry => (Fruit)entry[0])];
    }
}
