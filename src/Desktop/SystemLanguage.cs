/*
 * Asks the operating system which language its user prefers and returns that as text. Read picks
 * one way per platform, so each native library is called only on the system that has it. The style
 * of the answer differs with the way taken, and outside Windows it may be empty.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Brelvox.Desktop;

/// <summary>What language this computer speaks to its user. The runtime doesn't tell, since the whole game runs in one fixed culture.</summary>
internal static unsafe partial class SystemLanguage
{
    private const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";
    private const uint Utf8 = 0x08000100;

    /// <summary>The lower bits of a language number of Windows; the others tell the country.</summary>
    private const int LanguageBits = 0x3ff,
        Japanese = 0x11,
        Chinese = 0x04;

    /// <returns>As in "ja_JP.UTF-8", "zh-Hans" or "en".</returns>
    public static string Read() =>
        OperatingSystem.IsWindows() ? OfWindows()
        : OperatingSystem.IsMacOS() ? OfMac()
        : OfEnvironment();

    /// <summary>
    /// The mask drops the country: 0x0411 becomes 0x11 and gives "ja", while 0x0804 and 0x0404 both
    /// become 0x04 and give "zh".
    /// </summary>
    private static string OfWindows() =>
        (GetUserDefaultUILanguage() & LanguageBits) switch
        {
            Japanese => "ja",
            Chinese => "zh",
            _ => "en",
        };

    private static string OfMac()
    {
        var languages = CFLocaleCopyPreferredLanguages();
        // The null test comes first, because counting a null array would crash.
        if (languages == 0 || CFArrayGetCount(languages) == 0)
            return "";
        Span<byte> name = stackalloc byte[64];
        fixed (byte* first = name)
            CFStringGetCString(CFArrayGetValueAtIndex(languages, 0), first, name.Length, Utf8);
        // The text ends at the first zero byte: "ja-JP" puts it at index 5.
        return Encoding.UTF8.GetString(name[..name.IndexOf((byte)0)]);
    }

    /// <summary>
    /// The order is that of POSIX: LC_ALL overrides LC_MESSAGES, which overrides LANG. An empty
    /// variable counts as unset.
    /// </summary>
    private static string OfEnvironment() =>
        ((string[])["LC_ALL", "LC_MESSAGES", "LANG"])
            .Select(Environment.GetEnvironmentVariable)
            .FirstOrDefault(value => !string.IsNullOrEmpty(value))
        ?? "";

    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();

    [LibraryImport(CoreFoundation)]
    private static partial nint CFLocaleCopyPreferredLanguages();

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetCount(nint array);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetValueAtIndex(nint array, nint index);

    [LibraryImport(CoreFoundation)]
    private static partial byte CFStringGetCString(nint text, byte* room, nint size, uint encoding);
}
