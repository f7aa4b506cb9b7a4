namespace Games.Rittai;

/// <param name="warps">The pads by their cells; every other trigger is a goal.</param>
public class RittaiPlayer(RittaiWarpController gameController, WalkerBody body, IReadOnlyDictionary<int, WarpPad> warps)
    : FreeWalker(gameController)
{
    private const float WarpSeconds = 0.1f,
        AppearSeconds = 0.3f;

    private static readonly Vector3 Beamed = new(0.2f, 1.6f, 0.2f);

    private readonly List<Direction> directions = [];

    /// <summary>Pressed against the motion. They repeat while held, but count only when pressed anew.</summary>
    private readonly List<Direction> ignored = [];

    public override WalkerBody Body => body;

    protected virtual IReadOnlyDictionary<int, WarpPad> Warps => warps;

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
        if (Warps.TryGetValue(touched, out var pad))
            Run(() => Teleport(pad));
        else
            gameController.Run(gameController.LoadNextMeiro);
    }

    /// <summary>It has left one pad and not yet appeared on the other.</summary>
    protected virtual Task TravelTo(WarpPad partner) => Task.CompletedTask;

    /// <summary>It stands on the other pad, which answers when this ends.</summary>
    protected virtual Task Arrive() => Task.CompletedTask;

    private async Task Teleport(WarpPad pad)
    {
        var partner = pad.Partner!;
        PickUp();
        pad.Smoke();
        Node.KillTweens();
        Node.ScaleTo(Beamed, WarpSeconds);
        await Wait.Seconds(WarpSeconds);
        await TravelTo(partner);
        PutDown(partner.Node.Position);
        Node.KillTweens();
        Node.ScaleTo(Vector3.One, AppearSeconds).Ease(Ease.OutBack);
        await Arrive();
        partner.Smoke();
    }
}
