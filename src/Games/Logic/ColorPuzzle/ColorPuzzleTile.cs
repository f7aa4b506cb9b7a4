namespace Games.ColorPuzzle;

/// <summary>A tile on the screen, with a wedge of fruit in each corner. Only its own outline takes taps, since triangles interlock.</summary>
public sealed class ColorPuzzleTile : Component, IPointerDown
{
    private const float ClickAnimDuration = 0.1f,
        ShakeDuration = 0.35f,
        PictureSize = 420;

    /// <summary>Leaves a joint between neighbours.</summary>
    private const float Shrink = 0.965f;

    private TileBase tileData = null!;
    private Node rect = null!,
        rotatableRect = null!;
    private Action<int> onPressed = null!;
    private Tween? shake,
        tutorialTweener;

    /// <param name="corners">From the tile's middle.</param>
    public void Initialize(TileBase tile, Vector2[] corners, Action<int> onPressed)
    {
        (tileData, this.onPressed) = (tile, onPressed);
        rotatableRect = new Node("bounce", Node);
        rect = new Node("turn", rotatableRect);
        var tileWrapper = new Node("tile", rect) { Zoom = Shrink };
        var shape = tile is Square ? "square" : "triangle";
        var panel = tile.TileType == TileType.Fixed ? shape + "_fixed" : shape;
        var img = Make.Picture(tileWrapper, GameArt.Get(this, panel), "panel", new Vector2(PictureSize));
        img.HitsShapeOnly = true;
        img.Node.Angle = tile is Triangle { TileOption: TileOption.Downward } ? 180 : 0;
        SetColors(tileWrapper, shape, corners);
    }

    public async Task OnRotateTile(float seconds)
    {
        var layer = Node.GetOrAdd<DrawOrder>();
        layer.Order = 1;
        rect.KillTweens();
        rect.ScaleTo(1.1f, ClickAnimDuration);
        await rect.TurnBy(tileData.ClickRotationAngle, seconds);
        rect.ScaleTo(1, ClickAnimDuration);
        layer.Order = 0;
    }

    public void ShakeTile()
    {
        shake?.Kill(complete: true);
        shake = rect.PunchPosition(new Vector2(5, 5), ShakeDuration);
    }

    public void StartTutorial() => tutorialTweener = rotatableRect.ScaleTo(1.15f, 0.3f).Loop(Loops.Yoyo);

    /// <summary>A tile left swollen would cover its neighbours' corners, so it settles.</summary>
    public void EndTutorial()
    {
        tutorialTweener?.Kill();
        rotatableRect.ScaleTo(1, ClickAnimDuration);
    }

    void IPointerDown.OnPointerDown(PointerEvent e) => onPressed(tileData.TileId);

    private void SetColors(Node tileWrapper, string shape, Vector2[] corners)
    {
        foreach (var (corner, color) in corners.Zip(tileData.CornerColors).Where(corner => corner.Second != TileBase.NoColor))
        {
            var picture = GameArt.Get(this, $"{shape}_{ColorPuzzleAnimationObject.FruitOf(color)}");
            var wedge = Make.Picture(tileWrapper, picture, "corner", new Vector2(ColorPuzzleAnimationObject.Size), corner);
            wedge.CatchesPointer = false;
            // A wedge is drawn with its tip in the middle of its picture, opening to the right.
            wedge.Node.Angle = float.RadiansToDegrees(MathF.Atan2(-corner.Y, -corner.X));
        }
    }
}
