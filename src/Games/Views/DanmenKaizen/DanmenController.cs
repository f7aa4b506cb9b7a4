/*
 * Carries a question from loading to the parted pieces. Build stores the question and then waits,
 * loads at once or closes the doors; EnumLoadLevel sets out the solid, cards and blade, makes the
 * cut, and lets Present open the doors. After an answer, Reveal lines the solid up, plays the
 * knife and lets the pieces part. The end signals that Load registers link these steps:
 * OnDoorClosed starts a load, OnDoorOpened switches the input on, and OnBladeCutDone releases
 * Reveal. In live editing Build hands over to the editor instead, and a load ends with the outline
 * shown and the input on.
 */
namespace Games.DanmenKaizen;

/// <summary>
/// Which shape does the cut leave? The cake is cut behind closed doors and put together again; the child may turn it, picks a picture,
/// and then sees the pieces part.
/// </summary>
[Game("danmen")]
public sealed partial class DanmenController : CardGame
{
    /// <summary>The doors stay closed during the countdown.</summary>
    private const float FirstDelay = 4;

    private const float CutDelay = 0.1f,
        SwingDelay = 0.4f,
        TurnSeconds = 0.5f,
        TutorialDelay = 2;

    /// <summary>
    /// A drag of 100 units to the right turns the solid by -25 degrees. StartRadians really is in
    /// radians: 30 less five full turns is about -1.416, so the solid comes in from some 81 degrees
    /// to the side.
    /// </summary>
    private const float DegreesPerUnit = -0.25f,
        StartRadians = 30;

    private static readonly Colour HintGreen = new(0.0005f, 0.9333f, 0.0005f);
    private static readonly int[] InOrder = [0, 1, 2];

    /// <summary>
    /// Replaced in EnumLoadLevel, not in Build, so while the doors are closing it still describes
    /// the question before.
    /// </summary>
    public LevelData levelData;
    /// <summary>
    /// Kept because OnDoorClosed is called without arguments, after the countdown or at the end of
    /// the door animation, and has to know what to load.
    /// </summary>
    private JsonMap currentQuestion = [];
    private DanmenEditor? editor;
    private Routine? loading,
        dragTutorial;
    private Tween? swing;
    /// <summary>
    /// Set by the knife's end signal and polled in EnumNextQuestionAnimation, which must clear it
    /// before each cut.
    /// </summary>
    private bool isCutDone;

    public SharedMaterial shapeLineMaterial { get; } = new();
    public DanmenParameters parameters { get; } = new();

    public SharedMaterial surfaceMaterial => parameters.slicedSurfaceMaterial;

    public override bool IsReady => base.IsReady && gameCanvasGroup.Interactable;

    protected override string RightAnswer => DanmenKaizenRules.AnswerName(0);

    private bool IsLiveEditing => inGameLevelEditor?.IsLiveEditing() == true;

    public override void Load()
    {
        animatorDoorCallback.SetOnAnimationEnded(OnDoorOpened, OnDoorClosed, playSE: null);
        animatorBladeCallback.SetOnAnimationEnded(OnBladeCutDone);
        animatorBladeCallback.SetOnPlaySE(OnPlayCutSE);
        base.Load();
    }

    public override void Hint()
    {
        base.Hint();
        ShowHint();
    }

    public override void Skip()
    {
        animatorBladeCallback.animator.SetTrigger("Stop");
        RemoveDragTutorial();
        EnableInput(false);
        base.Skip();
    }

    public void OnDragged(PointerEvent data)
    {
        // The finger takes over from the swing with which the solid comes in.
        swing?.Kill();
        // The product is normalised because rounding errors would otherwise add up over many small
        // drags and distort the solid.
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(data.Delta.X * DegreesPerUnit));
        if (gameCanvasGroup.Interactable)
            rootObject.Rotation = Quaternion.Normalize(rootObject.Rotation * turn);
        RemoveDragTutorial();
    }

    public void OnClicked(PointerEvent data) => editor?.OnClicked(data.At);

    public void OnAnswerSelected(int choice)
    {
        // An answer would bring the next question, and with it an empty editor.
        if (!IsLiveEditing)
            Pick(choice);
    }

    public void EnableInput(bool enabled) => gameCanvasGroup.Node.TakeInput(enabled);

    public void SetAnswerCanvasGroupsVisible(bool isVisible)
    {
        answerCanvasGroup.Alpha = isVisible ? 1 : 0;
        answerCanvasGroup.Node.TakeInput(isVisible);
    }

    /// <summary>A load that is still under way gives way to this one.</summary>
    public void StartLoading(JsonMap question)
    {
        loading?.Stop();
        loading = Run(() => EnumLoadLevel(question));
    }

    /// <summary>
    /// The first of answer_choices becomes "choice1", which is RightAnswer, so the right picture
    /// must stand first in the question. With choices 5, 1 and 6, "choice1" draws modelAnswers[5].
    /// In live editing the order 0, 1, 2 is handed to Deal as well.
    /// </summary>
    public void SetAnswers()
    {
        var pose = CardPose.Of(levelData);
        Deal(
            Array.ConvertAll(InOrder, DanmenKaizenRules.AnswerName),
            (card, entry) => DanmenParameters.modelAnswers[levelData.answer_choices[entry]].Draw(card, pose),
            IsLiveEditing ? InOrder : null
        );
    }

    /// <summary>Stops the blade and turns the solid back under it.</summary>
    public async Task LineUp()
    {
        animatorBladeCallback.animator.SetTrigger("Stop");
        swing?.Kill();
        // This is the quaternion's Y part, the sine of half the angle, not an angle. As the solid
        // turns only about the upright axis, a value that rounds to 0 means it already faces
        // front, and the half second of turning is spared.
        if (Math.Round(rootObject.Rotation.Y, 4) != 0)
            await rootObject.TurnTo(Vector3.Zero, TurnSeconds);
    }

    protected override void Build(JsonMap question)
    {
        currentQuestion = question;
        EnableInput(false);
        RemoveDragTutorial();
        if (IsLiveEditing)
        {
            (editor ??= new DanmenEditor(this, inGameLevelEditor!)).SetUp();
            return;
        }
        // The doors would only close on a question that cannot be read.
        LevelData.Read(question);
        var isOpening = isFirstQuestion && !restarted;
        // In a mix only the game at index 0 waits. For example, a game at index 2 loads its
        // opening question at once, while a later question of an ordinary run closes the doors
        // first and loads from OnDoorClosed.
        var waitsForCountdown = mixController ? mixGameIndex == 0 : inGameLevelEditor is null && !GamePreview.IsRunning;
        if (isOpening && waitsForCountdown)
        {
            SetAnswerCanvasGroupsVisible(false);
            After(FirstDelay, OnDoorClosed);
        }
        else if (isOpening || mixController)
            StartLoading(question);
        else
            animatorDoorCallback.animator.SetTrigger("Close");
    }

    protected override async Task Reveal(string answer)
    {
        RemoveDragTutorial();
        EnableInput(false);
        await EnumNextQuestionAnimation();
        await AnimateSolvedSequence();
        if (answer == RightAnswer)
            Shop.PleaseBear();
    }

    private async Task EnumLoadLevel(JsonMap questions)
    {
        // Both materials outlive the question, and a hint leaves the line green, so they are put
        // back before new pieces use them.
        surfaceMaterial.Set(new Colour(0, 0, 0, 0));
        shapeLineMaterial.Set(Colour.Black);
        levelData = LevelData.Read(questions);
        cameraController.ResetCameraPosition();
        lineRendererList.Clear();
        Set3DObject();
        SetAnswers();
        editor?.ShowLevel();
        SetAnswerCanvasGroupsVisible(true);
        EnableInput(false);
        // The blade does not turn with the table. A rotation left over from the last question
        // would put the cut at another place in the solid, so the table is set straight before the
        // blade is placed and Present turns it only after the cut.
        rootObject.Rotation = Quaternion.Identity;
        PlaceBlade();
        await Wait.Seconds(CutDelay);
        // The doors get their signal to open from Present, so they open only if Precut returns
        // true.
        if (Precut())
            Present();
        if (!IsLiveEditing)
            return;
        // OnDoorOpened returns early in live editing, so the lines and the input are switched on
        // here.
        ShowLines();
        EnableInput(true);
        editor?.ShowOutline();
    }

    private void Set3DObject()
    {
        rootSpawn.DestroyChildren();
        SolidPiece.Create(rootSpawn, levelData.Solid, CakeShop.IcingOf(levelData.sortingnum)).AddCollider();
        Shop.Serve(levelData.Solid.Mesh);
    }

    /// <summary>
    /// Custom mode takes a position and three angles; otherwise blade_position is ignored and the
    /// angles alone place the blade.
    /// </summary>
    private void PlaceBlade()
    {
        var (at, angles) = (levelData.blade_position, levelData.blade_rotate_around);
        if (levelData.blade_custom_mode)
            bladeController.SetBladePositionAndRotation(at[0], at[1], at[2], angles[0], angles[1], angles[2]);
        else
            bladeController.SetBladeRotateAround(angles[0], angles[1], angles[2]);
        animatorBladeCallback.SetShown(true);
    }

    private void Present()
    {
        if (!IsLiveEditing)
        {
            rootObject.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, StartRadians);
            swing = rootObject.TurnTo(Vector3.Zero, TurnSeconds).Ease(Ease.InOutQuad).Delay(SwingDelay);
        }
        animatorDoorCallback.animator.SetTrigger("Open");
        var template = levelData.Solid;
        // Each piece is given the template's position, scale and rotation, so that together they
        // look like the uncut solid.
        foreach (var piece in slicedPieces)
            (piece.Node.Position, piece.Node.Scale, piece.Node.Rotation) = (template.Position, template.Scale, template.Rotation);
        if (levelData.use_custom_line_and_dot)
            SetCustomOutline(levelData.CustomPoints);
        // A hint that was paid for while the doors were closed.
        if (usedHint)
            ShowHint();
    }

    private void OnDoorClosed() => StartLoading(currentQuestion);

    private void OnDoorOpened()
    {
        if (IsLiveEditing)
            return;
        animatorBladeCallback.animator.SetTrigger("Preview");
        if (isSortingNumOne)
            dragTutorial = After(TutorialDelay, ShowDragTutorial);
        EnableInput(true);
    }

    private void OnBladeCutDone() => isCutDone = true;

    private void OnPlayCutSE() => Play("cut");

    /// <summary>
    /// The hand moves 300 units from left to right, centred on the point one unit below the middle
    /// of the space.
    /// </summary>
    private void ShowDragTutorial()
    {
        var below = game3DCamera.ToCanvas(-Vector3.UnitY) - Screen.Panel.CanvasCentre;
        var reach = new Vector2(150, 0);
        PlayAssist.Move(Screen.Panel, below - reach, below + reach);
    }

    /// <summary>
    /// Covers both states, a tutorial still waiting for its delay and one already on show, so it
    /// may be called at any time.
    /// </summary>
    private void RemoveDragTutorial()
    {
        dragTutorial?.Stop();
        PlayAssist.Finish();
    }

    private void ShowHint()
    {
        ShowLines();
        shapeLineMaterial.Set(HintGreen);
    }

    private async Task EnumNextQuestionAnimation()
    {
        await LineUp();
        // Cleared before the trigger: a flag left from an earlier cut would end the wait at once,
        // and one cleared afterwards could wipe out the new signal.
        isCutDone = false;
        animatorBladeCallback.animator.SetTrigger("Cut");
        await Wait.Until(() => isCutDone);
    }

    private Task AnimateSolvedSequence()
    {
        ShowLines();
        return AnimationSequence();
    }
}
