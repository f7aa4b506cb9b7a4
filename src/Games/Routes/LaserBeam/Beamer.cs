/*
 * Shows the robot and its lamp, which change pictures together between resting and firing. Create
 * aims the lamp and ends at rest; Fire switches both on, and they stay so until Rest.
 */
namespace Games.LaserBeam;

/// <summary>The little mining robot: its lamp points where the beam goes, and a tap on it fires.</summary>
public sealed class Beamer : Component
{
    private static readonly Vector2 Size = new(CellField.UsualCell);

    private Image beamerImage = null!,
        lamp = null!;
    private Vector2 beamerDirection;

    public static Beamer Create(Node parent, Vector2 at, Direction heading)
    {
        var beamer = Make.Box(parent, "beamer", Size, at).Add<Beamer>();
        beamer.beamerDirection = CellField.Way(heading);
        beamer.lamp = Make.Picture(beamer.Node, null, "lamp", Size * 1.15f);
        beamer.lamp.Node.Angle = beamer.beamerDirection.Degrees();
        beamer.lamp.CatchesPointer = false;
        // Set 20 back against the heading, so the robot stands behind its lamp's aim.
        beamer.beamerImage = Make.Picture(beamer.Node, null, "robot", Size * 0.8f, beamer.beamerDirection * -20);
        beamer.beamerImage.Node.Pulse(1.06f, 0.6f);
        // Both images were made without a picture, so this has to follow them.
        beamer.Show("");
        return beamer;
    }

    public void Fire()
    {
        Show("_on");
        // The lamp recoils against the beam and comes back.
        lamp.Node.PunchPosition(beamerDirection * -18, 0.3f, 2, 0);
    }

    public void Rest() => Show("");

    private void Show(string look)
    {
        beamerImage.Picture = GameArt.Get(this, "robot" + look);
        lamp.Picture = GameArt.Get(this, "lamp" + look);
    }
}
