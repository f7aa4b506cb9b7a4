/*
 * Draws one piece of a cell and plays its later changes. InitializeItem makes the box, records
 * type and row, which the drawing reads, and has the pictures drawn once by type. The picture that
 * can change is kept in image, and fades, falls and leaps act on that alone, so floors, shadows
 * and rubble stay as drawn. A brick's fall ends sunk and faded out, and BrickUndo reverses it
 * without a tween.
 */
using static Games.RittaiCrash.RittaiCrashItemType;
using static Games.RittaiCrash.RittaiCrashParameterScript;

namespace Games.RittaiCrash;

/// <summary>One piece of a cell. It is drawn in an order of its own, so that near rows cover far ones and a bridge covers who walks below.</summary>
public sealed class RittaiCrashItemScript : Component
{
    /// <summary>
    /// FloorOrder is the same in every row and lies under even row 0, whose lowest in-row number is
    /// 2.
    /// </summary>
    private const int FloorOrder = 1,
        Shakes = 3,
        Chips = 5;
    private const float ShakeWidth = 25,
        ShadowAlpha = 0.2f,
        SeeThroughAlpha = 0.5f;

    private static readonly Vector2 CellSize = new(WallRightWidth),
        BlockSize = new(WallRightWidth, WallDownWidth),
        BridgeSize = new(WallRightWidth * 1.2f, WallRightWidth);

    /// <summary>
    /// Set by Main or for the goal. A plain floor leaves it null, which Fade lets pass but the
    /// fall, its undo and the leap do not.
    /// </summary>
    private Node? image;
    private int row;

    public RittaiCrashItemType ItemType { get; private set; }

    /// <param name="at">The middle of its cell.</param>
    public static RittaiCrashItemScript InitializeItem(
        Node parent,
        RittaiCrashItemType type,
        Vector2 at,
        int row,
        Colour grass,
        Random random
    )
    {
        var item = Make.Box(parent, $"ItemObject_{type}", CellSize, at).Add<RittaiCrashItemScript>();
        (item.ItemType, item.row) = (type, row);
        item.SettingItemImage(grass, random);
        return item;
    }

    /// <summary>It shakes, sinks, and leaves the rubble that lay below it.</summary>
    public Tween BrickFallenAnimation(Direction way)
    {
        var brick = image!;
        var fall = Tween.Sequence(brick);
        for (var shake = 0; shake < Shakes; shake++)
        {
            // Each shake is quicker and narrower than the one before: 0.05, 0.04 and 0.03 s each
            // way, with ShakeWidth scaled by 1, 0.9 and 0.8. The sinking so starts after 0.24 s.
            var seconds = 0.05f - 0.01f * shake;
            fall.Append(brick.AnchoredTo(Top / 2 + Jolt(way) * ShakeWidth * (1 - 0.1f * shake), seconds).Ease(Ease.OutBounce))
                .Append(brick.AnchoredTo(Top / 2, seconds).Ease(Ease.InBounce));
        }
        return fall.Call(Scatter)
            .Append(brick.AnchoredTo(new Vector2(0, -WallDownWidth / 2), BaseSpeed).Ease(Ease.Linear))
            .Join(brick.FadeTo(0, BaseSpeed).Ease(Ease.Linear));
    }

    public void BrickUndo()
    {
        // The fall leaves the brick 66 below the cell's middle and at alpha 0, so both are set
        // back.
        image!.Anchored = Top / 2;
        ShowItem(force: true);
    }

    /// <param name="force">At once.</param>
    public void ShowItem(bool force) => Fade(1, force);

    public void HideItem(bool force) => Fade(0, force);

    /// <summary>A bridge must not hide the rhino below it.</summary>
    public void SeeThrough() => Fade(SeeThroughAlpha, force: false);

    /// <summary>The prize leaps up for whoever has reached it.</summary>
    public void Leap()
    {
        var prize = image!;
        prize.KillTweens();
        prize.MoveYTo(WallRightWidth * 0.85f, 0.3f).Ease(Ease.OutBack);
    }

    private void Fade(float alpha, bool force)
    {
        if (force)
            image?.Group().Alpha = alpha;
        else
            image?.FadeTo(alpha, BaseSpeed).Ease(Ease.Linear);
    }

    private void SettingItemImage(Colour grass, Random random)
    {
        // A type without a case, such as a Brick that found no neighbour to run towards, draws
        // nothing.
        switch (ItemType)
        {
            case None or Tile:
                Floor(ItemType == Tile ? grass : MazeColours.Shade(grass, 0.05f));
                break;
            case Wall:
                Main($"block_{random.Next(2)}", BlockSize, Top / 2, 2);
                break;
            case BrickSide or BrickFront:
                // Floor and rubble are there from the start, covered by the brick. They stay
                // outside the clipped node, so the fall only has to take the brick away.
                Floor(grass);
                Draw("rubble", CellSize, default, FloorOrder);
                Main(ItemType == BrickSide ? "brick_side" : "brick_front", BlockSize, Top / 2, 2).Node.SetParent(AboveGround());
                break;
            case StairLeft or StairRight:
                var side = ItemType == StairLeft ? -1 : 1;
                Shadow(new Vector2(76, 46), new Vector2(12 * side, -10));
                Main("stair_side", CellSize * 0.9f, new Vector2(14 * side, Top.Y / 2), 3).Mirrored = side > 0;
                break;
            case StairFront:
                Shadow(new Vector2(60, 38), new Vector2(0, 31));
                Main("stair_front", CellSize * 0.95f, Top + new Vector2(0, 18), 3);
                break;
            case StairBack:
                Shadow(new Vector2(60, 50), new Vector2(0, 5));
                Main("stair_front", new Vector2(85, 72), Top - new Vector2(0, 33), 5).Node.Angle = 180;
                break;
            case Goal:
                var prize = MazePictures.Goal(Node, GameArt.Get(this, "melon"), Top, WallRightWidth * 1.1f);
                prize.Node.Parent!.Add<DrawOrder>().Order = Order(4);
                image = prize.Node;
                break;
            case Rock:
                Main("rock", CellSize * 0.95f, Top + new Vector2(0, 6), 5);
                break;
            case BridgeSide:
                Shadow(new Vector2(WallRightWidth, 60), new Vector2(0, -6));
                Main("bridge", BridgeSize, Top, 4);
                break;
            case BridgeFront:
                Shadow(new Vector2(70, WallRightWidth), new Vector2(10, 0));
                Main("bridge", BridgeSize, Top, 6).Node.Angle = 90;
                break;
        }
    }

    /// <summary>
    /// The rhino's order uses the same formula with 3 or 4 below and 7 or 10 above, so the numbers
    /// here must keep their place among those: a BridgeSide in row 2 gets 4 × 2 + 4 = 12, over a
    /// rhino below it at 11.
    /// </summary>
    private int Order(int inRow) => BaseSortingMul * row + inRow;

    private void Floor(Colour grass) => Draw("floor_tint", CellSize + Vector2.One, default, FloorOrder).Colour = grass;

    private void Shadow(Vector2 size, Vector2 at)
    {
        var shadow = Make.Box(Node, "shadow", size, at);
        shadow.Add<DrawOrder>().Order = FloorOrder;
        shadow.Add<RoundBox>(box => (box.Colour, box.Radius) = (Make.Ink.WithAlpha(ShadowAlpha), 2));
    }

    private Image Main(string art, Vector2 size, Vector2 at, int inRow)
    {
        var main = Draw(art, size, at, Order(inRow));
        image = main.Node;
        return main;
    }

    private Image Draw(string art, Vector2 size, Vector2 at, int order)
    {
        var picture = Make.Picture(Node, GameArt.Get(this, art), art, size, at);
        picture.Node.Add<DrawOrder>().Order = order;
        return picture;
    }

    /// <summary>What sinks there vanishes at the near edge of the cell.</summary>
    private Node AboveGround()
    {
        // The window is 300 high and centred 100 up, so its lower edge lies at 100 − 150 = −50,
        // half a cell below the middle. The inner node is shifted back by those 100, so positions
        // in it still count from the cell's middle.
        var window = Make.Box(Node, "window", CellSize * 3, new Vector2(0, WallRightWidth));
        window.Add<ClipBox>();
        return new Node("above ground", window) { Anchored = -window.Anchored };
    }

    private void Scatter()
    {
        const float Seconds = 0.45f;
        for (var i = 0; i < Chips; i++)
        {
            // The chips start 72° apart; adding the row, in radians, turns the ring so that rows
            // do not scatter alike.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Chips + row);
            var way = new Vector2(cos, sin) * WallRightWidth;
            // The highest order there is keeps the chips on top, and they hang on the piece
            // itself, so the brick's window does not cut them.
            var chip = Draw("brick_chip", CellSize * 0.4f, Top + way * 0.2f, int.MaxValue).Node;
            chip.HopTo(way * 0.6f, WallRightWidth * 0.5f, Seconds);
            chip.SpinTo(300 * cos, Seconds);
            chip.ScaleTo(0, Seconds).Ease(Ease.InExpo).OnComplete(chip.Destroy);
        }
    }
}
