/*
 * Animates the hamster on two levels: the node travels over the pond, while the body inside it
 * hops, tilts and changes pictures. The picture changes run in one sequence, frames, and each new
 * pose kills the one before, so that an endless blink can't break into a jump.
 */
namespace Games.LotusMaze;

/// <summary>A hamster who can't swim.</summary>
public sealed class LotusMazePlayer : MazeWalker
{
    private const float JumpSeconds = 0.2f,
        JumpHeight = 60,
        FailedDuration = 0.2f,
        GoalRise = 20;

    private Sequence? frames;

    /// <summary>Stands and blinks now and then.</summary>
    public void Idle(Direction dir)
    {
        Face(dir);
        // The pictures are looked up once, since the blinking goes on for ever.
        var image = Body.GetBelow<Image>()!;
        var open = image.Picture;
        Face(dir, "_blink");
        var shut = image.Picture;
        // Looking up the shut picture has put it on show, so the open one goes back before the
        // loop starts.
        image.Picture = open;
        NewFrames().Wait(1.7f).Call(() => image.Picture = shut).Wait(0.2f).Call(() => image.Picture = open).Loop();
    }

    public async Task Failure(Direction dir)
    {
        Face(dir, "_failure");
        Body.PunchPosition(CellField.Way(dir) * 16, FailedDuration);
        await NewFrames().Wait(FailedDuration);
        Idle(dir);
    }

    public Tween Move(Vector2 to, Direction dir)
    {
        Face(dir, "_jump");
        var hop = NewFrames();
        if (dir.IsVertical())
            hop.Wait(0.075f).Call(() => Face(dir, "_land"));
        else
        {
            // For a lean of 1 the body starts at 40 degrees, turns to 0 and then to -20, and is
            // set upright after 0.15 seconds, before the landing at 0.2.
            var lean = CellField.Way(dir).X;
            Body.Angle = 40 * lean;
            hop.Append(Body.SpinTo(0, 0.05f))
                .Append(Body.SpinTo(-20 * lean, 0.1f))
                .Call(() => Body.Angle = 0)
                .Call(() => Face(dir));
        }
        Body.HopTo(Vector2.Zero, JumpHeight, JumpSeconds).Ease(Ease.Linear);
        return Node.AnchoredTo(to, JumpSeconds).Ease(Ease.Linear);
    }

    /// <summary>The leaf under his feet has begun to move.</summary>
    public void Oops(Direction dir) => NewFrames().Wait(0.03f).Call(() => Face(dir, "_oops"));

    public void ShowGoal()
    {
        // Hop has just started the blinking, which would otherwise go on changing pictures during
        // the cheer.
        frames?.Kill();
        Node.Y += GoalRise;
        Cheer();
    }

    private Sequence NewFrames()
    {
        frames?.Kill();
        return frames = Tween.Sequence(this);
    }
}
