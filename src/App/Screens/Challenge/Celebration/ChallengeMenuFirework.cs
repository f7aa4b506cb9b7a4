/*
 * Plays one rocket as a single tween sequence: a trail climbs, then three rings swell and fade
 * above the start. Create builds the pictures once, invisible, and Show replays them at a new
 * place, so one object serves for many shots. The callback hands the firework back to the caller,
 * which may call Show again from there.
 */
namespace Brelvox.UI.Challenge;

/// <summary>A rocket that rises and bursts in rings.</summary>
public sealed class ChallengeMenuFirework : Component
{
    /// <summary>
    /// Both speeds are used as durations, so a larger value makes the shot slower.
    /// </summary>
    private const float explosionSpeed = 0.75f,
        fireUpSpeed = 1,
        fireDistance = 4 * Painter.WorldUnit;

    private static readonly string[] Colours = ["#ffd75e", "#ff8fa3", "#7fe6ff", "#a7e86b", "#d7a6ff"];

    private FireworkPart[] parts = [];
    private Image trail = null!;
    private Tween? shot;

    private sealed record FireworkPart(Image image, float delay);

    /// <param name="kind">Chooses its colours.</param>
    public static ChallengeMenuFirework Create(Node parent, int kind)
    {
        var firework = Make.Box(parent, "firework", Vector2.Zero).Add<ChallengeMenuFirework>();
        firework.trail = Props.Picture(firework.Node, "firework_trail", new Vector2(16, 170), new Vector2(0, -85));
        firework.trail.Alpha = 0;
        firework.parts =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(ring =>
                {
                    var image = Props.Picture(firework.Node, "firework_ring_tint", new Vector2(130 + ring * 90));
                    // Integer division gives rings 0 and 1 the same colour and ring 2 the next
                    // one: kind 4 takes colours 4, 4 and 0.
                    image.Colour = Colour.Hex(Colours[(kind + ring / 2) % Colours.Length]).WithAlpha(0);
                    return new FireworkPart(image, ring * 0.12f);
                }),
        ];
        return firework;
    }

    /// <param name="randomInterval">Seconds between the last spark and the callback.</param>
    public void Show(Vector2 position, Action<ChallengeMenuFirework, bool>? callback, float randomInterval)
    {
        // An earlier shot has to end first, or two sequences would move the same node.
        shot?.Kill();
        Node.Anchored = position;
        var flight = Tween
            .Sequence(this)
            .Append(Node.AnchoredYTo(position.Y + fireDistance, fireUpSpeed))
            .Join(trail.FadeTo(1, 0.9f * fireUpSpeed).From(0))
            .Append(trail.FadeTo(0, 1));
        foreach (var (image, delay) in parts)
            flight
                .Insert(fireUpSpeed + delay, image.FadeTo(1, explosionSpeed).From(0))
                .Join(image.Node.ScaleTo(1, 2 * explosionSpeed).From(0.3f).Ease(Ease.OutCubic))
                .Insert(fireUpSpeed + delay + explosionSpeed, image.FadeTo(0, explosionSpeed));
        // The last ring starts at 1.24 s and lasts 1.5 s, so the wait begins at 2.74 s.
        shot = flight.Wait(randomInterval).OnComplete(() => callback?.Invoke(this, false));
    }
}
