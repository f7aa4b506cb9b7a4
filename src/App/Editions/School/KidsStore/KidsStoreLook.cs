namespace Brelvox.UI.School;

/// <summary>The buttons that the title and the menu of the kids' store share.</summary>
internal static class KidsStoreLook
{
    /// <summary>A shade over a pill button that stays pressed while the screen leaves. It starts switched off.</summary>
    public static Node PressedLook(Node button)
    {
        var shade = PlayLook.Pill(button, PlayLook.Night.WithAlpha(0.3f), button.Size).Node;
        shade.SetActive(false);
        return shade;
    }

    public static void AboutButton(Node parent, Vector2 at, Action onClick)
    {
        var button = Make.Button(parent, "green", LocalText.Get("キッズ/これはなに"), new Vector2(360, 104), at, null);
        var aboutButtonPressed = PressedLook(button.Node);
        button.OnPointerClickFinished += () =>
        {
            aboutButtonPressed.SetActive(true);
            onClick();
        };
    }
}
