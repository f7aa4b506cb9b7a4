using System.Text;
using Brelvox.Engine.Pointer;
using Raylib_cs;

namespace Brelvox.Engine.Desktop;

/// <summary>
/// Reads mouse and keyboard after each poll. Text that the system's input method has finished comes in as typed text;
/// what it is still composing it shows in a window of its own. Of a word with more than 16 letters raylib drops the rest.
/// </summary>
internal sealed class MouseAndKeys(WindowHand hand)
{
    private static readonly (KeyboardKey Code, Key Key)[] Plain =
    [
        (KeyboardKey.Up, Key.Up),
        (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Left, Key.Left),
        (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Escape, Key.Escape),
        (KeyboardKey.Enter, Key.Enter),
        (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Backspace, Key.Backspace),
        (KeyboardKey.Delete, Key.Delete),
        (KeyboardKey.Home, Key.Home),
        (KeyboardKey.End, Key.End),
        (KeyboardKey.W, Key.W),
        (KeyboardKey.A, Key.A),
        (KeyboardKey.S, Key.S),
        (KeyboardKey.D, Key.D),
    ];

    private static readonly (KeyboardKey Code, Key Key)[] WithControl =
    [
        (KeyboardKey.C, Key.Copy),
        (KeyboardKey.X, Key.Cut),
        (KeyboardKey.V, Key.Paste),
        (KeyboardKey.A, Key.SelectAll),
    ];

    private static readonly KeyboardKey[] ControlKeys =
    [
        KeyboardKey.LeftControl,
        KeyboardKey.RightControl,
        KeyboardKey.LeftSuper,
        KeyboardKey.RightSuper,
    ];

    /// <summary>Where the input method brings no word after all, a click is held up for so many pauses of so many milliseconds.</summary>
    private const int LooksForWord = 30,
        LookPause = 5;

    private readonly List<(KeyboardKey Code, Key Key)> held = [];
    private readonly StringBuilder typed = new();
    private bool wasInside,
        hadControl;

    /// <summary>
    /// So many keys have brought no letter: an input method has taken them. The window tells of its keys all the same,
    /// and without this the Enter that finishes a word would end the editing before the word is there.
    /// </summary>
    private int composed;

    /// <summary>To be called just before the poll. Windows tells of the mouse only during it, so there <see cref="Read"/> calls this too.</summary>
    public void ReadMissedMouse()
    {
        foreach (var (act, at) in MissedMouse.SinceLastPoll())
        {
            if (act == MouseAct.Release && hand.IsPressed)
                hand.Release(at);
            else if (act == MouseAct.Press && !hand.IsPressed && hand.Reaches(at))
            {
                FinishWord();
                hand.Press(at);
            }
            else if (act == MouseAct.Move)
                hand.PassBy(at);
        }
    }

    public void Read()
    {
        if (OperatingSystem.IsWindows())
            ReadMissedMouse();
        ReadMouse();
        ReadKeys();
        ReadText();
    }

    private void ReadMouse()
    {
        var at = Raylib.GetMousePosition();
        var isInside = (bool)Raylib.IsCursorOnScreen();
        if (isInside)
            hand.Move(at);
        else if (wasInside)
            hand.Leave();
        wasInside = isInside;
        if (Raylib.GetMouseWheelMove() is not 0 and var notches)
            hand.TurnWheel(-notches);

        var isDown = (bool)Raylib.IsMouseButtonDown(MouseButton.Left);
        if (isDown && !hand.IsPressed && Raylib.IsMouseButtonPressed(MouseButton.Left))
            hand.Press(at);
        else if (!isDown && hand.IsPressed)
            hand.Release(at);
    }

    private void ReadKeys()
    {
        var withShift = Raylib.IsKeyDown(KeyboardKey.LeftShift) || Raylib.IsKeyDown(KeyboardKey.RightShift);
        var hasControl = Array.Exists(ControlKeys, static key => Raylib.IsKeyDown(key));
        var withControl = hasControl;

        // The queue also knows keys that were pressed and released between two polls.
        for (var code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
        {
            withControl |= ControlKeys.Contains((KeyboardKey)code);
            // Text comes in a queue of its own; it must not get past an Enter.
            if (withControl || Raylib.IsKeyDown(KeyboardKey.LeftAlt) || code >= (int)KeyboardKey.Escape)
                SendText();
            else if (!ReadLetter())
            {
                // Control may have been let go in the same slow frame.
                withControl = hadControl;
                composed += hadControl ? 0 : 1;
            }
            var meant = withControl ? KeyLetters.On(code) : code;
            foreach (var (keyCode, key) in withControl ? WithControl : Plain)
            {
                var pressed = ((KeyboardKey)code, key);
                if ((int)keyCode != meant || held.Contains(pressed))
                    continue;
                held.Add(pressed);
                PressKey(key, withShift);
            }
        }
        hadControl = hasControl;
        for (var i = held.Count - 1; i >= 0; i--)
        {
            var (code, key) = held[i];
            if (!Raylib.IsKeyDown(code))
            {
                held.RemoveAt(i);
                hand.ReleaseKey(key);
            }
            else if (Raylib.IsKeyPressedRepeat(code))
                PressKey(key, withShift);
        }
    }

    private void PressKey(Key key, bool withShift)
    {
        hand.PressKey(key, withShift, isForInputMethod: composed > 0);
        if (key == Key.Enter)
            composed = 0;
        else if (composed > 0 && key is Key.Backspace or Key.Escape)
            composed--;
    }

    /// <summary>A word that is still being composed belongs to the field that the press may leave, and so do the letters before it.</summary>
    private void FinishWord()
    {
        if (!InputMethod.FinishWord(hasTakenKeys: composed > 0))
            return;
        ReadText();
        composed = 0;
        for (var look = 0; look < LooksForWord && typed.Length == 0; look++)
        {
            Thread.Sleep(LookPause);
            Raylib.PollInputEvents();
            while (ReadLetter()) { }
        }
        SendText();
    }

    private void ReadText()
    {
        while (ReadLetter()) { }
        SendText();
    }

    /// <returns>False when none is waiting.</returns>
    private bool ReadLetter()
    {
        var letter = Raylib.GetCharPressed();
        if (letter == 0)
            return false;
        if (Rune.TryCreate(letter, out var rune))
            typed.Append(rune.ToString());
        return true;
    }

    private void SendText()
    {
        if (typed.Length == 0)
            return;
        hand.Type(typed.ToString());
        typed.Clear();
        composed = 0;
    }
}
