/*
 * Shows the board and plays the child's try. For each question it builds the window, then the
 * groups and the covers on it. A drop becomes a Shift: a group put back is landed directly, any
 * other goes through Move. Handing in folds the covers in TryOut, and Fail opens them again for
 * another try. The board alone knows where the groups stand; the panels here are only made to
 * follow it.
 */
using Games.Kit.Dots;
using Games.Kit.Dragging;
using Games.Kit.Polyominoes;

namespace Games.Filtering;

/// <summary>The child moves groups of animals in a window, then closes the shutters: each must look out of a hole. After a wrong try it goes on.</summary>
[Game("filtering", Preview = 8)]
public sealed class FilteringController : BoardGame<FilteringBoard, Shift>
{
    private const float FoldSeconds = FilteringCover.AnswerAnimDuration;

    /// <summary>Below the window: some flowers, and the go button beside them.</summary>
    private const float FootHeight = 150;

    private readonly Dictionary<PanelType, LinkedPanels> groups = [];
    /// <summary>
    /// The covers that exist, left before right; the two fields below hold the same objects by
    /// side, or null.
    /// </summary>
    private List<FilteringCover> covers = [];
    private FilteringCover? leftCover,
        rightCover;
    private Node centerRoot = null!;

    /// <summary>
    /// Made anew from the current board at each use, so it always fits the question at hand.
    /// </summary>
    private CellField Cells => new(Board.Grid);

    private IEnumerable<FilteringPanel> Panels => groups.Values.SelectMany(group => group.Panels);

    public override void Furnish()
    {
        var screen = GameScreen.CreateWide(Node);
        screen.AddLandscape(Colour.Hex("#f08a6c"), Art("house"));
        var room = screen.Board.Size;
        var foot = Make.Box(screen.Board, "foot", new Vector2(380, FootHeight), new Vector2(0, 62 - room.Y / 2));
        Make.Picture(foot, Art("flower_box"), "flowers", new Vector2(480, 120));
        // Takes the room that the foot leaves, and so moves up by half the foot's height.
        Field = Make.Box(screen.Board, "field", room - new Vector2(0, FootHeight), new Vector2(0, FootHeight / 2));
        Furnish(screen);
        // The button stays 170 from the room's edge but at most 560 from the middle: a room 1000
        // wide gives 330.
        var corner = new Vector2(MathF.Min(room.X / 2 - 170, 560), 0);
        GoButton = AnswerPads.Go(foot, OnClickedGoButton, corner, "ゲーム/filtering/しめる").Node;
    }

    public void OnClickedGoButton() => HandIn();

    public Vector2 OnCanvas(Dot place) => centerRoot.ToCanvas(Cells.At(place));

    protected override FilteringBoard Read(JsonMap question)
    {
        question.Require([.. QuestionKeys.Common, "left_cover", "right_cover"]);
        return new(question);
    }

    protected override void Build()
    {
        // The window comes first, because the covers are attached to it.
        CreateCenterPanel();
        leftCover = CreateSidePanel(Board.LeftHoles, -1);
        rightCover = CreateSidePanel(Board.RightHoles, 1);
        covers = [.. new[] { leftCover, rightCover }.OfType<FilteringCover>()];
        if (isFirstQuestion && !isScreenshot)
            covers.ForEach(cover => cover.PlayAppealAnimtion());
    }

    /// <summary>The panels are made where they stand, and there is no undo.</summary>
    protected override void ShowBoard() { }

    /// <summary>The twitching shutters are the only cue.</summary>
    protected override void Guide() { }

    /// <summary>
    /// The group lands at once, so there is nothing to wait for.
    /// </summary>
    protected override Task Animate(FilteringBoard before, Shift move)
    {
        Land(move);
        return Task.CompletedTask;
    }

    /// <summary>
    /// If all is right, the covers fold together. If the right one fails, the left one, which is
    /// known to pass, folds first. If the left one fails, the right one stays open.
    /// </summary>
    protected override async Task TryOut()
    {
        // The twitching scales the same node as the folding, so it must stop first.
        covers.ForEach(cover => cover.KillAppealAnimation());
        var answer = Board.CheckAnswer();
        if (answer == Answer.Correct)
        {
            await Fold(covers);
            return;
        }
        if (answer == Answer.RightIsWrong && leftCover is not null)
        {
            await Fold([leftCover]);
            await Wait.Seconds(FoldSeconds / 4);
        }
        // A missing cover is never reported as wrong, so the chosen one is not null.
        var failing = answer == Answer.LeftIsWrong ? leftCover! : rightCover!;
        await Fold([failing]);
        ShowHidden(failing);
    }

    /// <summary>Who was hidden still cries while the shutters open.</summary>
    protected override async Task Fail()
    {
        await Wait.Seconds(FoldSeconds / 4);
        // Covers that never folded are opened too, because ShowHidden has made them see-through as
        // well.
        covers.ForEach(cover => cover.Unfold());
        await Wait.Seconds(FoldSeconds);
        SetAll(Mood.Idle);
        // The twitching starts only after the wait, when the shutters have finished opening on the
        // same scale.
        covers.ForEach(cover => cover.PlayAppealAnimtion());
        IncorrectAnswerFinished();
    }

    protected override Task Celebrate()
    {
        Play("success");
        SetAll(Mood.Smile);
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(Shift move) =>
        [Gesture.Stroke(0.4f, OnCanvas(Board.Groups[move.Type].Squares[0]), OnCanvas(move.To)), Gesture.Rest(0.1f)];

    private void CreateCenterPanel()
    {
        // Each is 1 if there is a cover on that side and 0 if not, so they count widths below.
        var (left, right) = (Board.LeftHoles is null ? 0 : 1, Board.RightHoles is null ? 0 : 1);
        // An open cover is as wide as the window, and 0.1 of a width is kept spare. A field of
        // 1240 by 600 with two covers gives 1240 / 3.1 = 400.
        var side = MathF.Min(Field.Size.Y, Field.Size.X / (1.1f + left + right));
        // A single cover pushes the window half a width to the other side, so that both together
        // stay centred.
        var middle = new Vector2((left - right) * side / 2, 0);
        centerRoot = Make.Box(Field, "window", Cells.Size, middle);
        // Everything in the window is laid out in the units of the cells, and this zoom alone fits
        // it to the field.
        centerRoot.Zoom = side / Cells.Size.X;
        foreach (var place in Board.Grid.Squares())
        {
            var pane = Make.Picture(centerRoot, Art("pane"), $"{place.X}-{place.Y}", new Vector2(Cells.Cell), Cells.At(place));
            pane.Node.Add(new DropTarget { Dropped = thing => Drop(thing, place) });
        }
        // Made after the panes, so that the animals lie over them.
        var centerPanel = Make.Box(centerRoot, "panels", Vector2.Zero);
        groups.Clear();
        foreach (var (type, squares) in Board.Groups)
        {
            var group = groups[type] = new LinkedPanels(centerPanel, Cells, type, squares);
            // Asked anew each time, so groups can be taken only while the game is ready.
            group.Drag.IsFree = () => IsReady;
            group.Drag.Lifted += () => AudioManager.Instance?.PlaySE(AudioName.SE_PIECE);
        }
    }

    private FilteringCover? CreateSidePanel(IReadOnlySet<Dot>? holes, int side) =>
        holes is null ? null : new(centerRoot, Cells, holes, side, Art);

    private void Drop(Draggable thing, Dot place)
    {
        // Over turns the pane under the group into the place of the group's first square.
        var move = groups.Values.First(group => group.Drag == thing).Over(place);
        // The board refuses a move to where the group already stands, so such a drop is landed
        // without asking it.
        if (move.To == Board.Groups[move.Type].Squares[0])
            Land(move);
        else
            Move(move);
    }

    private void Land(Shift move)
    {
        Play("drop");
        groups[move.Type].Land(move);
    }

    /// <summary>
    /// Returns after the fold and the shake, 0.6 + 0.15 = 0.75 seconds, so callers can go on with
    /// closed shutters.
    /// </summary>
    private async Task Fold(List<FilteringCover> folding)
    {
        Play("fold");
        folding.ForEach(cover => cover.Fold());
        await Wait.Seconds(FoldSeconds);
        await centerRoot.ShakePosition(20, FoldSeconds / 4, vibrations: 100);
    }

    private void ShowHidden(FilteringCover cover)
    {
        Play("pain");
        covers.ForEach(each => each.LetShineThrough());
        foreach (var (type, group) in groups)
        {
            // Panels and squares are paired by position, so both must keep the same order. Only
            // the failing cover decides who cries.
            foreach (var (panel, place) in group.Panels.Zip(Board.Groups[type].Squares))
                panel.SetTrigger(Board.IsHidden(place, cover.Holes) ? Mood.Wrong : Mood.Idle);
        }
    }

    private void SetAll(Mood mood)
    {
        foreach (var panel in Panels)
            panel.SetTrigger(mood);
    }
}
