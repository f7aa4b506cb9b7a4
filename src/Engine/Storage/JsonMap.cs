/*
 * Reads loosely typed JSON values as the type the caller wants. Scalar readings go through AsText
 * or AsNumber, so "12" serves as a number and 12 as a text; Flag alone converts nothing. A
 * fallback is returned but not stored in the map.
 */
using System.Globalization;

namespace Brelvox.Engine.Storage;

/// <summary>A JSON object that can be changed and keeps the order of its keys. Typed readings give a fallback for a missing or unfitting value.</summary>
public sealed class JsonMap : OrderedDictionary<string, object?>
{
    public string Text(string key, string fallback = "") =>
        TryGetValue(key, out var value) ? AsText(value) ?? fallback : fallback;

    /// <summary>
    /// Clamps instead of overflowing: 3000000000 gives 2147483647.
    /// </summary>
    public int Int(string key, int fallback = 0) => (int)Math.Clamp(Long(key, fallback), int.MinValue, int.MaxValue);

    /// <summary>
    /// The cast cuts the fraction towards zero: 2.9 gives 2 and -2.9 gives -2.
    /// </summary>
    public long Long(string key, long fallback = 0) =>
        TryGetValue(key, out var value) && AsNumber(value) is { } number
            ? (long)Math.Clamp(number, long.MinValue, long.MaxValue)
            : fallback;

    public double Number(string key, double fallback = 0) =>
        TryGetValue(key, out var value) && AsNumber(value) is { } number ? (double)number : fallback;

    public bool Flag(string key, bool fallback = false) =>
        TryGetValue(key, out var value) && value is bool flag ? flag : fallback;

    public JsonMap? Map(string key) => TryGetValue(key, out var value) ? value as JsonMap : null;

    /// <summary>Empty when missing.</summary>
    public List<object?> List(string key) => TryGetValue(key, out var value) && value is List<object?> list ? list : [];

    /// <summary>
    /// Entries that are no objects drop out, so positions can differ from those in the list. Texts
    /// and Ints keep the count and put "" or 0 instead.
    /// </summary>
    public IEnumerable<JsonMap> Maps(string key) => List(key).OfType<JsonMap>();

    public List<string> Texts(string key) => List(key).ConvertAll(value => AsText(value) ?? "");

    public List<int> Ints(string key) =>
        List(key).ConvertAll(value => (int)Math.Clamp(AsNumber(value) ?? 0, int.MinValue, int.MaxValue));

    private static string? AsText(object? value) =>
        value switch
        {
            null or JsonMap or List<object?> => null,
            string text => text,
            bool flag => flag ? "true" : "false",
            _ => Convert.ToString(value, CultureInfo.InvariantCulture),
        };

    /// <summary>
    /// Decimal holds every long exactly, where double loses digits above 2^53. Casting a double
    /// beyond about 7.9e28 would throw, so the guard stops well before; NaN fails the comparison
    /// too and ends as null.
    /// </summary>
    private static decimal? AsNumber(object? value) =>
        value switch
        {
            long whole => whole,
            int whole => whole,
            double number when Math.Abs(number) < 1e27 => (decimal)number,
            float number when Math.Abs(number) < 1e27f => (decimal)number,
            string text when decimal.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) => number,
            _ => null,
        };
}
