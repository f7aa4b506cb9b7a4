using Games.Kit.Paths;

namespace Games.JunbanPlane;

/// <summary>A place that undo leads back to, with the piece of trail that was laid there.</summary>
public sealed class Turn(Vector2 position, Vector2? cloudCollider)
{
    public Vector2 Position => position;

    /// <summary>It lies a turn behind the plane. The first turn has none.</summary>
    public Vector2? CloudCollider => cloudCollider;

    /// <summary>The line from the cloud to here is solid.</summary>
    public Vector2? LineEnd { get; set; }

    /// <summary>Passed while this was the newest turn.</summary>
    public int Gates { get; set; }
}

/// <summary>The plane follows a finger in small steps. Storms, its own trail and every gate but the next one stop it.</summary>
public sealed class SkyFlight(SkyLevel level)
{
    public const float CloudRadius = 0.35f;

    private const float Nearest = 0.5f,
        Farthest = 7,
        Step = 1f / 3,
        HalfLine = 0.15f,
        LeastStride = 0.25f;

    /// <summary>More than one unit of flight lies between two clouds.</summary>
    private const int StepsPerCloud = 4;

    private readonly List<Turn> turns = [new(level.Start, null)];
    private Turn? open;
    private int steps;

    public Vector2 ObjPos { get; private set; } = level.Start;

    /// <summary>Where the next cloud will lie.</summary>
    public Vector2 PrevColliderPos { get; private set; } = level.Start;

    public int NextCheckPoint { get; private set; } = 1;

    public IReadOnlyList<Turn> Turns => turns;

    public bool HasArrived => NextCheckPoint > level.Gates.Length;

    /// <summary>Flies up to one step beyond the finger, or until something is in the way.</summary>
    public void Follow(Vector2 finger)
    {
        var distance = Vector2.Distance(ObjPos, finger);
        if (distance is < Nearest or > Farthest)
            return;
        var dxy = (finger - ObjPos) / distance * Step;
        for (var travelled = 0f; travelled <= distance && !HasArrived && TryToMovePointer(dxy); travelled += Step)
        {
            var prev = ObjPos;
            ObjPos += dxy;
            NextHitProcessing();
            if (++steps >= StepsPerCloud && Vector2.Distance(PrevColliderPos, ObjPos) > LeastStride)
                LayTrail(prev);
        }
    }

    /// <summary>Back to the turn before the newest. The gates passed since then are closed again.</summary>
    public void UndoBack()
    {
        if (turns is not [.., var before, var newest])
            return;
        ObjPos = before.Position;
        PrevColliderPos = newest.CloudCollider!.Value;
        NextCheckPoint -= before.Gates + newest.Gates;
        before.Gates = steps = 0;
        open = null;
        turns.Remove(newest);
    }

    /// <summary>A line of the trail is thinner than a step, so the middle of the step is looked at too.</summary>
    private bool TryToMovePointer(Vector2 dxy) => IsFree(ObjPos + dxy / 2) && IsFree(ObjPos + dxy);

    /// <summary>The foremost thing at a place decides: a gate, a cloud, a line, a storm. What the plane is in, it may fly on through.</summary>
    private bool IsFree(Vector2 place)
    {
        if (!Area.At(Vector2.Zero, level.Size).Contains(place))
            return false;
        if (GateAt(place) is { } gate)
            return gate == NextCheckPoint || gate == GateAt(ObjPos);
        if (turns.FindLast(turn => IsInCloud(turn, place)) is { } clouded)
            return clouded == open || IsInCloud(clouded, ObjPos);
        if (turns.FindLast(turn => IsOnLine(turn, place)) is { } lined)
            return IsOnLine(lined, ObjPos);
        return level.Storms.All(storm => Vector2.Distance(storm, place) > SkyLevel.StormRadius);
    }

    private static bool IsInCloud(Turn turn, Vector2 place) =>
        turn.CloudCollider is { } cloud && Vector2.Distance(cloud, place) <= CloudRadius;

    private static bool IsOnLine(Turn turn, Vector2 place) =>
        turn is { CloudCollider: { } from, LineEnd: { } to } && Polyline.Distance(place, from, to) <= HalfLine;

    private int? GateAt(Vector2 place) =>
        Array.FindIndex(level.Gates, gate => Vector2.Distance(gate, place) <= SkyLevel.GateRadius) is var index and >= 0
            ? index + 1
            : null;

    private void NextHitProcessing()
    {
        if (GateAt(ObjPos) != NextCheckPoint)
            return;
        turns[^1].Gates++;
        NextCheckPoint++;
    }

    private void LayTrail(Vector2 prev)
    {
        open?.LineEnd = PrevColliderPos;
        open = new Turn(ObjPos, PrevColliderPos);
        turns.Add(open);
        PrevColliderPos = prev;
        steps = 0;
    }
}
