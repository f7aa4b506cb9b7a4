/*
 * Shows a mirror that turns by quarter turns and reports taps through Tapped without turning by
 * itself. Create brings it to its pose at once, while Turn animates each later step. NowAngle is
 * the angle the wall is heading for, even while it is still turning.
 */
namespace Games.LaserBeam;

/// <summary>A mirror on its turntable.</summary>
public class LaserBeamAnimateController : Component, IPointerClick
{
    private const int Rising = 45,
        QuarterTurn = 90;

    private const float PunchSeconds = 0.2f;

    private static readonly Vector2 Size = new(CellField.UsualCell);

    private Node wall = null!;
    private Image glint = null!;

    public event Action? Tapped;

    public int NowAngle { get; private set; } = Rising;

    /// <summary>Holds the mirror; it can be wiggled without a turn.</summary>
    public Node Mount { get; private set; } = null!;

    protected virtual float TurnSeconds => 0.2f;

    public static LaserBeamAnimateController Create(Node parent, Vector2 at, int pose) =>
        Create<LaserBeamAnimateController>(parent, at, pose);

    /// <summary>With the pictures of the game that the class belongs to.</summary>
    public static T Create<T>(Node parent, Vector2 at, int pose)
        where T : LaserBeamAnimateController, new()
    {
        var mirror = Make.Box(parent, "mirror", Size, at).Add<T>();
        mirror.Node.Add<HitArea>();
        Make.Picture(mirror.Node, GameArt.Get(mirror, "turntable"), "turntable", Size);
        mirror.Mount = new Node("mount", mirror.Node);
        mirror.wall = Make.Picture(mirror.Mount, GameArt.Get(mirror, "mirror"), "wall", Size).Node;
        mirror.wall.Angle = mirror.NowAngle;
        // Each pose is one quarter turn on from the rising 45 degrees, so pose 1 stands at 135.
        for (var turn = 0; turn < pose; turn++)
            mirror.TurnNow();
        mirror.glint = Make.Picture(mirror.Node, "effects/glow", Size);
        mirror.glint.Alpha = 0;
        return mirror;
    }

    public void OnPointerClick(PointerEvent e) => Tapped?.Invoke();

    public Tween Turn()
    {
        // Runs 45, 135, 225, 315 and back to 45.
        NowAngle = (NowAngle + QuarterTurn) % 360;
        // A turn still under way is dropped, and the wall goes on from where it stands to the new
        // angle.
        wall.KillTweens();
        // The punch is on the mount, so stopping the wall's tweens does not cut it short.
        Mount.PunchScale(0.12f, PunchSeconds, 1, 0);
        return wall.TurnTo(NowAngle, TurnSeconds);
    }

    /// <summary>The beam has struck it.</summary>
    public void Glint() => glint.FadeTo(0, 0.4f).From(1);

    private void TurnNow() => wall.Angle = NowAngle += QuarterTurn;
}
