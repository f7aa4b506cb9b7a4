/*
 * Lets the child draw one of five cards and turns it over to show the week's game, whichever was
 * picked. Show takes the games and fades the window in over a looping shuffle, and SetUpCard then
 * deals, waits for a tap and runs Reveal. The tap and the waiting task meet in the field drawn.
 * Since that field is never emptied and the shuffle is destroyed on dealing, one window serves one
 * draw.
 */
namespace Brelvox.UI.Vazirorerez;

/// <summary>The weekly draw. Whichever card the child picks shows the week's game.</summary>
internal sealed class VazirorerezDrawCardWindow : VazirorerezWindow
{
    private const float DealTime = 0.2f;

    private static readonly Vector2[] CardsPosition =
    [
        new(-400, 140),
        new(0, 140),
        new(400, 140),
        new(-200, -280),
        new(200, -280),
    ];
    /// <summary>
    /// Static fields are set in the order they are written, so this has to stay below
    /// CardsPosition.
    /// </summary>
    private static readonly Vector2 StackAt = CardsPosition[1];
    /// <summary>
    /// Ten quarters make two and a half turns in 2.84 seconds, ending at 180 degrees with the game
    /// in view. Another count must also leave 2 when divided by 4, or the card stops edge on or
    /// face down.
    /// </summary>
    private static readonly float[] SlowingTurns = [0.10f, 0.14f, 0.18f, 0.22f, 0.26f, 0.30f, 0.34f, 0.38f, 0.44f, 0.48f];
    private static readonly float[] HalfTurn = [0.2f, 0.2f];

    private VazirorerezDrawCard[] cards = [];
    private Node cardAnimation = null!,
        cardBackLight = null!;
    private Label headerText = null!;
    private string qtype = "";
    private string[] dummy = [];
    private int? drawn;

    public static VazirorerezDrawCardWindow Create(Node parent) => Create<VazirorerezDrawCardWindow>(parent);

    /// <param name="dummy">The games on the other cards; too few are used again.</param>
    public Tween Show(string qtype, string[] dummy)
    {
        this.qtype = qtype;
        // The list is never left empty, because Reveal divides by its length.
        this.dummy = dummy.Length > 0 ? dummy : [qtype];
        SetHeaderLabel("");
        foreach (var card in cards)
        {
            card.Node.SetActive(false);
            card.Node.Anchored = StackAt;
        }
        return FadeIn(0.4f);
    }

    /// <summary>Deals the cards. Ends when the child has drawn one and has seen them all.</summary>
    public async Task SetUpCard()
    {
        SetHeaderLabel(LocalText.Get("ヴァジロレレズ/すきなカードをえらんでね"));
        cardAnimation.Destroy();
        AudioManager.Instance?.PlaySE(AudioName.SE_SLIDE);
        foreach (var (card, at) in cards.Zip(CardsPosition))
        {
            card.Node.SetActive(true);
            card.Node.AnchoredTo(at, DealTime).Ease(Ease.Linear);
        }
        // Taps are accepted only when the cards have arrived.
        await Wait.Seconds(DealTime);
        TakeTaps(true);
        await Wait.Until(() => drawn is not null);
        await Reveal(cards[drawn!.Value]);
    }

    protected override void Build()
    {
        Effects.Sparkles(Node);
        cardBackLight = Make.Rays(Node, 900, secondsPerTurn: 12).Node;
        cardBackLight.Group().Alpha = 0;
        cardAnimation = new Node("shuffle", Node) { Anchored = StackAt, Zoom = 1.3f };
        // With five cards the distance from the middle runs from -2 to 2. The outermost on the
        // right swings to (260, -48) and turns by -22, which gives the fan its arc.
        for (var i = 0; i < CardsPosition.Length; i++)
            FanOut(VazirorerezDrawCard.FaceDown(cardAnimation, "shuffled card", default), i - CardsPosition.Length / 2);
        cards = [.. CardsPosition.Select((_, i) => new VazirorerezDrawCard(Node, $"card {i + 1}", () => OnCardClicked(i)))];
        headerText = PlayLook.Banner(Node, "violet", "", new Vector2(1300, 140), new Vector2(0, 445));
    }

    private static void FanOut(Node card, int fromMiddle)
    {
        const float Seconds = 0.9f;
        card.AnchoredTo(new Vector2(fromMiddle * 130, -12 * fromMiddle * fromMiddle), Seconds)
            .Ease(Ease.InOutCubic)
            .Loop(Loops.Yoyo);
        card.SpinTo(fromMiddle * -11, Seconds).Ease(Ease.InOutCubic).Loop(Loops.Yoyo);
    }

    private void SetHeaderLabel(string label)
    {
        headerText.Text = label;
        // The parent is the banner around the text, so an empty label hides the whole banner.
        headerText.Node.Parent!.SetActive(label != "");
    }

    private void OnCardClicked(int index)
    {
        TakeTaps(false);
        // The first card picked stays picked, even if another tap still gets through.
        drawn ??= index;
    }

    private async Task Reveal(VazirorerezDrawCard chosen)
    {
        var others = cards.Where(card => card != chosen).ToList();
        chosen.Initialize(qtype);
        foreach (var (i, card) in others.Index())
            card.Initialize(dummy[i % dummy.Length]);
        cardBackLight.Anchored = chosen.Node.Anchored;

        await chosen.Flip(SlowingTurns, withSound: true);
        AudioManager.Instance?.PlaySE(AudioName.SE_GET_BADGE_A);
        SetHeaderLabel(LocalText.Get("ヴァジロレレズ/カード結果", GameTexts.NameOf(qtype)));
        Effects.Stars(chosen.Node);
        await cardBackLight.FadeTo(1, 0.2f).Ease(Ease.Linear);
        await Wait.Seconds(1.5);
        foreach (var card in others)
            card.Flip(HalfTurn, withSound: false).Append(card.Node.ScaleTo(0.8f, 0.2f));
        // The others need 0.6 seconds to turn and shrink, which leaves 1.9 to look at them.
        await Wait.Seconds(2.5);
    }
}
