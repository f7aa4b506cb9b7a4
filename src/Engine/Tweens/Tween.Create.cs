/*
 * Builds tweens from a getter, a setter and a length in seconds, and picks for each kind of value
 * how to mix two of them. The base constructor adds every new tween to the current runner, so a
 * call here already sets it going. To heads for a fixed end, By adds a change, and Count is a To
 * whose getter returns a constant.
 */
using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

public abstract partial class Tween
{
    /// <summary>
    /// Its length starts at 0 and grows as parts are put in.
    /// </summary>
    public static Sequence Sequence(ILiving owner) => new(owner);

    public static ValueTween<float> To(ILiving owner, Func<float> get, Action<float> set, float end, float seconds) =>
        new(owner, get, set, end, seconds, Mix, MathF.Round);

    /// <summary>
    /// Mixes in double, so a wide span can't overflow int; halves go to the even number: 0 to 5 at
    /// share 0.5 gives 2. The result is whole already, hence no rounding function.
    /// </summary>
    public static ValueTween<int> To(ILiving owner, Func<int> get, Action<int> set, int end, float seconds) =>
        new(owner, get, set, end, seconds, static (from, to, share) => (int)Math.Round(from + ((double)to - from) * share), null);

    public static ValueTween<Vector2> To(ILiving owner, Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) =>
        new(owner, get, set, end, seconds, Vector2.Lerp, static v => new Vector2(MathF.Round(v.X), MathF.Round(v.Y)));

    public static ValueTween<Vector3> To(ILiving owner, Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        new(
            owner,
            get,
            set,
            end,
            seconds,
            Vector3.Lerp,
            static v => new Vector3(MathF.Round(v.X), MathF.Round(v.Y), MathF.Round(v.Z))
        );

    public static ValueTween<Colour> To(ILiving owner, Func<Colour> get, Action<Colour> set, Colour end, float seconds) =>
        new(owner, get, set, end, seconds, Colour.Lerp, null);

    /// <summary>Any other kind of value; <paramref name="mix"/> tells what lies between two of them.</summary>
    public static ValueTween<T> To<T>(ILiving owner, Func<T> get, Action<T> set, T end, float seconds, Mix<T> mix) =>
        new(owner, get, set, end, seconds, mix, null);

    /// <summary>Counts from one number to another: <c>Tween.Count(this, 0, score, 1, n => label.Text = $"{n}")</c>.</summary>
    public static ValueTween<int> Count(ILiving owner, int from, int to, float seconds, Action<int> set) =>
        To(owner, () => from, set, to, seconds);

    /// <summary>
    /// The value is only written, never read back, so it needs no storage of its own.
    /// </summary>
    public static ValueTween<float> Count(ILiving owner, float from, float to, float seconds, Action<float> set) =>
        To(owner, () => from, set, to, seconds);

    /// <summary>Adds to a value; several at once add up.</summary>
    public static Tween By(ILiving owner, Func<float> get, Action<float> set, float change, float seconds) =>
        new ByTween<float>(owner, get, set, seconds, (value, share) => value + change * share);

    public static Tween By(ILiving owner, Func<Vector3> get, Action<Vector3> set, Vector3 change, float seconds) =>
        new ByTween<Vector3>(owner, get, set, seconds, (value, share) => value + change * share);

    /// <summary>
    /// Not clamped, so an overshooting ease carries past the end: 10 to 20 at share 1.1 gives 21.
    /// </summary>
    private static float Mix(float from, float to, float share) => from + (to - from) * share;
}
