/*
 * Draws a small house whose storeys are stacked from the lawn up, with the present beside the
 * window of the goal's floor. The constructor places everything once; after that Show only changes
 * the walls' shades and the lights. It finds a storey by its floor number, so the list must keep
 * the order in which it was filled.
 */
namespace Games.KaidanMaze;

/// <summary>The house from outside, a storey for each floor. The light is on where the walker is, and it looks out of that window.</summary>
public sealed class FloorMap
{
    public const float Width = 190;

    private const float StoreyHeight = 135,
        RoofHeight = 150,
        LawnHeight = 50;

    private static readonly Vector2 StoreySize = new(160, StoreyHeight);

    private readonly List<(Image Wall, Node Light)> storeys = [];
    /// <summary>
    /// False until the first Show, so that the light does not jump when the map merely appears.
    /// </summary>
    private bool hasWalker;

    public FloorMap(Node parent, int floorNumCount, int floorOfGoal, Func<string, Picture> art)
    {
        Node = Make.Box(parent, "map", new Vector2(Width, LawnHeight + floorNumCount * StoreyHeight + RoofHeight));
        // Places count from the middle of the map. With three floors it is 605 high, the ground
        // lies at 50 - 302.5 = -252.5 and the lowest storey's centre at -185.
        var ground = LawnHeight - Node.Size.Y / 2;
        for (var floor = 0; floor < floorNumCount; floor++)
        {
            var at = new Vector2(0, ground + (floor + 0.5f) * StoreyHeight);
            var wall = Make.Picture(Node, art("storey_tint"), "storey", StoreySize, at);
            // Both windows have the storey's full size, so the lit one covers the dark one exactly
            // when it is switched on.
            Make.Picture(wall.Node, art("window_dark"), "window", StoreySize);
            storeys.Add((wall, Make.Picture(wall.Node, art("window_lit"), "light", StoreySize).Node));
        }
        // The top edge of the highest storey, 152.5 with three floors. The roof starts 12 below
        // it, which leaves no gap.
        var eaves = ground + floorNumCount * StoreyHeight;
        Make.Picture(Node, art("roof"), "roof", new Vector2(Width, RoofHeight), new Vector2(0, eaves + RoofHeight / 2 - 12));
        Make.Picture(Node, art("lawn"), "lawn", new Vector2(Width, 70), new Vector2(0, ground - 12));
        var besideWindow = storeys[floorOfGoal].Wall.Node.Anchored + new Vector2(54, -26);
        Make.Picture(Node, art("present"), "goal", new Vector2(88), besideWindow);
    }

    public Node Node { get; }

    public void Show(int currentFloorIndex)
    {
        foreach (var (floor, (wall, light)) in storeys.Index())
        {
            var colour = KaidanMazeFloor.ColoursOf(floor).Wall;
            wall.Colour = floor == currentFloorIndex ? colour : MazeColours.Shade(colour, 0.35f);
            light.SetActive(floor == currentFloorIndex);
        }
        if (hasWalker)
            storeys[currentFloorIndex].Light.PunchScale(0.2f, 0.3f, 1, 0);
        hasWalker = true;
    }
}
