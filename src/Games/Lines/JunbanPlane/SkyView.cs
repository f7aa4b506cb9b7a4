/*
 * Draws a level and keeps its pictures in step with a SkyFlight. The constructor lays out what
 * stands still, and Show then brings plane, trail, clouds and rings up to date by comparing the
 * flight with what is already drawn. Show must therefore follow each move and each undo. Turning
 * is separate: Aim only notes the wanted angle, and PlaneRotationLookTowardInput starts the turn.
 */
namespace Games.JunbanPlane;

/// <summary>The pictures of a level: storms, trail, rings and the plane.</summary>
public sealed class SkyView
{
    /// <summary>A unit of the level on the canvas, before the sky is fitted to the panel.</summary>
    public const float Unit = 44;

    private const float PlaneSize = 2.3f * Unit,
        HeldZoom = 1.3f,
        TurnSeconds = 0.07f,
        FrameSeconds = 0.15f;

    /// <summary>A finger that rests on the plane does not spin it.</summary>
    private const float LeastAim = 0.4f;

    private readonly Component owner;
    private readonly Node clouds;
    private readonly Line trail;
    private readonly List<Image> gates = [];
    private readonly List<Node> puffs = [];
    private readonly Image plane;
    private readonly Tween idle;
    private float wantedAngle,
        angle;
    /// <summary>
    /// How many rings are drawn as passed, which is one less than the flight's next gate number.
    /// </summary>
    private int passed;

    public SkyView(Component owner, SkyLevel level)
    {
        this.owner = owner;
        var sky = owner.Node;
        sky.Add(new RoundBox { Colour = Colour.White.WithAlpha(0.2f), Radius = Unit });
        foreach (var (index, at) in level.Storms.Index())
        {
            // Slightly wider than the circle that stops the plane: 2.15 against 2 radii, or about
            // 142 against 132 on the canvas.
            var storm = Put(sky, "storm", 2.15f * SkyLevel.StormRadius * Unit, at).Node;
            storm.Rock(3, 1.3f + index % 3 * 0.25f);
        }
        clouds = new Node("lineColliders", sky);
        trail = clouds.Add(new Line { Colour = Colour.White, Width = 0.25f * Unit });
        foreach (var (index, at) in level.Gates.Index())
        {
            var gate = Put(sky, "gate", 2.1f * SkyLevel.GateRadius * Unit, at);
            Make.Text(gate.Node, $"{index + 1}", Unit, gate.Node.Size, new Vector2(0, 2), Make.Ink).OneLine();
            gates.Add(gate);
        }
        plane = Put(sky, "plane_1", PlaneSize, level.Start);
        // The second picture is listed twice, so it stays for 0.3 seconds and the first for 0.15.
        idle = GameArt.Loop(owner, plane, FrameSeconds, "plane_1", "plane_2", "plane_2");
    }

    public void Select(bool isHeld) => plane.Node.Zoom = isHeld ? HeldZoom : 1;

    public void Aim(Vector2 way)
    {
        if (way.Length() > LeastAim)
            wantedAngle = LookAt.Angle(way, Vector2.UnitY);
    }

    public void PlaneRotationLookTowardInput()
    {
        // Without a new angle no tween is started.
        if (angle == wantedAngle)
            return;
        angle = wantedAngle;
        plane.Node.TurnTo(angle, TurnSeconds);
    }

    public void Show(SkyFlight flight)
    {
        plane.Node.Anchored = flight.ObjPos * Unit;
        // The first turn is the starting place and has no cloud.
        var laid = flight.Turns.Skip(1).Select(turn => turn.CloudCollider!.Value).ToList();
        // The line runs through the clouds, then the place of the next cloud, and ends at the
        // plane.
        trail.Set([.. laid.Append(flight.PrevColliderPos).Append(flight.ObjPos).Select(place => place * Unit)]);
        // The trail changes only at its end, so comparing counts is enough: after an undo the
        // newest clouds go, and below only the added ones are made and popped in.
        while (puffs.Count > laid.Count)
        {
            puffs[^1].Destroy();
            puffs.RemoveAt(puffs.Count - 1);
        }
        foreach (var place in laid.Skip(puffs.Count))
        {
            puffs.Add(Put(clouds, "cloud", 2.8f * SkyFlight.CloudRadius * Unit, place).Node);
            puffs[^1].ScaleTo(1, 0.25f).From(0.3f).Ease(Ease.OutBack);
        }
        // Reopens rings from the last one back: with two passed and gate 1 next again, ring 2 and
        // then ring 1 change.
        while (passed > flight.NextCheckPoint - 1)
            gates[--passed].Picture = Art("gate");
        for (; passed < flight.NextCheckPoint - 1; passed++)
        {
            gates[passed].Picture = Art("gate_passed");
            gates[passed].Node.PunchScale(0.35f, 0.4f, 3);
        }
    }

    public void Celebrate()
    {
        const float WaveSeconds = 0.5f;
        idle.Kill();
        plane.Node.TurnBy(360, 0.7f);
        // The wave runs along the trail from its oldest cloud: with ten clouds, one starts every
        // 0.05 seconds.
        foreach (var (index, puff) in puffs.Index())
            puff.PunchScale(0.6f, 0.3f, 1).Delay(WaveSeconds * index / puffs.Count);
    }

    private Picture Art(string name) => GameArt.Get(owner, name);

    private Image Put(Node parent, string name, float size, Vector2 at) =>
        Make.Picture(parent, Art(name), name, new Vector2(size), at * Unit);
}
