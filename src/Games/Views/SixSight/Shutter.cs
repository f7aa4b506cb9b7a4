namespace Games.SixSight;

/// <summary>Two blades that snap shut over the scene and leave it in the frame of a photo.</summary>
public sealed class Shutter
{
    private const float ClosingSeconds = 0.1f,
        OpeningSeconds = 0.15f,
        LookingSeconds = 0.35f;

    private readonly Node frame;
    private readonly Node[] blades;

    public Shutter(Node board, Picture framePicture)
    {
        frame = Make.Picture(board, framePicture, "photo frame", new Vector2(board.Size.Y * 0.94f)).Node;
        blades = [Blade(board, 0), Blade(board, 1)];
        PutAway();
    }

    public void PutAway()
    {
        frame.SetActive(false);
        foreach (var blade in blades)
            blade.Scale = new Vector3(1, 0, 1);
    }

    /// <param name="onClosed">The moment of the photo.</param>
    public async Task Play(Action onClosed)
    {
        await MoveBlades(1, ClosingSeconds);
        onClosed();
        frame.SetActive(true);
        await MoveBlades(0, OpeningSeconds);
        await Wait.Seconds(LookingSeconds);
    }

    /// <param name="edge">0 for the lower one, 1 for the upper.</param>
    private static Node Blade(Node board, float edge)
    {
        var blade = Make.Box(board, "blade", board.Size * new Vector2(1, 0.54f));
        blade.Anchor = blade.Pivot = new Vector2(0.5f, edge);
        blade.Add(new RoundBox { Radius = 24, Colour = Make.Ink });
        return blade;
    }

    private Sequence MoveBlades(float share, float seconds) =>
        Tween.Sequence(frame.Parent!).Append(blades[0].ScaleYTo(share, seconds)).Join(blades[1].ScaleYTo(share, seconds));
}
