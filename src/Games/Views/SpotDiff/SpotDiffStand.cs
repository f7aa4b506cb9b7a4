/*
 * Builds and runs one place in the hall. Create lays out niche, table, figure and button from the
 * given size and hands both callbacks to the button's Switch. Show then sets the figure and resets
 * the marks for a new question, and LightLamp swaps the arrow for the lamp after a pick. Presses
 * on the stand itself only brighten the turning arrows, while DragTurn has the figure's node as
 * its target.
 */
using Games.Kit.Solids;

namespace Games.SpotDiff;

/// <summary>One of the three places: a figure over its turntable in a niche, and the button that picks it.</summary>
public sealed class SpotDiffStand : Component, IPointerDown, IPointerUp
{
    private const float ButtonHeight = 130,
        IconSize = 88;

    private DragTurn turning = null!;
    private Image rotationIndicator = null!,
        lamp = null!,
        arrow = null!;

    public FigureView View { get; private set; } = null!;

    /// <summary>
    /// Null until the first Show. The object is kept as given, because the controller compares it
    /// by reference.
    /// </summary>
    public CubeFigure? Figure { get; private set; }

    public Node SelectButton { get; private set; } = null!;

    public static SpotDiffStand Create(Node parent, Vector2 size, Vector2 at, Action onPress, Action onPick)
    {
        var node = Make.Box(parent, "stand", size, at);
        var stand = node.Add<SpotDiffStand>();
        // The figure's room is at most 1.1 times as high as wide. A stand of 400 by 700 gives 440,
        // though 570 are free above the button.
        var room = new Vector2(size.X, MathF.Min(size.X * 1.1f, size.Y - ButtonHeight));
        // Half the button's height up is the middle of what remains above the button.
        var middle = new Vector2(0, ButtonHeight / 2);
        Make.Picture(
            node,
            GameArt.Get(stand, "niche"),
            "niche",
            new Vector2(size.X, size.Y - ButtonHeight + 20),
            middle
        ).CatchesPointer = false;
        var table = Make.Picture(
            node,
            GameArt.Get(stand, "table"),
            "table",
            new Vector2(room.X * 0.8f, room.X * 0.24f),
            middle - new Vector2(0, room.Y * 0.4f)
        );
        stand.rotationIndicator = Make.Picture(table.Node, GameArt.Get(stand, "turn"), "turn", table.Node.Size);
        stand.View = FigureView.Create(
            node,
            room,
            middle + new Vector2(0, room.Y * 0.04f),
            new Vector3(SpotDiffPuzzle.Tilt, 0, 0)
        );
        Make.Box(node, "touch area", room, middle).Add<HitArea>();
        // Needs View, so it comes after FigureView.Create.
        stand.turning = node.Add(new DragTurn { Target = stand.View.Figure });

        var buttonSize = new Vector2(MathF.Min(size.X * 0.86f, 380), ButtonHeight - 10);
        // A child of parent, not of the stand's node, so its place starts from at. In a stand 700
        // high it lies 285 below the middle, within the lowest 130.
        var button = Make.Picture(parent, "panels/button_green", buttonSize, at + new Vector2(0, (ButtonHeight - size.Y) / 2));
        button.BorderScale = buttonSize.Y / 100;
        stand.SelectButton = button.Node;
        var iconPlace = new Vector2((ButtonHeight - buttonSize.X) / 2 + 6, 5);
        // Arrow and lamp share one place, so only one of them may be enabled at a time; Show and
        // LightLamp see to that.
        stand.arrow = Make.Picture(button.Node, "icons/arrow_up", new Vector2(IconSize), iconPlace);
        stand.lamp = Make.Picture(button.Node, "effects/lamp_on", new Vector2(IconSize), iconPlace);
        Make.Text(
                button.Node,
                LocalText.Get("ゲーム/spotdiff/これ"),
                52,
                buttonSize - new Vector2(150, 30),
                new Vector2(IconSize / 2, 5),
                Make.InkOn("green")
            )
            .OneLine();
        button.Node.Add(new Switch { OnDown = onPress, OnUp = onPick });
        return stand;
    }

    public void Show(CubeFigure figure, Colour colour, bool canTurn)
    {
        Figure = figure;
        View.Show(figure, colour);
        // Must be set before ShowHeld, which reads it to hide the arrows of a figure that can't be
        // turned.
        turning.Enabled = canTurn;
        ShowHeld(false);
        lamp.Enabled = false;
        arrow.Enabled = true;
    }

    public void LightLamp()
    {
        arrow.Enabled = false;
        lamp.Enabled = true;
        lamp.Node.PunchScale(0.3f, 0.3f, 4);
    }

    public void OnPointerDown(PointerEvent e) => ShowHeld(true);

    public void OnPointerUp(PointerEvent e) => ShowHeld(false);

    /// <summary>At rest the arrows stay faintly, so that a child sees that the figure can be turned.</summary>
    private void ShowHeld(bool isHeld) =>
        rotationIndicator.Alpha =
            !turning.Enabled ? 0
            : isHeld ? 1
            : 0.45f;

    /// <summary>
    /// Shrinks the button on a press and restores its size when the pointer leaves. OnUp is called
    /// on a click, not on every release.
    /// </summary>
    private sealed class Switch : Component, IPointerDown, IPointerClick, IPointerExit
    {
        public required Action OnDown { get; init; }

        public required Action OnUp { get; init; }

        public void OnPointerDown(PointerEvent e)
        {
            Node.Zoom = 0.94f;
            OnDown();
        }

        public void OnPointerExit(PointerEvent e) => Node.Zoom = 1;

        public void OnPointerClick(PointerEvent e) => OnUp();
    }
}
