namespace Games.Kit;

/// <summary>For games that take a question only whole: without one of its keys it could still be read, as another puzzle.</summary>
public static class QuestionKeys
{
    /// <summary>Every question has them once it is in its file.</summary>
    public static readonly string[] Common = ["sortingnum", "id", "name", "level", "subtitle", "is_hint", "is_touch_hint"];

    /// <exception cref="FormatException">One of these is missing.</exception>
    public static void Require(this JsonMap question, params IEnumerable<string> keys)
    {
        if (keys.FirstOrDefault(key => !question.ContainsKey(key)) is { } missing)
            throw new FormatException($"The question has no \"{missing}\".");
    }
}
