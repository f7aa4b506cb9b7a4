using Games.SpinSpin;

namespace Games.SimplePuzzle;

/// <summary>Which solid do the plates on the stick become? After the pick they spin faster and faster, and show it.</summary>
[Game("spinspin", Folder = "SpinSpin")]
public sealed class SpinSpinController : CardGame
{
    private const float spinTime = 2,
        FadeFrom = spinTime / 2.5f,
        FadeStep = 2 / spinTime * 0.025f,
        AnsSpeed = 1.1f;

    /// <summary>Degrees in the first frame, and how much more each frame turns than the one before.</summary>
    private const float FirstTurn = 4,
        SpeedUp = 1.1f;

    private const float StageShare = 0.34f,
        Gap = 24;

    private static readonly Vector2 MotorSize = new(280, 140);

    private readonly SpinView[] choiceSpinObj = new SpinView[3];
    private SpinView spinTemplate = null!;
    private SpinMotor motor = null!;

    /// <summary>The box above the motor.</summary>
    private Node stand = null!;
    private string rightName = "";

    protected override string RightAnswer => rightName;

    protected override string AnswerData(string answer) => answer;

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWide(Node, "panel_cream"));
        var room = Screen.Board.Size;
        var size = room with { X = room.X * StageShare };
        // This class stands in another game's namespace, but the pictures lie with the other parts of this one.
        var picture = Pictures.Get($"{GameFolders.Of(typeof(SpinMotor))}/art/stage");
        var stage = Make.Picture(Screen.Board, picture, "stage", size, new Vector2((size.X - room.X) / 2, 0)).Node;
        motor = Make.Box(stage, "motor", MotorSize, new Vector2(0, (MotorSize.Y - size.Y) / 2 + 6)).Add<SpinMotor>();
        stand = Make.Box(stage, "stand", new Vector2(size.X * 0.74f, size.Y - 180), new Vector2(0, 34));
        var cards = Make.Box(Screen.Board, "cards", room - new Vector2(size.X + Gap, 0), new Vector2((size.X + Gap) / 2, 0));
        Cards = new AnswerCards(cards, 3, Pick, columns: 3);
    }

    protected override void Build(JsonMap question)
    {
        stand.DestroyChildren();
        motor.Rest();
        var figures = SpinSpinRules.Figures(question);
        rightName = figures[0].Name;
        spinTemplate = new SpinView(stand, figures[0].Figure, asParts: true);
        Deal(figures.ConvertAll(offer => offer.Name), (card, i) => choiceSpinObj[i] = new SpinView(card, figures[i].Figure));
    }

    protected override async Task Reveal(string answer)
    {
        await Wait.EndOfFrame();
        PlayAudio(motor.SpinClip);
        motor.Strain();
        var (startTime, spinAngle, faded) = (GameTime.Now, FirstTurn, 0f);
        for (var angle = 0f; GameTime.Now - startTime <= spinTime; spinAngle *= SpeedUp)
        {
            await Wait.Frame();
            // Frames pass in a pause too.
            await Wait.Until(() => GameTime.Scale > 0);
            angle = (angle + spinAngle) % 360;
            spinTemplate.Root.Angles = new Vector3(0, angle, 0);
            if (GameTime.Now - startTime > FadeFrom)
                faded += FadeStep;
            spinTemplate.Fade(parts: 1 - faded, solid: faded * AnsSpeed);
        }
        spinTemplate.Fade(parts: 0, solid: 1);
        choiceSpinObj[0].Recolour();
        motor.Beam();
    }
}
