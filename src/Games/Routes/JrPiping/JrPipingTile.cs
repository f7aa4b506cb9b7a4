/*
 * Draws one cell from its kind and road mask, and lets a hole show and take panels. Create lays
 * ground, road and then coin or greenery over each other. While a hole is open, Preview shows the
 * road of the panel held over it; ActiveLockTile ends that and shows the cell's own road.
 * GoalCoinAnimation needs the coin that Create makes only for a goal.
 */
using Games.Kit.Dragging;

namespace Games.JrPiping;

/// <summary>One cell of the meadow: a piece of road, a hole, the goal with its coin, or just something that grows.</summary>
public sealed class JrPipingTile : Component
{
    public const float BasicSize = 256;

    private const float PreviewAlpha = 0.6f,
        IdleSeconds = 0.5f,
        CollectSeconds = 1;

    private static readonly Vector2 Size = new(BasicSize);
    private static readonly string[] Greenery = ["bush", "daisies", "duck_pond", "daisies", "apple_tree"];

    /// <summary>
    /// Known for a hole from the start, but its road is not shown until the hole is filled.
    /// </summary>
    private int typeNum;
    private Image ground = null!,
        road = null!,
        coinShadow = null!;
    private Node coin = null!;
    private bool isOpen;

    public static JrPipingTile Create(Node parent, Vector2 at, TileType kind, int mask, int cell)
    {
        var tile = Make.Box(parent, "tile", Size, at).Add<JrPipingTile>();
        (tile.typeNum, tile.isOpen) = (mask, kind == TileType.Hole);
        tile.ground = tile.Show(tile.Node, tile.isOpen ? "hole" : "grass");
        tile.road = tile.Show(tile.Node, "straight");
        // Mask 0 is no road, so an open hole hides the road picture.
        tile.SetRoad(tile.isOpen ? 0 : mask);
        // Greenery goes by cell number, so a cell looks the same at each build: cell 7 gets index
        // 2, the duck pond.
        if (kind == TileType.Goal)
            tile.CoinAnimation();
        else if (!tile.isOpen && RoadMask.Look(mask) is null)
            tile.Show(tile.Node, Greenery[cell % Greenery.Length]);
        return tile;
    }

    /// <summary>Lets a hole take panels, and show the road of one that is held over it.</summary>
    public void TakeDrops(Action<JrPipingSelect> dropped) =>
        Node.Add(new DropTarget { Dropped = thing => dropped(thing.Get<JrPipingSelect>()!), Hovered = Preview });

    /// <summary>The hole is filled.</summary>
    public void ActiveLockTile()
    {
        // From here on Preview does nothing, so a panel held over the tile cannot change its road.
        isOpen = false;
        ground.Picture = GameArt.Get(this, "panel");
        SetRoad(typeNum);
        Node.PunchScale(0.06f, 0.25f, 2);
    }

    public Tween GoalCoinAnimation()
    {
        // The endless bobbing would otherwise pull on the same Y as the move below.
        coin.KillTweens();
        coinShadow.Enabled = false;
        coin.GetOrAdd<DrawOrder>().Order = 2;
        coin.SpinTo(new Vector3(0, 360, 0), IdleSeconds).Ease(Ease.Linear).Loop();
        coin.MoveYTo(BasicSize, CollectSeconds).Ease(Ease.Linear);
        // The spin loops without end, so the caller gets the shrinking to wait for; the move takes
        // the same second.
        return coin.ScaleTo(0, CollectSeconds).Ease(Ease.Linear);
    }

    private void CoinAnimation()
    {
        // It must not hide a road that comes from above.
        var goal = new Node("goal", Node) { Y = typeNum == RoadMask.Of(Direction.Up) ? -40 : 0 };
        coinShadow = Show(goal, "coin_shadow");
        coin = Show(goal, "coin").Node;
        coin.MoveYTo(0, IdleSeconds).From(20).Ease(Ease.Linear).Loop(Loops.Yoyo);
        coinShadow.Node.ScaleTo(0.9f, IdleSeconds).Ease(Ease.Linear).Loop(Loops.Yoyo);
    }

    private void Preview(Draggable? thing)
    {
        if (!isOpen)
            return;
        Node.Group().Alpha = thing is null ? 1 : PreviewAlpha;
        // When nothing is held over the hole, mask 0 hides the road again.
        SetRoad(thing?.Get<JrPipingSelect>()!.TypeNum ?? 0);
    }

    private void SetRoad(int mask)
    {
        var look = RoadMask.Look(mask);
        road.Enabled = look is not null;
        // Without a road the old picture stays set, but it is disabled and not seen.
        if (look is var (shape, degrees))
            (road.Picture, road.Node.Angle) = (GameArt.Get(this, shape), degrees);
    }

    private Image Show(Node parent, string art) => Make.Picture(parent, GameArt.Get(this, art), art, Size);
}
