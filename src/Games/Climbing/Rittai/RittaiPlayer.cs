namespace Games.Rittai;

/// <param name="warps">The pads by their cells; every other trigger is a goal.</param>
public sealed class RittaiPlayer(RittaiWarpController gameController, WalkerBody body, IReadOnlyDictionary<int, WarpPad> warps)
    : FreeWalker(gameController)
{
    private const float WarpSeconds = 0.1f,
        AppearSeconds = 0.3f;

    private static readonly Vector3 Beamed = new(0.2f, 1.6f, 0.2f);

    private readonly List<Direction> directions = [];

    /// <summary>Pressed against the motion. They repeat while held, but count only when pressed anew.</summary>
    private readonly List<Direction> ignored = [];

    public override WalkerBody Body => body;

    public override void PointerEnter(Direction way)
    {
        if (ignored.Contains(way))
            return;
        if (Vector3.Dot(Held, way.InSpace()) < 0)
        {
            ignored.Add(way);
            return;
        }
        Hold(way);
        if (directions.Contains(way))
            return;
        directions.Add(way);
        Turn(way);
    }

    /// <summary>A mouse that only brushes over a pad stops nobody.</summary>
    public override void PointerExit(Direction way)
    {
        if (directions.Remove(way) | ignored.Remove(way))
            base.PointerExit(way);
    }

    protected override void Touch(int? cell)
    {
        if (cell is not { } touched)
            return;
        if (warps.TryGetValue(touched, out var pad))
            Run(() => Teleport(pad));
        else
            gameController.Run(gameController.LoadNextMeiro);
    }

    private async Task Teleport(WarpPad pad)
    {
        var partner = pad.Partner!;
        PickUp();
        pad.Smoke();
        Node.KillTweens();
        Node.ScaleTo(Beamed, WarpSeconds);
        await Wait.Seconds(WarpSeconds);
        PutDown(partner.Node.Position);
        Node.KillTweens();
        Node.ScaleTo(Vector3.One, AppearSeconds).Ease(Ease.OutBack);
        partner.Smoke();
    }
}
