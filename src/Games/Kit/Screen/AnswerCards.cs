namespace Games.Kit;

/// <summary>Large cards in a column, a row or a grid; a tap on one is the answer.</summary>
public sealed class AnswerCards
{
    private const float Gap = 16,
        WaitingAlpha = 0.6f;

    private readonly Node column;
    private readonly List<Node> cards = [],
        contents = [];

    /// <param name="column">As <see cref="GameScreen.Cards"/>.</param>
    /// <param name="onPick">Gets the card's number, wherever it lies.</param>
    public AnswerCards(Node column, int count, Action<int> onPick, int columns = 1)
    {
        this.column = column;
        var rows = (count + columns - 1) / columns;
        var step = (column.Size + new Vector2(Gap)) / new Vector2(columns, rows);
        var size = step - new Vector2(Gap);
        foreach (var i in Enumerable.Range(0, count))
        {
            // A last row that is not full stands in the middle.
            var missing = i / columns == rows - 1 ? rows * columns - count : 0;
            var place = (new CellField(columns, rows, 1).At(i) + new Vector2(missing / 2f, 0)) * step;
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

    public Node this[int card] => cards[card];

    /// <summary>Empties the cards, but for what outlives questions, and shows the first so many.</summary>
    public void Clear(int shown)
    {
        foreach (var (i, card) in cards.Index())
            card.SetActive(i < shown);
        foreach (var picture in contents.SelectMany(content => content.Children).Where(node => !node.OutlivesQuestions).ToList())
            picture.Destroy();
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
