/*
 * Moves the ladybug and turns the stage about her. SetInitPos comes first, since it hands over the
 * stage node that Hang turns. TurnStage moves only the stage and MoveUp only the ladybug.
 */
using Games.Kit.Solids;

namespace Games.LadybugMaze;

/// <summary>The ladybug. The stage turns about her, and she only ever goes up.</summary>
public sealed class LadybugMazePlayer : Sticker
{
    private const float TurnSeconds = 0.36f,
        RodSeconds = 0.2f,
        CheersAfter = 0.2f,
        WiggleDegrees = 14;

    private Node stage = null!;

    public void SetInitPos(Node stageParent, LadybugMazeBoard board)
    {
        stage = stageParent;
        Node.Position = board.Place.Centre;
        Hang(board.Place, board.Turn.ToQuaternion());
    }

    public Tween TurnStage(LadybugMazeBoard before, CubeTurn turn)
    {
        // The board has already turned, so the tween starts from the earlier rotation and lays a
        // growing share of the new turn over it, about the fixed axes of the space.
        var (from, by) = (before.Turn.ToQuaternion(), turn.ToQuaternion());
        return Tween
            .Count(
                this,
                0f,
                1f,
                TurnSeconds,
                share => Hang(before.Place, Quaternion.Slerp(Quaternion.Identity, by, share) * from)
            )
            .Ease(Ease.Linear);
    }

    public Tween MoveUp(int rods)
    {
        Sprite.Node.PunchAngles(new Vector3(0, 0, WiggleDegrees), rods * RodSeconds);
        // A rod is one unit long, so three rods lift her by 3 in 0.6 seconds.
        return Node.MoveYTo(Node.Y + rods, rods * RodSeconds);
    }

    public void GoalAnimation()
    {
        Effects.Stars(SpaceMarker.Over(Node));
        After(CheersAfter, () => Sprite.Texture = GameArt.Get(this, "ladybug_goal"));
    }

    /// <summary>Turns the stage so, with this point of it where the ladybug is.</summary>
    private void Hang(Cube place, Quaternion rotation)
    {
        stage.Rotation = rotation;
        // Puts the turned point exactly at her position. With an unturned cube at the start both
        // are the same point, and the stage lies at zero.
        stage.Position = Node.Position - Vector3.Transform(place.Centre, rotation);
    }
}
