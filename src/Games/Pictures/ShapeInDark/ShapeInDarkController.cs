/*
 * Runs a question from the dark to the answer. Build reads it, resets the room and sinks the cards
 * in their slots. From then on a press sets beRay, OnFrame tests the pointer against the hidden
 * shape, and Feel turns a change into lamp and sound; the first hit also raises the cards. Reveal
 * swaps the light for the glowing shape. The state lives in hitting and readyForAnswer, which
 * Initialize clears before new cards are dealt.
 */
namespace Games.ShapeInDark;

/// <summary>A shape hides in the dark. Once the light has touched it, three cards come up, and the child picks the one that shows it.</summary>
[Game("shapeindark")]
public sealed partial class ShapeInDarkController : CardGame
{
    private const float answerFadeInTime = 0.4f,
        signalFadeOutTime = 0.2f,
        choiceMoveTime = 0.35f,
        SearchSeconds = 0.5f;

    /// <summary>
    /// Both lists are indexed by Level, so each needs a colour for each of the five levels.
    /// </summary>
    private static readonly Colour[] backgroundColors = Colours("#39478c", "#2b6266", "#5c3f7e", "#74403f", "#343955"),
        shapeColors = Colours("#ff8fb8", "#ffb03c", "#52d0a0", "#5ab4ff", "#b48cff");

    private readonly PointerSystem pointer = World.Current.Pointer;
    private string correctName = "";
    private bool beRay,
        readyForAnswer,
        hitting;

    public override bool IsReady => base.IsReady && gameReady;

    protected override string RightAnswer => correctName;

    public override void Load()
    {
        Finder.Dropped += () => SetChoiceButtonEnable(true);
        AddOnSendToBackgroundEvent(StopAudio);
        AddOnFinshedEvent(StopAudio);
        // The loop was stopped on the way to the background; clearing hitting lets the next touch
        // count as a change and start it again.
        AddOnReturnFromBackground(() =>
        {
            hitting = false;
            Finder.GoHome();
        });
        base.Load();
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        Finder.Node.TakeInput(true);
    }

    /// <summary>
    /// Strokes the light to where the lens shows the shape's middle, then rests while the cards
    /// rise. Once they are out there is nothing to do.
    /// </summary>
    public override IEnumerable<Gesture> Uncover()
    {
        if (readyForAnswer)
            yield break;
        yield return Gesture.Stroke(SearchSeconds, Finder.signalRect.CanvasCentre, targetShape.Grip);
        yield return Gesture.Rest(choiceMoveTime);
    }

    public void SetChoiceButtonEnable(bool enable)
    {
        foreach (var button in Screen.Cards!.AllBelow<ChoiceButton>())
            if (enable)
                button.Reset();
            else
                button.Disable();
    }

    protected override void Build(JsonMap question)
    {
        var levelData = LevelData.Read(question);
        Initialize(levelData.Level);
        CreateChoice(levelData);
        // While gameReady is false the light takes no input; OnStartedGame turns it on.
        Finder.Node.TakeInput(gameReady);
    }

    protected override async Task Reveal(string answer)
    {
        await Wait.EndOfFrame();
        await Finder.signalRect.FadeTo(0, signalFadeOutTime).Ease(Ease.Linear);
        Play("show_shape");
        await targetImageForAnswer.FadeIn(answerFadeInTime);
        // The tick of the right card reaches beyond its slot.
        foreach (var slot in choiceRoots)
            slot.Get<ClipBox>()!.Enabled = false;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        pointer.Pressing += NotePress;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        pointer.Pressing -= NotePress;
    }

    /// <summary>Any press counts, wherever it began: it is the tap on a card that ends the finder's sound.</summary>
    protected override void OnFrame()
    {
        // A pause counts as a miss, so lamp and loop go off.
        if (beRay)
            Feel(IsReady && GameTime.Scale > 0 && targetShape.IsHitBy(pointer.At));
        // Cleared only after the test, so a press shorter than a frame is still felt once. After
        // release the last result stands until the next press.
        beRay &= pointer.IsDown;
    }

    private static Colour[] Colours(params string[] codes) => Array.ConvertAll(codes, Colour.Hex);

    private void NotePress(Vector2 at) => beRay = true;

    private void Initialize(Level level)
    {
        Feel(isHit: false);
        readyForAnswer = false;
        targetImageForAnswer.Node.SetActive(false);
        Finder.Reset(level);
        Screen.Tint(backgroundColors[(int)level]);
        screen.Picture = Art($"screen_{(int)level}");
        bricks.Picture = Art($"brick_{(int)level}");
    }

    private void CreateChoice(LevelData data)
    {
        var shapes = data.choices.Select(address => Silhouette.At(address).Contour).ToList();
        var colour = shapeColors[(int)data.Level];
        Deal(data.choices, (card, choice) => shapes[choice].Fill(card, MathF.Min(card.Size.X, card.Size.Y) / 2, colour));
        foreach (var (card, slot) in choiceRoots.Index())
        {
            slot.SetActive(card < shapes.Count);
            slot.Get<ClipBox>()!.Enabled = true;
            // A full slot height down lies outside the clip, so the card is unseen until
            // PlayChoiceAnimation brings it to 0.
            Cards[card].Anchored = new Vector2(0, -slot.Size.Y);
        }
        // With no answer named, chance picks among the choices, and RightAnswer follows that pick.
        correctName = data.answer != "" ? data.answer : data.choices[Chance.Below(shapes.Count)];
        var hidden = Silhouette.At(correctName).Contour;
        targetShape.SetImage(hidden, colour, Finder.LensHeight);
        targetImageForAnswer.SetImage(hidden, colour);
    }

    /// <summary>
    /// Acts only when the result changes, so a finger held on the shape does not restart the loop
    /// on each frame.
    /// </summary>
    private void Feel(bool isHit)
    {
        if (isHit == hitting)
            return;
        hitting = isHit;
        Finder.onIcon.SetActive(isHit);
        if (!isHit)
        {
            StopAudio();
            return;
        }
        PlayAudioLoop(GameSounds.Get(this, "finder_on"));
        PlayChoiceAnimation();
    }

    private void PlayChoiceAnimation()
    {
        // Later hits on the same question leave the cards as they are.
        if (readyForAnswer)
            return;
        readyForAnswer = true;
        Play("show_choices");
        foreach (var shown in Shown)
            shown.Card.AnchoredYTo(0, choiceMoveTime).Ease(Ease.OutBack);
    }
}
