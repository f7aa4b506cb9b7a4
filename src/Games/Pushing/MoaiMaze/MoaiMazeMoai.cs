namespace Games.MoaiMaze;

/// <summary>A statue. It dozes until it is pushed.</summary>
public sealed class MoaiMazeMoai : Component
{
    private const float QuickerThanWalker = 1.7f;

    private static readonly Vector2 WobbleReach = new(30, 15);

    private Image image = null!;
    private Picture staySprite = null!,
        moveSprite = null!;
    private float speed;

    private float HalfSpeed => speed / 2;

    /// <param name="baseSpeed">Seconds for a step of the walker.</param>
    public static MoaiMazeMoai Create(Node parent, Picture staySprite, Picture moveSprite, float baseSpeed)
    {
        var size = new Vector2(CellField.UsualCell);
        var moai = Make.Box(parent, "moai", size).Add<MoaiMazeMoai>();
        (moai.staySprite, moai.moveSprite, moai.speed) = (staySprite, moveSprite, baseSpeed / QuickerThanWalker);
        moai.image = Make.Picture(moai.Node, staySprite, "image", size * 0.94f, new Vector2(0, 8));
        return moai;
    }

    public Tween Move(Vector2 to)
    {
        image.Picture = moveSprite;
        return Tween
            .Sequence(this)
            .Wait(speed)
            .Append(Node.AnchoredTo(to, speed).Ease(Ease.OutExpo))
            .Join(image.Node.PunchScale(new Vector3(0.1f, -0.1f, 0), speed, 1, 0))
            .Call(() => image.Picture = staySprite);
    }

    /// <summary>It is pushed, but something is behind it.</summary>
    public Tween Collision(Direction way) =>
        Tween
            .Sequence(this)
            .Wait(HalfSpeed)
            .Append(Node.AnchoredTo(Node.Anchored + CellField.Way(way) * WobbleReach, speed).Ease(Ease.InOutExpo))
            .Append(Node.AnchoredTo(Node.Anchored, HalfSpeed).Ease(Ease.OutCirc));
}
