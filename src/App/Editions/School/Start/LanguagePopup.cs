/*
 * Builds a panel with a switch button for each language and a close button, and hands the locale
 * of a pressed button to the caller. The buttons are filed by locale while the panel is built,
 * which must come before the first marking. The popup changes no setting itself; the caller does
 * that and marks the new choice.
 */
namespace Brelvox.UI.School;

/// <summary>The four languages of the schools, each in its own letters.</summary>
public sealed class LanguagePopup : Popup
{
    private static readonly (string Locale, string Name)[] Languages =
    [
        ("Japanese", "日本語"),
        ("English", "English"),
        ("Chinese", "中文"),
        ("Khmer", "ភាសាខ្មែរ"),
    ];

    private readonly Dictionary<string, SwitchButtonController> languageSwitchButtonControllers = [];

    protected override bool RunsOnRealTime => true;

    public static LanguagePopup Create(Node parent, Action<string> onChosen, Action onClose) =>
        Create<LanguagePopup>(
            parent,
            new Vector2(1060, 640),
            (popup, panel) =>
            {
                Make.Picture(panel, Schoolyard.Art("globe"), "globe", new Vector2(150), new Vector2(0, 200));
                foreach (var (place, (locale, name)) in Languages.Index())
                {
                    // Two in a row: places 0 and 1 stand at y 20, places 2 and 3 at y -160, so
                    // Khmer, at place 3, comes to (235, -160). A fifth language would land on the
                    // third.
                    var at = new Vector2(place % 2 == 0 ? -235 : 235, place < 2 ? 20 : -160);
                    popup
                        .AddSwitch(Make.Box(panel, locale, new Vector2(440, 140), at), name)
                        .SetOnClickedOwn(() => onChosen(locale));
                }
                popup.Mark(LocalText.Language);
                Make.CloseButton(panel, onClose);
            }
        );

    public void Mark(string locale)
    {
        foreach (var (language, button) in languageSwitchButtonControllers)
            button.Switch(language == locale);
    }

    private SwitchButtonController AddSwitch(Node node, string name)
    {
        var button = node.Add(new SwitchButtonController { objectOff = Face(node, "white"), objectOn = Face(node, "orange") });
        Make.Text(node, name, 56, new Vector2(340, 110), new Vector2(0, 6), Make.Ink);
        // Mark compares this key with a locale, so the node must be named by its locale and not by
        // the caption.
        return languageSwitchButtonControllers[node.Name] = button;
    }

    private static Node Face(Node button, string colour)
    {
        var face = Make.Picture(button, "panels/button_" + colour, button.Size);
        // The border grows with the button's height: 140 gives 1.4.
        face.BorderScale = button.Size.Y / 100;
        return face.Node;
    }
}
