/*
 * Lets the child pick two faces of a flat net, then folds it to show whether they land on each
 * other. LoadQuestion turns the question into an OverlapNet, which judges the pair, and an
 * OverlapDice, which moves the faces; a click handler on each face reports taps to OnClickFace.
 * The second pick starts ShowAnswer, which folds the net and then either celebrates and submits,
 * or shakes the solid, opens it again if the question allows, and restarts outside a dungeon. Both
 * halves share selectedFaces, which LoadQuestion empties.
 */
using Brelvox.Engine.Space;
using Games.Kit.Dots;
using Games.Nets;

namespace Games.OverlapBox;

/// <summary>The child taps the two faces that will lie on each other. After a wrong pair the net opens again for another try.</summary>
[Game("overlapbox")]
public sealed class OverlapBoxController : MiniGame, IPlaysMoves
{
    private const float waitingTime = 0.15f,
        ShakePause = 0.1f;

    private const float FieldOfView = 26,
        StarSize = 780;

    private static readonly Colour BaseColour = Colour.Hex("#62cfd6");

    /// <summary>For the first and the second selection.</summary>
    private static readonly (Colour Colour, string Sticker)[] Selections =
    [
        (Colour.Hex("#ff9cc4"), "heart"),
        (Colour.Hex("#ffd34d"), "gem"),
    ];

    /// <summary>
    /// In order of picking, at most two; a hint stays first.
    /// </summary>
    private readonly List<NetFace> selectedFaces = [];
    private Diorama threeDCamera = null!;
    private Node star = null!;
    private Onlooker wizard = null!;
    private OverlapNet puzzle = null!;
    private OverlapDice? dice;
    private bool isRevertAnimationActive;

    public bool IsReady => dice is not null && !answering && TakesInput;

    public override void Furnish()
    {
        useRestart = true;
        Furnish(GameScreen.Create(Node));
        Screen.AddLandscape(Colour.Hex("#a48cf0"), Art("night"));
        var middle = new Vector2(0, 6);
        wizard = Onlooker.BelowBuddy(this, "wizard");
        star = Make.Ornament(Screen.Panel, "icons/star", StarSize, middle).Node;
        threeDCamera = Make.Space(Screen.Panel, Screen.Panel.Size, middle, default, FieldOfView);
        threeDCamera.Light = Vector3.Normalize(new Vector3(0.2f, -0.4f, 0.9f));
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        threeDCamera.Node.DestroyChildren();
        // Stays null if OverlapNet throws on an unreadable question, so IsReady keeps taps out.
        dice = null;
        selectedFaces.Clear();
        // A right answer leaves it showing.
        star.SetActive(false);
        wizard.Calm();
        puzzle = new OverlapNet(question);
        isRevertAnimationActive = !question.ContainsKey("revert_animation") || question.Truth("revert_animation");
        // PlainColour is called while the faces are laid and reads puzzle, so puzzle must be set
        // before this.
        dice = new OverlapDice(threeDCamera, puzzle.Net, PlainColour);
        foreach (var (face, view) in dice.Faces)
            view.Paper.Node.Add(new OverlapBoxFaceClickHandler { Face = face });
        var baseFace = puzzle.Net.Faces[0];
        // The angle undoes the face's own heading, so the picture stands upright in the flat net:
        // a base that points down, at 180, gets -180.
        dice.Faces[baseFace].Stick(Art("base_face"), -baseFace.Heading);
        if (puzzle.Hint is { } hint)
            AddToAnswer(hint);
    }

    public void OnClickFace(NetFace face)
    {
        // The base cannot be picked, and the hint cannot be given up: it already fills one of the
        // two places, so a single tap completes the pair.
        if (!IsReady || face.Parent is null || face == puzzle.Hint)
            return;
        if (selectedFaces.Contains(face))
            RemoveFromAnswer(face);
        else
            AddToAnswer(face);
        if (selectedFaces is not [var first, var second])
            return;
        Play("select_panel");
        OnClickAnswer();
        Run(() => ShowAnswer(puzzle.IsCorrect(first, second)));
    }

    /// <summary>
    /// Needs a loaded question and a cell that holds a face; the tap lands on that face's middle as
    /// the camera sees it.
    /// </summary>
    public IEnumerable<Gesture> Show(string move) =>
        [Gesture.Tap(threeDCamera.ToCanvas(dice!.Faces[puzzle.Net.At(Dot.Parse(move))!].Middle))];

    private Colour PlainColour(NetFace face) =>
        face.Parent is null
            ? BaseColour
            : Colour.Hex(
                puzzle.Net.Shape switch
                {
                    Shape.Cube => "#fffaf0",
                    Shape.Tetrahedron => "#dcffe4",
                    _ => "#d9f3ff",
                }
            );

    private void AddToAnswer(NetFace face)
    {
        // The count is read before the face goes in: 0 gives the heart, 1 the gem, and a third
        // pick would run past the array.
        var (colour, sticker) = Selections[selectedFaces.Count];
        selectedFaces.Add(face);
        dice!.Faces[face].Paper.Colour = colour;
        dice.Faces[face].Stick(Art(sticker), -face.Heading);
    }

    private void RemoveFromAnswer(NetFace face)
    {
        selectedFaces.Remove(face);
        dice!.Faces[face].Paper.Colour = PlainColour(face);
        dice.Faces[face].Stick(null);
    }

    /// <summary>
    /// Hides the twin that was not picked: with twins A and B and picks A and C, B goes. When both
    /// twins are picked, the first pick goes and the second stays.
    /// </summary>
    private async Task ShowAnswer(bool isCorrect)
    {
        // Two faces in one place would flicker; the one that stays shows the child's choice.
        var covered = dice!.Faces[puzzle.Twins.Except(selectedFaces).FirstOrDefault(selectedFaces[0])].Paper.Node;
        await BuildDice(isCorrect, covered);
        if (isCorrect)
        {
            Celebrate();
            await SubmitAnswer(true, null);
            return;
        }
        await Wait.Seconds(ShakePause);
        Play("build_fail");
        Buddy.Startle();
        wizard.Startle();
        await dice.Shake();
        await Wait.Seconds(ShakePause);
        if (isRevertAnimationActive)
            await RevertDice(covered);
        IncorrectAnswerFinished();
        // A dungeon has started over by itself.
        if (stage != Stage.dungeon)
            Restart();
    }

    private async Task BuildDice(bool isCorrect, Node covered)
    {
        await Wait.Seconds(waitingTime);
        // Not awaited, so it runs beside the fold: the face goes at 0.99 s of 1 s, just before the
        // two would meet.
        _ = After(OverlapDice.buildingTime * 0.99f, () => covered.SetActive(false));
        await dice!.BuildAndMove(revert: false);
        if (isCorrect)
            await dice.MoveToNear(puzzle.AngleToMoveOverlappedToUp);
    }

    private async Task RevertDice(Node covered)
    {
        await Wait.Seconds(waitingTime);
        // Must come before the unfolding, or the opened net would lack a face.
        covered.SetActive(true);
        await dice!.BuildAndMove(revert: true);
    }

    private void Celebrate()
    {
        Play("build_complete");
        Buddy.Cheer();
        wizard.Cheer();
        star.SetActive(true);
        star.ScaleTo(1, 0.35f).From(0.3f).Ease(Ease.OutBack);
        star.SpinTo(12, 1).From(-50).Ease(Ease.OutCubic);
        Effects.Stars(star);
    }
}
