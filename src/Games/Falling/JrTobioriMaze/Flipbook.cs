namespace Games.JrTobioriMaze;

/// <summary>Shows pictures of the game's art folder one after the other. Each show ends the one before.</summary>
public sealed class Flipbook : Component
{
    private Image image = null!;
    private Tween? running;

    public bool Mirrored
    {
        get => image.Mirrored;
        set => image.Mirrored = value;
    }

    /// <param name="feet">Where the middle of its lower edge lies.</param>
    public static Flipbook Create(Node parent, float size, Vector2 feet = default)
    {
        var image = Make.Picture(parent, null, "frames", new Vector2(size), feet);
        image.Node.Pivot = new Vector2(0.5f, 0);
        image.CatchesPointer = false;
        return image.Node.Add(new Flipbook { image = image });
    }

    public void Show(string frame)
    {
        running?.Kill();
        image.Picture = Art(frame);
    }

    /// <param name="seconds">For each frame.</param>
    public void Loop(float seconds, params string[] frames) => Play(seconds, frames).Loop();

    /// <summary>The last frame stays.</summary>
    public Sequence Play(float seconds, params string[] frames)
    {
        Show(frames[0]);
        var show = Tween.Sequence(this);
        foreach (var picture in frames.Select(Art))
            show.Call(() => image.Picture = picture).Wait(seconds);
        running = show;
        return show;
    }

    private Picture Art(string name) => GameArt.Get(Node.GetAbove<AbstractGameController>()!, name);
}
