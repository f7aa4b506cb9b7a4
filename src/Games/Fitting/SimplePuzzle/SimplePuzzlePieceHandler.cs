using Games.Kit.Dragging;

namespace Games.SimplePuzzle;

/// <summary>A piece that the child lays. A tap turns it while it is in the tray; while it is carried, its shadow keeps its place.</summary>
public sealed class SimplePuzzlePieceHandler : Component
{
    public const float TurnSeconds = 5 / 30f;
    public const float FaceSize = 104;

    /// <summary>Held by a tab, a piece would lie over one cell and be dropped on the next.</summary>
    private static readonly Vector2 FurthestGrip = new(50);

    private static readonly Colour ShadowColour = new(0.3f, 0.3f, 0.3f, 0.3f);

    private PiecePicture picture = null!;
    private Node? shadow;
    private bool isLooping;

    public required int Pindex { get; init; }
    public required Sides Sides { get; init; }
    public required Colour Colour { get; init; }

    /// <summary>Quarters clockwise.</summary>
    public int Turn { get; set; }

    public Draggable Drag { get; private set; } = null!;

    public void SetUp(Node board, Func<bool> takesMoves)
    {
        Node.Add<HitArea>();
        Drag = Node.Add(
            new Draggable
            {
                Board = board,
                IsFree = () => !isLooping && takesMoves(),
                Grip = pressed => Vector2.Clamp(pressed, -FurthestGrip, FurthestGrip),
            }
        );
        Drag.Tapped += Rotate;
        Drag.Lifted += LeaveShadow;
        Drag.Released += () => shadow.OrNull()?.Destroy();
        picture = PiecePicture.Create(Node, Sides.Turned(Turn), Colour);
        DragFace.Create(Node, Drag, FaceSize);
    }

    private void Rotate()
    {
        if (!Drag.IsHome)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_KAITEN);
        Turn = (Turn + 1) % 4;
        isLooping = true;
        picture.Show(Sides.Turned(Turn), Colour);
        picture.Node.SpinTo(0, TurnSeconds).From(90).Ease(Ease.Linear).OnComplete(() => isLooping = false);
    }

    private void LeaveShadow()
    {
        shadow = PiecePicture.Create(Drag.Seat, Sides.Turned(Turn), Colour).Node;
        shadow.Get<Image>()!.Colour = ShadowColour;
    }
}
