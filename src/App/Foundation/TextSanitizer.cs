namespace Brelvox;

/// <summary>The letter check of <see cref="Validation"/> for those who are handed one.</summary>
public sealed class TextSanitizer
{
#pragma warning disable CA1822 // used as an object
    public bool IsClean(string text) => Validation.IsClean(text);

    public string Sanitize(string text) => Validation.Sanitize(text);

    public bool IsEmoji(char c) => Validation.IsEmoji(c);
#pragma warning restore CA1822
}
