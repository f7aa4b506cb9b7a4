using System.Reflection;

namespace Brelvox;

/// <summary>How the app comes to know games without naming them.</summary>
public static class Subclasses
{
    private static readonly Lazy<Assembly[]> Parts = new(LoadParts);

    /// <summary>A new object of each subclass that needs no arguments, from all parts of the program.</summary>
    public static IEnumerable<T> Of<T>() =>
        TypesOf<T>().Where(type => type.GetConstructor([]) != null).Select(type => (T)Activator.CreateInstance(type)!);

    public static IEnumerable<Type> TypesOf<T>() =>
        Parts.Value.SelectMany(assembly => assembly.GetTypes()).Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract);

    // No code names a family of games, so nothing else would load them.
    private static Assembly[] LoadParts()
    {
        // Sifted by name: not every Windows finds anything by a pattern with ".*" in it.
        foreach (var file in Directory.EnumerateFiles(AppContext.BaseDirectory, "Brelvox*.dll"))
            if (Path.GetFileNameWithoutExtension(file) is var name && name.StartsWith("Brelvox.Games.", StringComparison.Ordinal))
                Assembly.Load(name);
        return AppDomain
            .CurrentDomain.GetAssemblies()
            .Where(assembly => assembly.GetName().Name?.StartsWith("Brelvox", StringComparison.Ordinal) == true)
            .ToArray();
    }
}
