namespace Brelvox;

/// <summary>Types a message into a label for a routine that waits for its end. Colour tags are never seen half.</summary>
public sealed class TextTypingAnimator : Component
{
    /// <summary>The label of its own object unless another is set.</summary>
    public Label uiText
    {
        get => field ?? Get<Label>()!;
        set;
    }

    public float intervalForCharacterDisplay { get; set; } = 0.05f;

    public async Task StartTyping(string message)
    {
        var typing = uiText.Node.GetOrAdd<Typing>();
        // English needs about twice the letters to say the same.
        typing.Type(message, LocalText.Language == "English" ? intervalForCharacterDisplay / 2 : intervalForCharacterDisplay);
        await Wait.Until(() => !typing.IsTyping);
    }
}
