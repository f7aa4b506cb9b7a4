namespace Brelvox.Engine.Tweens;

/// <summary>How a change spreads over its time: from a share of the time (0 to 1) to a share of the way. Any curve of your own will do: <c>new Ease(t => t * t)</c>.</summary>
public sealed class Ease(Func<float, float> curve)
{
    private const float UsualOvershoot = 1.70158f;

    public static readonly Ease Linear = new(t => t);
    public static readonly Ease InSine = In(Sine),
        OutSine = Out(Sine),
        InOutSine = InOut(Sine);
    public static readonly Ease InQuad = In(Quad),
        OutQuad = Out(Quad),
        InOutQuad = InOut(Quad);
    public static readonly Ease InCubic = In(Cubic),
        OutCubic = Out(Cubic),
        InOutCubic = InOut(Cubic);
    public static readonly Ease InQuart = In(Quart),
        OutQuart = Out(Quart),
        InOutQuart = InOut(Quart);
    public static readonly Ease InQuint = In(Quint),
        OutQuint = Out(Quint),
        InOutQuint = InOut(Quint);
    public static readonly Ease InExpo = In(Expo),
        OutExpo = Out(Expo),
        InOutExpo = InOut(Expo);
    public static readonly Ease InCirc = In(Circ),
        OutCirc = Out(Circ),
        InOutCirc = InOut(Circ);
    public static readonly Ease InElastic = In(Elastic),
        OutElastic = Out(Elastic),
        InOutElastic = InOut(Elastic);
    public static readonly Ease InBounce = In(Bounce),
        OutBounce = Out(Bounce),
        InOutBounce = InOut(Bounce);
    public static readonly Ease InBack = InBackBy(UsualOvershoot),
        OutBack = OutBackBy(UsualOvershoot),
        InOutBack = InOut(Back(UsualOvershoot * 1.525f));

    /// <summary>There, back, and there again. A bump that should only go out and home looks better with <see cref="Linear"/>.</summary>
    public static readonly Ease Flash = Flashes(2);

    /// <summary>What a change gets when nobody names an ease.</summary>
    public static readonly Ease Default = OutQuad;

    public float At(float share) => curve(share);

    /// <summary>Draws back before it starts; 0 does not draw back at all, 1.7 by about a tenth of the way.</summary>
    public static Ease InBackBy(float overshoot) => In(Back(overshoot));

    /// <summary>Shoots past the end and settles; 0 does not shoot past, 1.7 by about a tenth of the way.</summary>
    public static Ease OutBackBy(float overshoot) => Out(Back(overshoot));

    /// <summary>Reaches the end this many times, going back to the start in between.</summary>
    public static Ease Flashes(int times)
    {
        var legs = Math.Max(1, times) * 2 - 1;
        return new Ease(t =>
        {
            var leg = Math.Clamp((int)(t * legs), 0, legs - 1);
            var along = t * legs - leg;
            return leg % 2 == 0 ? along : 1 - along;
        });
    }

    private static Ease In(Func<float, float> curve) => new(curve);

    private static Ease Out(Func<float, float> curve) => new(t => 1 - curve(1 - t));

    private static Ease InOut(Func<float, float> curve) => new(t => t < 0.5f ? curve(t * 2) / 2 : 1 - curve(2 - t * 2) / 2);

    private static float Sine(float t) => t >= 1 ? 1 : 1 - MathF.Cos(t * MathF.PI / 2);

    private static float Quad(float t) => t * t;

    private static float Cubic(float t) => t * t * t;

    private static float Quart(float t) => t * t * t * t;

    private static float Quint(float t) => t * t * t * t * t;

    private static float Expo(float t) => (MathF.Pow(2, 10 * t) - 1) / 1023;

    private static float Circ(float t) => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t));

    private static Func<float, float> Back(float overshoot) => t => t * t * ((overshoot + 1) * t - overshoot);

    private static float Elastic(float t) => Expo(t) * MathF.Cos((1 - t) * MathF.Tau / 0.3f);

    private static float Bounce(float t)
    {
        // Four parabolas, each a quarter as high as the one after it.
        var left = 1 - t;
        var (middle, floor) = left switch
        {
            < 1 / 2.75f => (0f, 0f),
            < 2 / 2.75f => (1.5f / 2.75f, 0.75f),
            < 2.5f / 2.75f => (2.25f / 2.75f, 0.9375f),
            _ => (2.625f / 2.75f, 0.984375f),
        };
        return 1 - (7.5625f * (left - middle) * (left - middle) + floor);
    }
}
