using System.Security.Cryptography;
using Brelvox.Engine.Storage;
using SkiaSharp;
using Svg.Skia;

namespace Brelvox.Engine.Art;

/// <summary>
/// Reads SVG files through a cache of compiled drawings: the first SVG costs a start 0.3 s, a compiled one 0.1 ms,
/// and it can still be painted at any size.
/// </summary>
public static class SvgFile
{
    private static readonly string Folder = Path.Combine(Content.CacheFolder, "drawings");

    /// <exception cref="InvalidDataException">The file is no SVG.</exception>
    public static SKPicture Read(string path)
    {
        var text = File.ReadAllBytes(path);
        var compiled = CompiledPath(text);
        return ReadCompiled(compiled) ?? Compile(text, path, compiled);
    }

    /// <summary>A new version of Skia may write drawings another way.</summary>
    private static string CompiledPath(byte[] text) =>
        Path.Combine(Folder, $"{Convert.ToHexStringLower(SHA256.HashData(text).AsSpan(0, 16))}-{SkiaSharpVersion.Native}.skp");

    private static SKPicture? ReadCompiled(string path)
    {
        if (!File.Exists(path))
            return null;
        using var data = SKData.Create(path);
        return data is null ? null : SKPicture.Deserialize(data);
    }

    private static SKPicture Compile(byte[] text, string path, string compiled)
    {
        using var svg = new SKSvg();
        using var stream = new MemoryStream(text);
        SKPicture? picture;
        try
        {
            picture = svg.Load(stream);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            throw new InvalidDataException($"{path} can't be read as SVG: {e.Message}", e);
        }
        if (picture is null)
            throw new InvalidDataException($"{path} can't be read as SVG.");

        using var data = picture.Serialize();
        Keep(data, compiled);
        return SKPicture.Deserialize(data);
    }

    private static void Keep(SKData drawing, string compiled)
    {
        var whole = $"{compiled}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        try
        {
            Directory.CreateDirectory(Folder);
            File.WriteAllBytes(whole, drawing.Span);
            File.Move(whole, compiled, overwrite: true);
        }
        catch (UnauthorizedAccessException) when (File.Exists(whole) && File.Exists(compiled))
        {
            // Windows replaces no file that someone reads: another window was quicker and has the same drawing.
            File.Delete(whole);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.WarnOnce($"Compiled pictures can't be kept in {Folder}: {e.Message}");
        }
    }
}
