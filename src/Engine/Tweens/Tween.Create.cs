using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Time;

namespace Brelvox.Engine.Tweens;

/// <summary>Tweens of any value. For what stands on the screen there are shorter ways in <see cref="NodeTweens"/>.</summary>
public abstract partial class Tween
{
    public static Sequence Sequence(ILiving? owner = null) => new(owner);

    /// <summary>A delayed call.</summary>
    public static Tween After(float seconds, Action call, ILiving? owner = null) => new Pause(owner, seconds).OnComplete(call);

    public static ValueTween<float> To(Func<float> get, Action<float> set, float end, float seconds, ILiving? owner = null) =>
        new(owner, get, set, end, seconds, Mix, MathF.Round);

    public static ValueTween<int> To(Func<int> get, Action<int> set, int end, float seconds, ILiving? owner = null) =>
        new(owner, get, set, end, seconds, static (from, to, share) => (int)Math.Round(from + ((double)to - from) * share), null);

    public static ValueTween<Vector2> To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds, ILiving? owner = null) =>
        new(owner, get, set, end, seconds, Vector2.Lerp, static v => new Vector2(MathF.Round(v.X), MathF.Round(v.Y)));

    public static ValueTween<Vector3> To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds, ILiving? owner = null) =>
        new(owner, get, set, end, seconds, Vector3.Lerp, static v => new Vector3(MathF.Round(v.X), MathF.Round(v.Y), MathF.Round(v.Z)));

    public static ValueTween<Colour> To(Func<Colour> get, Action<Colour> set, Colour end, float seconds, ILiving? owner = null) =>
        new(owner, get, set, end, seconds, Colour.Lerp, null);

    /// <summary>Turns the short way.</summary>
    public static ValueTween<Quaternion> To(Func<Quaternion> get, Action<Quaternion> set, Quaternion end, float seconds, ILiving? owner = null) =>
        new(owner, get, set, end, seconds, Quaternion.Slerp, null);

    public static ValueTween<T> To<T>(Func<T> get, Action<T> set, T end, float seconds, Mix<T> mix, ILiving? owner = null) =>
        new(owner, get, set, end, seconds, mix, null);

    /// <summary>Counts from one number to another: <c>Tween.Count(0, score, 1, n => label.Text = $"{n}")</c>.</summary>
    public static ValueTween<int> Count(int from, int to, float seconds, Action<int> set, ILiving? owner = null) => To(() => from, set, to, seconds, owner);

    public static ValueTween<float> Count(float from, float to, float seconds, Action<float> set, ILiving? owner = null) => To(() => from, set, to, seconds, owner);

    /// <summary>Turns an angle in degrees the short way.</summary>
    public static ValueTween<float> TurnTo(Func<float> get, Action<float> set, float degrees, float seconds, ILiving? owner = null) =>
        new(owner, get, set, degrees, seconds, static (from, to, share) => from + MathF.IEEERemainder(to - from, 360) * share, MathF.Round);

    /// <summary>Adds to a value; several at once add up.</summary>
    public static Tween By(Func<float> get, Action<float> set, float change, float seconds, ILiving? owner = null) =>
        new ByTween<float>(owner, get, set, seconds, (value, share) => value + change * share);

    public static Tween By(Func<Vector2> get, Action<Vector2> set, Vector2 change, float seconds, ILiving? owner = null) =>
        new ByTween<Vector2>(owner, get, set, seconds, (value, share) => value + change * share);

    public static Tween By(Func<Vector3> get, Action<Vector3> set, Vector3 change, float seconds, ILiving? owner = null) =>
        new ByTween<Vector3>(owner, get, set, seconds, (value, share) => value + change * share);

    /// <summary>Turns about an axis of its own, as far as the angle says; turns at once add up.</summary>
    public static Tween TurnBy(Func<Quaternion> get, Action<Quaternion> set, Vector3 axis, float degrees, float seconds, ILiving? owner = null) =>
        new ByTween<Quaternion>(owner, get, set, seconds, (value, share) => value * Turn(axis, degrees * share));

    /// <summary>Like <see cref="TurnBy"/>, about an axis of what it stands in.</summary>
    public static Tween TurnAround(Func<Quaternion> get, Action<Quaternion> set, Vector3 axis, float degrees, float seconds, ILiving? owner = null) =>
        new ByTween<Quaternion>(owner, get, set, seconds, (value, share) => Turn(axis, degrees * share) * value);

    /// <summary>Along a smooth curve from where it is through all the points, at constant speed.</summary>
    public static ValueTween<Vector3> Along(Func<Vector3> get, Action<Vector3> set, Vector3[] points, float seconds, ILiving? owner = null)
    {
        CurvePath? path = null;
        return new ValueTween<Vector3>(owner, get, set, points[^1], seconds, (from, _, share) =>
        {
            if (path is null || path.Start != from) path = new CurvePath([from, .. points]);
            return path.At(share);
        }, null);
    }

    private static float Mix(float from, float to, float share) => from + (to - from) * share;

    private static Quaternion Turn(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * MathF.PI / 180);
}
