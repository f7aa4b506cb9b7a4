namespace Games.Kit;

/// <summary>An answer on the screen, and what the child taps to give it.</summary>
public readonly record struct ShownAnswer(string Name, Node Card);

/// <summary>The child picks one of several things; the tap is the answer. On the kit's cards it is a <see cref="CardGame"/>.</summary>
public abstract class ChoiceGame : AnswerGame
{
    /// <summary>Tell it from what the cards really show: the common play taps each, and holds the verdict against the rules.</summary>
    public abstract IReadOnlyList<ShownAnswer> Shown { get; }

    /// <param name="card">Its number in <see cref="Shown"/>.</param>
    public void Pick(int card)
    {
        if (IsReady)
            Answer(Shown[card].Name);
    }

    /// <summary>What the child has to do before the answers are on offer; as a rule nothing.</summary>
    public virtual IEnumerable<Gesture> Uncover() => [];

    public override IEnumerable<Gesture> Show(string move)
    {
        foreach (var gesture in Uncover())
            yield return gesture;
        yield return Gesture.Tap(CardOf(move).CanvasCentre);
    }

    protected override void LightRightAnswer()
    {
        if (RightAnswer is { } right)
            AnswerLight.Show(CardOf(right), Shown.Select(shown => shown.Card));
    }

    private Node CardOf(string answer) => Shown.First(shown => shown.Name == answer).Card;
}
