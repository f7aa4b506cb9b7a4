namespace DataController;

/// <summary>
/// Reads play content: a key that is missing or null is nothing, but a value of another kind is an error, since a play with wrong points would be worse than none.
/// </summary>
internal static class TypedReading
{
    public static int? FindWhole(this JsonMap json, string key) => json.GetValueOrDefault(key) is { } value ? Whole(value, key) : null;

    public static int Whole(this JsonMap json, string key) => json.FindWhole(key) ?? 0;

    /// <summary>Written with a point: 0.0, not 0.</summary>
    public static float Fraction(this JsonMap json, string key) => (float)json.Value<double>(key);

    public static bool Truth(this JsonMap json, string key) => json.Value<bool>(key);

    public static string Words(this JsonMap json, string key) => json.GetValueOrDefault(key) switch
    {
        null => "",
        string text => text,
        var other => throw Unfit(key, other),
    };

    public static List<object?> Items(this JsonMap json, string key) => json.GetValueOrDefault(key) switch
    {
        null => [],
        List<object?> list => list,
        var other => throw Unfit(key, other),
    };

    public static int[] Wholes(this JsonMap json, string key) => [.. json.Items(key).Select(item => Whole(item ?? throw Unfit(key, item), key))];

    private static T Value<T>(this JsonMap json, string key) where T : struct => json.GetValueOrDefault(key) switch
    {
        null => default,
        T value => value,
        var other => throw Unfit(key, other),
    };

    private static int Whole(object value, string key) => value is long number and >= int.MinValue and <= int.MaxValue ? (int)number : throw Unfit(key, value);

    private static FormatException Unfit(string key, object? value) => new($"\"{key}\" can't be {Json.Write(value)}.");
}
