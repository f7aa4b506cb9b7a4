namespace Games.TapInOrder;

public enum Level
{
    Easy,
    Normal,
    Hard,
    VeryHard,
}

/// <summary>Turns the board's panel into a sky with two planets and a meteorite, another for each level.</summary>
public sealed class TapInOrderBackground : Component
{
    private static readonly (string Top, string Bottom)[] Skies =
    [
        ("#000f1b", "#034278"),
        ("#10001e", "#33037a"),
        ("#0a1d00", "#144100"),
        ("#1a0400", "#43000e"),
    ];

    /// <summary>On a narrow screen the planets must leave the middle to the rocks.</summary>
    private const float FullSizeFrom = 1100;

    private readonly List<(string Art, Image Image)> bodies = [];
    private Image sleeper = null!;

    public void SetBackground(Level level)
    {
        var gradient = Node.GetOrAdd<Gradient>();
        gradient.Top = Colour.Hex(Skies[(int)level].Top);
        gradient.Bottom = Colour.Hex(Skies[(int)level].Bottom);
        foreach (var (art, image) in bodies)
            image.Picture = GameArt.Get(this, $"{art}_{(int)level}");
        sleeper.Picture = GameArt.Get(this, "planet_asleep");
        sleeper.Node.Zoom = 1;
    }

    /// <summary>The sky is clear: the planet that slept through the noise is pleased.</summary>
    public void WakePlanet()
    {
        sleeper.Picture = GameArt.Get(this, "planet_awake");
        sleeper.Node.PunchScale(0.25f, 0.5f, 3);
    }

    protected override void OnCreated()
    {
        var sky = Make.Box(Node, "sky", Node.Size - new Vector2(50));
        sky.MoveFirst();
        Make.Picture(sky, GameArt.Get(this, "nebula"), "nebula", sky.Size);
        Make.Picture(sky, GameArt.Get(this, "stars"), "stars", sky.Size);
        var planet = Hang(sky, "planet_left", 200, new Vector2(-1, -1));
        sleeper = Make.Picture(planet, null, "face", planet.Size);
        Hang(sky, "planet_right", 200, new Vector2(1, 0.98f));
        Hang(sky, "meteorite", 150, new Vector2(-1, 0.9f));
    }

    /// <param name="place">From -1 to 1 between the edges of the sky.</param>
    private Node Hang(Node sky, string art, float fullSize, Vector2 place)
    {
        var size = new Vector2(fullSize * (Node.Size.X < FullSizeFrom ? 0.55f : 1));
        var image = Make.Box(sky, art, size, place * (sky.Size - size) / 2).Add<Image>();
        bodies.Add((art, image));
        return image.Node;
    }
}
