namespace Brelvox.Engine.Storage;

/// <summary>Where the game's pictures, sounds and texts lie: the folder "content" beside a published program, else the project's src folder.</summary>
public static class Content
{
    private static readonly string Published = Path.Combine(AppContext.BaseDirectory, "content");
    private static readonly string? Project = Directory.Exists(Published) ? null : FindProject();

    public static string Root { get; } = Project is null ? Published : Path.Combine(Project, "src");

    /// <summary>For what can be made again from the content at any time.</summary>
    public static string CacheFolder { get; } =
        Project is null
            ? Path.Combine(
                Environment.GetFolderPath(
                    Environment.SpecialFolder.LocalApplicationData,
                    Environment.SpecialFolderOption.DoNotVerify
                ),
                "Brelvox",
                "cache"
            )
            : Path.Combine(Project, "artifacts", "cache");

    /// <summary>All files that lie in folders of this name (at any depth) below the root, except build output.</summary>
    public static IEnumerable<string> FilesIn(string folderName, string? root = null) =>
        Walk(new DirectoryInfo(root ?? Root), folderName, inside: false);

    private static IEnumerable<string> Walk(DirectoryInfo folder, string folderName, bool inside)
    {
        if (!folder.Exists)
            yield break;
        foreach (var entry in folder.EnumerateFileSystemInfos())
        {
            if (entry is DirectoryInfo { Name: not ("bin" or "obj") } child)
                foreach (var file in Walk(child, folderName, inside || child.Name == folderName))
                    yield return file;
            else if (inside && entry is FileInfo)
                yield return entry.FullName;
        }
    }

    private static string? FindProject()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Brelvox.slnx")))
                return folder.FullName;
        return null;
    }
}
