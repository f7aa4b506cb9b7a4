namespace Games.OneStrokeProgramming;

public enum WorkAreaState
{
    /// <summary>The program's bar is tucked away, until the child takes a piece or taps the board.</summary>
    Hidden,
    Showing,
    Playing,
}

/// <summary>Where the child programs: the bar with the program at the foot of the board, and beside it the tray with Go and Stop.</summary>
public sealed class WorkArea : Component, IPointerClick
{
    public const float BarHeight = 190;

    private const float Margin = 26,
        MostZoom = 1.35f,
        ButtonHeight = 130,
        SlideSeconds = 0.2f,
        TapSlip = 30;

    private static readonly Heartbeat Ready = new(new Vector2(1.05f), 0.2f, 2, 1.2f, Ease.InOutSine);

    private Node bar = null!,
        track = null!;
    private Tween? beat,
        centring;
    private float programWidth;

    public WorkAreaState State { get; private set; }

    /// <summary>The end marker of the program.</summary>
    public EndPuzzlePiece PuzzlePieceEnd { get; private set; } = null!;

    public PieceTray Tray { get; private set; } = null!;

    public Node GoButton { get; private set; } = null!;

    public Node StopButton { get; private set; } = null!;

    /// <summary>The program holds a command.</summary>
    public bool IsPlayable => PuzzlePieceEnd.ParentPuzzlePieceList.Count > 1;

    /// <summary>Of the pieces in the program.</summary>
    public float Zoom => track.Zoom;

    private float TrackWidth => (bar.Size.X - Margin * 2) / Zoom;

    private float BarPlace => (BarHeight - Node.Size.Y) / 2 - 8;

    public static WorkArea Create(GameScreen screen, Action onGo, Action onStop)
    {
        screen.Board.Add<HitArea>();
        var area = screen.Board.Add<WorkArea>();
        var plate = Make.Picture(screen.Board, "panels/panel_tint", new Vector2(screen.Board.Size.X + 10, BarHeight));
        plate.Colour = Colour.Hex("#4a5cb8");
        area.bar = plate.Node;
        area.bar.Y = area.BarPlace;
        area.track = new Node("track", area.bar) { Y = 5 };
        area.PuzzlePieceEnd = EndPuzzlePiece.Create(new Node("program", area.track), Vector2.Zero);
        var slot = Make.Picture(area.PuzzlePieceEnd.Node, GameArt.Get(area, "slot"), "slot", new Vector2(83, 84));
        slot.Node.Anchor = slot.Node.Pivot = new Vector2(0, 0.5f);

        var room = screen.Side.Size - new Vector2(20, Buddy.SmallHeight);
        var foot = -screen.Side.Size.Y / 2;
        var traySize = room - new Vector2(0, ButtonHeight + 14);
        area.Tray = PieceTray.Create(screen.Side, traySize, new Vector2(0, foot + room.Y - traySize.Y / 2));
        area.GoButton = Button("go", "green", onGo);
        area.StopButton = Button("stop", "pink", onStop);
        area.StopButton.SetActive(false);
        return area;

        Node Button(string name, string colour, Action onClick)
        {
            var text = LocalText.Get("ゲーム/onestrokeprogramming/" + name);
            var size = new Vector2(MathF.Min(room.X - 20, 440), ButtonHeight);
            var seat = Make.Box(screen.Side, name, size, new Vector2(0, foot + ButtonHeight / 2));
            Make.Button(seat, colour, text, size, Vector2.Zero, onClick, SEType.None);
            return seat;
        }
    }

    /// <summary>Begins a question. The bar takes the scale at which all pieces would fit, so that it never changes under the finger.</summary>
    public void Fill(BasePuzzlePiece start, IReadOnlyList<BasePuzzlePiece> pieces)
    {
        var width = pieces.Append(start).Sum(piece => piece.Size.X + BasePuzzlePiece.Gap);
        var height = BasePuzzlePiece.Height + LoopPuzzlePiece.Rise * pieces.OfType<LoopPuzzlePiece>().Count();
        track.Zoom = MathF.Min(MostZoom, MathF.Min((bar.Size.X - Margin * 2) / width, (BarHeight - Margin) / height));
        track.X = Margin - bar.Size.X / 2;
        PuzzlePieceEnd.TargetLayoutGroup.X = 0;
        PuzzlePieceEnd.Clear();
        PuzzlePieceEnd.Take(start);
        Tray.Fill(pieces);
        LayOutProgram();
    }

    /// <summary>The end marker takes all that the program leaves of the bar.</summary>
    public void LayOutProgram()
    {
        programWidth = PuzzlePieceEnd.LayOut();
        var from = programWidth + BasePuzzlePiece.Gap / 2;
        var rest = MathF.Max(0, TrackWidth + Margin / Zoom - from);
        PuzzlePieceEnd.Node.Size = new Vector2(rest, BarHeight / Zoom);
        PuzzlePieceEnd.Node.X = from + rest / 2;
        PuzzlePieceEnd.Node.Children[0].SetActive(State != WorkAreaState.Playing && rest > BasePuzzlePiece.Width * 1.5f);
    }

    public void SetWorkAreaState(WorkAreaState state)
    {
        State = state;
        var isHidden = state == WorkAreaState.Hidden;
        var isPlaying = state == WorkAreaState.Playing;
        bar.MoveYTo(BarPlace - (isHidden ? 14 : 0), SlideSeconds);
        bar.ScaleTo(isHidden ? 0.88f : 1, SlideSeconds);
        Tray.Node.FadeTo(isPlaying ? 0.8f : 1, SlideSeconds);
        GoButton.SetActive(true);
        StopButton.SetActive(false);
        LayOutProgram();
        UpdateWorkAreaPlayability();
    }

    /// <summary>Stop takes the place of Go. Not at once: a child who taps Go twice wants no stop.</summary>
    public void OfferStop()
    {
        GoButton.SetActive(false);
        StopButton.SetActive(true);
    }

    public void HideWorkArea() => SetWorkAreaState(WorkAreaState.Hidden);

    /// <summary>Go is grey while there is nothing to run, and beats when there is.</summary>
    public void UpdateWorkAreaPlayability()
    {
        beat?.Kill();
        GoButton.Zoom = 1;
        var canStart = IsPlayable && State != WorkAreaState.Playing;
        GoButton.GetBelow<Image>(alsoInactive: true)!.Grey = canStart ? 0 : 1;
        if (canStart)
            beat = Ready.Start(GoButton);
    }

    /// <summary>Stop is not among what this switches off.</summary>
    public void EnableInput(bool isOn)
    {
        foreach (var part in (Node[])[Node, Tray.Node, GoButton])
            part.Group().CatchesPointer = isOn;
    }

    /// <summary>A running program stands in the middle of the bar.</summary>
    public void PlayWorkAreaWidthAnimation(bool toMiddle, float seconds)
    {
        centring?.Kill();
        centring = PuzzlePieceEnd.TargetLayoutGroup.MoveXTo(toMiddle ? GetLayoutWidth() : 0, seconds).Ease(Ease.InOutQuad);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (State == WorkAreaState.Hidden && Vector2.Distance(e.At, e.PressedAt) < TapSlip)
            SetWorkAreaState(WorkAreaState.Showing);
    }

    /// <summary>The room before a program that stands in the middle.</summary>
    private float GetLayoutWidth() => (TrackWidth - programWidth) / 2;
}
