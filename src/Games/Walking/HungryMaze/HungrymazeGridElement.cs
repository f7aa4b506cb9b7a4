/*
 * Dresses one platform by its status and plays the light beams that bring the player down at the
 * start and carry it off at the goal. SetValues comes first, as it hangs up the flag that
 * GoalAnimation hides. Both animations get a beam from ShowBeam and move the player by the beam's
 * full height.
 */
namespace Games.HungryMaze;

/// <summary>A platform: plain, with a charger, or with the beam of the start or the goal.</summary>
public sealed class HungrymazeGridElement : Component
{
    private const float BeamHeight = 2160,
        OpenSeconds = 0.1f,
        DescentSeconds = 0.2f,
        LaunchSeconds = 1;

    private Node? goalFragRect;

    public void SetValues(Status status)
    {
        if (status == Status.None)
            return;
        Make.Picture(Node, GameArt.Get(this, $"panel_{status}".ToLowerInvariant()), "panel", Node.Size * 0.8f);
        if (status != Status.Goal)
            return;
        goalFragRect = Make.Picture(Node, GameArt.Get(this, "flag"), "flag", Node.Size * 0.7f, new Vector2(14, 56)).Node;
        goalFragRect.Rock(3, 0.9f);
    }

    public Tween StartAnimation(Node player)
    {
        // The player must already stand on its platform: its present Y is kept as the landing
        // height before it is lifted by 2160.
        var ground = player.Y;
        player.Y += BeamHeight;
        var beam = ShowBeam(width: 0);
        return Tween
            .Sequence(this)
            .Append(beam.ScaleXTo(1, OpenSeconds).Ease(Ease.Linear))
            .Append(player.MoveYTo(ground, DescentSeconds).Ease(Ease.Linear))
            .Append(beam.ScaleXTo(0, OpenSeconds).Ease(Ease.Linear));
    }

    public void GoalAnimation(Node player)
    {
        goalFragRect?.SetActive(false);
        Effects.Stars(Node);
        ShowBeam(width: 1).ScaleXTo(0, LaunchSeconds).Ease(Ease.Linear);
        player.MoveYTo(player.Y + BeamHeight, LaunchSeconds).Ease(Ease.Linear);
    }

    private Node ShowBeam(float width)
    {
        var size = new Vector2(Node.Size.X * 0.8f, BeamHeight);
        var beam = Make.Picture(Node, GameArt.Get(this, "beam"), "beam", size, new Vector2(0, size.Y / 2 - 50)).Node;
        // The width is a scale: 0 hides the beam until a tween opens it, 1 shows it at full size.
        beam.Scale = new Vector3(width, 1, 1);
        return beam;
    }
}
