/*
 * Builds a cell in layers, namely the dot, the connectors and a core with the bubble in it, and
 * animates them. Placing and removing are awaitable and keep isAnimating true until their last
 * step. The bubble exists from the start and is only switched on and off. A face hangs on the core
 * beside the bubble, so it follows a blink but not the bubble's own growing and bursting.
 */
using Games.Painting;

namespace Games.FillShape;

/// <summary>One cell, on the board or on the answer panel: a dot in the water, and the bubble that may grow from it.</summary>
public sealed class FillShapeTileScript : Component
{
    private const float BubbleSize = 176,
        SkinSize = 172,
        SmallBubbleSize = 64,
        ConnectorWidth = 104;

    private const int Droplets = 7;

    private FillShapeFaceType colours = null!;
    private CellJoints borderScript = null!;
    /// <summary>
    /// The core is scaled by Blink and the bubble inside it by Place and Remove, so these never
    /// write the same scale.
    /// </summary>
    private Node backGroundRect = null!,
        coreRect = null!,
        bubbleRect = null!,
        skin = null!;

    /// <summary>Only a fixed bubble has one.</summary>
    public FillShapeTileFaceScript? faceScript { get; private set; }

    /// <summary>While its bubble grows or bursts, it takes no touch.</summary>
    public bool isAnimating { get; private set; }

    /// <summary>The bubble and its connectors.</summary>
    public IEnumerable<Node> Shapes => [.. borderScript.Node.Children, skin];

    /// <summary>
    /// Build comes after Add, because it needs both the colours and the tile's node.
    /// </summary>
    public static FillShapeTileScript Create(Node parent, Vector2 at, FillShapeFaceType colours, bool hasBubble)
    {
        var tile = new Node("tile", parent) { Anchored = at }.Add(new FillShapeTileScript { colours = colours });
        tile.Build(hasBubble);
        return tile;
    }

    public void AddFace() => faceScript = FillShapeTileFaceScript.Create(coreRect, colours.faceBubbleColor);

    public void UpdateBorder(Func<Direction, bool> isJoined) => borderScript.Show(isJoined, colours.connectBubbleColor);

    public async Task Place()
    {
        isAnimating = true;
        bubbleRect.SetActive(true);
        // Growth must start from nothing, as Remove leaves the hidden bubble at 1.2 times its
        // size.
        bubbleRect.Zoom = 0;
        await Tween
            .Sequence(Node)
            .Append(backGroundRect.ScaleTo(1.1f, 0.02f))
            .Append(backGroundRect.ScaleTo(1, 0.02f))
            .Append(bubbleRect.ScaleTo(1, 0.15f).Ease(Ease.OutBack));
        isAnimating = false;
    }

    public async Task Remove()
    {
        // The flag covers the swelling and the splash, 0.2 seconds each, so the tile is busy for
        // about 0.4 seconds.
        isAnimating = true;
        await bubbleRect.ScaleTo(1.2f, 0.2f);
        bubbleRect.SetActive(false);
        await GetSplashAnimationSequence();
        isAnimating = false;
    }

    public void Blink() =>
        Tween
            .Sequence(Node)
            .Append(coreRect.ScaleTo(1.1f, 0.15f).Ease(Ease.Linear))
            .Append(coreRect.ScaleTo(1, 0.15f).Ease(Ease.Linear));

    private void Build(bool hasBubble)
    {
        backGroundRect = new Node("dot", Node);
        // The darker circle sits 7 units lower, so it shows as a shadow under the lighter dot made
        // next.
        AddBubble(backGroundRect, SmallBubbleSize, colours.backgroundShadowColor).Node.Y = -7;
        AddBubble(backGroundRect, SmallBubbleSize, Colour.Lerp(colours.mainBackGroundColor, Colour.White, 0.55f));
        // Made before the core, so that the bubble lies over the ends of its connectors.
        borderScript = CellJoints.Create(Node, ConnectorWidth);
        coreRect = new Node("core", Node);
        bubbleRect = AddBubble(coreRect, BubbleSize, colours.Bubble).Node;
        // A plain circle of its own, so that only the rainbow is cut to it, and not the shine too.
        skin = Make.Box(bubbleRect, "skin", new Vector2(SkinSize));
        skin.Add<RoundBox>().Enabled = false;
        Make.Picture(bubbleRect, GameArt.Get(this, "shine"), "shine", new Vector2(BubbleSize));
        bubbleRect.SetActive(hasBubble);
    }

    /// <summary>
    /// Returns the running flight, so that Remove can wait for it; the splash node is destroyed
    /// when it ends.
    /// </summary>
    private Sequence GetSplashAnimationSequence()
    {
        const float Seconds = 0.2f;
        var splash = new Node("splash", Node);
        splash.Add<DrawOrder>().Order = 1;
        var flight = Tween.Sequence(Node);
        for (var index = 0; index < Droplets; index++)
        {
            // Sine gives x and cosine gives y, so droplet 0 flies straight up and the others
            // follow in steps of 360 / 7, about 51 degrees.
            var (sin, cos) = MathF.SinCos(MathF.Tau * index / Droplets);
            var way = new Vector2(sin, cos) * BubbleSize;
            // Sizes alternate, but as 7 is odd, the last droplet and the first are neighbours of
            // the same size.
            var droplet = AddBubble(splash, index % 2 == 0 ? 48 : 32, colours.Bubble);
            droplet.Node.Anchored = way * 0.35f;
            // Inserting at 0 lets all droplets fly and fade at once. Each goes from 61.6 to 132
            // units from the middle, which is 0.35 and 0.75 of the bubble's size.
            flight.Insert(0, droplet.Node.AnchoredTo(way * 0.75f, Seconds));
            flight.Insert(0, droplet.FadeTo(0, Seconds).Ease(Ease.InQuad));
        }
        return flight.OnComplete(splash.Destroy);
    }

    private Image AddBubble(Node parent, float size, Colour colour)
    {
        var bubble = Make.Picture(parent, GameArt.Get(this, "bubble_tint"), "bubble", new Vector2(size));
        bubble.Colour = colour;
        return bubble;
    }
}
