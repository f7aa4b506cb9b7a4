namespace Brelvox;

/// <summary>How the app comes to know games without naming them.</summary>
public static class Subclasses
{
    /// <summary>A new object of each subclass that needs no arguments, from all parts of the program that are loaded.</summary>
    public static IEnumerable<T> Of<T>() => AppDomain.CurrentDomain.GetAssemblies()
        .Where(assembly => assembly.GetName().Name?.StartsWith("Brelvox", StringComparison.Ordinal) == true)
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract && type.GetConstructor([]) != null)
        .Select(type => (T)Activator.CreateInstance(type)!);
}
