namespace Games.Kit.Dots;

public static class QuestionNumbers
{
    /// <summary>A whole number that picks one of so many things, counted from 0.</summary>
    /// <exception cref="FormatException">It is missing or picks none.</exception>
    public static int Index(this JsonMap question, string key, int count) =>
        question.Int(key, -1) is var index and >= 0 && index < count
            ? index
            : throw new FormatException($"\"{key}\" must be a number from 0 to {count - 1}.");

    /// <summary>True or false, also when it is written as a text or a number.</summary>
    /// <exception cref="FormatException">It is missing or neither.</exception>
    public static bool Truth(this JsonMap question, string key) =>
        question.GetValueOrDefault(key) is { } value
            ? Question.ParseBool(value)
            : throw new FormatException($"The question has no \"{key}\".");

    /// <summary>A list of whole numbers that falls into runs of one length, such as x, y, x, y.</summary>
    /// <exception cref="FormatException">It is missing, holds something else, or ends in mid-run.</exception>
    public static List<int[]> Runs(this JsonMap question, string key, int length)
    {
        if (question.GetValueOrDefault(key) is not List<object?>)
            throw new FormatException($"The question has no list \"{key}\".");
        var numbers = question
            .Texts(key)
            .ConvertAll(text =>
                int.TryParse(text, out var number)
                    ? number
                    : throw new FormatException($"\"{key}\" holds \"{text}\", which is no whole number.")
            );
        if (numbers.Count % length != 0)
            throw new FormatException($"\"{key}\" must hold runs of {length} numbers, but has {numbers.Count}.");
        return [.. numbers.Chunk(length)];
    }
}
