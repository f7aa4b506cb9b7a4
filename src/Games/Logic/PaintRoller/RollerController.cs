/*
 * Draws one roller of the grid and plays its run. OnCreated draws the figure and, for a roller
 * with a limit, the number that AnimateNumber pulses. Shoot moves the node cell by cell along the
 * heading and tells onContact of each square; it stops by the same rule as RollerArea.Contacts and
 * leaves the painting to the caller. Roller and Paint are needed as soon as OnCreated runs.
 */
using Games.PaintInOrder;

namespace Games.PaintRoller;

/// <summary>A roller on the screen, with the number of squares that its paint lasts for.</summary>
public sealed class RollerController : Component
{
    private const float RunUp = 36,
        RunUpSeconds = 0.3f,
        SecondsPerCell = 0.08f;

    private Node numberImage = null!;

    public required Roller Roller { get; init; }
    public required Colour Paint { get; init; }

    public void AnimateNumber()
    {
        if (Roller.NoLimit)
            return;
        Tween
            .Sequence(numberImage)
            .Append(numberImage.ScaleTo(2, 0.2f).Ease(Ease.OutCubic))
            .Append(numberImage.ScaleTo(1, 0.2f).Ease(Ease.OutCubic));
    }

    /// <param name="onContact">Hears of each square that it meets.</param>
    public async Task Shoot(RollerArea area, Action<int> onContact)
    {
        var places = new CellField(area.Grid);
        var step = Roller.Heading.Step;
        // Normalising makes the run-up 36 long whatever the length of the step, and the minus sign
        // takes it against the heading.
        await Node.MoveBy(-Vector2.Normalize(step) * RunUp, RunUpSeconds);
        Node.GetAbove<AbstractGameController>()?.PlayAudio(GameSounds.Get(this, "rolling"));
        var kills = 0;
        foreach (var cell in Roller.Heading.Ahead(area.Grid, Roller.Cell))
        {
            await Node.MoveTo(places.At(cell), SecondsPerCell).Ease(Ease.Linear);
            // Blanks and other rollers are passed over without using up the count. With a power of
            // 2 and bare, blank, painted, bare ahead, it stops on the third cell.
            if (!area.IsSquare(cell))
                continue;
            onContact(cell);
            if (Roller.NoLimit)
                continue;
            FloatCount(++kills, places.At(cell));
            if (kills == Roller.KillingPower)
                break;
        }
        // Not awaited, so the task of Shoot ends while the roller is still shrinking.
        Node.ScaleTo(0, SecondsPerCell * 2).Ease(Ease.InBack);
    }

    protected override void OnCreated()
    {
        numberImage = RollerFigure.Draw(Node, Roller.Heading, Paint, GameArt.Get(this, Roller.NoLimit ? "chick" : "badge")).Node;
        if (!Roller.NoLimit)
            Make.Text(numberImage, $"{Roller.KillingPower}", 110, new Vector2(170), new Vector2(0, 3), Make.Ink);
    }

    private void FloatCount(int kills, Vector2 at)
    {
        const float Rise = 40;
        // The count hangs on the parent, so it neither moves nor shrinks with the roller.
        var text = Make.Text(Node.Parent!, $"{kills}", 120, new Vector2(CellField.UsualCell), at, Colour.White).Outlined();
        Tween
            .Sequence(text.Node)
            .Append(text.Node.MoveYTo(at.Y + Rise, 0.4f).Ease(Ease.OutCubic))
            .Append(text.Node.FadeTo(0, 0.4f))
            .OnComplete(text.Node.Destroy);
    }
}
