using System.Collections.Concurrent;
using System.Numerics;
using Brelvox.Engine.Storage;
using SkiaSharp;

namespace Brelvox.Engine.Art;

/// <summary>
/// All pictures that lie in the art folders, by their path without ending: "App/Ui/art/panels/button_orange".
/// Widths that keep their size when a picture is stretched stand in art/borders.json: {"button_orange": [left, bottom, right, top]}.
/// </summary>
public sealed class Pictures(string root)
{
    private static readonly Pictures Shared = new(Content.Root);
    private static readonly Cache<SKPicture> Drawings = new(SvgFile.Read);
    private static readonly ConcurrentDictionary<(string Folder, string Name), Picture> ByFolder = new();

    private readonly Lock gate = new();
    private readonly ConcurrentDictionary<string, Dictionary<string, string>> listings = [];
    private readonly Dictionary<string, Picture?> loaded = [];
    private readonly Dictionary<string, JsonMap> borders = [];

    /// <summary>A missing one is logged once and draws nothing.</summary>
    public static Picture Get(string name) => Shared[name] ?? new MissingPicture { Name = name };

    /// <summary>The same by folder and name. It makes no garbage, so an animation may ask in each frame.</summary>
    public static Picture Get(string folder, string name) =>
        ByFolder.GetOrAdd((folder, name), static key => Get($"{key.Folder}/{key.Name}"));

    /// <returns>Null when missing, which is logged once.</returns>
    public static Picture? Find(string name) => Shared[name];

    public static bool Exists(string name) => Shared.FileOf(name) is not null;

    public Picture? this[string name]
    {
        get
        {
            lock (gate)
            {
                if (!loaded.TryGetValue(name, out var picture))
                    loaded[name] = picture = Load(name);
                return picture;
            }
        }
    }

    /// <summary>Each part of the name is looked up in the folder above it, so none can lead elsewhere, and no other folder is read.</summary>
    private string? FileOf(string name)
    {
        var parts = name.Split('/');
        if (!parts[..^1].Contains("art"))
            return null;
        var folder = root;
        foreach (var part in parts[..^1])
            if (!ListingOf(folder).TryGetValue(part, out folder))
                return null;
        return ListingOf(folder).GetValueOrDefault($"{parts[^1]}.svg") ?? ListingOf(folder).GetValueOrDefault($"{parts[^1]}.png");
    }

    private Dictionary<string, string> ListingOf(string folder) =>
        listings.GetOrAdd(
            folder,
            static folder =>
                Directory.Exists(folder)
                    ? Directory.GetFileSystemEntries(folder).ToDictionary(path => Path.GetFileName(path))
                    : []
        );

    private Picture? Load(string name)
    {
        if (FileOf(name) is not { } path)
        {
            Log.WarnOnce($"There is no picture \"{name}\".");
            return null;
        }
        try
        {
            if (path.EndsWith(".svg", StringComparison.Ordinal))
            {
                var area = Drawings[path].CullRect;
                return new DrawnPicture(new Vector2(area.Width, area.Height), canvas => Draw(canvas, path, area))
                {
                    Name = name,
                    Border = BorderOf(name),
                    IsRecorded = true,
                };
            }
            var image = SKImage.FromEncodedData(path) ?? throw new InvalidDataException($"{path} can't be read as PNG.");
            return new DrawnPicture(
                new Vector2(image.Width, image.Height),
                canvas => canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear))
            )
            {
                Name = name,
                Border = BorderOf(name),
            };
        }
        catch (Exception e) when (IsUnreadable(e))
        {
            Log.Error($"The picture \"{name}\" can't be shown: {e.Message}");
            return null;
        }
    }

    /// <summary>It may have to be read anew, and its file may be gone by then.</summary>
    private static void Draw(SKCanvas canvas, string path, SKRect area)
    {
        try
        {
            canvas.DrawPicture(Drawings[path], -area.Left, -area.Top);
        }
        catch (Exception e) when (IsUnreadable(e))
        {
            Log.WarnOnce($"{path} can't be read any more: {e.Message}");
        }
    }

    private static bool IsUnreadable(Exception e) => e is IOException or InvalidDataException or UnauthorizedAccessException;

    private Vector4 BorderOf(string name)
    {
        var art = name[..($"/{name}".IndexOf("/art/", StringComparison.Ordinal) + 3)];
        if (!borders.TryGetValue(art, out var map))
        {
            var file = Path.Combine(root, art, "borders.json");
            map = File.Exists(file) ? Json.TryParseMap(File.ReadAllText(file)) : null;
            borders[art] = map ??= [];
        }
        var widths = map.List(name[(name.LastIndexOf('/') + 1)..]).ConvertAll(width => Convert.ToSingle(width));
        return widths.Count == 4 ? new Vector4(widths[0], widths[1], widths[2], widths[3]) : default;
    }
}
