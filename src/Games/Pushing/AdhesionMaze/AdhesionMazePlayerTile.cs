/*
 * Turns the face on the player's tile towards a recent event and changes its mood. The glances and
 * the finishing look go through Look, which keeps the running tween in a field so that a new look
 * can replace it. The side of the last block to stick is remembered, and the finishing look reuses
 * it.
 */
namespace Games.AdhesionMaze;

/// <summary>The rice cake with the strawberry, which the pads move. Its face looks at what has just happened.</summary>
public sealed class AdhesionMazePlayerTile : AdhesionMazeBlockTile
{
    private const float Glance = 14,
        GlanceSeconds = 0.5f;

    private Direction lastDirection;
    private Tween? look;

    public override Tween GetTweenAttachment(Direction side) => Reach(side, Seconds / 2);

    /// <param name="towards">From the player to the block that has stuck, on the canvas.</param>
    public void PlayLookAtAnimation(Vector2 towards)
    {
        // The longer axis decides, and positive Y is up: (10, -40) gives Down. Equal lengths count
        // as sideways, so (30, 30) gives Right.
        lastDirection = (MathF.Abs(towards.X) < MathF.Abs(towards.Y)) switch
        {
            true => towards.Y < 0 ? Direction.Down : Direction.Up,
            false => towards.X < 0 ? Direction.Left : Direction.Right,
        };
        Look(lastDirection, "happy", thenCalm: true);
    }

    public void PlayGotStuckAnimation(Direction way) => Look(way, "stuck", thenCalm: true);

    public void PlayFinishedAnimation()
    {
        Look(lastDirection, "happy", thenCalm: false);
        Effects.Stars(Node);
    }

    protected override void OnStart() =>
        Make.Picture(Body, GameArt.Get(this, "strawberry"), "strawberry", new Vector2(92), new Vector2(0, 66));

    protected override void ShowFace(string mood) => base.ShowFace("player_" + mood);

    private void Look(Direction way, string mood, bool thenCalm)
    {
        // An older glance left running could still reach its "awake" step and wipe out the new
        // mood.
        look?.Kill();
        ShowFace(mood);
        var glance = Tween.Sequence(this).Append(Face.Node.AnchoredTo(CellField.Way(way) * Glance, Seconds));
        if (thenCalm)
            glance.Wait(GlanceSeconds).Call(() => ShowFace("awake")).Append(Face.Node.AnchoredTo(Vector2.Zero, Seconds));
        look = glance;
    }
}
