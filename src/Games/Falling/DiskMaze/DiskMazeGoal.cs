namespace Games.DiskMaze;

/// <summary>The water lily at the centre. It opens when the fish meet, and they leap round it.</summary>
public sealed class DiskMazeGoal : Component
{
    private Image currentImage = null!;

    public void Bloom()
    {
        const float Seconds = 0.4f;
        var overlay = Make.Picture(Node, GameArt.Get(this, "leap"), "leap", Node.Size * 1.7f).Node;
        overlay.TurnBy(-360, 3 * Seconds);
        currentImage.Picture = GameArt.Get(this, "lily");
        Node.MoveLast();
        Node.ScaleTo(1.6f, Seconds).Ease(Ease.OutBack);
        Effects.Stars(new Node("joy", Node.Parent) { Zoom = 1 / Node.Parent!.Zoom });
    }

    protected override void OnCreated()
    {
        currentImage = Make.Picture(Node, GameArt.Get(this, "bud"), "lily", Node.Size);
        currentImage.Node.Pulse(1.1f, 0.7f);
    }

    protected override void OnLateFrame() => Node.Angle = -Node.Parent!.Angle;
}
