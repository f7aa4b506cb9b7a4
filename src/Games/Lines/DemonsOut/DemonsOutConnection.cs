namespace Games.DemonsOut;

/// <summary>One fence: pickets that pop out of the ground from the first post to the second, one in each frame.</summary>
public sealed class DemonsOutConnection : Component
{
    private const float PicketGap = 39.6f,
        RailWidth = 7;
    private const int PicketOrder = -16,
        RailOrder = -1000;

    /// <summary>From the fence's line to a picket's foot.</summary>
    private static readonly Vector2 Foot = new(0, -32);

    private static readonly Colour Rail = Colour.Hex("#8a5a2e");

    public static DemonsOutConnection Create(Node parent, Vector2 cPos1, Vector2 cPos2, float pieceSize)
    {
        var fence = new Node("connection", parent).Add<DemonsOutConnection>();
        fence.Run(() => fence.EnumPlayAnimation(cPos1, cPos2, pieceSize));
        return fence;
    }

    private async Task EnumPlayAnimation(Vector2 from, Vector2 to, float pieceSize)
    {
        var rail = new Node("rail", Node).Add(new Line { Colour = Rail, Width = RailWidth });
        rail.Node.Add<DrawOrder>().Order = RailOrder;
        var step = PicketGap / Vector2.Distance(from, to);
        for (var share = step; share < 1 - step / 2; share += step)
        {
            var place = Vector2.Lerp(from, to, share);
            rail.Set(from, place);
            Plant(place + Foot, pieceSize);
            // The next frame in which the play's time runs.
            await Wait.Seconds(GameTime.FrameStep / 2);
        }
        rail.Set(from, to);
    }

    private void Plant(Vector2 foot, float size)
    {
        var piece = new Node("Fence", Node) { Anchored = foot, Scale = new Vector3(1, 0, 1) };
        DemonsOutTileObject.UpdateSortingOrder(piece, PicketOrder);
        Make.Picture(piece, GameArt.Get(this, "picket"), "picket", new Vector2(size), new Vector2(0, size / 2));
        Tween.Sequence(piece).Append(piece.ScaleYTo(1.1f, 0.2f)).Append(piece.ScaleYTo(1, 0.05f));
    }
}
