using Games.Kit.Solids;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Games.Towers;

/// <summary>A tower let go under gravity. This is only the show; whether it stands is known beforehand.</summary>
public sealed class TowerFall : IDisposable
{
    /// <summary>So long a fall is watched before the answer is marked.</summary>
    public const float Seconds = 1.5f;

    /// <summary>A cube's middle is at its place, so the ground lies half a cube below the lowest.</summary>
    public const float Ground = -0.5f;

    private const float Gravity = 32,
        Friction = 0.45f,
        Bounce = 0.12f,
        GroundWidth = 60;
    private const int StepsAFrame = 2;

    /// <summary>A hair narrower than they look: pieces side by side don't hold each other.</summary>
    private static readonly JVector CubeSize = new(0.98f, 1, 0.98f);

    private readonly Jitter2.World world = new()
    {
        Gravity = new JVector(0, -Gravity, 0),
        SubstepCount = 4,
        AllowDeactivation = false,
        SolveMode = Jitter2.SolveMode.Deterministic,
    };

    private readonly Tower tower;
    private readonly RigidBody[] bodies;

    public TowerFall(Tower tower)
    {
        this.tower = tower;
        var ground = Body(new Vector3(0, Ground - 1, 0), [new BoxShape(GroundWidth, 2, GroundWidth)]);
        ground.MotionType = MotionType.Static;
        bodies =
        [
            .. tower.Pieces.Select(piece =>
                Body(
                    MiddleOfWeight(piece),
                    piece.Cubes.Select(cube => new TransformedShape(
                        new BoxShape(CubeSize),
                        (JVector)(cube.Centre - MiddleOfWeight(piece))
                    ))
                )
            ),
        ];
    }

    /// <summary>How the tower looks when the watching ends.</summary>
    /// <returns>The longest way that a cube has gone, and the most degrees by which a piece has tipped over.</returns>
    public static (float Way, float Tilt) Watch(Tower tower)
    {
        using var fall = new TowerFall(tower);
        for (var frame = 0; frame < Seconds / GameTime.FrameStep; frame++)
            fall.NextFrame();
        var pieces = tower.Pieces.Index().ToList();
        return (
            pieces.Max(piece =>
                piece.Item.Cubes.Max(cube => Vector3.Distance(cube.Centre, fall.PlaceOf(piece.Index, cube.Centre)))
            ),
            pieces.Max(piece => fall.TiltOf(piece.Index))
        );
    }

    public void NextFrame()
    {
        for (var step = 0; step < StepsAFrame; step++)
            world.Step(GameTime.FrameStep / StepsAFrame, multiThread: false);
    }

    public Quaternion TurnOf(int piece) => bodies[piece].Orientation;

    private float TiltOf(int piece) =>
        float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Transform(Vector3.UnitY, TurnOf(piece)).Y, -1, 1)));

    /// <summary>Where a point of a piece has got to.</summary>
    public Vector3 PlaceOf(int piece, Vector3 point) =>
        (Vector3)bodies[piece].Position + Vector3.Transform(point - MiddleOfWeight(tower.Pieces[piece]), TurnOf(piece));

    public void Dispose() => world.Dispose();

    private static Vector3 MiddleOfWeight(CubeFigure piece) =>
        piece.Cubes.Aggregate(Vector3.Zero, (sum, cube) => sum + cube.Centre) / piece.Cubes.Count;

    private RigidBody Body(Vector3 at, IEnumerable<RigidBodyShape> shapes)
    {
        var body = world.CreateRigidBody();
        body.Position = at;
        body.AddShapes(shapes.ToList());
        body.Friction = Friction;
        body.Restitution = Bounce;
        return body;
    }
}
