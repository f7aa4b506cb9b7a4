using System.Collections.Concurrent;
using System.Reflection;

namespace Brelvox.Models;

/// <summary>
/// Fills the public fields of a record from the JSON keys of the same names. What is missing, null or of another kind leaves the field as it was made,
/// and other keys are ignored. Properties are never filled: they are for what the game adds.
/// </summary>
public static class JsonFields
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> Known = new();

    public static T Read<T>(JsonMap map) where T : class, new() => (T)Read(typeof(T), map);

    private static object Read(Type type, JsonMap map)
    {
        var record = Activator.CreateInstance(type)!;
        foreach (var field in Known.GetOrAdd(type, static type => type.GetFields(BindingFlags.Instance | BindingFlags.Public)))
            if (map.GetValueOrDefault(field.Name) != null) field.SetValue(record, Value(map, field, field.GetValue(record)));
        return record;
    }

    private static object? Value(JsonMap map, FieldInfo field, object? present)
    {
        var (type, name) = (field.FieldType, field.Name);
        if (type.IsEnum) return Enum.ToObject(type, map.Int(name, (int)present!));
        if (type.IsArray && map[name] is List<object?>) return List(map, name, type.GetElementType()!);
        return present switch
        {
            int number => map.Int(name, number),
            float number => (float)map.Number(name, number),
            bool flag => map.Flag(name, flag),
            string text => map.Text(name, text),
            _ => !type.IsArray && map.Map(name) is { } inner ? Read(type, inner) : present,
        };
    }

    private static Array List(JsonMap map, string name, Type type)
    {
        if (type == typeof(int)) return map.Ints(name).ToArray();
        if (type == typeof(string)) return map.Texts(name).ToArray();
        var records = map.Maps(name).Select(inner => Read(type, inner)).ToArray();
        var result = Array.CreateInstance(type, records.Length);
        records.CopyTo(result, 0);
        return result;
    }
}
