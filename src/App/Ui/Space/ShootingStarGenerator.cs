namespace Brelvox.UI;

/// <summary>Lets a shooting star cross the sky every second or two.</summary>
public sealed class ShootingStarGenerator : Component
{
    private const float FadeTime = 0.2f,
        StepsWhenAlone = 15;

    private static readonly Vector2 Flight = new(-1000, -500);
    private static readonly float[] Sizes = [140, 190, 240];

    /// <summary>The pause is a whole number of seconds, from this up to one less than <see cref="maxWaitTime"/>.</summary>
    public int minWaitTime { get; set; } = 1;
    public int maxWaitTime { get; set; } = 3;
    public float lifeTime { get; set; } = 0.8f;

    public static ShootingStarGenerator Create(Node parent) => Make.Cover(parent, "shooting stars").Add<ShootingStarGenerator>();

    protected override void OnEnabled() =>
        Run(async () =>
        {
            while (true)
            {
                Shoot();
                await Wait.Seconds(minWaitTime + Chance.Below(maxWaitTime - minWaitTime));
            }
        });

    private void Shoot()
    {
        var width = World.Current.CanvasSize.X;
        var at = new Vector2(float.Lerp(-width / 3, width / 2, Chance.Share()), float.Lerp(-300, 500, Chance.Share()));
        var star = Make.Ornament(Node, "planets/shooting_star", Sizes[Chance.Below(Sizes.Length)], at);
        star.Node.Name = "ShootingStar";
        star.Alpha = 0;
        var flight = Tween
            .Sequence(star.Node)
            .Append(star.Node.AnchoredTo(at + Flight, lifeTime).Ease(Ease.InOutQuad))
            .Join(star.FadeTo(0.5f, FadeTime).Ease(Ease.Linear))
            .Insert(lifeTime - FadeTime, star.FadeTo(0, FadeTime).Ease(Ease.Linear))
            .OnEnd(star.Node.Destroy);
        // Smooth flights would keep a game that is left alone from coming to rest.
        if (IdlePace.IsAlone)
            flight.InSteps(StepsWhenAlone);
    }
}
