/*
 * Draws one cell of the star map and plays the landing on the goal. Create picks the picture by
 * type and gives only the goal a pulsing shine. PlayGoalAnimation then reuses the same image for
 * the partner's planet and adds rocket, pilot and stars as children, so all of it stays with the
 * tile.
 */
namespace Games.SpaceExploration;

/// <summary>A cell of the star map: a dot, a grey rock, or the goal planet, which takes the colour of whoever lands on it.</summary>
public sealed class SpaceExplorationTile : Component
{
    private const float PlanetSize = 280,
        DummySize = 140,
        DotSize = 26;

    private Image planet = null!;
    private Node? shine;

    public static SpaceExplorationTile Create(Node parent, Vector2 at, TileTypes type)
    {
        var tile = new Node($"{type}", parent) { Anchored = at }.Add<SpaceExplorationTile>();
        tile.Node.Group().CatchesPointer = false;
        if (type == TileTypes.Goal)
        {
            // Lifts the goal above the dots and rocks, yet below the rockets, whose order is 2.
            tile.SetSortingOrder(1);
            // Made before the planet, so that it lies behind it; at 378 across it shows around the
            // 280 planet.
            tile.shine = tile.Add("shine", PlanetSize * 1.35f).Node;
            tile.shine.Pulse(1.12f, 0.8f);
        }
        tile.planet = type switch
        {
            TileTypes.Goal => tile.Add("goal", PlanetSize),
            TileTypes.DummyPlanet => tile.Add("dummy", DummySize),
            _ => tile.Add("dot", DotSize),
        };
        return tile;
    }

    public void SetSortingOrder(int sortingOrder) => Node.GetOrAdd<DrawOrder>().Order = sortingOrder;

    public void PlayGoalAnimation(int partnerId)
    {
        // Dots and rocks have no shine, so the field is null for them.
        shine?.SetActive(false);
        planet.Picture = GameArt.Get(this, $"planet_{partnerId}");
        planet.Node.PunchScale(0.2f, 0.4f, 3);
        var rocket = Add($"rocket_{partnerId}", 160).Node;
        rocket.Anchored = new Vector2(100, 80);
        rocket.Angle = -130;
        rocket.ScaleTo(1, 0.25f).From(0).Ease(Ease.OutBack);
        var partner = Add($"partner_{partnerId}_proud", 150).Node;
        partner.Anchored = new Vector2(-24, 100);
        partner.ScaleTo(1, 0.3f).From(0).Ease(Ease.OutBack);
        partner.HopTo(partner.Anchored, 44, 0.9f, 2);
        Effects.Stars(Make.Box(Node, "joy", new Vector2(PlanetSize * 3)));
    }

    private Image Add(string art, float size) => Make.Picture(Node, GameArt.Get(this, art), art, new Vector2(size));
}
