namespace Games.Kit;

/// <summary>The child counts something and enters the number. An answer's name is that number.</summary>
public abstract class CountGame : AnswerGame
{
    /// <summary>Made by <see cref="AnswerPads.Counter"/>, with <see cref="Enter"/> as what its button does.</summary>
    public CounterButtonManager Counter { get; protected set; } = null!;

    protected abstract int RightCount { get; }

    protected sealed override string RightAnswer => $"{RightCount}";

    public void Enter(int count) => Answer($"{count}");

    /// <summary>In the first frame of a play the counter's keys are not laid out yet, so the finger lets one pass.</summary>
    public override IEnumerable<Gesture> Show(string move) => Counter.Enter(int.Parse(move)).Prepend(Gesture.Rest(0));

    protected override void LightRightAnswer()
    {
        var display = Counter.textCount!;
        display.Text = RightAnswer;
        AnswerLight.Show(display.Node.Parent!, []);
    }
}
