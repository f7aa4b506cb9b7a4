namespace Games.Othello;

/// <summary>A tile, and the sun or the rain cloud that lies on it.</summary>
public sealed class OthelloCellHandler : Component, IPointerDown, IPointerUp, IPointerClick
{
    private const float PreviewAlpha = 0.5f,
        SizeSeconds = 0.15f,
        TurnSeconds = 0.25f,
        WaveSeconds = 1.5f;

    private Image piece = null!,
        waveImage = null!;
    private Sequence? waveSeq;
    private bool isSelecting;

    public required OthelloController Controller { get; init; }

    public required int Cell { get; init; }

    public void SetPiece(CellType value)
    {
        piece.Node.KillTweens();
        piece.Node.Zoom = 1;
        piece.Alpha = value is CellType.EMPTY or CellType.YELLOW or CellType.BLUE ? 1 : 0;
        Show(
            value switch
            {
                CellType.YELLOW => "sun",
                CellType.BLUE => "rain",
                _ => "empty",
            }
        );
    }

    public void ChangePieceSize(float size) => piece.Node.ScaleTo(size, SizeSeconds);

    /// <summary>Grows to that size and back.</summary>
    public void Pulse(float size) => piece.Node.PunchScale(size - 1, 2 * SizeSeconds, 1, 0);

    public void TurnCell()
    {
        SetPiece(CellType.YELLOW);
        piece.Node.ScaleXTo(1, TurnSeconds).From(0).Ease(Ease.OutBack);
    }

    public void Wave()
    {
        waveSeq?.Kill();
        waveImage.Node.Zoom = waveImage.Alpha = 1;
        waveSeq = Tween.Sequence(this).Append(waveImage.Node.ScaleTo(2, WaveSeconds)).Join(waveImage.FadeTo(0, WaveSeconds));
    }

    /// <summary>A cloud that was left over has the last laugh.</summary>
    public void Tease()
    {
        Show("rain_teasing");
        piece.Node.PunchAngles(new Vector3(0, 0, 16), 0.8f, 6);
    }

    public void Cheer(float delay)
    {
        Show("sun_proud");
        piece.Node.HopTo(Vector2.Zero, 36, 0.35f).Delay(delay);
    }

    public void OnPointerDown(PointerEvent e)
    {
        isSelecting = Controller.CanPut(Cell);
        if (!isSelecting)
            return;
        Show("sun");
        piece.Alpha = PreviewAlpha;
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (isSelecting)
            SetPiece(Controller.Board[Cell]);
        isSelecting = false;
    }

    public void OnPointerClick(PointerEvent e) => Controller.Move(Cell);

    protected override void OnCreated()
    {
        Node.Add<HitArea>();
        piece = Make.Picture(Node, null, "piece", Node.Size);
        waveImage = Make.Picture(Node, GameArt.Get(this, "wave"), "wave", Node.Size);
        waveImage.Alpha = 0;
        piece.CatchesPointer = waveImage.CatchesPointer = false;
    }

    private void Show(string art) => piece.Picture = GameArt.Get(this, art);
}
