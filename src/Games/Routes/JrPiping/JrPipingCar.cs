/*
 * Shows the car as a body that turns and a driver that does not, both carried by one node that
 * moves over the maze. Create sets the first heading. Drive shakes the car, starts the turns of
 * PlayerRotate and moves along the route at the same time; StartGoalAnimation then swaps pictures
 * in an endless loop.
 */
namespace Games.JrPiping;

/// <summary>The car, seen from above, with the puppy who always stays upright.</summary>
public sealed class JrPipingCar : Component
{
    /// <summary>The seconds for one tile.</summary>
    private const float Interval = 0.15f;

    private const float ConfettiSeconds = 0.1f;
    private const int ConfettiFrames = 3;

    private Node body = null!;
    private Image driver = null!;

    public static JrPipingCar Create(Node parent, Vector2 at, Direction heading)
    {
        var car = Make.Box(parent, "car", new Vector2(JrPipingTile.BasicSize), at).Add<JrPipingCar>();
        car.Node.Group().CatchesPointer = false;
        car.body = Make.Picture(car.Node, GameArt.Get(car, "car"), "body", car.Node.Size * 0.9f).Node;
        // Only the body gets an angle; the driver is its sibling, not its child, and so stays
        // upright.
        car.body.Angle = heading.Degrees();
        car.driver = Make.Picture(car.Node, GameArt.Get(car, "puppy"), "driver", car.Node.Size * 0.43f, new Vector2(0, 8));
        car.driver.Node.Rock(5, 0.9f);
        return car;
    }

    public async Task Drive(IReadOnlyList<(Direction Heading, int Cell)> route, CellField cells)
    {
        // An even number of yoyo legs brings the car back to the Y it started from before the
        // ride.
        await Node.MoveYTo(Node.Y + 10, 0.05f).Ease(Ease.Linear).Loop(4, Loops.Yoyo);
        // The turns are not awaited, so they run during the move. With three steps they take 0.45
        // seconds and the move 0.6.
        PlayerRotate(route.Select(step => step.Heading));
        Vector3[] routeList = [.. route.Select(step => new Vector3(cells.At(step.Cell), 0))];
        await Node.MoveAlong(routeList, (route.Count + 1) * Interval).Ease(Ease.Linear);
    }

    /// <summary>To one heading after the other, a tile's time for each.</summary>
    public void PlayerRotate(IEnumerable<Direction> headings)
    {
        var turns = Tween.Sequence(this);
        foreach (var heading in headings)
            turns.Append(body.TurnTo(heading.Degrees(), Interval).Ease(Ease.Linear));
    }

    /// <summary>The puppy cheers in a shower of confetti until the next question comes.</summary>
    public void StartGoalAnimation()
    {
        var confetti = Make.Picture(Node, null, "confetti", Node.Size * 1.6f);
        Run(async () =>
        {
            // Frames 0 to 5 show cheer pictures 1, 1, 2, 2, 1, 1 and confetti 1, 2, 3, 1, 2, 3.
            for (var frame = 0; ; frame++)
            {
                driver.Picture = GameArt.Get(this, $"puppy_cheer_{frame / 2 % 2 + 1}");
                confetti.Picture = GameArt.Get(this, $"confetti_{frame % ConfettiFrames + 1}");
                await Wait.Seconds(ConfettiSeconds);
            }
        });
    }
}
