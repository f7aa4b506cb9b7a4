/*
 * Sets up the search picture and leads it through a question. Furnish builds the canvas and the
 * lens; LoadQuestion drops the last picture, builds a new one at Entrance and lets
 * InsertPicAnimation bring it in. Taps then go to the FindShapeClickController targets, which use
 * isOnAnimation as a common lock. IsReady tells when a move can be made, and the public
 * SubmitAnswer ends the question.
 */
namespace Games.FindShape;

/// <summary>A picture hides five shapes of one kind. There is no wrong answer; the picture's <see cref="FindShapeQuestion"/> does the counting.</summary>
[Game("findshape")]
public sealed class FindShapeController : MiniGame, IPlaysMoves
{
    private const float FirstWait = 1.5f,
        EntryWait = 0.2f,
        EntrySeconds = 0.5f,
        PulseWait = 0.5f,
        EntryAngle = -40,
        LensSize = 350,
        NarrowLensSize = 250,
        Rim = 16;

    private static readonly Vector2 Entrance = new(1700, -770);

    private Node? MainObj;
    private FindShapeQuestion? findShapeQuestion;
    private FindShapeClickController[] targets = [];
    /// <summary>
    /// False from LoadQuestion until the picture has come to rest at the centre.
    /// </summary>
    private bool isInPlace;

    public Node canvasObject { get; private set; } = null!;

    /// <summary>Where the wanted shape is shown.</summary>
    public Node SampleHolder { get; private set; } = null!;

    /// <summary>The opening pulse is still to come.</summary>
    public bool isPlayFisrtAnimation { get; private set; }

    /// <summary>A shape is on its way to the gauge.</summary>
    public bool isOnAnimation { get; set; }

    public bool IsReady => isInPlace && !isOnAnimation && TakesInput;

    public override void Furnish()
    {
        useRestart = true;
        // On a narrow screen the picture takes the whole width, and the lens lies beside it.
        var isWide = GameScreen.HasRoomForWhole;
        Furnish(isWide ? GameScreen.Create(Node, "panel_cream") : GameScreen.CreateWide(Node, "panel_cream"));
        Screen.Tint(Colour.Hex("#ffc978"));
        // Pictures come and go behind the panel's rim.
        var window = Make.Box(Screen.Panel, "window", Screen.Panel.Size - new Vector2(24, 36), new Vector2(0, 6));
        window.Add<ClipBox>();
        var (lensHolder, lensSize) = isWide ? (Screen.Side, LensSize) : (window, NarrowLensSize);
        // Width kept free beside the picture: 16 when the lens has its own side, else 250 + 16 =
        // 266.
        var taken = isWide ? Rim : lensSize + Rim;
        var scale = (window.Size - new Vector2(taken, 0)) / FindShapePicture.Size;
        // Shifts the picture left by half the lens, (16 - 266) / 2 = -125, or not at all on a wide
        // screen.
        canvasObject = Make.Box(window, "canvas", FindShapePicture.Size, new Vector2((Rim - taken) / 2, 0));
        canvasObject.Add<Layer>();
        // The smaller ratio lets the whole picture fit, and the 1 keeps it from being enlarged.
        canvasObject.Zoom = MathF.Min(1, MathF.Min(scale.X, scale.Y));
        Screen.AddScenery(Folder);
        Screen.FitScenery(FindShapePicture.PlacesIn(canvasObject));
        var place = (lensHolder.Size - new Vector2(lensSize)) / 2 * (isWide ? -Vector2.UnitY : Vector2.UnitX);
        var lens = Make.Picture(lensHolder, Art("lens"), "lens", new Vector2(LensSize), place).Node;
        // Zooming, rather than a smaller size, also shrinks the sample holder inside: 250 / 350 is
        // about 0.71.
        lens.Zoom = lensSize / LensSize;
        SampleHolder = Make.Box(lens, "sample holder", Vector2.Zero, new Vector2(-0.04f, 0.04f) * LensSize);
    }

    public override void LoadQuestion(JsonMap question)
    {
        isPlayFisrtAnimation = true;
        isOnAnimation = isInPlace = false;
        Refresh();
        base.LoadQuestion(question);

        findShapeQuestion = new FindShapePicture(this).Build(FindShapeScene.Read(question));
        targets = [.. findShapeQuestion.questions];
        MainObj = findShapeQuestion.Node;
        MainObj.Anchored = Entrance;
        MainObj.Angle = EntryAngle;
        Run(() => InsertPicAnimation(MainObj));
    }

    /// <summary>
    /// A move is the place of a shape in the question's list, written as a number from 0.
    /// </summary>
    public IEnumerable<Gesture> Show(string move) => [Gesture.Tap(targets[int.Parse(move)].Node.CanvasCentre)];

    public async Task SubmitAnswer()
    {
        OnClickAnswer();
        Buddy.Cheer();
        await SubmitAnswer(true, null);
    }

    private void Refresh()
    {
        MainObj?.Destroy();
        MainObj = null;
        SampleHolder.DestroyChildren();
    }

    private async Task InsertPicAnimation(Node mainPic)
    {
        // That is 1.7 seconds for the first question and 0.2 for later ones.
        await Wait.Seconds(isFirstQuestion ? FirstWait + EntryWait : EntryWait);
        mainPic.TurnTo(0, EntrySeconds).Ease(Ease.Linear);
        await mainPic.MoveTo(Vector2.Zero, EntrySeconds).Ease(Ease.Linear);
        // IsReady can hold from here on, half a second before the pulse starts.
        isInPlace = true;
        await Wait.Seconds(PulseWait);
        findShapeQuestion!.HelpAnimation();
        isPlayFisrtAnimation = false;
    }
}
