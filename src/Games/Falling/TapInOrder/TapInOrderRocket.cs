/*
 * Draws the rocket and its beam and plays the shot and the final flight. A shot moves the node
 * itself under the target, so the rocket stays below that column until it is moved again. The beam
 * is a child and moves along.
 */
namespace Games.TapInOrder;

/// <summary>The rocket below the rocks. It wears the colour that comes next, and shoots from below the column last tapped.</summary>
public sealed class TapInOrderRocket : Component
{
    public const float Size = 170,
        ShotSeconds = 0.05f;
    private const float BeamWidth = 44,
        Afterglow = 0.12f;

    private Image rocketImage = null!,
        beamImage = null!;

    public void SetRocketColor(int colour) => rocketImage.Picture = GameArt.Get(this, $"rocket_{colour}");

    /// <param name="target">In the coordinates that the rocket stands in.</param>
    public void ShootAnimation(Vector2 target)
    {
        Node.X = target.X;
        // The fade of an earlier shot would otherwise go on and dim this one.
        beamImage.Node.KillTweens();
        beamImage.Node.Size = new Vector2(BeamWidth, target.Y - Node.Y);
        // The beam is placed by its middle: from -365 to a target at 100 it is 465 long and sits
        // at 232.5, so it starts at the rocket's centre.
        beamImage.Node.Y = beamImage.Node.Size.Y / 2;
        beamImage.Alpha = 1;
        beamImage.FillTo(1, ShotSeconds).From(0);
        beamImage.FadeTo(0, Afterglow).Delay(ShotSeconds);
        rocketImage.Node.PunchPosition(new Vector2(0, -14), Afterglow, vibrations: 1, elasticity: 0);
    }

    public void CompleteRocketAnimation()
    {
        var fire = Make.Picture(
            Node,
            GameArt.Get(this, "fire"),
            "fire",
            new Vector2(Size * 0.6f),
            new Vector2(0, -Size * 0.62f)
        ).Node;
        fire.MoveFirst();
        // Flickers without end; as a child the fire flies off with the rocket.
        fire.ScaleYTo(1.3f, 0.07f).Loop(Loops.Yoyo);
        Tween
            .Sequence(this)
            .Append(Node.ScaleYTo(0.85f, 0.3f).Ease(Ease.OutExpo))
            .Append(Node.ScaleYTo(1, 0.15f).Ease(Ease.OutBounce))
            .Join(Node.MoveYTo(Node.Y + 1500, 1.1f).Ease(Ease.OutCubic));
    }

    protected override void OnCreated()
    {
        // Taps pass through, also where the beam covers rocks.
        Node.Group().CatchesPointer = false;
        // Made before the rocket's picture, so that it lies behind it.
        beamImage = Make.Picture(Node, GameArt.Get(this, "beam"), "beam", Vector2.Zero);
        beamImage.FillWay = FillWay.Up;
        rocketImage = Make.Picture(Node, GameArt.Get(this, "rocket_1"), "rocket", new Vector2(Size));
    }
}
