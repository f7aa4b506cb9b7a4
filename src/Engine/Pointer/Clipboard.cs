namespace Brelvox.Engine.Pointer;

/// <summary>What was copied last: the system's clipboard, or without a window one of our own.</summary>
public static class Clipboard
{
    private static string own = "";
    private static Func<string?> read = () => own;
    private static Action<string> write = text => own = text;

    public static string Text
    {
        get => read() ?? "";
        set => write(value);
    }

    /// <summary>Called by the window when it opens.</summary>
    /// <param name="readSystem">Gives null when the clipboard is empty, or holds a picture.</param>
    public static void Connect(Func<string?> readSystem, Action<string> writeSystem) => (read, write) = (readSystem, writeSystem);
}
