using System.Numerics;
using System.Runtime.InteropServices;
using Brelvox.Engine.Desktop;
using Brelvox.Engine.Objects;
using Brelvox.UI;
using Brelvox.UI.Start;

namespace Brelvox.Desktop;

/// <summary>The game can't start on this data folder. Whoever started it may have no terminal, so a window says it too.</summary>
public sealed partial class StartTrouble(string message, string textKey, string place) : Exception(message)
{
    private const uint ErrorSign = 0x10;

    private bool isShown;

    public static StartTrouble FolderInUse(string folder) =>
        new($"The game is already open in another window, with the data folder {folder}.", "起動/ほかのウィンドウ", folder);

    public static StartTrouble CannotSave(string folder, Exception cause) =>
        new($"Nothing can be saved in {folder}: {cause.Message}", "起動/保存できない", folder);

    public static StartTrouble CannotRead(string file, Exception cause) =>
        new($"{file} can't be read: {cause.Message}", "起動/読めない", file);

    /// <summary>Until it is closed. Nothing is saved meanwhile. Scripts and commands have nobody who could close it.</summary>
    /// <param name="open">The game's window, if there is one already: pictures live in the first window of a program only.</param>
    public void Show(Options options, DesktopWindow? open = null)
    {
        if (isShown || !HasReader(options))
            return;
        isShown = true;
        using var own = open is null ? DesktopWindow.Open(Launch.WindowFor(options)) : null;
        var window = open ?? own!;
        var world = new World { WindowAspect = window.Aspect };
        if (options.Language is { } code)
            Launch.Speak(code);
        StartPre.SetDefaultLanguage();
        Make.Sky(world.Scene);
        var panel = Make.Picture(world.Scene, "panels/panel_popup", new Vector2(1240, 720)).Node;
        Make.Text(panel, LocalText.Get(textKey), 50, new Vector2(1080, 260), new Vector2(0, 150), Make.Ink);
        Make.Text(panel, place, 34, new Vector2(1080, 110), new Vector2(0, -50), Make.Brown, bold: false);
        Make.Button(panel, "orange", LocalText.Get("閉じる"), new Vector2(420, 120), new Vector2(0, -220), world.Quit);
        BackKey.Set(world.Quit);
        window.Play(world);
    }

    /// <summary>Where the game can't open any window, Windows still shows a box of its own.</summary>
    public static void ShowWithoutWindow(Options options)
    {
        if (!OperatingSystem.IsWindows() || !HasReader(options))
            return;
        StartPre.SetDefaultLanguage();
        MessageBox(0, LocalText.Get("起動/ウィンドウを開けない"), "Brelvox", ErrorSign);
    }

    private static bool HasReader(Options options) => options.Script is null && !options.Bench && options.Teacher is null;

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
