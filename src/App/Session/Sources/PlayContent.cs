namespace DataController;

/// <summary>
/// Reads what the server says of a play. A key that is missing or null is nothing, but a value of another kind is an error:
/// a play with wrong points would be worse than none.
/// </summary>
internal readonly struct PlayContent(JsonMap json)
{
    public string Text(string key) => Find<string>(key) ?? "";

    public bool Flag(string key) => json.GetValueOrDefault(key) is { } value ? value as bool? ?? throw Unfit(key, value) : false;

    /// <summary>Written with its point: 0.0, not 0.</summary>
    public float Decimal(string key) =>
        json.GetValueOrDefault(key) is { } value ? (float)(value as double? ?? throw Unfit(key, value)) : 0;

    public int Int(string key) => FindInt(key) ?? 0;

    public int? FindInt(string key) => ToInt(key, json.GetValueOrDefault(key));

    public List<object?> List(string key) => Find<List<object?>>(key) ?? [];

    public int?[] Ints(string key)
    {
        var list = List(key);
        return [.. list.Select(item => ToInt(key, item))];
    }

    private T? Find<T>(string key)
        where T : class =>
        json.GetValueOrDefault(key) switch
        {
            null => null,
            T value => value,
            var other => throw Unfit(key, other),
        };

    private static int? ToInt(string key, object? value) =>
        value switch
        {
            null => null,
            long number and >= int.MinValue and <= int.MaxValue => (int)number,
            _ => throw Unfit(key, value),
        };

    private static FormatException Unfit(string key, object value) => new($"\"{key}\" can't be {JsonRecord.Write(value)}.");
}
