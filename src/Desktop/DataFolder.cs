using Brelvox.Engine.Storage;

namespace Brelvox.Desktop;

/// <summary>Where this run keeps what it saves. Scripts and measurements start with an empty folder of their own, which goes with them.</summary>
internal sealed class DataFolder : IDisposable
{
    private readonly bool isPassing;

    public DataFolder(Options options)
    {
        isPassing = options.DataFolder is null && (options.Script is not null || options.Bench);
        Path = options.DataFolder ?? (isPassing ? Directory.CreateTempSubdirectory("brelvox-").FullName
            : System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Brelvox"));
        try { Directory.CreateDirectory(Path); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { throw new UsageException($"The data folder {Path} can't be made: {e.Message}"); }
    }

    public string Path { get; }

    public void Dispose()
    {
        if (!isPassing) return;
        try { Directory.Delete(Path, recursive: true); }
        catch (IOException e) { Log.Info($"{Path} stays behind: {e.Message}"); }
    }
}
