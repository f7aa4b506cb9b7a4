namespace Games.Kit;

/// <summary>The keys that the questions of all games have.</summary>
public static class QuestionKeys
{
    /// <summary>Every question has them once it is in its file.</summary>
    public static readonly string[] Common = ["sortingnum", "id", "name", "level", "subtitle", "is_hint", "is_touch_hint"];

    /// <summary>A question in the making: these keys in their order. The game's own follow.</summary>
    public static JsonMap Begin(
        int sortingnum = 0,
        int id = 0,
        string name = "",
        int level = 0,
        string subtitle = "",
        bool is_hint = false,
        bool is_touch_hint = false
    ) =>
        new()
        {
            ["sortingnum"] = sortingnum,
            ["id"] = id,
            ["name"] = name,
            ["level"] = level,
            ["subtitle"] = subtitle,
            ["is_hint"] = is_hint,
            ["is_touch_hint"] = is_touch_hint,
        };

    /// <summary>Takes another question's values, but no further keys.</summary>
    public static void TakeOver(this JsonMap question, JsonMap other)
    {
        foreach (var key in question.Keys.Intersect(other.Keys).ToList())
            question[key] = other[key];
    }

    /// <summary>For games that take a question only whole: without one of its keys it could still be read, as another puzzle.</summary>
    /// <exception cref="FormatException">One of these is missing.</exception>
    public static void Require(this JsonMap question, params IEnumerable<string> keys)
    {
        if (keys.FirstOrDefault(key => !question.ContainsKey(key)) is { } missing)
            throw new FormatException($"The question has no \"{missing}\".");
    }
}
