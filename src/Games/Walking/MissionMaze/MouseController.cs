/*
 * Shows the mouse of the mission maze and moves it. SetStartPosition has to run first, as it makes
 * the image that Show changes. ChangeMousePosition moves the node while MoveMouseImage swaps the
 * pictures of its steps.
 */
namespace Game.MissionMaze;

/// <summary>The mouse is seen from above, so that its own left and right can be read off its nose.</summary>
public sealed class MouseController : Component
{
    private const float Size = 210,
        StepSeconds = 0.2f;

    private Image image = null!;
    private Tween? steps;

    public void SetStartPosition(Vector2 position)
    {
        Node.Anchored = position;
        image = Make.Picture(Node, null, "image", new Vector2(Size));
        image.CatchesPointer = false;
        image.Node.Rock(4, 0.6f);
    }

    public void ChangeMouseRotation(Direction heading)
    {
        // Steps still running would change the picture again after Show(0).
        steps?.Kill();
        // The pictures look up.
        Node.Angle = heading.Degrees() - 90;
        Show(0);
    }

    public Tween ChangeMousePosition(Vector2 target, float moveTime) => Node.AnchoredTo(target, moveTime).Ease(Ease.Linear);

    /// <summary>
    /// A round lasts 0.4 seconds, and there is at least one. For a waitTime of 1, 0.9 / 0.4 is cut
    /// to 2, which makes 3 rounds.
    /// </summary>
    public void MoveMouseImage(Direction heading, float waitTime) =>
        steps = Tween
            .Sequence(this)
            .Call(() => Show(1))
            .Wait(StepSeconds)
            .Call(() => Show(heading.IsVertical() ? 2 : 0))
            .Wait(StepSeconds)
            .Loop(1 + (int)(0.9f * waitTime / (2 * StepSeconds)));

    private void Show(int picture) => image.Picture = GameArt.Get(this, $"mouse_{picture}");
}
