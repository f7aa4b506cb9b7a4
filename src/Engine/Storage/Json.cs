/*
 * Turns JSON text into plain values and back. Parse drives one forward-only reader through
 * ReadValue, and Write drives a writer through WriteValue; both call themselves for nested objects
 * and lists. The kind of a number survives the round trip: WithPoint gives a decimal its point or
 * exponent, and ReadValue looks for just that.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Brelvox.Engine.Storage;

/// <summary>
/// JSON as plain values: <see cref="JsonMap"/>, List&lt;object?&gt;, string, bool, null, and numbers as long (written without a point) or double (written with one).
/// </summary>
public static class Json
{
    private static readonly JsonWriterOptions Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly JsonWriterOptions Indented = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Indented = true,
    };

    /// <exception cref="JsonException">The text is not JSON.</exception>
    public static object? Parse(string text) => Parse(Encoding.UTF8.GetBytes(text));

    public static object? Parse(ReadOnlySpan<byte> utf8)
    {
        // The byte order mark is three bytes in UTF-8, and the reader would reject them as invalid
        // JSON.
        if (utf8.StartsWith("\uFEFF"u8))
            utf8 = utf8[3..];
        var reader = new Utf8JsonReader(
            utf8,
            new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true }
        );
        // The reader stands before the first token until this call. Empty text throws a
        // JsonException here.
        reader.Read();
        var value = ReadValue(ref reader);
        if (reader.Read())
            throw new JsonException("More text follows the JSON value.");
        return value;
    }

    /// <returns>Null when the text is not a JSON object.</returns>
    public static JsonMap? TryParseMap(string? text)
    {
        try
        {
            // A valid array or number ends as null too, through the cast.
            return string.IsNullOrWhiteSpace(text) ? null : Parse(text) as JsonMap;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static string Write(object? value, bool indented = false)
    {
        using var buffer = new MemoryStream();
        // The writer must be disposed before the buffer is read, or its last bytes would be
        // missing.
        using (var writer = new Utf8JsonWriter(buffer, indented ? Indented : Compact))
            WriteValue(writer, value);
        // GetBuffer gives the whole array with its unused end, so the length has to limit it.
        return Encoding.UTF8.GetString(buffer.GetBuffer(), 0, (int)buffer.Length);
    }

    /// <summary>
    /// Expects the reader on the first token of a value and leaves it on the last one. The reader
    /// is a struct: without ref the caller's would not move on.
    /// </summary>
    private static object? ReadValue(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var map = new JsonMap();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var key = reader.GetString()!;
                    reader.Read();
                    // A repeated key keeps its first place and takes the last value.
                    map[key] = ReadValue(ref reader);
                }
                return map;
            case JsonTokenType.StartArray:
                var list = new List<object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    list.Add(ReadValue(ref reader));
                return list;
            case JsonTokenType.String:
                return reader.GetString();
            case JsonTokenType.True:
                return true;
            case JsonTokenType.False:
                return false;
            case JsonTokenType.Number:
                // 12 becomes a long; 12.0 and 1e3 become doubles, as does 9223372036854775808,
                // which is one too large for a long. Without the cast to object, the conditional
                // would turn the long into a double.
                return !reader.ValueSpan.ContainsAny(".eE"u8) && reader.TryGetInt64(out var whole)
                    ? whole
                    : (object)reader.GetDouble();
            default:
                return null;
        }
    }

    private static void WriteValue(Utf8JsonWriter writer, object? value)
    {
        // The order counts: a string and a map are also IEnumerable, so both must be caught before
        // the list case.
        switch (value)
        {
            case null:
                writer.WriteNullValue();
                break;
            case string text:
                writer.WriteStringValue(text);
                break;
            case bool flag:
                writer.WriteBooleanValue(flag);
                break;
            case int or long or short or byte or uint:
                writer.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));
                break;
            case float or double or decimal:
                // WriteNumberValue would write 2.0 as 2, which would come back as a long.
                writer.WriteRawValue(WithPoint(value));
                break;
            case IDictionary map:
                writer.WriteStartObject();
                foreach (DictionaryEntry entry in map)
                {
                    writer.WritePropertyName((string)entry.Key);
                    WriteValue(writer, entry.Value);
                }
                writer.WriteEndObject();
                break;
            case IEnumerable list:
                writer.WriteStartArray();
                foreach (var item in list)
                    WriteValue(writer, item);
                writer.WriteEndArray();
                break;
            default:
                throw new ArgumentException($"{value.GetType().Name} has no JSON form.");
        }
    }

    /// <summary>Readers tell whole numbers and decimals apart by the point, so a decimal always keeps it.</summary>
    private static string WithPoint(object value)
    {
        var text = Convert.ToString(value, CultureInfo.InvariantCulture)!;
        if (text is "NaN" or "Infinity" or "-Infinity")
            throw new ArgumentException($"{text} has no JSON form.");
        // 3 becomes 3.0, while 1E+20 stays, since its E already marks it as a double.
        return text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0";
    }
}
