namespace Games.Kit;

/// <summary>
/// The widgets with which a child hands in an answer. They follow the play by themselves: off from the answer on, on again with each question.
/// Go button, pair and counter fit the column beside the board; without a place they stand at its foot, below the partner.
/// </summary>
public static class AnswerPads
{
    private const float FootMargin = 30;

    /// <param name="textKey">Another word than "done".</param>
    public static GoButton Go(Node side, Action onGo, Vector2? at = null, string textKey = "ゲーム/こたえる")
    {
        var size = new Vector2(MathF.Min(side.Size.X - 40, 440), 150);
        // The button mirrors the place of this panel for left-handers.
        var panel = Make.Box(side, "go panel", size, at ?? Foot(side, size));
        var press = Make.Button(panel, "green", LocalText.Get(textKey), size, Vector2.Zero, null, SEType.None);
        press.Node.Name = "go";
        var go = press.Node.Add<GoButton>(go => go.submit = SoundFiles.Effect(AudioName.SE_SUBMIT));
        go.onClicked += onGo;
        return go;
    }

    /// <summary>A ring for "yes" and a cross for "no"; a tap is the answer.</summary>
    /// <param name="fill">Puts something else than ring and cross on the card of each answer.</param>
    public static (TrueFalseButton True, TrueFalseButton False) TrueFalse(
        Node side,
        Action<bool> onAnswer,
        Action<Node, bool>? fill = null
    )
    {
        const float Gap = 24;
        var size = MathF.Min((side.Size.X - Gap) / 2 - 10, 240);
        var room = new Vector2(size * 2 + Gap, size);
        var panel = Make.Box(side, "true or false", room, Foot(side, room));
        return (Button("true", "circle", -1, true), Button("false", "cross", 1, false));

        TrueFalseButton Button(string name, string icon, int way, bool answer)
        {
            var card = Card(panel, name, new Vector2(size), new Vector2(way * (size + Gap) / 2, 0));
            if (fill is not null)
                fill(card, answer);
            else
                Make.Picture(card, "icons/" + icon, new Vector2(size * 0.72f), new Vector2(0, 6)).CatchesPointer = false;
            return Answer(card, () => onAnswer(answer), new TrueFalseButton { submit = SoundFiles.Effect(AudioName.SE_SUBMIT) });
        }
    }

    /// <summary>A card that can be chosen and taken back; chosen, it wears a golden frame and a pin. A tick would read as "right".</summary>
    /// <param name="fill">Puts what the card shows into the box it gets, which lies inside the rim.</param>
    /// <param name="onTap">Runs before the card changes its state. Call <c>OnClickAnswer</c> in it when the tap itself is the answer.</param>
    public static ChoiceButton Choice(Node parent, string name, Vector2 size, Vector2 at, Action<Node> fill, Action? onTap = null)
    {
        var card = Card(parent, name, size, at);
        var content = Make.Box(card, "content", size - new Vector2(44, 54) * RimScale(size), new Vector2(0, 5));
        content.Group().CatchesPointer = false;
        fill(content);
        var choice = Answer(
            card,
            onTap,
            new ChoiceButton
            {
                select = SoundFiles.Effect(AudioName.SE_SELECT_PROMENU),
                deselect = SoundFiles.Effect(AudioName.SE_BACK_PROMENU),
            }
        );
        choice.selectedButton = Cover(card, "selected", "frame_selected", Colour.White, 0);
        choice.selectedButton.SizeDelta = new Vector2(18 * RimScale(size));
        var pin = Make.Picture(
            choice.selectedButton,
            "icons/pin",
            new Vector2(84 * RimScale(size)),
            new Vector2(-30 * RimScale(size))
        );
        pin.Node.Anchor = Vector2.One;
        pin.CatchesPointer = false;
        return choice;
    }

    /// <summary>A number from 0 to <paramref name="most"/> with minus, plus and a button that hands it in.</summary>
    public static CounterButtonManager Counter(Node side, int most, Action<int> onSubmit, Vector2? at = null)
    {
        var size = new Vector2(500, 330);
        var node = Make.Box(side, "counter", size, at ?? Foot(side, size));
        node.Zoom = MathF.Min(1, (side.Size.X - 20) / size.X);
        node.Add<RowLayout>(row =>
        {
            row.Spacing = new Vector2(16);
            row.Align = new Vector2(0.5f);
        });
        var dial = Make.Box(node, "dial", new Vector2(310, size.Y));
        var display = Make.Picture(dial, "panels/field", new Vector2(310, 160), new Vector2(0, 85)).Node;
        var counter = node.Add<CounterButtonManager>(counter =>
        {
            counter.countMax = most;
            counter.textCount = Make.Text(display, "0", 116, display.Size, new Vector2(0, 4), Make.Ink);
            counter.decreaseButton = Key<CounterKey>(dial, "minus", "pad_blue", "minus", 150, new Vector2(-80, -88));
            counter.increaseButton = Key<CounterKey>(dial, "plus", "pad_blue", "plus", 150, new Vector2(80, -88));
            counter.submitButton = Key<GameButtonEventListener>(node, "submit", "round_orange", "check", 174, Vector2.Zero);
            counter.increaseSE = SoundFiles.Effect(AudioName.SE_SELECT_PROMENU);
            counter.decreaseSE = SoundFiles.Effect(AudioName.SE_BACK_PROMENU);
            counter.submitSE = SoundFiles.Effect(AudioName.SE_SUBMIT);
        });
        counter.OnSubmitPressedCallback += onSubmit;
        counter.Refresh();
        return counter;
    }

    /// <summary>The taps that set a counter to a number and hand it in, for <see cref="IPlaysMoves"/>.</summary>
    public static IEnumerable<Gesture> Enter(this CounterButtonManager counter, int number)
    {
        var steps = number - counter.Count;
        var key = steps > 0 ? counter.increaseButton! : counter.decreaseButton!;
        for (var i = 0; i < Math.Abs(steps); i++)
        {
            yield return Gesture.Tap(key.Node.CanvasCentre);
            yield return Gesture.Rest(0.15f);
        }
        yield return Gesture.Tap(counter.submitButton!.Node.CanvasCentre);
        yield return Gesture.Rest(0.15f);
    }

    private static Vector2 Foot(Node side, Vector2 size) => new(0, (size.Y - side.Size.Y) / 2 + FootMargin);

    /// <summary>Small cards have a thinner rim.</summary>
    private static float RimScale(Vector2 size) => MathF.Min(1, MathF.Min(size.X, size.Y) / 220);

    private static Node Card(Node parent, string name, Vector2 size, Vector2 at)
    {
        var card = Make.Picture(parent, Make.Art("panels/panel_white"), name, size, at);
        card.BorderScale = RimScale(size);
        return card.Node;
    }

    private static T Answer<T>(Node card, Action? onTap, T button)
        where T : AnswerButton
    {
        button.pressedButton = Cover(card, "pressed", "panel_white", Colour.Hex("#ffc93c").WithAlpha(0.35f), 1);
        button.disabledButton = Cover(card, "disabled", "panel_white", Make.Ink.WithAlpha(0.45f), 1);
        button.onClicked += onTap;
        return card.Add(button);
    }

    /// <summary>A look that lies over the whole card, switched off.</summary>
    private static Node Cover(Node card, string name, string panel, Colour colour, float flat)
    {
        var cover = Make.Cover(card, name);
        cover.Add(
            new Image
            {
                Picture = Make.Art("panels/" + panel),
                Colour = colour,
                Flat = flat,
                BorderScale = RimScale(card.Size),
                CatchesPointer = false,
            }
        );
        cover.SetActive(false);
        return cover;
    }

    /// <summary>Every tap counts, however fast they follow; the counter makes the sound.</summary>
    private static T Key<T>(Node parent, string name, string face, string icon, float size, Vector2 at)
        where T : GameButtonEventListener, new()
    {
        var node = Make.Picture(parent, Make.Art("panels/" + face), name, new Vector2(size), at).Node;
        Make.Picture(node, "icons/" + icon, new Vector2(size * 0.62f), new Vector2(0, size * 0.03f)).CatchesPointer = false;
        return node.Add(new T { InvokeTime = 0, SE = SEType.None });
    }
}
