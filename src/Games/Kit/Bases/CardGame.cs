namespace Games.Kit;

/// <summary>The child looks at a scene and picks one of the <see cref="AnswerCards"/>.</summary>
public abstract class CardGame : ChoiceGame
{
    private ShownAnswer[] dealt = [];

    /// <summary>Made with <see cref="ChoiceGame.Pick"/> as what a tap does.</summary>
    public AnswerCards Cards { get; protected set; } = null!;

    public override bool IsReady => base.IsReady && Cards.IsOpen;

    public override IReadOnlyList<ShownAnswer> Shown => dealt;

    /// <summary>Empties the cards and puts one answer on each. Cards that are left over go away.</summary>
    /// <param name="draw">Draws the answer of this number into a card's box.</param>
    /// <param name="order">For each card the number of its answer; without it they are shuffled.</param>
    protected void Deal(IReadOnlyList<string> answers, Action<Node, int> draw, IReadOnlyList<int>? order = null)
    {
        order ??= Shuffled(answers.Count);
        Cards.Clear(answers.Count);
        dealt = [.. order.Select((answer, card) => new ShownAnswer(answers[answer], Cards[card]))];
        foreach (var (card, answer) in order.Index())
            draw(Cards.Contents[card], answer);
    }

    private static int[] Shuffled(int count)
    {
        int[] numbers = [.. Enumerable.Range(0, count)];
        numbers.Shuffle();
        return numbers;
    }
}
