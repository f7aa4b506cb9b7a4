namespace Brelvox.UI.Rivozora;

/// <summary>
/// The preferences of one child in one contest, or in one challenge of it. A new contest has another start date, so nothing is ever deleted.
/// Without a child or a start date nothing is written, and no flag is set or unset.
/// </summary>
internal readonly record struct ContestFacts(int UserId, string? StartDate, int? Stage = null)
{
    public bool IsUsable => UserId >= 1 && !string.IsNullOrEmpty(StartDate);

    public string Key(string prefix) =>
        Stage is null ? $"{prefix}_{UserId}_{StartDate}" : $"{prefix}_{UserId}_{StartDate}_{Stage}";

    public bool IsSet(string prefix) => IsUsable && Number(prefix) == 1;

    public bool IsUnset(string prefix) => IsUsable && Number(prefix) == 0;

    public int Number(string prefix) => Preferences.Int(Key(prefix));

    public string Text(string prefix) => Preferences.Text(Key(prefix));

    /// <summary>Saved at once: the window may be closed right after a play.</summary>
    public void Write(params ReadOnlySpan<(string Prefix, int Value)> numbers)
    {
        if (!IsUsable)
            return;
        foreach (var (prefix, value) in numbers)
            Preferences.Set(Key(prefix), value);
        Preferences.Save();
    }
}
