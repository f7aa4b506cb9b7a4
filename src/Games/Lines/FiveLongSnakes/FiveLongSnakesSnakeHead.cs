/*
 * Shows the head of one snake and its moods. ReOrderBody picks the mood from the length and the
 * selection, while ChangeToStuckState and ChangeToWinningState play over it. Two tweens are kept:
 * one for the lasting mood and one for the push against an obstacle. Both move or redraw the same
 * figure, so each new state first stops what would disturb it.
 */
using Games.Kit.Dots;

namespace Games.FiveLongSnakes;

/// <summary>
/// The names in lower case are the names of the face pictures, and the values are the places in
/// spritesHead. Renaming a member or giving it a value of its own breaks that link.
/// </summary>
public enum SnakeStates
{
    Eating1,
    Eating2,
    Happy,
    Ready,
    Sad,
    Sleep1,
    Sleep2,
}

/// <summary>A snake's head: it sways while it waits, munches while it grows, and sleeps when it is full.</summary>
public sealed class FiveLongSnakesSnakeHead : Component
{
    private const float Size = 184,
        BiteSeconds = 0.5f,
        StuckSeconds = 0.5f,
        StuckReach = 97;

    private Picture[] spritesHead = [];
    private Node figure = null!;
    private Image skin = null!,
        face = null!,
        shell = null!;
    /// <summary>
    /// Bridges the gap between the head's own cell and the figure while it pushes forward.
    /// </summary>
    private InkLine neck = null!;
    private Tween? mood,
        stuck;

    public SnakeStates State { get; private set; }

    public Colour Colour
    {
        set => skin.Colour = neck.Colour = value;
    }

    public static FiveLongSnakesSnakeHead Create(Node parent, Vector2 at, Colour shellColour)
    {
        var head = new Node("head", parent) { Anchored = at }.Add<FiveLongSnakesSnakeHead>();
        head.spritesHead = Array.ConvertAll(Enum.GetNames<SnakeStates>(), name => GameArt.Get(head, name.ToLowerInvariant()));
        head.neck = InkLine.Create(head.Node, default, default, FiveLongSnakesBodyController.Width, default);
        head.shell = Make.Picture(head.Node, GameArt.Get(head, "egg_1_tint"), "shell", new Vector2(Size), new Vector2(0, -16));
        head.shell.Colour = shellColour;
        head.figure = new Node("figure", head.Node);
        head.skin = Make.Picture(head.figure, GameArt.Get(head, "head_tint"), "skin", new Vector2(Size));
        head.face = Make.Picture(head.figure, null, "face", new Vector2(Size));
        return head;
    }

    public void ReOrderBody(int snakeLength, bool isSelected)
    {
        // The push goes before the figure is put back in the middle, or its next step would move
        // the figure away again.
        KillStuckAnimation();
        StopOtherAnimations();
        // At length 1 the body view hides its egg, so the head shows a shell of its own while it
        // is selected.
        shell.Enabled = snakeLength == 1 && isSelected;
        if (snakeLength == FiveLongSnakesSnakeTile.FullLength)
            Show(SnakeStates.Sleep2);
        else if (snakeLength > 1)
            Eat();
        else if (isSelected)
            Show(SnakeStates.Ready);
        else
            Idle();
    }

    public void Gulp() => Node.PunchScale(0.16f, 0.25f, 2);

    /// <summary>It pushes towards what is in its way, and draws back.</summary>
    /// <returns>False when it is still doing so.</returns>
    public bool ChangeToStuckState(Direction direction, int bodyCount)
    {
        // A push under way is left to finish, so that a finger moving about does not keep
        // restarting it.
        if (stuck is { IsOver: false })
            return false;
        StopOtherAnimations();
        shell.Enabled = bodyCount == 1;
        // Nothing here brings the old mood back: the sad face stays after the push until the next
        // ReOrderBody or the win.
        Show(SnakeStates.Sad);
        // Half a second out and half a second back, with the neck redrawn at each update to reach
        // the figure.
        stuck = Tween
            .Sequence(Node)
            .Append(figure.MoveTo(CellField.Way(direction) * StuckReach, StuckSeconds).Snap())
            .Append(figure.MoveTo(Vector2.Zero, StuckSeconds).Snap())
            .OnUpdate(() => neck.Stretch(Vector2.Zero, figure.Anchored))
            .OnComplete(neck.Hide);
        return true;
    }

    public void ChangeToWinningState()
    {
        KillStuckAnimation();
        StopOtherAnimations();
        Show(SnakeStates.Happy);
        figure.HopTo(Vector2.Zero, Size * 0.2f, 0.8f, 2);
    }

    private void KillStuckAnimation()
    {
        stuck?.Kill();
        stuck = null;
    }

    /// <summary>
    /// Leaves the push alone, so callers that may interrupt one call KillStuckAnimation first. The
    /// angle is reset because a sway can be stopped in mid-tilt, and the neck is hidden in case a
    /// push was cut short.
    /// </summary>
    private void StopOtherAnimations()
    {
        mood?.Kill();
        neck.Hide();
        figure.Anchored = Vector2.Zero;
        figure.Angle = 0;
    }

    private void Show(SnakeStates state)
    {
        State = state;
        face.Picture = spritesHead[(int)state];
    }

    private void Eat()
    {
        // The first face is set at once, because the sequence begins with a wait. One round lasts
        // a second, half of it for each face.
        Show(SnakeStates.Eating1);
        mood = Tween
            .Sequence(Node)
            .Wait(BiteSeconds)
            .Call(() => Show(SnakeStates.Eating2))
            .Wait(BiteSeconds)
            .Call(() => Show(SnakeStates.Eating1))
            .Loop();
    }

    private void Idle()
    {
        Show(SnakeStates.Happy);
        // The share from Chance varies the pace, so that heads waiting side by side need not sway
        // in step.
        mood = figure.Rock(7, 0.7f + Chance.Share() * 0.3f);
    }
}
