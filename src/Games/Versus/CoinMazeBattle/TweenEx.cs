/*
 * Starts tweens that write a running number into a label, one method for each number type. All of
 * them pass through Writer, which formats each value, and start from the given initial value, not
 * from what the label shows. Whole and single-precision numbers use the ready-made count; long and
 * double bring their own blending.
 */
namespace Games.CoinMazeBattle;

/// <summary>A number that runs from one value to another in a label. Without a convertor it is written plainly.</summary>
public static class TweenEx
{
    public static Tween DOTextInt(
        this Label text,
        int initialValue,
        int finalValue,
        float duration,
        Func<int, string>? convertor = null
    ) => Tween.Count(text, initialValue, finalValue, duration, Writer(text, convertor));

    public static Tween DOTextFloat(
        this Label text,
        float initialValue,
        float finalValue,
        float duration,
        Func<float, string>? convertor = null
    ) => Tween.Count(text, initialValue, finalValue, duration, Writer(text, convertor));

    /// <summary>
    /// Decimal keeps each digit of a long, which double loses above 2^53, and the difference of two
    /// far-apart values cannot overflow. Halves round to the even number: 0 to 5 at half time shows
    /// 2.
    /// </summary>
    public static Tween DOTextLong(
        this Label text,
        long initialValue,
        long finalValue,
        float duration,
        Func<long, string>? convertor = null
    ) =>
        Tween.To(
            text,
            () => initialValue,
            Writer(text, convertor),
            finalValue,
            duration,
            (from, to, share) => (long)Math.Round(from + ((decimal)to - from) * (decimal)share)
        );

    public static Tween DOTextDouble(
        this Label text,
        double initialValue,
        double finalValue,
        float duration,
        Func<double, string>? convertor = null
    ) =>
        Tween.To(
            text,
            () => initialValue,
            Writer(text, convertor),
            finalValue,
            duration,
            (from, to, share) => double.Lerp(from, to, share)
        );

    /// <summary>
    /// A convertor that returns null also falls back to the plain value.
    /// </summary>
    private static Action<T> Writer<T>(Label text, Func<T, string>? convertor) =>
        value => text.Text = convertor?.Invoke(value) ?? $"{value}";
}
