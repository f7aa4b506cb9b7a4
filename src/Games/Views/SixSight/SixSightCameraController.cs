using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.SixSight;

/// <summary>The child's view. It has no perspective, so that the photo is exactly the grid of tiles.</summary>
public sealed class SixSightCameraController
{
    /// <summary>Seconds of a flight.</summary>
    public const float TransitionSpeed = 1;

    public static readonly Vector3 UsualAngles = new(30, -22, 0);

    /// <summary>What the toy cameras look at.</summary>
    public static readonly Vector3 TargetLookAt = new(0, Plinth.Room / 2, 0);

    private const float Distance = 30,
        PhotoHeight = 5.4f;

    private readonly Diorama space;
    private readonly Shot usual;
    private Shot now;
    private Tween? flight;

    /// <param name="scene">The points that the usual view must show.</param>
    public SixSightCameraController(Diorama space, IReadOnlyList<Vector3> scene)
    {
        this.space = space;
        space.CameraAngles = UsualAngles;
        space.Frame(scene, 0.92f);
        var toViewer = Sight.ToViewer(UsualAngles);
        usual = new Shot(
            UsualAngles,
            space.CameraPosition - toViewer * Vector3.Dot(space.CameraPosition - TargetLookAt, toViewer),
            space.ViewHeight
        );
        space.Near = 1;
        space.Far = Distance * 2;
        Take(usual);
    }

    /// <summary>How a camera is turned that looks at the figure from there.</summary>
    public static Vector3 AnglesAt(CameraPositions place) =>
        place switch
        {
            CameraPositions.Front => new Vector3(0, -180, 0),
            CameraPositions.Right => new Vector3(0, -90, 0),
            CameraPositions.Left => new Vector3(0, 90, 0),
            CameraPositions.Top => new Vector3(90, 0, 0),
            _ => UsualAngles,
        };

    /// <param name="willAnimate">It flies round the figure, which stays in sight all the way.</param>
    public void SetCameraToPositionWithAnimation(CameraPositions pos, bool willAnimate)
    {
        flight?.Kill();
        var (start, end) = (now, ShotAt(pos));
        if (!willAnimate)
        {
            Take(end);
            return;
        }
        flight = Tween.Count(
            space,
            0f,
            1f,
            TransitionSpeed,
            share =>
                Take(
                    new Shot(
                        Vector3.Lerp(start.Angles, end.Angles, share),
                        Vector3.Lerp(start.Target, end.Target, share),
                        float.Lerp(start.Height, end.Height, share)
                    )
                )
        );
    }

    private Shot ShotAt(CameraPositions place) =>
        place == CameraPositions.Default ? usual : new Shot(AnglesAt(place), TargetLookAt, PhotoHeight);

    private void Take(Shot shot)
    {
        now = shot;
        space.CameraAngles = shot.Angles;
        space.CameraPosition = shot.Target + Sight.ToViewer(shot.Angles) * Distance;
        space.ViewHeight = shot.Height;
    }

    private readonly record struct Shot(Vector3 Angles, Vector3 Target, float Height);
}
