/*
 * Runs a round of the wheel game, from loading a question to submitting the result. LoadQuestion
 * builds a MathWheelBoard for the numbers and a WheelSky for the picture, and StartAnimation opens
 * the wheels for dragging once the entrance has played. The launch button calls StartAnim, which
 * locks input and sends each star along its wedges through ShootingStar and Fly. Counting then
 * decides between saved and failed and submits the answer. The flags isAnswering, isDragging and
 * areWheelsOpen decide what input is taken in between.
 */
namespace Games.MathWheel;

/// <summary>The child turns wheels of numbers until they bring every meteor down to 0, and launches them.</summary>
[Game("mathwheel", Preview = 8)]
public sealed class MathWheelController : MiniGame, IPlaysMoves
{
    /// <summary>Up to this difficulty number the stars are fired at one after another.</summary>
    private const int LastOneByOne = 19;

    private GoButton launchButton = null!;
    private WheelSky? sky;
    /// <summary>
    /// Lasts beyond a single question: it stays true until Introduce has let the wheels grow.
    /// </summary>
    private bool isFirstGame = true;
    private bool areWheelsOpen,
        isAnswering,
        isDragging,
        isfail;

    public Node Field { get; private set; } = null!;

    /// <summary>Null while the question could not be read.</summary>
    public MathWheelBoard? Board { get; private set; }

    /// <summary>
    /// Stays true during a drag, so the drag in progress can go on, whereas IsReady is false until
    /// it ends.
    /// </summary>
    public bool TakesDrags => areWheelsOpen && !isAnswering && TakesInput;

    public bool IsReady => TakesDrags && !isDragging;

    public override void Furnish()
    {
        useRestart = true;
        Furnish(GameScreen.Create(Node));
        // The meteors come in at the edge of the landscape's window.
        var window = Screen.AddLandscape(Colour.Hex("#8f9cf0"), Art("space")).Node.Parent!;
        AddInCorner(window, "moon", 1);
        AddInCorner(window, "saturn", -1);
        Field = new Node("Field", window);
        launchButton = AnswerPads.Go(Screen.Side, StartAnim, textKey: "mathwheel/はっしゃ");
    }

    /// <summary>
    /// Only LoadQuestion takes this back, so one hit is enough to fail the whole launch.
    /// </summary>
    public void SetIsfail() => isfail = true;

    public void SetDragging(bool trigger) => isDragging = trigger;

    public bool IsAnswering() => isAnswering;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        Field.DestroyChildren();
        areWheelsOpen = isAnswering = isDragging = isfail = false;
        (Board, sky) = (null, null);
        // The constructor throws on a question it cannot read. Board and sky have been emptied
        // before, so nothing of the previous question remains and StartAnim does nothing.
        Board = new MathWheelBoard(question);
        sky = new WheelSky(this, Board, Field);
        // Introduce lets the wheels grow from 0, so they must be hidden before the first picture;
        // later questions show them at full size.
        if (isFirstGame)
            sky.AllWheelObj.ForEach(wheel => wheel.Zoom = 0);
        // If the game has not started yet, OnStartedGame plays the entrance instead.
        if (gameReady)
            Run(() => StartAnimation(sky));
    }

    public override void OnStartedGame()
    {
        // Read before the base call, so that only the change to ready plays the entrance. If the
        // game was ready already, LoadQuestion has started it.
        var wasReady = gameReady;
        base.OnStartedGame();
        if (!wasReady && sky is not null)
            Run(() => StartAnimation(sky));
    }

    /// <summary>The launch.</summary>
    public void StartAnim()
    {
        if (sky is null || !gameReady || isAnswering || isDragging)
            return;
        // Set before the flights begin, so a second tap is turned away by the check above and no
        // wheel can be dragged.
        isAnswering = true;
        launchButton.Disable();
        Run(() => ShootingStar(sky));
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        const float FlickDegrees = 22,
            Grip = 45;
        var (wheel, step) = WheelMove.Parse(move);
        // The launch is the default move, and the only one here with a step of 0.
        if (step == 0)
            return [Gesture.Tap(launchButton.Node.CanvasCentre)];
        // The stroke starts at 45 degrees on the wheel and ends at 67 for a step of 1, or at 23
        // for a step of -1.
        var (from, to) = (sky!.OnWheel(wheel, Grip), sky.OnWheel(wheel, Grip + step * FlickDegrees));
        return [Gesture.Stroke(0, Field.ToCanvas(from), Field.ToCanvas(to)), Gesture.Rest(0.55f)];
    }

    /// <summary>Of the window's upper corners, which no meteor comes near.</summary>
    private void AddInCorner(Node window, string art, int side)
    {
        const float Margin = 20;
        var picture = Art(art);
        // Half the difference in size puts the picture right into the corner, and the margin draws
        // it back in. A side of -1 mirrors it to the left.
        var place = (window.Size - picture.Size) / 2 - new Vector2(Margin);
        Make.Picture(window, picture, art, picture.Size, place * new Vector2(side, 1));
    }

    private async Task StartAnimation(WheelSky shown)
    {
        shown.AllStarObj.ForEach(star => star.StarFirstAnim());
        if (isFirstGame)
            await Introduce(shown);
        await Wait.Seconds(1);
        areWheelsOpen = true;
    }

    /// <summary>The wheels grow out of the Earth, the outer one rocks, and a finger shows how it is turned.</summary>
    private async Task Introduce(WheelSky shown)
    {
        const float GuideSeconds = 2,
            GuideFrom = 20,
            GuideTo = 110;
        foreach (var wheel in shown.AllWheelObj)
        {
            wheel.ScaleTo(1, 0.4f).Ease(Ease.OutBack);
            // Shorter than the 0.4 seconds of growth, so the wheels overlap as they appear.
            await Wait.Seconds(0.1);
        }
        isFirstGame = false;
        await Wait.Seconds(0.5);
        shown.AllWheelObj[0].PunchAngles(new Vector3(0, 0, -25), 0.8f, 3);
        await Wait.Seconds(0.8);
        var guide = Make.Ornament(Field, "icons/finger", 130).Node;
        guide.Pivot = new Vector2(0.4f, 0.95f);
        guide.Anchored = shown.OnWheel(0, GuideFrom);
        // Two passes of one second each. The tween is not awaited, so the wheels may open while
        // the finger still moves.
        Tween
            .Count(guide, GuideFrom, GuideTo, GuideSeconds / 2, degrees => guide.Anchored = shown.OnWheel(0, degrees))
            .Ease(Ease.InOutSine)
            .Loop(2)
            .OnComplete(guide.Destroy);
    }

    private async Task ShootingStar(WheelSky shown)
    {
        // In early questions each flight ends before the next begins, so the child can follow
        // every sum; later ones start 0.01 seconds apart and overlap.
        var isOneByOne = nextQuestion.Int("sortingnum") <= LastOneByOne;
        var flights = new List<Routine>();
        foreach (var star in Enumerable.Range(0, shown.AllStarObj.Count))
        {
            if (!isOneByOne)
                await Wait.Seconds(0.01);
            flights.Add(Run(() => Fly(shown, star)));
            if (isOneByOne)
                await Wait.All(flights[^1]);
        }
        // Counting reads the values of all stars, so no flight may still be under way.
        await Wait.All([.. flights]);
        await Counting(shown);
    }

    private async Task Fly(WheelSky shown, int number)
    {
        var star = shown.AllStarObj[number];
        // Passes one entry per wheel, outermost first, with null where a wheel has no wedge on
        // this star's ray.
        await star.StartShootingStar([
            .. shown.AllWedgeObj.Select((wedges, wheel) => Board!.StarPathPos(number, wheel) is { } wedge ? wedges[wedge] : null),
        ]);
        // Started without waiting, so Fly finishes while the star's end still plays. The callback
        // marks the failure and shows the hit.
        star.Run(() =>
            star.End(
                shown.EarthRadius,
                () =>
                {
                    SetIsfail();
                    shown.ShowHit();
                    Buddy.Startle();
                }
            )
        );
    }

    private async Task Counting(WheelSky shown)
    {
        // A star is harmless at 0 or below, and a single one at 1 or more fails the launch.
        var isSaved = !isfail && shown.AllStarObj.All(star => star.GetStarValue() < 1);
        if (isSaved)
        {
            shown.ShowSaved();
            Buddy.Cheer();
        }
        await Wait.Seconds(0.3);
        // When the time is up, the round ends here without an answer being submitted.
        if (model.IsTimeUp())
            return;
        OnClickAnswer();
        await SubmitAnswer(isSaved, null);
    }
}
