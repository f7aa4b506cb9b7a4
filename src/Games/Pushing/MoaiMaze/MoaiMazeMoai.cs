/*
 * Shows a statue and animates it when pushed, with one picture for dozing and one for moving.
 * Create supplies the pictures and the walker's step time, from which the other durations follow,
 * so a statue has to be made through it. Subclasses replace Move and Collision but share Wake and
 * Doze.
 */
namespace Games.MoaiMaze;

/// <summary>A statue. It dozes until it is pushed.</summary>
public class MoaiMazeMoai : Component
{
    private const float QuickerThanWalker = 1.7f;

    private static readonly Vector2 WobbleReach = new(30, 15);

    private Image image = null!;
    private Picture staySprite = null!,
        moveSprite = null!;

    /// <summary>Seconds for a step of the walker.</summary>
    protected float BaseSpeed { get; private set; }

    private float Speed => BaseSpeed / QuickerThanWalker;

    private float HalfSpeed => Speed / 2;

    public static T Create<T>(Node parent, Picture staySprite, Picture moveSprite, float baseSpeed)
        where T : MoaiMazeMoai, new()
    {
        var size = new Vector2(CellField.UsualCell);
        var moai = Make.Box(parent, "moai", size).Add<T>();
        (moai.staySprite, moai.moveSprite, moai.BaseSpeed) = (staySprite, moveSprite, baseSpeed);
        moai.image = Make.Picture(moai.Node, staySprite, "image", size * 0.94f, new Vector2(0, 8));
        return moai;
    }

    public virtual Tween Move(Vector2 to)
    {
        Wake();
        // With a step of 0.3 seconds it waits about 0.18, while the walker leans in, then slides
        // for 0.18.
        return Tween
            .Sequence(this)
            .Wait(Speed)
            .Append(Node.AnchoredTo(to, Speed).Ease(Ease.OutExpo))
            .Join(image.Node.PunchScale(new Vector3(0.1f, -0.1f, 0), Speed, 1, 0))
            .Call(Doze);
    }

    /// <summary>It is pushed, but something is behind it.</summary>
    /// <param name="wallFlag">That is a wall or the board's edge.</param>
    public virtual Tween Collision(Direction way, bool wallFlag) => Wobble(CellField.Way(way) * WobbleReach);

    protected void Wake() => image.Picture = moveSprite;

    protected void Doze() => image.Picture = staySprite;

    /// <summary>
    /// Both targets are worked out before anything moves, so the second Node.Anchored is still the
    /// resting place and the statue ends where it began. The whole takes two Speeds.
    /// </summary>
    protected Tween Wobble(Vector2 offset) =>
        Tween
            .Sequence(this)
            .Wait(HalfSpeed)
            .Append(Node.AnchoredTo(Node.Anchored + offset, Speed).Ease(Ease.InOutExpo))
            .Append(Node.AnchoredTo(Node.Anchored, HalfSpeed).Ease(Ease.OutCirc));
}
