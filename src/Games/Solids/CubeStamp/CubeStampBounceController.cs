using Brelvox.Engine.Space;
using Games.Kit.Solids;
using Games.Rolling;

namespace CubeStamp;

/// <summary>The tile that the stamp must fit. Its key shows the stamp's shape the way it has to lie.</summary>
public sealed class CubeStampBounceController : Component
{
    public static readonly Colour Wrong = Colour.Hex("#ff7d8f"),
        Fitted = Colour.Hex("#9dff8f");

    private const float KeyWidth = 0.84f,
        BounceHeight = 0.5f,
        BounceSeconds = 0.5f;

    private static readonly Colour Waiting = Colour.Hex("#ffc23c");

    private MeshView tile = null!;
    private Node key = null!;

    public static CubeStampBounceController Create(Node parent, CubeStampBoard board)
    {
        var goal = new Node("goal", parent) { Position = board.Goal.Middle }.Add<CubeStampBounceController>();
        goal.tile = RollingArt.Tile(goal.Node, default, Waiting);
        goal.key = new Node("key", goal.Node);
        var shape = RollingArt.Paint(goal.key, GameArt.Get(goal, board.IsJuji ? "cross_key" : "rocket_key"), KeyWidth);
        shape.DoubleSided = true;
        shape.Node.Rotation = (board.GoalPose ?? RollingCube.Facing(Face.Bottom)).ToQuaternion();
        return goal;
    }

    public void BounceKey()
    {
        key.KillTweens(complete: true);
        key.HopTo(Vector3.Zero, BounceHeight, BounceSeconds).Ease(Ease.OutQuart);
    }

    /// <param name="colour">Null is the look of a goal that waits.</param>
    public void Tint(Colour? colour) => tile.Colour = colour ?? Waiting;
}
