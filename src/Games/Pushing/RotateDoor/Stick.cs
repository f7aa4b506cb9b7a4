/*
 * Draws one revolving door with four arms on a common node, of which Show reveals those that
 * exist. Rotation and shaking turn that node, while hub and bolt stay still. Since the arms are
 * shown in their final position, PerformRotation starts a quarter turn back and ends at angle 0.
 */
namespace Games.RotateDoor;

/// <summary>A revolving door, seen from above.</summary>
public sealed class Stick : Component
{
    private const float TurnSeconds = 0.25f,
        ShakeSeconds = 0.5f,
        ShakeDegrees = 1.5f,
        WiggleDegrees = 7;

    private static readonly Vector2 ArmSize = new(182, 50);

    private readonly Dictionary<Arm, Node> arms = [];
    private Node doors = null!;

    /// <summary>
    /// Read once, in OnCreated; a later change does not recolour the door.
    /// </summary>
    public Colour Paint { get; set; }

    /// <summary>At rest, with these arms.</summary>
    public void Show(Func<Arm, bool> has)
    {
        // Also ends the endless wiggle of FirstTimeShakingAnim, which would keep turning the arms.
        doors.KillTweens();
        doors.Angle = 0;
        foreach (var (arm, node) in arms)
            node.SetActive(has(arm));
    }

    /// <summary>Swings into the position that is shown.</summary>
    public Tween PerformRotation(bool clockwise) => doors.SpinTo(0, TurnSeconds).From(clockwise ? 90 : -90);

    public Tween DoPunchRotation() => doors.PunchAngles(new Vector3(0, 0, ShakeDegrees), ShakeSeconds);

    /// <summary>Shows that it can turn, until it is shown anew.</summary>
    public void FirstTimeShakingAnim() =>
        Tween.Sequence(doors).Append(doors.PunchAngles(new Vector3(0, 0, WiggleDegrees), 0.9f, 5)).Wait(1.2f).Loop();

    protected override void OnCreated()
    {
        doors = new Node("doors", Node);
        foreach (var arm in Doors.Arms)
        {
            var image = Make.Picture(doors, GameArt.Get(this, "arm_tint"), $"{arm}", ArmSize);
            image.Colour = Paint;
            // The middle of the arm's inner end, so that it turns about the hub.
            image.Node.Pivot = new Vector2(0, 0.5f);
            // Left is 180, Up 90, Right 0 and Down -90 degrees.
            image.Node.Angle = 180 - 90 * (int)arm;
            arms[arm] = image.Node;
        }
        Make.Picture(Node, GameArt.Get(this, "hub_tint"), "hub", new Vector2(84)).Colour = Paint;
        Make.Picture(Node, GameArt.Get(this, "bolt"), "bolt", new Vector2(84));
    }
}
