/*
 * Runs the plane game around one PointerObject, which LoadQuestion makes anew for each level and
 * which steers the flight. The controller decides when steering is allowed: IsReady joins the
 * state of play with a rest that the undo button imposes. Pressing undo stops the plane, holding
 * it winds the trail back, and releasing it lets the plane go on shortly after. PointerObject
 * calls back to update the button, to hint at undo and to report the last gate.
 */
using Games.Kit.Paths;

namespace Games.JunbanPlane;

/// <summary>A little plane follows the finger through numbered rings, and may never cross its own trail of clouds.</summary>
[Game("junbanplane", Preview = 15)]
public sealed class JunbanPlaneController : MiniGame, IPlaysMoves
{
    private const float LargestZoom = 1.5f,
        RestAfterUndo = 0.2f,
        SolversSpeed = 16;

    private static readonly ColourBands<Colour> Skies = new(
        (1, Colour.Hex("#62bff5")),
        (20, Colour.Hex("#4fc4d9")),
        (40, Colour.Hex("#f5b07a")),
        (60, Colour.Hex("#a794ea")),
        (80, Colour.Hex("#6f9bf0"))
    );

    private Fill sky = null!;
    private LongPressButton undoButton = null!;
    private SkyLevel level = null!;
    private PointerObject? pointerScript;
    private Tween? mySequence;
    /// <summary>
    /// Game time before which the plane ignores the finger; infinite while undo is held.
    /// </summary>
    private double restsUntil;
    private bool isUndoAnim,
        isPaused;

    /// <summary>The plane may follow the finger.</summary>
    public bool IsReady => IsPlaying && GameTime.Now >= restsUntil;

    private bool IsPlaying => pointerScript is not null && gameReady && TakesInput && !isPaused && !CheckTimeUp();

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        useRestart = true;
        sky = Screen.AddLandscape(Colour.Hex("#e8f6ff"), Art("land")).AddGround();
        undoButton = GamePads.Undo(Screen, UndoBack);
        undoButton.onPress += UndoIsClicked;
        undoButton.onRelease += UndoIsReleased;
        Onlooker.AboveUndo(this, "goose");
    }

    public bool CheckTimeUp() => model.IsTimeUp();

    public override void LoadQuestion(JsonMap question)
    {
        StopUndoHint();
        base.LoadQuestion(question);
        PlayAssist.Finish();
        Screen.Board.DestroyChildren();
        // Until the new pointer is set up, null keeps IsPlaying false, so neither steering nor
        // undo can act on the old level.
        pointerScript = null;
        restsUntil = 0;
        level = SkyLevel.Of(question);
        sky.Colour = Skies[question.Int("sortingnum")];
        var field = Make.Box(Screen.Board, question.Text("name"), level.Size * SkyView.Unit);
        field.Zoom = Screen.FillScale(field.Size, LargestZoom);
        pointerScript = field.Add<PointerObject>(plane => plane.SetUpPointer(this, level));
        ShowUndoButton();
        // Comes last because OnCanvas needs the new pointer's node, already zoomed to fit.
        if (isSortingNumOne)
            PlayAssist.Move(Node, Node.ToLocal(OnCanvas(level.Start)), Node.ToLocal(OnCanvas(level.Gates[0])));
    }

    public override void Pause()
    {
        base.Pause();
        isPaused = true;
    }

    public override int Resume()
    {
        isPaused = false;
        return base.Resume();
    }

    public override void SoftResume()
    {
        isPaused = false;
        base.SoftResume();
    }

    /// <summary>A held button goes on winding the trail back.</summary>
    public void UndoBack()
    {
        // Asks for IsPlaying and not IsReady: the held button itself makes IsReady false, which
        // would block every undo.
        if (!IsPlaying)
            return;
        StopUndoHint();
        pointerScript!.UndoBack();
    }

    public void UndoIsClicked() => restsUntil = double.PositiveInfinity;

    public void UndoIsReleased()
    {
        // The smaller value ends the endless rest: released at 10.0, the plane flies again from
        // 10.2. A release without a press leaves an earlier time as it is.
        restsUntil = Math.Min(restsUntil, GameTime.Now + RestAfterUndo);
        ShowUndoButton();
    }

    /// <summary>It is grey while there is no trail to wind back. Not while it is held: the plane waits for its release.</summary>
    public void ShowUndoButton()
    {
        // The first turn is the starting place and cannot be undone, so two are needed.
        if (pointerScript is { Flight.Turns.Count: > 1 })
            undoButton.Reset();
        else
            undoButton.Disable();
    }

    /// <summary>The plane seems stuck: the undo button asks to be pressed, once until the next undo.</summary>
    public void SetUndoButtonAnimation(bool force)
    {
        if (!IsReady || isUndoAnim && !force)
            return;
        // Must come before the flag is set, as it clears the flag along with any hint still
        // running.
        StopUndoHint();
        isUndoAnim = true;
        var button = undoButton.Node;
        mySequence = Tween
            .Sequence(this)
            .Wait(1)
            .Append(button.PunchScale(0.2f, 0.2f))
            .Wait(0.3f)
            .Append(button.PunchScale(0.2f, 0.2f));
    }

    public void OnGoal()
    {
        OnClickAnswer();
        Buddy.Cheer();
        Effects.Stars(Screen.Board);
        Run(() => SubmitAnswer(true, null));
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var leg = level.Leg(int.Parse(move));
        // The solver's finger covers 16 level units a second, so a leg of 8 units takes half a
        // second.
        yield return Gesture.Stroke(Polyline.Length(leg) / SolversSpeed, Array.ConvertAll(leg, OnCanvas));
    }

    private Vector2 OnCanvas(Vector2 place) => pointerScript!.Node.ToCanvas(place * SkyView.Unit);

    private void StopUndoHint()
    {
        isUndoAnim = false;
        // Completing the tween leaves the button at its end state and not halfway through a punch.
        mySequence?.Kill(complete: true);
    }
}
