/*
 * Shows the character and plays its steps, falls, flips, goal hops and bumps. Two nodes share the
 * motion: the component's own Node carries place and angle, while directionChanger below it takes
 * the short punches, so a punch can run without changing where the character stands. Pose sets
 * both pictures at once, and steps, falls and flips return to Stay, except a flip that ends in a
 * hit. Create has to come first, because it fills the fields that the animations use.
 */
namespace Games.GravityMaze;

/// <summary>The character: a tinted body and a head, both from the folder of its class. It stands on its head while gravity is reversed.</summary>
public class GravityMazePlayer : Component
{
    /// <summary>Seconds for a step, and for each row of a fall.</summary>
    public const float moveSpeed = 0.2f;

    private const float GoalHop = 30;

    private Image body = null!,
        head = null!;

    public AbstractGameController controller { get; private set; } = null!;

    /// <summary>Holds the pictures. It can be mirrored and squashed without moving the character.</summary>
    protected Node directionChanger { get; private set; } = null!;

    protected virtual SoundClip? landingClip => SoundFiles.Effect(AudioName.SE_FITTHEBLOCK);

    public static T Create<T>(AbstractGameController controller, Node parent, Colour colour)
        where T : GravityMazePlayer, new()
    {
        var size = new Vector2(CellField.UsualCell);
        var player = Make.Box(parent, "Player", size).Add(new T { controller = controller });
        player.directionChanger = new Node("figure", player.Node);
        player.body = Make.Picture(player.directionChanger, null, "body", size);
        player.body.Colour = colour;
        player.head = Make.Picture(player.directionChanger, null, "head", size);
        player.head.Node.Hover(-4, 0.6f);
        return player;
    }

    /// <summary>Stands there at once.</summary>
    public void Place(Vector2 at, bool gravityReversed)
    {
        // A move or turn still running would otherwise carry the character away from its new
        // place.
        Node.KillTweens();
        Node.Anchored = at;
        Node.Angle = gravityReversed ? -180 : 0;
        Stay();
    }

    /// <summary>
    /// Awaits the step, then the fall, so the two never overlap. A fall lasts 0.2 seconds a row,
    /// 0.6 for three rows; with a fallCount of 0, fallTo is not used.
    /// </summary>
    public async Task MoveAndFallAnimation(Vector2 to, Vector2 fallTo, int fallCount)
    {
        await Tween
            .Sequence(Node)
            .Append(Node.MoveTo(to, moveSpeed).Ease(Ease.Linear))
            .Call(0, () => Step("walk_1"))
            .Call(moveSpeed / 2, () => Step("walk_2"));
        if (fallCount > 0)
        {
            Pose("gravity", "surprised");
            await Node.MoveTo(fallTo, moveSpeed * fallCount).Ease(Ease.Linear);
            Land();
        }
        Stay();
    }

    /// <summary>
    /// Moves and spins the character to its new side. Without a hit it lands; with one it shows the
    /// dead pose and plays "miss" instead.
    /// </summary>
    public async Task ReverseGravityAnimation(bool gravityReversed, int fallCount, Vector2 to, bool isHit)
    {
        Pose("gravity", "surprised");
        // Without a fall the turn still needs time: 0 rows count as 0.5 and give 0.1 seconds,
        // while two rows or more give 0.4.
        var seconds = moveSpeed * Math.Clamp(fallCount, 0.5f, 2);
        // Both turns end on the other side: from 0, -180 and -900 are each upside down; from 180,
        // 0 and -720 are each upright. A real fall thus spins two and a half times, a flip on the
        // spot only half a turn.
        var (from, turn) = (gravityReversed ? 0 : 180, fallCount > 0 ? 900 : 180);
        // Not awaited, as it runs beside the turn below and takes the same time.
        Node.MoveTo(to, seconds).Ease(Ease.Linear);
        Node.Angle = from;
        await Tween.Count(Node, from, (float)(from - turn), seconds, angle => Node.Angle = angle).Ease(Ease.Linear);
        Stay();
        if (!isHit)
        {
            Land();
            return;
        }
        // After a fall the standing pose is held for one step's time before the character shows
        // that it was hit.
        if (fallCount > 0)
            await Wait.Seconds(moveSpeed);
        Pose("dead", "dead");
        Play("miss");
    }

    public void PlayGoalAnimation(bool gravityReversed)
    {
        Pose("goal", "goal");
        Play("goal");
        Effects.Stars(Node);
        // Node.Y is read while the sequence is built, before the hop begins, so the second part
        // leads back to the starting height. On the ceiling the hop goes down the screen, away
        // from the surface.
        Tween
            .Sequence(Node)
            .Append(Node.MoveYTo(Node.Y + (gravityReversed ? -GoalHop : GoalHop), 0.2f).Ease(Ease.OutCubic))
            .Append(Node.MoveYTo(Node.Y, 0.2f).Ease(Ease.InCubic))
            .Loop(2);
    }

    /// <summary>Runs into a rock that stays.</summary>
    public virtual Task CantMoveAnimation(Direction way, bool gravityReversed)
    {
        // Finishes an earlier punch first, so that the new one starts from the rest position and
        // offsets do not add up.
        directionChanger.KillTweens(complete: true);
        // The figure hangs below a node that is turned by 180 degrees in reversed gravity, so the
        // sign changes to keep the bump towards the rock on screen.
        directionChanger.PunchPosition(CellField.Way(way) * (gravityReversed ? -16 : 16), 0.2f, 4);
        return Task.CompletedTask;
    }

    protected virtual void Stay() => Pose("stay", "stay");

    protected virtual void Pose(string pose, string face)
    {
        ShowBody(pose);
        head.Picture = GameArt.Get(this, "head_" + face);
    }

    protected void ShowBody(string pose) => body.Picture = GameArt.Get(this, "body_" + pose);

    private void Step(string pose)
    {
        Pose(pose, "stay");
        Play("walk");
    }

    private void Land()
    {
        controller.PlayAudio(landingClip);
        directionChanger.KillTweens(complete: true);
        directionChanger.PunchScale(new Vector3(0.14f, -0.12f, 0), 0.2f, 2, 0);
    }

    private void Play(string sound) => controller.PlayAudio(GameSounds.Get(this, sound));
}
