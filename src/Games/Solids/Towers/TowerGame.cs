using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Towers;

/// <summary>A tower turns into view, the child may turn it further and gives one of two answers; then the tower is let go.</summary>
public abstract class TowerGame : MiniGame, IPlaysMoves
{
    private const float rotateAnimDuration = 0.5f,
        StandSeconds = 0.7f,
        DegreesPerUnit = 0.2f,
        OnlookerSize = 260;

    /// <summary>In the order of the rules' offers.</summary>
    private TrueFalseButton[] buttons = [];
    private DragTurn turning = null!;
    private Routine? blocking;

    public Diorama Space { get; private set; } = null!;

    /// <summary>Null while the question names no tower that there is.</summary>
    public TowerView? Block { get; private set; }

    public abstract TowerRules Rules { get; }

    /// <summary>Degrees about the upright axis at which a tower comes to rest.</summary>
    protected abstract float FinalTurn { get; }

    /// <summary>The colour of the ground in the tower's shadow.</summary>
    protected abstract Colour Shade { get; }

    bool IPlaysMoves.IsReady => gameReady && !answering && blocking is { IsOver: true };

    private Node Cubes => turning.Target;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        Cubes.DestroyChildren();
        Cubes.Rotation = Quaternion.Identity;
        turning.Enabled = true;
        Block = null;
        foreach (var button in buttons)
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

    /// <param name="first">The left answer: its picture in the game's art, which after "QTYPE/" is also the key of its word.</param>
    protected void Furnish(Colour rim, string landscape, string onlooker, string first, string second, Action<bool> onAnswer)
    {
        useRestart = true;
        var touchArea = Make.Cover(Node, "touch area").Add<HitArea>().Node;
        var screen = GameScreen.Create(Node);
        Furnish(screen);
        screen.AddLandscape(rim, Art(landscape));
        var board = screen.Board;
        Space = Make.Space(board, board.Size + new Vector2(60, 40), default, default);
        turning = touchArea.Add(new DragTurn { Target = new Node("Cubes", Space.Node), DegreesPerUnit = DegreesPerUnit });
        var (left, right) = AnswerPads.TrueFalse(screen.Side, onAnswer, (card, isFirst) => Fill(card, isFirst ? first : second));
        buttons = [left, right];
        var size = MathF.Min(OnlookerSize, board.Size.X / 4);
        Buddy.ShareFeelingsWith(new Onlooker(this, board, onlooker, size, (new Vector2(size, 0) - board.Size) / 2));
    }

    protected void DisableButtonUntilRotateFinished()
    {
        foreach (var button in buttons)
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
        turning.Enabled = false;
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
                AnswerLight.Show(ButtonOf(Rules.Answer(nextQuestion)), buttons.Select(button => button.Node));
        }
        await SubmitAnswer(correct, answer);
    }

    /// <summary>Ring and cross would leave a child guessing which is which.</summary>
    private void Fill(Node card, string answer)
    {
        card.Name = answer;
        var iconAt = new Vector2(0, card.Size.Y * 0.12f);
        Make.Picture(card, Art(answer), "icon", card.Size * 0.64f, iconAt).CatchesPointer = false;
        var wordSize = card.Size * new Vector2(0.86f, 0.22f);
        var wordAt = new Vector2(0, card.Size.Y * -0.28f);
        Make.Text(card, LocalText.Get($"{Rules.Qtype}/{answer}"), 36, wordSize, wordAt, Make.Ink).OneLine();
    }

    private void EnableAnswerButton()
    {
        if (Block is null || answering || model.IsTimeUp())
            return;
        foreach (var button in buttons)
            button.Reset();
    }

    protected Node ButtonOf(string answer) => buttons[Rules.Offers(nextQuestion)[0].Name == answer ? 0 : 1].Node;
}
