using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Space;

namespace Brelvox.Engine.Tweens;

/// <summary>The tweens that games write everywhere: <c>piece.MoveTo(cell, 0.2f).Ease(Ease.OutBack)</c>.</summary>
public static class NodeTweens
{
    public static ValueTween<Vector3> MoveTo(this Node node, Vector3 position, float seconds) =>
        Tween.To(node, () => node.Position, v => node.Position = v, position, seconds);

    /// <summary>Keeps the depth.</summary>
    public static ValueTween<Vector2> MoveTo(this Node node, Vector2 position, float seconds) =>
        Tween.To(
            node,
            () => new Vector2(node.X, node.Y),
            v => node.Position = new Vector3(v, node.Position.Z),
            position,
            seconds
        );

    public static ValueTween<float> MoveXTo(this Node node, float x, float seconds) =>
        Tween.To(node, () => node.X, v => node.X = v, x, seconds);

    public static ValueTween<float> MoveYTo(this Node node, float y, float seconds) =>
        Tween.To(node, () => node.Y, v => node.Y = v, y, seconds);

    public static ValueTween<float> MoveZTo(this Node node, float z, float seconds) =>
        Tween.To(node, () => node.Position.Z, v => node.Position = node.Position with { Z = v }, z, seconds);

    /// <summary>Several at once add up.</summary>
    public static Tween MoveBy(this Node node, Vector3 change, float seconds) =>
        Tween.By(node, () => node.Position, v => node.Position = v, change, seconds);

    public static Tween MoveBy(this Node node, Vector2 change, float seconds) => node.MoveBy(new Vector3(change, 0), seconds);

    /// <summary>To a place on the screen or in its space, whatever it stands in.</summary>
    public static ValueTween<Vector3> WorldMoveTo(this Node node, Vector3 position, float seconds) =>
        Tween.To(node, () => node.WorldPosition, v => node.WorldPosition = v, position, seconds);

    public static ValueTween<Vector2> AnchoredTo(this Node node, Vector2 place, float seconds) =>
        Tween.To(node, () => node.Anchored, v => node.Anchored = v, place, seconds);

    public static ValueTween<float> AnchoredXTo(this Node node, float x, float seconds) =>
        Tween.To(node, () => node.Anchored.X, v => node.Anchored = node.Anchored with { X = v }, x, seconds);

    public static ValueTween<float> AnchoredYTo(this Node node, float y, float seconds) =>
        Tween.To(node, () => node.Anchored.Y, v => node.Anchored = node.Anchored with { Y = v }, y, seconds);

    /// <summary>Along a smooth curve from where it is through all these points, at constant speed.</summary>
    public static ValueTween<Vector3> MoveAlong(this Node node, Vector3[] points, float seconds)
    {
        CurvePath? path = null;
        return Tween.To(
            node,
            () => node.Position,
            v => node.Position = v,
            points[^1],
            seconds,
            (from, _, share) =>
            {
                if (path?.Start != from)
                    path = new CurvePath([from, .. points]);
                return path.At(share);
            }
        );
    }

    /// <summary>To a place in one or more arcs. Its ease bends the way and the arcs together.</summary>
    public static Sequence HopTo(this Node node, Vector3 position, float height, float seconds, int hops = 1) =>
        Tween
            .Sequence(node)
            .Append(node.MoveTo(position, seconds).Ease(Ease.Linear))
            .Join(node.OnTopOfPosition(seconds, Wobble.Hop(new Vector3(0, height, 0), hops)))
            .Ease(Ease.Default);

    public static Sequence HopTo(this Node node, Vector2 position, float height, float seconds, int hops = 1) =>
        node.HopTo(new Vector3(position, node.Position.Z), height, seconds, hops);

    public static ValueTween<Vector3> ScaleTo(this Node node, Vector3 scale, float seconds) =>
        Tween.To(node, () => node.Scale, v => node.Scale = v, scale, seconds);

    public static ValueTween<Vector3> ScaleTo(this Node node, float scale, float seconds) =>
        node.ScaleTo(new Vector3(scale), seconds);

    /// <summary>Starts from this value in all directions, which is set at once.</summary>
    public static ValueTween<Vector3> From(this ValueTween<Vector3> tween, float value) => tween.From(new Vector3(value));

    public static ValueTween<float> ScaleXTo(this Node node, float x, float seconds) =>
        Tween.To(node, () => node.Scale.X, v => node.Scale = node.Scale with { X = v }, x, seconds);

    public static ValueTween<float> ScaleYTo(this Node node, float y, float seconds) =>
        Tween.To(node, () => node.Scale.Y, v => node.Scale = node.Scale with { Y = v }, y, seconds);

    public static ValueTween<Vector2> SizeTo(this Node node, Vector2 size, float seconds) =>
        Tween.To(node, () => node.Size, v => node.Size = v, size, seconds);

    /// <summary>The flat turn, counter-clockwise, the short way.</summary>
    public static ValueTween<float> TurnTo(this Node node, float degrees, float seconds) =>
        Tween.To(
            node,
            () => node.Angle,
            v => node.Angle = v,
            degrees,
            seconds,
            static (from, to, share) => from + Turns.ShortWay(from, to) * share
        );

    /// <summary>In space, the short way.</summary>
    public static ValueTween<Quaternion> TurnTo(this Node node, Vector3 angles, float seconds)
    {
        var target = Turns.FromAngles(angles);
        void Set(Quaternion rotation)
        {
            // At the target the angles read as they were given, not as another three for the same turn.
            if (rotation == target)
                node.Angles = angles;
            else
                node.Rotation = rotation;
        }
        return Tween.To(node, () => node.Rotation, Set, target, seconds, Quaternion.Slerp);
    }

    /// <summary>As far as the number says: from 0 to -720 are two full turns clockwise. For what spins without end take <see cref="TurnBy(Node, float, float)"/>.</summary>
    public static ValueTween<float> SpinTo(this Node node, float degrees, float seconds) =>
        Tween.To(node, () => node.Angle, v => node.Angle = v, degrees, seconds);

    /// <summary>Each of the three angles as far as its number says.</summary>
    public static ValueTween<Vector3> SpinTo(this Node node, Vector3 angles, float seconds) =>
        Tween.To(node, () => node.Angles, v => node.Angles = v, angles, seconds);

    /// <summary>A further flat turn, counter-clockwise. Several at once add up.</summary>
    public static Tween TurnBy(this Node node, float degrees, float seconds) =>
        Tween.By(node, () => node.Angle, v => node.Angle = v, degrees, seconds);

    /// <summary>A further turn about an axis of its own, beyond half a turn too. Several at once add up.</summary>
    public static Tween TurnBy(this Node node, Vector3 axis, float degrees, float seconds) =>
        new ByTween<Quaternion>(
            node,
            () => node.Rotation,
            v => node.Rotation = v,
            seconds,
            (value, share) => value * Turn(axis, degrees * share)
        );

    /// <summary>Fades the object with all below it, through its <see cref="CanvasGroup"/>.</summary>
    public static ValueTween<float> FadeTo(this Node node, float alpha, float seconds) => node.Group().FadeTo(alpha, seconds);

    public static ValueTween<float> FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        Tween.To(group.Node, () => group.Alpha, v => group.Alpha = v, alpha, seconds);

    /// <summary>Fades this picture or text alone.</summary>
    public static ValueTween<float> FadeTo(this Graphic graphic, float alpha, float seconds) =>
        Tween.To(graphic.Node, () => graphic.Alpha, v => graphic.Alpha = v, alpha, seconds);

    public static ValueTween<Colour> ColourTo(this Graphic graphic, Colour colour, float seconds) =>
        Tween.To(graphic.Node, () => graphic.Colour, v => graphic.Colour = v, colour, seconds);

    public static ValueTween<float> FillTo(this Image image, float fill, float seconds) =>
        Tween.To(image.Node, () => image.Fill, v => image.Fill = v, fill, seconds);

    /// <summary>Jolts out by <paramref name="way"/> and swings back to rest. Elasticity 0 stays on that side, 1 swings over to the other.</summary>
    public static Tween PunchPosition(this Node node, Vector3 way, float seconds, int vibrations = 10, float elasticity = 1) =>
        node.OnTopOfPosition(seconds, Wobble.Punch(way, seconds, vibrations, elasticity));

    public static Tween PunchPosition(this Node node, Vector2 way, float seconds, int vibrations = 10, float elasticity = 1) =>
        node.PunchPosition(new Vector3(way, 0), seconds, vibrations, elasticity);

    /// <summary>Grows by <paramref name="by"/> and settles.</summary>
    public static Tween PunchScale(this Node node, float by, float seconds, int vibrations = 10, float elasticity = 1) =>
        node.PunchScale(new Vector3(by), seconds, vibrations, elasticity);

    public static Tween PunchScale(this Node node, Vector3 by, float seconds, int vibrations = 10, float elasticity = 1) =>
        new LayerTween<Vector3>(
            node,
            () => node.Scale,
            v => node.Scale = v,
            seconds,
            static (value, offset) => value + offset,
            Wobble.Punch(by, seconds, vibrations, elasticity)
        );

    /// <summary>Swings about the three axes, in degrees.</summary>
    public static Tween PunchAngles(this Node node, Vector3 by, float seconds, int vibrations = 10, float elasticity = 1) =>
        node.OnTopOfAngles(seconds, Wobble.Punch(by, seconds, vibrations, elasticity));

    /// <param name="strength">How far it goes along each axis.</param>
    /// <param name="randomness">Degrees by which each swing may miss the opposite direction.</param>
    /// <param name="fades">Whether it grows weaker towards the end.</param>
    public static Tween ShakePosition(
        this Node node,
        Vector3 strength,
        float seconds,
        int vibrations = 10,
        float randomness = 90,
        bool fades = true
    ) =>
        node.OnTopOfPosition(seconds, Wobble.Shake(strength, seconds, vibrations, randomness, fades, TweenRunner.Current.Random));

    public static Tween ShakePosition(
        this Node node,
        Vector2 strength,
        float seconds,
        int vibrations = 10,
        float randomness = 90,
        bool fades = true
    ) => node.ShakePosition(new Vector3(strength, 0), seconds, vibrations, randomness, fades);

    public static Tween ShakePosition(
        this Node node,
        float strength,
        float seconds,
        int vibrations = 10,
        float randomness = 90,
        bool fades = true
    ) => node.ShakePosition(new Vector2(strength), seconds, vibrations, randomness, fades);

    /// <summary>The flat turn, in degrees.</summary>
    public static Tween ShakeAngle(
        this Node node,
        float strength,
        float seconds,
        int vibrations = 10,
        float randomness = 90,
        bool fades = true
    ) =>
        node.OnTopOfAngles(
            seconds,
            Wobble.Shake(new Vector3(0, 0, strength), seconds, vibrations, randomness, fades, TweenRunner.Current.Random)
        );

    /// <summary>Stops all that moves, turns, fades or colours this object, where it stands or with <paramref name="complete"/> at its end.</summary>
    public static void KillTweens(this Node node, bool complete = false) => TweenRunner.Current.Kill(node, complete);

    private static LayerTween<Vector3> OnTopOfPosition(this Node node, float seconds, Func<float, Vector3> offsetAt) =>
        new(node, () => node.Position, v => node.Position = v, seconds, static (value, offset) => value + offset, offsetAt);

    private static LayerTween<Vector3> OnTopOfAngles(this Node node, float seconds, Func<float, Vector3> offsetAt) =>
        new(node, () => node.Angles, v => node.Angles = v, seconds, static (value, offset) => value + offset, offsetAt);

    private static Quaternion Turn(Vector3 axis, float degrees) =>
        Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * MathF.PI / 180);
}
