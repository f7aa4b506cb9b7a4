namespace Brelvox.UI.Rivozora;

/// <summary>Sends pictures across its object from one edge to the opposite one, top first. No picture is under way twice at once.</summary>
public sealed class MonthlyTopSpaceSpawner(IReadOnlyList<Picture> sprites) : Component
{
    private const int MaxConcurrentCount = 3;
    private const float OutsideMargin = 120;

    private static readonly Vector2 SpawnIntervalRange = new(1, 2.5f),
        MoveSpeedRange = new(180, 320),
        ItemScaleRange = new(0.9f, 1.1f);

    /// <summary>The ways out of the area, from its middle.</summary>
    private static readonly Vector2[] Edges = [-Vector2.UnitX, Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY];

    private readonly List<Image> activeItems = [];
    private readonly List<Picture> availableSpritesBuffer = [];
    private Routine? loop;

    /// <returns>The turn, in degrees, that lets the top of a picture point this way.</returns>
    public static float GetRotationForDirection(Vector2 direction) =>
        float.RadiansToDegrees(MathF.Atan2(-direction.X, direction.Y));

    public void Play()
    {
        if (loop is not { IsOver: false })
            loop = Run(RunLoop);
    }

    public void Stop()
    {
        loop?.Stop();
        activeItems.ForEach(item => item.Node.Destroy());
        activeItems.Clear();
    }

    private static float Within(Vector2 range) => float.Lerp(range.X, range.Y, Chance.Share());

    private async Task RunLoop()
    {
        while (true)
        {
            activeItems.RemoveAll(item => item.Node.IsGoing);
            if (activeItems.Count < MaxConcurrentCount)
                TrySpawn();
            await Wait.RealSeconds(Within(SpawnIntervalRange));
        }
    }

    private void TrySpawn()
    {
        if (PickAvailableSprite() is not { } sprite)
            return;
        var size = sprite.Size * Within(ItemScaleRange);
        var edge = Edges[Chance.Below(Edges.Length)];
        var (start, end) = (GetPointOnEdge(edge, size), GetPointOnEdge(-edge, size));
        var item = Make.Picture(Node, sprite, "ship", size, start);
        item.CatchesPointer = false;
        item.Node.Angle = GetRotationForDirection(end - start);
        activeItems.Add(item);
        var seconds = Vector2.Distance(start, end) / Within(MoveSpeedRange);
        item.Node.AnchoredTo(end, seconds).Ease(Ease.Linear).RealTime().OnComplete(item.Node.Destroy);
    }

    private Picture? PickAvailableSprite()
    {
        availableSpritesBuffer.Clear();
        availableSpritesBuffer.AddRange(sprites.Where(sprite => !activeItems.Exists(item => item.Picture == sprite)));
        return availableSpritesBuffer.Count == 0 ? null : availableSpritesBuffer[Chance.Below(availableSpritesBuffer.Count)];
    }

    /// <summary>Anywhere along the edge, and so far out that the item is not seen yet.</summary>
    private Vector2 GetPointOnEdge(Vector2 edge, Vector2 itemSize)
    {
        var half = Node.Size / 2;
        var along = new Vector2(edge.Y, edge.X) * half * Within(new Vector2(-1, 1));
        return edge * (half + itemSize / 2 + new Vector2(OutsideMargin)) + along;
    }
}
