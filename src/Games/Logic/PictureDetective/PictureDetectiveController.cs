/*
 * Runs a round in which animals are dragged onto the question marks of a row. Read keeps the
 * photos and the colour number, which Build needs to lay out photos, row and tray. A release
 * becomes a Move, through the DropTarget of a place or through the Missed event of the drag, and
 * Animate then brings the figures in line with the board. ShowBoard works out from board and drags
 * which places are vacant.
 */
using Games.Kit.Dragging;

namespace Games.PictureDetective;

/// <summary>The photos show parts of the row; the child works out who stands behind each question mark. A wrong row costs nothing.</summary>
[Game("picturedetective")]
public sealed class PictureDetectiveController : BoardGame<PictureDetectiveBoard, CharaDrop>
{
    private static readonly Vector2 StageSize = new(1260, 670);

    private const float ClearedAnimInterval = 0.3f,
        RowX = -180,
        GroundY = -290;
    private const int ClearedAnimRepeatCount = 3;

    private static readonly Vector2 RowRoom = new(880, 320);

    private List<Photo> photos = [];
    private int sortingNum;
    private Node row = null!;

    /// <summary>Hidden places show their answer and take nobody.</summary>
    public bool DebugMode { get; set; }

    public PictureView PictureView { get; private set; } = null!;

    /// <summary>The hidden places, by their number in the row.</summary>
    public Dictionary<int, PictureDetectiveCharaPlace> Places { get; private set; } = [];

    /// <summary>
    /// The index is the choice number that a CharaDrop carries, so the order has to stay that of
    /// Board.ChoiceData.
    /// </summary>
    public List<PictureDetectiveChara> Charas { get; private set; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        var screen = GameScreen.CreateWide(Node);
        screen.Tint(Colour.Hex("#cfc6f7"));
        screen.AddScenery(Folder);
        Field = Make.Box(screen.Board, "field", StageSize);
        Furnish(screen);
    }

    public void PlayAllAppealAnimation() => Charas.ForEach(chara => chara.PlayAppealAnimation());

    /// <summary>The row reads from the left for everybody.</summary>
    public override void SetToLeftHandMode() { }

    protected override PictureDetectiveBoard Read(JsonMap question)
    {
        photos = Photo.Of(question);
        sortingNum = question.Int("sortingnum");
        return new(question);
    }

    protected override void Build()
    {
        Field.Zoom = Screen.FillScale(StageSize);
        Screen.FitScenery(Field);
        Make.Picture(Field, Art("stage"), "stage", StageSize);
        // Photos and row are both scaled by this height. Max needs at least one place, which the
        // board's constructor ensures.
        var highest = Board.CharaBlockData.Max(place => place.BlockHeight);
        PictureView = Make.Box(Field, "pictures", new Vector2(StageSize.X - 20, 0), new Vector2(0, 185)).Add<PictureView>();
        PictureView.CreatePicture(photos, highest, sortingNum);
        CreateCharaBlock(highest);
        var tray = Make.Box(Field, "choices", new Vector2(360, 360), new Vector2(445, -150));
        Charas = [.. Tray.Slots(tray, Board.ChoiceData.Count, new Vector2(CharaFigure.Size), 1.1f).Select(CreateChoice)];
    }

    protected override void ShowBoard()
    {
        foreach (var (place, view) in Places)
        {
            // A carried character still holds its place on the board until it is let go, so its
            // place is counted as vacant here.
            view.IsVacant = Board.ChoiceOn(place) is not { } choice || Charas[choice].Drag.IsCarried;
            view.KillAppealQuestionMarkAnimation();
        }
    }

    protected override Task Animate(PictureDetectiveBoard before, CharaDrop move)
    {
        if (move.Place is { } place)
        {
            // The board from before the move is asked, since Apply has already taken the earlier
            // character off. One that is put back on its own place is left out, or it would be
            // sent home.
            if (before.ChoiceOn(place) is { } earlier && earlier != move.Choice)
                Charas[earlier].Drag.GoHome();
            Play("drop");
            Charas[move.Choice].Drag.PutOn(Places[place].Node);
        }
        else
            Charas[move.Choice].Drag.GoHome();
        ShowBoard();
        // A row with gaps gets no verdict. A row that hides nobody is full from the start, but any
        // drag also makes it solved, so it doesn't flash.
        if (Board.IsFull && !Board.IsSolved)
        {
            Buddy.Startle();
            PictureView.PlayPictureIncorrectAnimation();
        }
        return Task.CompletedTask;
    }

    protected override async Task Celebrate()
    {
        KillAllAppealAnimation();
        PictureView.StopFlashing();
        PlayAllCleardAnimation();
        Play("clear");
        // The hopping takes three rounds of about 0.6 seconds and goes on after this short wait.
        await Wait.Seconds(0.2);
    }

    /// <summary>
    /// Needs a move onto a hidden place, as Board.Moves gives them; a move that sends a character
    /// home has no Place to point at.
    /// </summary>
    protected override IEnumerable<Gesture> Gestures(CharaDrop move) =>
        [Gesture.Stroke(0.35f, Charas[move.Choice].Node.CanvasCentre, Places[move.Place!.Value].Node.CanvasCentre)];

    /// <summary>A finger would give the answer away.</summary>
    protected override void Guide() { }

    private void KillAllAppealAnimation() => Charas.ForEach(chara => chara.KillAppealAnimtion());

    private void PlayAllCleardAnimation()
    {
        // Figures are sought below the row and below the choices. Union keeps one that is found
        // both ways from getting two animations at once.
        foreach (var figure in row.AllBelow<CharaFigure>().Union(Charas.SelectMany(chara => chara.Node.AllBelow<CharaFigure>())))
            figure.PlayClearedAnimation(ClearedAnimInterval, ClearedAnimRepeatCount);
        // The wait equals one round of PlayClearedAnimation, a hop and a rest, so a cheer falls on
        // each hop.
        Tween.Sequence(row).Call(() => Play("cheers")).Wait(2 * ClearedAnimInterval).Loop(ClearedAnimRepeatCount);
    }

    private void CreateCharaBlock(int highest)
    {
        const float MostZoom = 1.3f;
        row = Make.Box(Field, "row", Vector2.Zero, new Vector2(RowX, GroundY));
        var fit = RowRoom / BlockRow.SizeOf(Board.CharaBlockData.Count, highest);
        // The tighter side decides, up to the limit. Eight places with stacks up to 2 measure 1024
        // by 244 and get 0.86 from the width; five measure 640 by 244, would get 1.31 and are held
        // at 1.3.
        row.Zoom = MathF.Min(MostZoom, MathF.Min(fit.X, fit.Y));
        Places = [];
        foreach (var (place, seat) in BlockRow.Create(row, Board.CharaBlockData, sortingNum).Index())
        {
            if (DebugMode || !Board.CharaBlockData[place].IsEmpty)
            {
                CharaFigure.Create(seat, Board.CharaBlockData[place].CharaId);
                continue;
            }
            Places[place] = seat.Add<PictureDetectiveCharaPlace>();
            // The choice is looked up at the drop and not here, because Build fills Charas only
            // after the row.
            seat.Add(
                new DropTarget { Dropped = thing => Move(new CharaDrop(Charas.FindIndex(chara => chara.Drag == thing), place)) }
            );
        }
    }

    private PictureDetectiveChara CreateChoice(Node slot, int choice)
    {
        var node = Make.Box(slot, $"choice {choice}", new Vector2(CharaFigure.Size));
        var drag = node.Add(
            new Draggable
            {
                Board = row,
                IsFree = () => IsReady,
                Grip = _ => Vector2.Zero,
            }
        );
        drag.Lifted += OnLifted;
        // A release over no place is a move too: it clears the place that this choice held on the
        // board.
        drag.Missed += () => Move(new CharaDrop(choice, null));
        return node.Add(new PictureDetectiveChara { CharaId = Board.ChoiceData[choice], Drag = drag });
    }

    private void OnLifted()
    {
        Play("grab");
        KillAllAppealAnimation();
        // Has to come before the pulses: it marks the place that was just left as vacant, and it
        // would stop pulses already begun.
        ShowBoard();
        foreach (var place in Places.Values)
            place.PlayAppealQuestionMarkAnimation();
    }
}
