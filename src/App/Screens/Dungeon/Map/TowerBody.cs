namespace Brelvox.UI.Dungeon;

/// <summary>The building itself. It is always whole; what the child has not climbed yet lies below the ground.</summary>
internal sealed class TowerBody
{
    /// <summary>Of its pictures; their highest roof reaches the upper edge.</summary>
    public const float Height = 760;

    /// <summary>Where the flags stand on each of the three buildings, from the middle of the picture.</summary>
    private static readonly Vector2[][] FlagPlaces =
    [
        [new(0, 370), new(-128, 150), new(128, 150)],
        [new(0, 370), new(-205, 210), new(205, 210)],
        [new(0, 370), new(-190, 270), new(190, 270), new(-335, 130), new(335, 130)],
    ];

    private readonly Image towerImage,
        shine;
    private readonly float shineReach;

    /// <param name="number">Of the tower. Beyond the third there are no new buildings.</param>
    public TowerBody(Node place, int number)
    {
        var look = Math.Clamp(number, 1, FlagPlaces.Length);
        const float Sky = 900;
        var aboveGround = Make.Box(
            place,
            "above ground",
            new Vector2(1000, Sky),
            new Vector2(0, DungeonLandscape.GroundY - 20 + Sky / 2)
        );
        aboveGround.Add<ClipBox>();
        var origin = new Node("origin", aboveGround) { Y = -aboveGround.Y };
        Node = new Node("body", origin).Hidden();
        Flags = [.. FlagPlaces[look - 1].Select(at => DungeonArt.Put(Node, "pennant", at + new Vector2(30, 30)).Node.Hidden())];
        towerImage = DungeonArt.Put(Node, $"tower_{look}_tint");
        DungeonArt.Put(Node, $"tower_{look}_trim");
        shineReach = ((float[])[260, 320, 400])[look - 1];
        shine = DungeonArt.Put(Node, "spark", zoom: 2.4f);
        shine.Node.SetActive(false);
    }

    public Node Node { get; }
    public Node[] Flags { get; }

    public Colour Colour
    {
        get => towerImage.Colour;
        set => towerImage.Colour = value;
    }

    public Tween ColourTo(Colour colour, float seconds) => towerImage.ColourTo(colour, seconds);

    /// <summary>A gleam runs down the walls, again and again.</summary>
    public void Shine()
    {
        var corner = new Vector2(-shineReach * 0.4f, 200);
        shine.Node.SetActive(true);
        shine.Node.Zoom = 0;
        Tween
            .Sequence(shine.Node)
            .Wait(1)
            .Append(shine.Node.AnchoredTo(-corner, 1).From(corner))
            .Join(shine.Node.SpinTo(-180, 1))
            .Join(shine.Node.ScaleTo(1, 0.5f).Loop(2, Loops.Yoyo))
            .Loop();
    }
}
