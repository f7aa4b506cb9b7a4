/*
 * Flies one ship picture along a straight line while its opacity flickers. Create puts the
 * component on the picture's own node, which is why Show can find the Image there. Show picks a
 * new look, place and heading, and may be called again from its callback.
 */
namespace Brelvox.UI.Challenge;

/// <summary>A little ship that flickers across the sky.</summary>
public sealed class ChallengeMenuSpaceship : Component
{
    private static readonly string[] spriteSpaceshipTypes = ["planets/ufo", "rockets/rocket_01_body"];

    private Tween? flight;

    public static ChallengeMenuSpaceship Create(Node parent)
    {
        var spaceship = Make.Ornament(parent, spriteSpaceshipTypes[0], 130);
        spaceship.Alpha = 0;
        return spaceship.Node.Add<ChallengeMenuSpaceship>();
    }

    /// <param name="speed">The seconds of the flight.</param>
    public void Show(Vector2 position, float angle, Action<ChallengeMenuSpaceship>? callback, float distance, float speed)
    {
        flight?.Kill();
        var spaceship = Get<Image>()!;
        spaceship.Picture = Make.Art(spriteSpaceshipTypes[Chance.Below(spriteSpaceshipTypes.Length)]);
        (Node.Anchored, Node.Angle) = (position, angle);
        // The direction is the up vector turned by the angle: 0 gives (0, 1) and 90 gives (-1, 0).
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        // The fades take 0.1 + 4 × 0.2 + 0.1 of the duration, so they end together with the move.
        var flicker = Tween.Sequence(this).Append(spaceship.FadeTo(1, 0.1f * speed));
        foreach (var alpha in (float[])[0.6f, 1, 0.6f, 1])
            flicker.Append(spaceship.FadeTo(alpha, 0.2f * speed));
        flight = flicker
            .Append(spaceship.FadeTo(0, 0.1f * speed))
            .Insert(0, Node.MoveBy(new Vector2(-sin, cos) * distance, speed).Ease(Ease.Linear))
            .OnComplete(() => callback?.Invoke(this));
    }
}
