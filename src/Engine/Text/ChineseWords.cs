using Brelvox.Engine.Storage;

namespace Brelvox.Engine.Text;

/// <summary>Chinese has no spaces, and a child can't read a word that is cut in two. The list beside this file has the words of the game's texts.</summary>
internal static class ChineseWords
{
    private const int Longest = 4;

    private static readonly Lazy<HashSet<string>> Words = new(() =>
        [.. File.ReadAllText(Path.Combine(Content.Root, "Engine", "Text", "chinese_words.txt")).Split([' ', '\r', '\n'])]
    );

    /// <summary>Forbids a line to end inside a known word; of two that begin at one place the longer counts.</summary>
    public static void KeepWhole(ReadOnlySpan<char> text, Span<bool> allowed)
    {
        var words = Words.Value.GetAlternateLookup<ReadOnlySpan<char>>();
        for (var start = 0; start < text.Length; )
        {
            var length = Math.Min(Longest, text.Length - start);
            while (length > 1 && !words.Contains(text.Slice(start, length)))
                length--;
            allowed.Slice(start + 1, length - 1).Clear();
            start += length;
        }
    }
}
