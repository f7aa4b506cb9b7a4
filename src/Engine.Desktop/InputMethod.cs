using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Brelvox.Engine.Text;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>The system's helper for Japanese and Chinese, which composes words of several keys.</summary>
internal static partial class InputMethod
{
    private const uint WordUnderWay = 8,
        CompositionString = 0x15,
        Complete = 1;

    /// <summary>Asks for the Japanese word that is being composed. A Chinese one would come in the Latin letters that it is typed with.</summary>
    /// <param name="hasTakenKeys">Only Windows tells whether there is a word.</param>
    /// <returns>Whether it may come with one of the next polls; never on macOS.</returns>
    public static bool FinishWord(bool hasTakenKeys)
    {
        if (Fonts.Language != "ja")
            return false;
        if (OperatingSystem.IsWindows())
            return FinishOnWindows();
        return hasTakenKeys && OperatingSystem.IsLinux() && X11Mouse.PressEnterAtClick();
    }

    [SupportedOSPlatform("windows")]
    private static unsafe bool FinishOnWindows()
    {
        var window = (nint)Raylib.GetWindowHandle();
        var context = GetContext(window);
        var isComposing = GetCompositionString(context, WordUnderWay, 0, 0) > 0;
        if (isComposing)
            Notify(context, CompositionString, Complete, 0);
        ReleaseContext(window, context);
        return isComposing;
    }

    [LibraryImport("imm32", EntryPoint = "ImmGetContext")]
    private static partial nint GetContext(nint window);

    [LibraryImport("imm32", EntryPoint = "ImmReleaseContext")]
    private static partial int ReleaseContext(nint window, nint context);

    /// <returns>Its length.</returns>
    [LibraryImport("imm32", EntryPoint = "ImmGetCompositionStringW")]
    private static partial int GetCompositionString(nint context, uint part, nint text, uint size);

    [LibraryImport("imm32", EntryPoint = "ImmNotifyIME")]
    private static partial int Notify(nint context, uint action, uint index, uint value);
}
