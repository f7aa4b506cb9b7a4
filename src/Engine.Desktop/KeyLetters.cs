using System.Runtime.InteropServices;

namespace Brelvox.Engine.Desktop;

/// <summary>Raylib names each key after the letter that stands there on an American keyboard. This asks the system for the letter on this one.</summary>
internal static partial class KeyLetters
{
    /// <summary>The letters of an American keyboard, and the number that the first key of each row has for the system.</summary>
    private static readonly (string Keys, uint First)[] Rows = [("QWERTYUIOP", 16), ("ASDFGHJKL;", 30), ("ZXCVBNM,./", 44)];

    /// <summary>X11 numbers all keys from here on.</summary>
    private const uint FirstOfX11 = 8;

    private const uint CoreKeyboard = 0x100;
    private const uint NumberToLetter = 1;

    /// <returns>In capitals; where a key types no Latin letter, and on macOS, the American one.</returns>
    public static int On(int key)
    {
        foreach (var (keys, first) in Rows)
        {
            var place = keys.IndexOf((char)key, StringComparison.Ordinal);
            if (place >= 0 && Ask(first + (uint)place) is var letter && char.IsAsciiLetter((char)letter))
                return char.ToUpperInvariant((char)letter);
        }
        return key;
    }

    private static uint Ask(uint number)
    {
        if (OperatingSystem.IsWindows())
            return MapVirtualKey(number, NumberToLetter);
        if (!OperatingSystem.IsLinux() || Gl.CurrentX11Display() is not (not 0 and var display))
            return 0;
        GetKeyboardState(display, CoreKeyboard, out var state);
        return (uint)LetterOf(display, (byte)(number + FirstOfX11), state.Layout, 0);
    }

    [LibraryImport("user32", EntryPoint = "MapVirtualKeyW")]
    private static partial uint MapVirtualKey(uint key, uint way);

    [LibraryImport("libX11.so.6", EntryPoint = "XkbGetState")]
    private static partial int GetKeyboardState(nint display, uint device, out KeyboardState state);

    [LibraryImport("libX11.so.6", EntryPoint = "XkbKeycodeToKeysym")]
    private static partial nuint LetterOf(nint display, byte key, int layout, int level);

    /// <summary>Xkb's state of 18 bytes; the first is the layout chosen of several.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 18)]
    private readonly struct KeyboardState
    {
        public readonly byte Layout;
    }
}
