namespace Core;

/// <summary>Finds a game's folder from any of its classes: a namespace that ends in RiverMaze belongs to the folder RiverMaze, whatever its family.</summary>
public static class GameFolders
{
    private static readonly Lazy<Dictionary<string, string>> All = new(() =>
        Directory
            .EnumerateDirectories(Path.Combine(Content.Root, "Games"))
            // The plays that mix games belong to no family.
            .Append(Path.Combine(Content.Root, "App", "Session"))
            .SelectMany(Directory.EnumerateDirectories)
            .GroupBy(path => Path.GetFileName(path))
            .ToDictionary(same => same.Key, same => Path.GetRelativePath(Content.Root, same.First()).Replace('\\', '/'))
    );

    /// <returns>As in "Games/Walking/RiverMaze".</returns>
    public static string Of(Type type) => Named(type.Namespace!.Split('.')[^1]);

    public static string Named(string name) =>
        All.Value.TryGetValue(name, out var folder)
            ? folder
            : throw new DirectoryNotFoundException(
                $"There is no folder src/Games/<family>/{name}. A game's folder is named like the last part of its namespace."
            );
}
