using Brelvox.Engine.Space;

namespace Games.DanmenKaizen;

/// <summary>The blade points forward, and its flat side looks to the right.</summary>
public readonly record struct BladePose(Vector3 Position, Quaternion Rotation)
{
    /// <summary>From the blade's holder to the middle of what it cuts.</summary>
    public const float Reach = 3;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public CuttingPlane Plane => new(Position, Vector3.Transform(Vector3.UnitX, Rotation));

    /// <summary>For a solid that stands unturned at the origin.</summary>
    public static BladePose Of(LevelData level) =>
        level.blade_custom_mode
            ? new BladePose(new Vector3(level.blade_position), Turns.FromAngles(new Vector3(level.blade_rotate_around)))
            : Around(new Vector3(level.blade_rotate_around), Quaternion.Identity);

    /// <summary>Turned about the target's right, then its up, then its forward axis, and stepped back.</summary>
    public static BladePose Around(Vector3 degrees, Quaternion target)
    {
        Quaternion About(Vector3 axis, float angle) =>
            Quaternion.CreateFromAxisAngle(Vector3.Transform(axis, target), float.DegreesToRadians(angle));
        var rotation = About(Vector3.UnitZ, degrees.Z) * About(Vector3.UnitY, degrees.Y) * About(Vector3.UnitX, degrees.X);
        return new BladePose(Vector3.Transform(Vector3.UnitZ * -Reach, rotation), rotation);
    }

    /// <summary>Euler angles from 0 to 360.</summary>
    public static Vector3 AnglesOf(Quaternion rotation)
    {
        static float Wrapped(float angle) => (MathF.Round(angle, 3) + 360) % 360;
        var angles = Turns.ToAngles(rotation);
        return new Vector3(Wrapped(angles.X), Wrapped(angles.Y), Wrapped(angles.Z));
    }
}
