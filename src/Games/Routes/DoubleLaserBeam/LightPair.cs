/*
 * Draws one laser of the board as a lighthouse, a beam and a boat, and plays what happens to them
 * in a shot. Create builds the nodes, Fire lights the tower, and then either FlashDiamond or
 * CallOut answers for the boat. Rest puts out the beam and both pictures, ready for the next turn
 * or shot.
 */
using Games.Kit.Beams;

namespace Games.DoubleLaserBeam;

/// <summary>A lighthouse, its beam, and the boat that waits for it. They share a colour and a sign.</summary>
public sealed class LightPair : Component
{
    private const int BeamOrder = 1,
        FigureOrder = 2,
        Blinks = 5;

    private const float FadeSeconds = 0.3f,
        BlinkSeconds = 0.1f;

    private static readonly Vector2 Size = new(CellField.UsualCell);

    /// <summary>
    /// Chosen by the laser's index modulo the length, so a third laser would look like the first.
    /// </summary>
    private static readonly (string Sign, Colour Light)[] Looks =
    [
        ("sun", Colour.Hex("#ffa62b")),
        ("moon", Colour.Hex("#3fe3ff")),
    ];

    private string sign = "";
    private Image tower = null!,
        boat = null!,
        shiningGoal = null!;
    private Node beamer = null!,
        goal = null!;
    private Tween? flash;

    public Beam Beam { get; private set; } = null!;

    public static LightPair Create(Node parent, CellField cells, Laser laser, int index)
    {
        var pair = new Node($"Laser{index}", parent).Add<LightPair>();
        // The pictures let taps through, so they can't keep them from the mirrors.
        pair.Node.Group().CatchesPointer = false;
        (pair.sign, var light) = Looks[index % Looks.Length];
        pair.Beam = Beam.Create(pair.Node, light);
        pair.Beam.HintColour = light;
        pair.Beam.Node.Add<DrawOrder>().Order = BeamOrder;
        pair.beamer = Make.Box(pair.Node, $"Beamer{index}", Size, cells.At(laser.Start));
        pair.goal = Make.Box(pair.Node, $"Goal{index}", Size, cells.At(laser.Goal));
        // Comes last: SetUp draws into both boxes, and its call of Rest needs the beam and the
        // sign.
        pair.SetUp(CellField.Way(laser.Heading), light);
        return pair;
    }

    /// <param name="order">Null: back among the others.</param>
    public void Lift(int? order) => beamer.GetOrAdd<DrawOrder>().Order = goal.GetOrAdd<DrawOrder>().Order = order ?? FigureOrder;

    public void Fire()
    {
        // The beam may still be in its hint look; a shot is drawn as real light.
        Beam.IsHint = false;
        tower.Picture = Art("lighthouse", "_on");
        tower.Node.PunchScale(0.18f, 0.3f, 2);
    }

    /// <summary>The light has reached the boat.</summary>
    public void FlashDiamond()
    {
        boat.Picture = Art("boat", "_on");
        goal.PunchScale(0.25f, 0.5f, 3);
        // An earlier flash would otherwise go on changing the same alpha.
        flash?.Kill();
        // The rays fade in and then blink for 2 * 5 - 1 = 9 passes. The odd number makes the last
        // pass end at 0, so they are hidden again afterwards.
        flash = Tween
            .Sequence(this)
            .Append(shiningGoal.FadeTo(1, FadeSeconds))
            .Append(shiningGoal.FadeTo(0, BlinkSeconds).Loop(2 * Blinks - 1, Loops.Yoyo));
    }

    /// <summary>The light went past: "here I am!"</summary>
    public void CallOut() => goal.PunchAngles(new Vector3(0, 0, 14), 0.7f, 6);

    public void Rest()
    {
        Beam.Clear();
        tower.Picture = Art("lighthouse");
        boat.Picture = Art("boat");
    }

    private void SetUp(Vector2 way, Colour light)
    {
        var pointer = Make.Picture(beamer, GameArt.Get(this, "pointer"), "pointer", Size * 1.2f);
        pointer.Colour = light;
        pointer.Node.Angle = way.Degrees();
        // Set back a little against the beam's direction. It has no picture until Rest gives it
        // one, as does the boat.
        tower = Make.Picture(beamer, null, "tower", Size * 0.8f, way * -20);
        Make.Picture(goal, "effects/glow", Size * 1.7f).Colour = light.WithAlpha(0.7f);
        shiningGoal = Make.Picture(goal, "effects/rays", Size * 1.9f);
        shiningGoal.Alpha = 0;
        boat = Make.Picture(goal, null, "boat", Size * 0.96f);
        boat.Node.Rock(4, 1.3f);
        Lift(null);
        Rest();
    }

    private Picture Art(string figure, string state = "") => GameArt.Get(this, $"{figure}_{sign}{state}");
}
