namespace Games.ShadowBox;

/// <summary>The ghost with the torch. Its object stands where the light comes out.</summary>
public sealed class LampGhost : Component
{
    private const string First = "FirstPopUp",
        Short = "PopUpOnly",
        Idle = "Idle";

    /// <summary>The picture's size in units of the room.</summary>
    private const float Size = 3;

    /// <summary>Where the torch's glass is in the picture.</summary>
    private static readonly Vector2 Glass = new(0.93f, 0.56f);

    private ClipPlayer playerAnimator = null!;
    private Image playerImg = null!;

    public bool IsPoppingUp => playerAnimator is { IsPlaying: true, State: First or Short };

    public static LampGhost Create(Node board)
    {
        var node = new Node("ghost", board);
        var ghost = node.Add<LampGhost>();
        ghost.playerImg = Make.Picture(node, null, "picture", Vector2.Zero);
        var body = ghost.playerImg.Node;
        ghost.playerAnimator = node.Add<ClipPlayer>()
            .Add(
                First,
                clip =>
                    clip.Append(body.ScaleTo(1, 0.4f).From(0).Ease(Ease.OutBack))
                        .Append(body.TurnTo(10, 0.3f).Ease(Ease.InOutSine))
                        .Append(body.TurnTo(-10, 0.4f).Ease(Ease.InOutSine))
                        .Append(body.TurnTo(0, 0.3f).Ease(Ease.InOutSine))
                        .Append(body.PunchScale(0.1f, 0.3f, 2)),
                next: Idle
            )
            .Add(Short, clip => clip.Append(body.ScaleTo(1, 0.4f).From(0).Ease(Ease.OutBack)), next: Idle)
            .Add(
                Idle,
                clip => clip.Append(body.TurnTo(4, 1).Ease(Ease.InOutSine)).Append(body.TurnTo(0, 1).Ease(Ease.InOutSine)),
                next: Idle
            );
        return ghost;
    }

    /// <param name="lamp">On the canvas.</param>
    /// <param name="unit">The length of a unit of the room on the canvas.</param>
    public void Stand(Vector2 lamp, bool facesLeft, float unit)
    {
        playerAnimator.Speed = 1;
        playerAnimator.Play(Idle);
        Node.Anchored = Node.Parent!.ToLocal(lamp);
        Node.Scale = new Vector3(facesLeft ? -1 : 1, 1, 1);
        playerImg.Picture = GameArt.Get(this, "ghost");
        playerImg.Colour = Colour.White;
        var body = playerImg.Node;
        body.Size = new Vector2(Size * unit);
        body.Anchored = (new Vector2(0.5f) - Glass) * body.Size;
        body.Zoom = 1;
        body.Angle = 0;
    }

    public void Hide() => playerImg.Node.Zoom = 0;

    /// <summary>It appears and waves its torch about.</summary>
    public Tween FirstPopUp() => playerAnimator.Play(First);

    public void PopUpOnly() => playerAnimator.Play(Short);

    public void HoldStill() => playerAnimator.Speed = 0;

    public void Smile() => playerImg.Picture = GameArt.Get(this, "ghost_proud");

    public void FadeOut() => playerImg.FadeTo(0, 0.25f);
}
