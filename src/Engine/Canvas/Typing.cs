using System.Globalization;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;

namespace Brelvox.Engine.Canvas;

/// <summary>Types a text into the object's label, character by character.</summary>
public sealed class Typing : Component
{
    private float interval,
        owed;
    private int typed,
        letter;

    /// <summary>Called with each character that appears.</summary>
    public Action<string>? OnCharacter { get; set; }

    /// <summary>Called when all has appeared, in a later frame than the start; also for an empty text and after <see cref="Skip"/>.</summary>
    public Action? OnCompleted { get; set; }

    public float SecondsPerCharacter { get; set; } = 0.05f;

    /// <summary>Goes on while the game's time stands still.</summary>
    public bool UsesRealTime { get; set; }

    public bool IsTyping { get; private set; }

    /// <param name="secondsPerCharacter">For this text only.</param>
    public void Type(string text, float? secondsPerCharacter = null)
    {
        if (Get<Label>() is { } label)
            (label.Text, label.ShownCharacters) = (text, 0);
        interval = secondsPerCharacter ?? SecondsPerCharacter;
        (typed, letter, owed) = (0, 0, 0);
        IsTyping = true;
    }

    /// <summary>Shows the rest at once.</summary>
    public void Skip()
    {
        if (IsTyping)
            Complete();
    }

    protected override void OnFrame()
    {
        if (!IsTyping)
            return;
        var label = Get<Label>();
        owed += GameTime.FrameStep * (UsesRealTime ? 1 : GameTime.Scale);
        while (IsTyping && typed < label?.Layout.CharacterCount)
        {
            if (owed + 1e-5f < interval)
                return;
            owed -= interval;
            label.ShownCharacters = ++typed;
            OnCharacter?.Invoke(NextCharacter(label.Layout.Letters));
        }
        if (IsTyping)
            Complete();
    }

    private void Complete()
    {
        IsTyping = false;
        if (Get<Label>() is { } label)
            label.ShownCharacters = int.MaxValue;
        OnCompleted?.Invoke();
    }

    private string NextCharacter(ReadOnlySpan<char> letters)
    {
        while (letters[letter] == '\n')
            letter++;
        var start = letter;
        letter += StringInfo.GetNextTextElementLength(letters[start..]);
        return letters[start..letter].ToString();
    }
}
