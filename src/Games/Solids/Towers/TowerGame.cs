using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Towers;

/// <summary>A tower turns into view, the child may turn it further and gives one of two answers; then the tower is let go.</summary>
public abstract class TowerGame : MiniGame, IPlaysMoves
{
    private const float rotateAnimDuration = 0.5f,
        StandSeconds = 0.7f;

    private Routine? blocking;

    public Diorama Space { get; set; } = null!;
    public DragTurn Turning { get; set; } = null!;

    /// <summary>In the order of the rules' offers.</summary>
    public TrueFalseButton[] Buttons { get; set; } = [];

    /// <summary>Null while the question names no tower that there is.</summary>
    public TowerView? Block { get; private set; }

    public abstract TowerRules Rules { get; }

    /// <summary>Degrees about the upright axis at which a tower comes to rest.</summary>
    protected abstract float FinalTurn { get; }

    /// <summary>The colour of the ground in the tower's shadow.</summary>
    protected abstract Colour Shade { get; }

    bool IPlaysMoves.IsReady => gameReady && !answering && blocking is { IsOver: true };

    private Node Cubes => Turning.Target;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        Cubes.DestroyChildren();
        Cubes.Rotation = Quaternion.Identity;
        Turning.Enabled = true;
        Block = null;
        foreach (var button in Buttons)
            button.Node.SetActive(true);
        DisableButtonUntilRotateFinished();
        Block = TowerView.Create(Cubes, Rules.Read(question), Dress, Shade);
        Space.CameraAngles = new Vector3(Tower.Tilt, FinalTurn - Tower.Yaw, 0);
        Space.Frame(Block.Room, fill: 0.95f);
        Block.Node.TurnTo(new Vector3(0, FinalTurn, 0), rotateAnimDuration).Ease(Ease.OutCubic);
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) => [Gesture.Tap(ButtonOf(move).CanvasCentre)];

    /// <summary>Gives the piece of this number its look.</summary>
    protected abstract void Dress(int piece, MeshView view);

    protected void DisableButtonUntilRotateFinished()
    {
        foreach (var button in Buttons)
            button.Disable();
        blocking?.Stop();
        blocking = After(rotateAnimDuration, EnableAnswerButton);
    }

    /// <returns>False when an answer is under way already.</returns>
    protected bool Commit()
    {
        if (answering || Block is null)
            return false;
        OnClickAnswer();
        Turning.Enabled = false;
        return true;
    }

    /// <summary>A tower that stands is not handed to the solver at all, so nothing can make it creep.</summary>
    protected async Task ShowOutcome(string answer, bool falls)
    {
        if (falls)
            Block!.AddPhysicalEffect();
        else
            Effects.Sparkles(SpaceMarker.Over(Block!.Pieces.MaxBy(piece => piece.Y)!));
        await Wait.Seconds(falls ? TowerFall.Seconds : StandSeconds);
        var correct = answer == Rules.Answer(nextQuestion);
        if (correct)
            Buddy.Cheer();
        else
        {
            Buddy.Startle();
            if (stage != Stage.dungeon)
            {
                AnswerLight.Show(ButtonOf(Rules.Answer(nextQuestion)), Buttons.Select(button => button.Node));
                await Wait.Seconds(AnswerLight.LookSeconds);
            }
        }
        await SubmitAnswer(correct, answer);
    }

    private void EnableAnswerButton()
    {
        if (Block is null || answering || model.IsTimeUp())
            return;
        foreach (var button in Buttons)
            button.Reset();
    }

    private Node ButtonOf(string answer) => Buttons[Rules.Offers(nextQuestion)[0].Name == answer ? 0 : 1].Node;
}
