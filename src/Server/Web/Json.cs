/*
 * Builds the JSON nodes of replies and turns a finished tree into the UTF-8 bytes that Routes
 * sends as the body.
 */
using System.Buffers;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brelvox.Server.Web;

/// <summary>Small helpers for replies.</summary>
public static class Json
{
    private static readonly JsonWriterOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>A number that keeps its decimal point: the client takes 1 and 1.0 for different kinds.</summary>
    public static JsonNode Decimal(double value) => JsonNode.Parse(value.ToString("0.0###", CultureInfo.InvariantCulture))!;

    public static string Day(DateOnly day) => day.ToString("yyyy-MM-dd");

    /// <summary>
    /// A node can have only one parent: an item that still hangs in another tree makes the array
    /// throw, so clone it first.
    /// </summary>
    public static JsonArray List(IEnumerable<JsonNode?> items) => new(items.ToArray());

    public static JsonArray List(IEnumerable<int> items) => List(items.Select(item => (JsonNode)item));

    public static JsonArray List(IEnumerable<string> items) => List(items.Select(item => (JsonNode)item));

    public static byte[] Bytes(JsonNode node)
    {
        var buffer = new ArrayBufferWriter<byte>();
        // The braceless using disposes the writer, and so flushes it, before the buffer is read;
        // otherwise the end could be missing.
        using (var writer = new Utf8JsonWriter(buffer, Readable))
            node.WriteTo(writer);
        return buffer.WrittenSpan.ToArray();
    }
}
