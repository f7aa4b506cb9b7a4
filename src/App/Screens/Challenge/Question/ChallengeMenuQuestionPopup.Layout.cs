/*
 * Builds the nodes of the puzzle screen and fills the fields that the rest of the class works on.
 * OnCreated makes the backdrop, the puzzle with its drawing sheet, the answer panel with strip and
 * number pad, and last the popups. The panel is one box of 490 units: its upper 150 are the strip,
 * its lower 340 the pad, and lowering it by PadHeight leaves just the strip in view. Presses lead
 * to the OnPressed methods, which change the state and redraw the panel.
 */
namespace Brelvox.UI.Challenge;

// The puzzle lies above; below it a strip with the tools, which rises with the number pad under it.
public sealed partial class ChallengeMenuQuestionPopup
{
    /// <summary>
    /// StripY is measured from the panel's centre: (340 + 150) / 2 - 82 = 163, which puts the
    /// middle of the strip 82 below the panel's upper edge.
    /// </summary>
    private const float PadHeight = 340,
        StripHeight = 150,
        WidestPanel = 1862,
        StripY = (PadHeight + StripHeight) / 2 - 82,
        PanelSeconds = 0.2f;

    /// <summary>The puzzle, and how it makes room for the number pad: it must stay in sight.</summary>
    private const float PuzzleY = StripHeight / 2,
        RaisedZoom = 0.62f,
        RaisedPuzzleY = PuzzleY + PadHeight / 2;
    /// <summary>
    /// So many lamps are made once; a step that allows fewer tries leaves the rest InActive.
    /// </summary>
    private const int MostTries = 5;

    /// <summary>
    /// PuzzleSize is the size of the picture and of the drawing sheet alike, so a scribble stays on
    /// the spot of the picture where it was made.
    /// </summary>
    private static readonly Vector2 PuzzleSize = new(1360, 880),
        MinimizeSize = new(380, 112);

    private ScrollView scrollRectQuestions = null!;
    private Image imageQuestion = null!,
        imageMinimizeButton = null!,
        imageTutorialMinimize = null!,
        imageTutorialArrow = null!;
    private DrawingPad imageDrawing = null!;
    private Node rectAnswerPanel = null!,
        numberPad = null!,
        cgPencilTool = null!,
        cgEraseTool = null!,
        imageClearTool = null!;
    private Label textMinimizeButton = null!;

    /// <summary>What belongs to answering, and what belongs to a step that is over.</summary>
    private Node[] goAnswerButtons = [];
    private ChallengeMenuRemainingMove[] remainingMoves = [];
    /// <summary>
    /// In the order of the pad, not of the digits: place p carries the number (p + 1) % 10, and
    /// Init counts on that when it dims keys.
    /// </summary>
    private ButtonEventListener[] buttonNumbers = [];
    private ButtonEventListener buttonAnswer = null!;
    private TextField inputFieldAnswer = null!;
    private ChallengeMenuProcessingPopup processingPopup = null!;
    private ChallengeMenuResultPopup popupResult = null!;
    private ChallengeMenuWarningPopup warningPopup = null!;
    private ChallengeMenuCongratulationsPopup congratulationsPopup = null!;
    private ChallengeMenuAnswerSheetPopup answerSheetPopup = null!;

    public static ChallengeMenuQuestionPopup Create(Node parent) =>
        Make.Cover(parent, "question").Add<ChallengeMenuQuestionPopup>();

    /// <summary>A language may bring its own faces for the buttons.</summary>
    private static Picture ButtonFace(string name) => Make.Art(LocalText.Get($"raveru/問題画面/回答ボタン/{name}"));

    /// <summary>
    /// The order matters: strip and pad are children of rectAnswerPanel, and Hide at the end
    /// touches the panel, the scroll view, the tools, the labels and both hint images, so all of
    /// them must exist by then.
    /// </summary>
    protected override void OnCreated()
    {
        CreateBackdrop();
        CreatePuzzle();
        // Leaves 10 units free on each side of a narrow screen: a canvas of 1600 gives 1580, one
        // of 1920 gives the limit of 1862.
        var width = MathF.Min(World.Current.CanvasSize.X - 20, WidestPanel);
        rectAnswerPanel = Make.Box(Node, "answer panel", new Vector2(width, PadHeight + StripHeight));
        // With the pivot at the lower edge, an anchored Y of 0 means raised and -PadHeight means
        // lowered.
        rectAnswerPanel.Anchor = rectAnswerPanel.Pivot = new Vector2(0.5f, 0);
        // Its lower corners stay below the screen's edge.
        Make.Picture(
            rectAnswerPanel,
            Props.Art("step_card"),
            "board",
            rectAnswerPanel.Size + new Vector2(0, 60),
            new Vector2(0, -30)
        );
        CreateStrip();
        CreateNumberPad();
        // The handler is asked at the moment of the press, so this button does whatever the back
        // key would do just then.
        Make.BackButton(Node, () => AndroidEscapeKeyHandler.Instance.GetOnEscape()?.Invoke());
        processingPopup = ChallengeMenuProcessingPopup.Create(Node);
        warningPopup = ChallengeMenuWarningPopup.Create(Node);
        popupResult = ChallengeMenuResultPopup.Create(Node);
        congratulationsPopup = ChallengeMenuCongratulationsPopup.Create(Node);
        answerSheetPopup = ChallengeMenuAnswerSheetPopup.Create(Node);
        Hide();
    }

    private void CreateBackdrop()
    {
        Make.Sky(Node);
        // A canvas of 1920 leaves (1920 - 1360) / 2 = 280 on each side. The ornaments then stand
        // at x = ±820, the middle of that margin, and the captain is 250 wide. Below 200 there is
        // no room for them and they are left out.
        var margin = (World.Current.CanvasSize.X - PuzzleSize.X) / 2;
        if (margin < 200)
            return;
        var aside = (PuzzleSize.X + margin) / 2;
        Props.Picture(Node, "captain", new Vector2(MathF.Min(margin - 30, 300)), new Vector2(aside, 110)).Node.Hover(10, 2.4f);
        Make.Ornament(Node, "planets/planet_challenge", 170, new Vector2(aside, 400));
        Make.Ornament(Node, "planets/planet_small_pink", 140, new Vector2(-aside, 90));
    }

    private void CreatePuzzle()
    {
        // The window is 930 high for a picture of 880, so 25 stay free above and below; the
        // picture's centre lies 465 under the top of the content.
        const float Top = 25;
        var window = Make.Box(Node, "puzzle", PuzzleSize with { Y = PuzzleSize.Y + 2 * Top }, new Vector2(0, PuzzleY));
        scrollRectQuestions = window.Add<ScrollView>(view => (view.HasBar, view.IsElastic) = (false, false));
        imageQuestion = Props.Photo(scrollRectQuestions.Content, "picture", PuzzleSize, new Vector2(0, -Top - PuzzleSize.Y / 2));
        imageQuestion.Node.Anchor = new Vector2(0.5f, 1);
        // Inside the view, so that pushing the picture is no tap on it.
        imageQuestion.CatchesPointer = true;
        // The drawing sheet lies on the picture and takes input only while the panel is lowered.
        // With the panel raised a tap therefore gets through to the picture, and OnPressedContent
        // lowers the panel.
        imageQuestion.Node.Press(OnPressedContent, SEType.None).AnimatedScale = 1;
        imageDrawing = Make.Box(imageQuestion.Node, "drawing", PuzzleSize).Add<DrawingPad>();
    }

    private void CreateStrip()
    {
        // Places in the strip count from the panel's middle, so edge keeps the tools at the left
        // end and the tries at the right end, however wide the panel is.
        var panel = rectAnswerPanel;
        var edge = panel.Size.X / 2;
        cgPencilTool = Tool(ToolTypes.Pencil, Make.Art("icons/pencil"));
        cgEraseTool = Tool(ToolTypes.Eraser, Props.Art("eraser"));
        imageClearTool = Tool(ToolTypes.Clear, Props.Art("bin"));

        var minimize = Make.Button(panel, "orange", "", MinimizeSize, new Vector2(0, StripY), OnPressedMinimize);
        minimize.Node.Name = "minimize";
        imageMinimizeButton = minimize.Node.Get<Image>()!;
        // The button is made with an empty text; ShowPanelState writes the label, and its colour,
        // at every change of state.
        textMinimizeButton = minimize.Node.GetBelow<Label>()!;
        imageTutorialMinimize = Make.Picture(minimize.Node, null, "first hint", MinimizeSize);
        imageTutorialMinimize.BorderScale = imageMinimizeButton.BorderScale;
        // Moved before the button's other children, so that the blinking face doesn't cover the
        // label.
        imageTutorialMinimize.Node.MoveFirst();

        // A box without size, only an origin for the lamps: the fifth is centred at 180 + 4 * 70 =
        // 460, which ends 5 units before the panel's edge.
        var tries = Make.Box(panel, "tries", Vector2.Zero, new Vector2(edge - 500, StripY));
        Make.Text(tries, LocalText.Get("raveru/問題画面/のこり"), 38, new Vector2(130, 70), new Vector2(70, 0)).OneLine();
        remainingMoves =
        [
            .. Enumerable
                .Range(0, MostTries)
                .Select(slot =>
                    Make.Box(tries, "try", new Vector2(70), new Vector2(180 + slot * 70, 0)).Add<ChallengeMenuRemainingMove>()
                ),
        ];
        var solution = Make.Ornament(minimize.Node, "icons/hint", 100, new Vector2(-MinimizeSize.X / 2 - 14, 14)).Node;
        // RefreshAnswerPanel goes by this order: the first is shown while the step can be
        // answered, the second once it can't.
        goAnswerButtons = [tries, solution];

        Node Tool(ToolTypes tool, Picture icon)
        {
            // The enum's value gives the place: with a panel of 1862 the tools stand at x = -821,
            // -686 and -551.
            var at = new Vector2(110 - edge + (int)tool * 135, StripY);
            var button = Make.Picture(panel, Make.Art("panels/round_white"), $"{tool}", new Vector2(116), at).Node;
            Make.Picture(button, icon, "icon", new Vector2(80), new Vector2(0, 4));
            button.Press(() => OnPressedTool((int)tool)).InvokeTime = 0;
            return button;
        }
    }

    private void CreateNumberPad()
    {
        const float Pitch = 150;
        // Shifted down by half the strip's height, the pad fills exactly the lower 340 units of
        // the panel, the part that is off the screen while the panel is lowered.
        var pad = numberPad = Make.Box(
            rectAnswerPanel,
            "number pad",
            new Vector2(1400, PadHeight),
            new Vector2(0, -StripHeight / 2)
        );
        // Zero comes last: a choice of n lights the first n.
        buttonNumbers =
        [
            .. Enumerable
                .Range(0, 10)
                .Select(place =>
                {
                    var number = (place + 1) % 10;
                    // Two rows of five: 1 to 5 above, then 6 to 9 and 0 below, with x running from
                    // -600 to 0.
                    var key = Key("blue", $"key {number}", new Vector2(-600 + place % 5 * Pitch, place < 5 ? 84 : -70));
                    Make.Text(key, $"{number}", 76, key.Size, new Vector2(0, 6), Make.InkOn("blue"));
                    var button = key.Add<ChallengeMenuCustomButtonEventListener>();
                    button.seClip = SoundFiles.Effect(AudioName.SE_MEIROBUTTON);
                    button.InvokeTime = 0;
                    button.OnPointerClickFinished += () => OnPressedNumber(number);
                    return button;
                }),
        ];
        inputFieldAnswer = Make.Field(pad, "?", new Vector2(380, 136), new Vector2(305, 84), TextKind.Number);
        inputFieldAnswer.Node.Name = "answer field";
        // With a caret of its own it would take numbers that the pad doesn't offer, and Enter would not send.
        inputFieldAnswer.Node.TakeInput(false);
        inputFieldAnswer.Style = inputFieldAnswer.Style with { Size = 88, AlignX = AlignX.Centre };
        var erase = Key("orange", "erase", new Vector2(590, 84));
        Props.Picture(erase, "backspace", new Vector2(96), new Vector2(0, 6));
        erase.Press(OnPressedErase, SEType.Cancel).InvokeTime = 0;
        buttonAnswer = Make.Button(
            pad,
            "green",
            LocalText.Get("raveru/問題画面/おくる"),
            new Vector2(545, 132),
            new Vector2(387, -70),
            OnPressedAnswer,
            SEType.None
        );
        buttonAnswer.Node.Get<Image>()!.Picture = ButtonFace("answer_button_start_off");

        // It points from above at the button that lowers the panel again.
        var above = Make.Box(rectAnswerPanel, "second hint", Vector2.Zero, new Vector2(0, StripY + 220));
        imageTutorialArrow = Make.Ornament(above, "icons/arrow_down", 130);
        imageTutorialArrow.Node.Name = "second hint";

        Node Key(string colour, string name, Vector2 at) =>
            Make.Picture(pad, Make.Art("panels/pad_" + colour), name, new Vector2(140), at).Node;
    }
}
