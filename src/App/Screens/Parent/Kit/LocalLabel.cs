namespace Brelvox.UI;

/// <summary>Keeps its label in the current language, which the parents may change while it is on screen.</summary>
public sealed class LocalLabel(string key) : Component
{
    private string? language;

    protected override void OnEnabled() => Follow();

    protected override void OnLateFrame() => Follow();

    private void Follow()
    {
        if (language == LocalText.Language)
            return;
        language = LocalText.Language;
        Get<Label>()!.Text = MailTexts.Get(key);
    }
}
