namespace Brelvox.UI;

/// <summary>The game's own server sends no e-mail: it lays its letters into a folder, and the texts have to say so.</summary>
public static class MailTexts
{
    /// <summary>That folder; null with a server that really sends.</summary>
    public static string? Outbox { get; set; }

    /// <summary>The text, or its twin "KEY/outbox" with the folder filled in.</summary>
    public static string Get(string key) =>
        Outbox is not null && LocalText.IsOfApp(key + "/outbox") ? LocalText.Get(key + "/outbox", Outbox) : LocalText.Get(key);
}
