/*
 * Lays an off and an on picture over each other in one box and shows just one of them. Switch
 * changes only the look and runs no callback, so the action given to SetOnClickedOwn has to call
 * it for a tap to have a visible effect.
 */
namespace Brelvox.UI;

/// <summary>A button with an on and an off look. Its callback decides whether a tap switches it.</summary>
public sealed class SwitchButtonController : CommonButtonController
{
    public Node? objectOff { get; set; }
    public Node? objectOn { get; set; }

    public static SwitchButtonController Create(Node parent, bool on, Vector2 at = default)
    {
        var node = Make.Box(parent, "switch", new Vector2(144, 80), at);
        var button = node.Add(
            new SwitchButtonController
            {
                objectOff = Make.Picture(node, "panels/toggle_off", node.Size).Node,
                objectOn = Make.Picture(node, "panels/toggle_on", node.Size).Node,
            }
        );
        // Until this call both pictures are active, one over the other.
        button.Switch(on);
        return button;
    }

    public void SetOnClickedOwn(Action? action) => onClickedOwn = action;

    public void Switch(bool on)
    {
        objectOn?.SetActive(on);
        objectOff?.SetActive(!on);
    }
}
