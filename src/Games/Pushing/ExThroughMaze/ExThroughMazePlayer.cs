/*
 * Shows the turning piece with two pivots at its centre cell: one carries the body, the other its
 * shadow. SetPlayer makes both and must run before any other method here. The shape is laid out
 * once, at angle 0, and from then on only the pivots turn, in step with each other.
 */
using Games.ThroughMaze;

namespace Games.ExThroughMaze;

/// <summary>A wind-up toy that hops into the air to turn. Its face is the hub, and stays upright.</summary>
public sealed class ExThroughMazePlayer : ThroughMazePlayer
{
    /// <summary>
    /// A whole turn lasts 0.06 + 0.1 + 0.06 + 0.06 = 0.28 seconds, as joined tweens run alongside
    /// the one before them.
    /// </summary>
    private const float Quarter = 90,
        CogSeconds = 7,
        Beat = 0.06f,
        RiseSeconds = 0.1f,
        Crouched = 0.8f,
        Risen = 1.25f,
        ShakeSeconds = 0.5f,
        ShakeStrength = 16;

    private const int ShakeVibrations = 30;

    /// <summary>
    /// Applied to the shadow's pivot and not inside it, so the shadow falls to the same side at
    /// every angle.
    /// </summary>
    private static readonly Vector2 ShadowOffset = new(8, -14);

    private Node center = null!,
        shadowRect = null!;

    public void SetPlayer(int playerType, Colour colour)
    {
        var shape = TurningShapes.GetPlayerPosList(playerType, 0);
        var (x, y) = TurningShapes.CentreOf(playerType);
        // Rows count downwards and node positions upwards, hence the minus. A centre of (0, 1)
        // puts the hub one Cell below the anchor.
        var hub = new Vector2(x, -y) * Cell;
        SetPlayer(shape, colour, (x, y));
        center = new Node("center", Node) { Anchored = hub };
        center.MoveFirst();
        Body.SetParent(center, keepPlace: false);
        // Takes back the offset of the pivot, so the cells stay where they were and the body turns
        // about its centre cell instead of its anchor.
        Body.Anchored = -hub;
        // Cogs next to each other in the list turn opposite ways. A full linear turn ends as it
        // began, so the loop shows no jerk.
        foreach (var (number, cog) in Body.Children.Where(part => part.Name == "spots").Index())
            cog.TurnBy(number % 2 == 0 ? 360 : -360, CogSeconds).Ease(Ease.Linear).Loop();
        shadowRect = new Node("shadow", Node) { Anchored = hub + ShadowOffset };
        // Comes after the same call for center, which puts the shadow beneath the body.
        shadowRect.MoveFirst();
        shadowRect.Group().Alpha = 0.25f;
        CellBlob.Create(shadowRect, shape, Cell, Make.Ink, Make.Ink, Make.Ink).Anchored = -hub;
    }

    public void RotateImmediately(int angle) => center.Angle = shadowRect.Angle = angle * Quarter;

    /// <param name="inMidAir">Called as the turn itself begins.</param>
    public Tween RotateAnimation(int angle, Action inMidAir) =>
        Tween
            .Sequence(this)
            .Append(center.ScaleTo(Crouched, Beat).Ease(Ease.Linear))
            .Append(center.ScaleTo(Risen, RiseSeconds).Ease(Ease.Linear))
            .Join(shadowRect.ScaleTo(Crouched, RiseSeconds).Ease(Ease.Linear))
            .Call(inMidAir)
            .Append(center.TurnTo(angle * Quarter, Beat).Ease(Ease.Linear))
            .Join(shadowRect.TurnTo(angle * Quarter, Beat).Ease(Ease.Linear))
            .Append(center.ScaleTo(1, Beat).Ease(Ease.Linear))
            .Join(shadowRect.ScaleTo(1, Beat).Ease(Ease.Linear));

    /// <summary>
    /// Shakes the outer node, so body and shadow move together and the pivots keep their angle.
    /// </summary>
    public Tween NotRotate()
    {
        StartPainReaction();
        return Node.ShakePosition(ShakeStrength, ShakeSeconds, ShakeVibrations);
    }

    /// <summary>
    /// Only hides it: the node remains, so later calls that turn it still find it.
    /// </summary>
    public void DeleteShadow() => shadowRect.SetActive(false);
}
