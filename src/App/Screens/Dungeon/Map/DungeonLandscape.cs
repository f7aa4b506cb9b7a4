using Brelvox.Engine.Effects;

namespace Brelvox.UI.Dungeon;

/// <summary>What lies behind the towers: layers that follow the scrolling, the farther ones more slowly.</summary>
internal sealed class DungeonLandscape
{
    /// <summary>The towers rise from behind the grass at this height.</summary>
    public const float GroundY = -250;

    /// <summary>The layers begin this far to the right, so that they still fill the screen at the row's other end.</summary>
    private const float Lead = 200;

    private static readonly Flight Fireflies = new()
    {
        PerSecond = 6,
        Start = FlightStart.Anywhere,
        Life = new(2, 4),
        Speed = new(10, 40),
        Size = new(0.35f, 0.7f),
        Twinkles = true,
    };

    private readonly Node stars,
        clouds,
        mountains,
        grass;
    private float lastScrollPos;

    public DungeonLandscape(Node screen)
    {
        var halfWidth = World.Current.CanvasSize.X / 2;
        Make.BareSky(screen, DungeonArt.Get("dusk"));
        stars = new Node("stars", screen);
        Make.Stars(Make.Box(stars, "field", new Vector2(2 * halfWidth + Lead, 620), new Vector2(Lead / 2, 230)), near: true);
        DungeonArt.Put(stars, "moon", new Vector2(halfWidth * 0.66f, 330));
        Make.Ornament(stars, "planets/planet_main", 150, new Vector2(-halfWidth * 0.5f, 390)).Node.Hover(12, 4);
        clouds = new Node("clouds", screen);
        foreach (
            var (x, y, zoom) in (ReadOnlySpan<(float, float, float)>)
                [(-760, 210, 1.1f), (-250, 330, 0.7f), (420, 190, 1), (1080, 300, 0.8f)]
        )
        {
            var cloud = DungeonArt.Put(clouds, "cloud_tint", new Vector2(x, y), zoom);
            cloud.Colour = Colour.Hex("#ffd9ee").WithAlpha(0.8f);
            cloud.Node.Add<DungeonCloud>();
        }
        mountains = new Node("mountains", screen);
        DungeonArt.Put(mountains, "mountains", new Vector2(Lead, -30));
        grass = new Node("grass", screen);
        DungeonArt.Put(grass, "forest", new Vector2(Lead, -170));
        var fireflies = Make.Box(grass, "fireflies", new Vector2(2 * (halfWidth + Lead), 260), new Vector2(Lead, -130));
        fireflies.Add(
            new Particles
            {
                Flight = Fireflies,
                Pictures = [DungeonArt.Get("spark")],
                Colour = Colour.Hex("#f4ff9a"),
            }
        );
    }

    /// <summary>The grass before the towers, as wide as their row.</summary>
    public static void AddForeground(Node content)
    {
        // A row can be pulled beyond its ends.
        const float Spare = 1200,
            Tufts = 30;
        var meadow = DungeonArt.Put(content, "lawn");
        meadow.Tiled = true;
        meadow.Node.Size = meadow.Node.Size with { X = content.Size.X + 2 * Spare };
        meadow.Node.Anchored = new Vector2(0, GroundY + Tufts - meadow.Node.Size.Y / 2);
    }

    /// <param name="x">From 0 at the row's left end to 1 at its right. A jump from one end to the other moves nothing.</param>
    public void OnScroll(float x)
    {
        if (MathF.Abs(x - lastScrollPos) == 1)
            return;
        lastScrollPos = x;
        var share = Math.Clamp(x, 0, 1);
        (stars.X, clouds.X, mountains.X, grass.X) = (-200 * share, -300 * share, -350 * share, -400 * share);
    }

    public void ShakeMountains(float duration) => mountains.ShakePosition(new Vector2(0, 20), duration).Ease(Ease.InOutSine);

    public void ShakeGrass(float duration) => grass.ShakePosition(new Vector2(0, 30), duration).Ease(Ease.InOutSine);
}

/// <summary>Bobs up and down, a little out of step with the others.</summary>
public sealed class DungeonCloud : Component
{
    public float moveAmount { get; set; } = 0.2f;
    public float time { get; set; } = 2;

    protected override void OnStart() =>
        After(0.3 + 0.2 * Chance.Share(), () => Node.Hover(moveAmount * Painter.WorldUnit, time));
}
