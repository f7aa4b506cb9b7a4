/*
 * Builds a cross of four view buttons and turns a tap into a call of the controller's
 * SwitchCamera. The controller drives their state: it locks them, frees those the question allows
 * and marks the one whose view is showing. A press or click has an effect only while the button is
 * neither active nor locked. The click then runs InvokeEvent, which lets the button spring back,
 * checks again and only then switches.
 */
namespace Games.FrogCount;

/// <summary>Turns the scene to one of its four views.</summary>
public sealed class FrogCountCameraButton : Component, IPointerDown, IPointerExit, IPointerClick
{
    private const float PressedZoom = 1.1f,
        ReleaseSeconds = 0.1f,
        SecondsBetweenChanges = 1;

    private const float Size = 112,
        Reach = 92,
        PanelSize = Size + 2 * Reach;

    /// <summary>Where each button stands around the little island, by <see cref="Direction"/>.</summary>
    private static readonly Vector2[] Places = [Vector2.UnitY, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX];

    /// <summary>
    /// Negative infinity lets the first click through, as the time since then is infinite. Each
    /// button keeps its own time, so a click on one does not hold up another.
    /// </summary>
    private double oldClickTime = double.NegativeInfinity;

    public required FrogCountController controller { get; init; }
    public required Direction direction { get; init; }
    public required Node disabledImage { get; init; }
    public required Node activeImage { get; init; }

    /// <summary>This is the present view.</summary>
    public bool active { get; private set; }

    public bool disabled { get; private set; }

    private bool CanBePressed => !active && !disabled;

    /// <summary>Puts the four buttons around a little island in the board's corner.</summary>
    /// <returns>The island, and the buttons by <see cref="Direction"/>.</returns>
    public static (Node Panel, IReadOnlyList<FrogCountCameraButton> Buttons) CreateAll(FrogCountController game, Picture island)
    {
        var room = game.Screen.Board.Size;
        // Lays the panel against the board's right and lower edges: on a board 1000 by 800 the
        // centre is (352, -252), and half the panel's 296 added to 352 gives 500.
        var corner = new Vector2(room.X - PanelSize, PanelSize - room.Y) / 2;
        var panel = Make.Picture(game.Screen.Board, island, "views", new Vector2(PanelSize), corner).Node;
        return (panel, [.. Enum.GetValues<Direction>().Select(direction => Create(game, panel, direction))]);
    }

    public void ToggleDisabled(bool disabled)
    {
        this.disabled = disabled;
        disabledImage.SetActive(disabled);
        // A button locked while it is held could otherwise stay enlarged, since its click no
        // longer gets as far as InvokeEvent.
        Node.Zoom = 1;
    }

    public void ToggleActive(bool active)
    {
        this.active = active;
        activeImage.SetActive(active);
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (CanBePressed)
            Node.Zoom = PressedZoom;
    }

    public void OnPointerExit(PointerEvent e) => Node.Zoom = 1;

    public void OnPointerClick(PointerEvent e)
    {
        if (CanBePressed)
            Run(InvokeEvent);
    }

    protected override void OnStart()
    {
        // Either event locks the button until the controller's next Build frees it.
        controller.AddOnFinshedEvent(() => ToggleDisabled(true));
        controller.AddOnClickAnswerEvent(() => ToggleDisabled(true));
    }

    private static FrogCountCameraButton Create(FrogCountController game, Node panel, Direction direction)
    {
        var node = Make.Picture(panel, "panels/round_white", new Vector2(Size), Places[(int)direction] * Reach).Node;
        node.Name = $"view {direction}";
        var activeImage = Make.Ornament(node, "panels/round_orange", Size).Node;
        Make.Ornament(node, "icons/camera", Size * 0.62f, new Vector2(0, 4));
        return node.Add(
            new FrogCountCameraButton
            {
                controller = game,
                direction = direction,
                activeImage = activeImage,
                disabledImage = Make.Ornament(node, "panels/round_grey", Size).Node,
            }
        );
    }

    private async Task InvokeEvent()
    {
        await Node.ScaleTo(1, ReleaseSeconds).Ease(Ease.OutBack);
        await Wait.Frame();
        // An answer may have been handed in meanwhile, and its view must not be turned away.
        if (disabled || GameTime.Real - oldClickTime <= SecondsBetweenChanges)
            return;
        // Only a click that switches the view sets the time, so dropped clicks do not prolong the
        // second.
        oldClickTime = GameTime.Real;
        controller.SwitchCamera(direction);
    }
}
