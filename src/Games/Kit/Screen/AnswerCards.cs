namespace Games.Kit;

/// <summary>A column of large cards; a tap on one is the answer.</summary>
public sealed class AnswerCards
{
    private const float Gap = 16,
        WaitingAlpha = 0.6f;

    private readonly Node column;
    private readonly List<Node> cards = [],
        contents = [];

    /// <param name="column">As <see cref="GameScreen.Cards"/>.</param>
    /// <param name="onPick">Gets the card's number, wherever it lies.</param>
    public AnswerCards(Node column, int count, Action<int> onPick)
    {
        this.column = column;
        var size = new Vector2(column.Size.X, (column.Size.Y + Gap) / count - Gap);
        foreach (var i in Enumerable.Range(0, count))
        {
            var place = new Vector2(0, ((count - 1) / 2f - i) * (size.Y + Gap));
            var button = AnswerPads.Choice(column, $"card {i}", size, place, contents.Add, () => onPick(i));
            button.select = SoundFiles.Effect(AudioName.SE_SUBMIT);
            cards.Add(button.Node);
        }
    }

    /// <summary>For each card the box that its picture goes into.</summary>
    public IReadOnlyList<Node> Contents => contents;

    /// <summary>While the question is still being brought on, the cards are pale and take no taps.</summary>
    public bool IsOpen
    {
        get => column.Group().CatchesPointer;
        set
        {
            column.Group().CatchesPointer = value;
            column.Group().Alpha = value ? 1 : WaitingAlpha;
        }
    }

    /// <summary>The cards change places and keep their numbers.</summary>
    public void ShufflePlaces()
    {
        var places = cards.ConvertAll(card => card.Anchored);
        places.Shuffle();
        for (var i = 0; i < cards.Count; i++)
            cards[i].Anchored = places[i];
    }

    public Gesture Tap(int card) => Gesture.Tap(cards[card].CanvasCentre);
}
