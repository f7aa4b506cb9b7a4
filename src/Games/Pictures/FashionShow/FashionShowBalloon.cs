namespace Games.FashionShow;

/// <param name="Drift">In each frame.</param>
/// <param name="ExplosionTime">After so many seconds it pops by itself.</param>
public readonly record struct BalloonTemplate(string Colour, Vector2 Start, Vector2 Drift, float ExplosionTime);

/// <summary>A balloon of the goal show. It pops under the finger, or by itself when its time has come.</summary>
public sealed class FashionShowBalloon : Component, IPointerEnter
{
    private const int PoppingFrames = 3;
    private const float FrameSeconds = 0.1f;

    private Image image = null!;
    private bool isPopping;

    public required BalloonTemplate Template { get; init; }
    public required Action Bursts { get; init; }

    /// <summary>Called once, when nothing of it is left.</summary>
    public required Action Popped { get; init; }

    void IPointerEnter.OnPointerEnter(PointerEvent e) => Pop();

    protected override void OnCreated()
    {
        image = Node.Add(new Image { Picture = GameArt.Get(this, "balloon_0"), Colour = Colour.Hex(Template.Colour) });
        // The rest of the game is locked by now.
        Node.Group().IgnoresParents = true;
        Node.Group().Alpha = 0;
        Node.FadeTo(1, 0.5f).Ease(Ease.InCubic);
        var frames = Template.ExplosionTime / (float)GameTime.FrameStep;
        Node.MoveBy(Template.Drift * frames, Template.ExplosionTime).Ease(Ease.Linear);
    }

    protected override void OnStart() => After(Template.ExplosionTime, Pop);

    private void Pop()
    {
        if (isPopping)
            return;
        isPopping = true;
        image.CatchesPointer = false;
        Run(Explosion);
    }

    private async Task Explosion()
    {
        Bursts();
        for (var frame = 1; frame <= PoppingFrames; frame++)
        {
            image.Picture = GameArt.Get(this, $"balloon_{frame}");
            await Wait.Seconds(FrameSeconds);
        }
        image.Enabled = false;
        Popped();
    }
}
