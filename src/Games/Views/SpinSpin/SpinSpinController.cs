using Games.SpinSpin;

namespace Games.SimplePuzzle;

/// <summary>Which solid do the plates on the stick become? After the pick they spin faster and faster, and show it.</summary>
public sealed class SpinSpinController : CardGame
{
    private const float spinTime = 2,
        FadeFrom = spinTime / 2.5f,
        FadeStep = 2 / spinTime * 0.025f,
        AnsSpeed = 1.1f;

    /// <summary>Degrees in the first frame, and how much more each frame turns than the one before.</summary>
    private const float FirstTurn = 4,
        SpeedUp = 1.1f;

    private readonly SpinView[] choiceSpinObj = new SpinView[3];
    private SpinView spinTemplate = null!;
    private string rightName = "";

    /// <summary>The box above the motor.</summary>
    public Node Stand { get; set; } = null!;

    public SpinMotor Motor { get; set; } = null!;

    protected override string RightAnswer => rightName;

    protected override string AnswerData(string answer) => answer;

    protected override void Build(JsonMap question)
    {
        Stand.DestroyChildren();
        Motor.Rest();
        var figures = SpinSpinRules.Figures(question);
        rightName = figures[0].Name;
        spinTemplate = new SpinView(Stand, figures[0].Figure, asParts: true);
        Deal(figures.ConvertAll(offer => offer.Name), (card, i) => choiceSpinObj[i] = new SpinView(card, figures[i].Figure));
    }

    protected override async Task Reveal(string answer)
    {
        await Wait.EndOfFrame();
        PlayAudio(Motor.SpinClip);
        Motor.Strain();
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
        Motor.Beam();
    }
}
