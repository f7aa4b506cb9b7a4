/*
 * Builds round buttons out of a background, an icon and a pulsing badge that starts hidden. The
 * shared Create wires the press to OnClickedOwn, which runs the action set last; each subclass
 * picks the badge's art and decides in SetValues when it shows.
 */
namespace Brelvox.UI.Menu;

/// <summary>A round button of the cockpit that can wear a badge.</summary>
public abstract class BadgeButton : Component
{
    public const float Size = 116;

    private Action? onClickedOwn;

    protected Node Badge { get; private set; } = null!;

    public void SetOnClickedOwn(Action? action) => onClickedOwn = action;

    public void OnClickedOwn() => onClickedOwn?.Invoke();

    protected static T Create<T>(Node parent, string name, Picture icon, string badge, Vector2 at)
        where T : BadgeButton, new() =>
        Make.Picture(parent, Make.Art("panels/round_white"), name, new Vector2(Size), at)
            .Node.Add<T>(button =>
            {
                Make.Picture(button.Node, icon, "icon", new Vector2(Size * 0.62f), new Vector2(0, 4));
                button.Badge = Make.Picture(button.Node, Make.Art(badge), "badge", new Vector2(58), new Vector2(42)).Node;
                button.Badge.Pulse(1.15f, 0.5f);
                button.Badge.SetActive(false);
                // The press goes through the method, not the stored action, so SetOnClickedOwn may
                // come later or replace the action; while it is null a tap does nothing.
                button.Node.Press(button.OnClickedOwn);
            });
}

/// <summary>Its badge tells of unread news.</summary>
public sealed class ChildNewsButtonController : BadgeButton
{
    public static ChildNewsButtonController Create(Node parent, string name, Picture icon, Vector2 at) =>
        Create<ChildNewsButtonController>(parent, name, icon, "icons/new", at);

    public void SetValues(bool isNew) => Badge.SetActive(isNew);
}

/// <summary>Its badge counts the lives left in the classic version. No screen shows it at present.</summary>
public sealed class ZindoClassicButtonController : BadgeButton
{
    private Label? textClassicLife;

    public static ZindoClassicButtonController Create(Node parent, Vector2 at) =>
        Create<ZindoClassicButtonController>(parent, "classic", Make.Art("planets/moon"), "panels/round_pink", at);

    public void SetValues(int classicLifeCount)
    {
        // A count of 0 or less hides the badge, though the text below is still updated.
        Badge.SetActive(classicLifeCount >= 1);
        // The label is made on the first call, when Create has already set Badge, and reused after
        // that.
        textClassicLife ??= Make.Text(Badge, "", 32, Badge.Size);
        textClassicLife.Text = $"{classicLifeCount}";
    }
}
