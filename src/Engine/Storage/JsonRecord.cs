using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Brelvox.Engine.Storage;

/// <summary>
/// JSON objects as plain classes whose public fields are named like the keys. What is missing, null or unfitting leaves the field at its default;
/// an entry of a list that should be an object and is none is left out. Other keys are ignored.
/// </summary>
public static class JsonRecord
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Known = new();

    /// <returns>Null when the text is not a JSON object.</returns>
    public static T? Read<T>(string? json)
        where T : class, new() => Json.TryParseMap(json) is { } map ? Read<T>(map) : null;

    public static T Read<T>(JsonMap map)
        where T : class, new() => (T)Fill(new T(), map);

    public static string Write(object record) => Json.Write(ToJson(record));

    private static FieldInfo[] FieldsOf(Type type) =>
        Known.GetOrAdd(type, static type => type.GetFields(BindingFlags.Instance | BindingFlags.Public));

    private static object Fill(object record, JsonMap map)
    {
        foreach (var field in FieldsOf(record.GetType()))
        {
            if (map.TryGetValue(field.Name, out var value) && Convert(value, field.FieldType) is { } fitting)
                field.SetValue(record, fitting);
        }
        return record;
    }

    private static object? Convert(object? value, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (value == null)
            return null;
        if (type.IsInstanceOfType(value))
            return value;
        // The readings of a map are lenient in the same way everywhere: "12" is a number, 12 a text.
        var one = new JsonMap { [""] = value };
        if (type == typeof(string))
            return one.Text("", null!);
        if (type == typeof(bool))
            return value is string text && bool.TryParse(text, out var flag) ? flag : null;
        if (type.IsEnum)
            return Enum.ToObject(type, one.Int(""));
        if (type == typeof(int))
            return one.Int("");
        if (type == typeof(long))
            return one.Long("");
        if (type == typeof(double))
            return one.Number("");
        if (type == typeof(float))
            return (float)one.Number("");
        if (value is JsonMap map)
            return type.IsClass && !type.IsArray && type != typeof(object) ? Fill(Activator.CreateInstance(type)!, map) : null;
        if (value is not List<object?> items)
            return null;
        var isList = type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);
        if ((isList ? type.GenericTypeArguments[0] : type.GetElementType()) is not { } element)
            return null;
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element))!;
        foreach (var entry in items.Select(item => Convert(item, element) ?? Empty(element)).OfType<object>())
            list.Add(entry);
        if (isList)
            return list;
        var array = Array.CreateInstance(element, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    /// <returns>Null for an object, which is then left out.</returns>
    private static object? Empty(Type type) =>
        type == typeof(string) ? ""
        : type.IsValueType ? Activator.CreateInstance(type)
        : null;

    private static object? ToJson(object? value) =>
        value switch
        {
            null or string or bool or JsonMap => value,
            Enum => System.Convert.ToInt64(value, CultureInfo.InvariantCulture),
            ValueType => value,
            IEnumerable items => items.Cast<object?>().Select(ToJson).ToList(),
            _ => FieldsOf(value.GetType())
                .Aggregate(
                    new JsonMap(),
                    (map, field) =>
                    {
                        map[field.Name] = ToJson(field.GetValue(value));
                        return map;
                    }
                ),
        };
}
