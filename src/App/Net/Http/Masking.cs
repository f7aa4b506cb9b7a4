using System.Text.RegularExpressions;

namespace Brelvox.HTTP;

/// <summary>Keeps secrets out of logs and reports. The requests themselves are sent as they are.</summary>
internal static partial class Masking
{
    public const string Stars = "*****";

    private static readonly string[] SecretFields = ["num", "password", "passcode", "token", "access_token", "reg_code"];

    /// <summary>What a family has typed about itself; "data2" is the free text of a survey.</summary>
    private static readonly string[] PersonalFields = ["name", "nickname", "birthday", "mail", "email", "body", "data2"];

    /// <summary>An address without the session token, an e-mail address or a login in it.</summary>
    public static string Hide(string url)
    {
        url = Login().Replace(AnalyticsManager.HideEmail(url), Stars);
        return Preferences.Text(PlayerPrefsKey.TOKEN) is { Length: > 0 } token
            ? url.Replace(token, Stars, StringComparison.Ordinal)
            : url;
    }

    /// <summary>A JSON text, also a broken one, without the values of its secret fields.</summary>
    public static string HideSecrets(string json) =>
        JsonField()
            .Replace(
                json,
                field => SecretFields.Contains(field.Groups[1].Value) ? $"\"{field.Groups[1]}\":\"{Stars}\"" : field.Value
            );

    /// <summary>A server's answer, which may repeat what it was sent.</summary>
    public static string HideSecrets(string answer, Form? sent) =>
        (sent ?? [])
            .Where(field => field.Value != "" && (SecretFields.Contains(field.Key) || PersonalFields.Contains(field.Key)))
            .Aggregate(HideHeard(answer), (text, field) => text.Replace(field.Value, Stars, StringComparison.Ordinal));

    /// <summary>What another program has said, for a line of the log. It may repeat the session token, in whatever way JSON and addresses write it.</summary>
    public static string HideHeard(string text)
    {
        text = HideSecrets(text).ReplaceLineEndings(" ");
        return Preferences.Text(PlayerPrefsKey.TOKEN) is { Length: > 0 } token
            ? Regex.Replace(text, string.Concat(token.Select(AnyWriting)), Stars, RegexOptions.IgnoreCase)
            : text;

        static string AnyWriting(char letter) => $@"(?:\\?{Regex.Escape($"{letter}")}|\\u{(int)letter:x4}|%{(int)letter:x2})";
    }

    public static Form? HideSecrets(Form? form)
    {
        if (form == null)
            return null;
        var copy = new Form();
        foreach (var (name, value) in form)
            copy.Add(name, SecretFields.Contains(name) ? Stars : value);
        return copy;
    }

    /// <summary>For reports that leave this computer: what was asked for, but nothing about the family.</summary>
    public static string Describe(Form? form) =>
        string.Concat(
            (HideSecrets(form) ?? []).Select(field =>
                $" [{field.Key}]:[{(PersonalFields.Contains(field.Key) ? Stars : field.Value)}] "
            )
        );

    /// <summary>As in "https://name:password@host".</summary>
    [GeneratedRegex(@"(?<=://)[^/@\s]+(?=@)")]
    private static partial Regex Login();

    [GeneratedRegex(
        """
            "(\w+)"\s*:\s*("(?:[^"\\]|\\.)*"?|\d+)
            """
    )]
    private static partial Regex JsonField();
}
