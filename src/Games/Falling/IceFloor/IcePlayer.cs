/*
 * Shows the rider and moves it in two sets of coordinates: onGround is a point of the flat field,
 * and the slanted board turns it into a place on the screen. SlideTo and Rebound both move through
 * Place, which keeps the two in step. A slide that hits something needs Rebound after it, which
 * also brings back the resting picture; at the goal, Cheer replaces the sliding one instead.
 */
namespace Games.IceFloor;

/// <summary>A rider on a round sled. The sled spins as it slides, and the rider keeps its face to the child.</summary>
public sealed class IcePlayer : Component
{
    /// <summary>In cells: how far past the middle of its cell the sled gets before it touches a wall.</summary>
    public const float Reach = 1 / 5.5f;

    private const float CellsPerSecond = 12,
        DegreesPerSecond = 300,
        ReboundSeconds = 0.1f,
        LeanDegrees = 12;

    private Component game = null!;
    private SlantedBoard ice = null!;
    private Node sled = null!;
    private Image rider = null!;
    private Vector2 onGround;

    /// <summary>
    /// In degrees, kept below 360. The next rider starts from it when the board is rebuilt.
    /// </summary>
    public float Facing { get; private set; }

    /// <param name="game">Its folder holds sled, rider, rider_sliding and rider_proud.</param>
    public static IcePlayer Create(Component game, SlantedBoard ice, float squash, float facing)
    {
        var player = new Node("player", ice.Figures).Add(
            new IcePlayer
            {
                game = game,
                ice = ice,
                Facing = facing,
            }
        );
        // The squash sits on a parent, so the sled turns in its own plane and is flattened
        // afterwards. Squashed itself, its oval would turn with it.
        var flat = new Node("flat", player.Node) { Scale = new Vector3(1, squash, 1) };
        // An ink-coloured copy, 20 lower than the sled, serves as its rim.
        Make.Picture(flat, GameArt.Get(game, "sled"), "underside", new Vector2(190), new Vector2(0, -6)).Colour = Make.Ink;
        player.sled = Make.Picture(flat, GameArt.Get(game, "sled"), "sled", new Vector2(190), new Vector2(0, 14)).Node;
        player.sled.Angle = -facing;
        player.rider = Make.Picture(player.Node, GameArt.Get(game, "rider"), "rider", new Vector2(255));
        // Leaning turns the rider about a point near its lower edge, so the feet hardly move.
        player.rider.Node.Pivot = new Vector2(0.5f, 0.17f);
        player.rider.Node.Anchored = new Vector2(0, 10);
        player.rider.Node.Breathe();
        return player;
    }

    public void Place(Vector2 point)
    {
        onGround = point;
        Node.Anchored = ice.At(point);
    }

    /// <summary>Slides to a point of the ground and leaves a trace that melts away.</summary>
    public async Task SlideTo(Vector2 to)
    {
        // Fixed before the tween starts, because each of its steps overwrites onGround and Facing.
        var (from, facing) = (onGround, Facing);
        // The time grows with the way, so the speed stays the same: 6 cells take 0.5 seconds and
        // turn the sled by 150 degrees.
        var seconds = Vector2.Distance(from, to) / ice.Field.Cell / CellsPerSecond;
        var trace = new Node("trace", ice.Ground).Add(new RoundBox { Colour = Colour.White.WithAlpha(0.8f) });
        Pose("rider_sliding");
        // The lean follows the sideways direction on the screen, not on the ground, and is 0
        // without one.
        rider.Node.Angle = MathF.Sign(ice.At(to - from).X) * LeanDegrees;
        await Tween
            .Count(
                this,
                0f,
                1f,
                seconds,
                share =>
                {
                    Place(Vector2.Lerp(from, to, share));
                    Facing = (facing + share * seconds * DegreesPerSecond) % 360;
                    sled.Angle = -Facing;
                    // The trace reaches 0.2 cells beyond both ends: after 3 cells it is 3.4 long
                    // and 0.4 wide.
                    trace.Node.Size = Vector2.Abs(onGround - from) + new Vector2(ice.Field.Cell * 0.4f);
                    trace.Node.Anchored = (from + onGround) / 2;
                }
            )
            .Ease(Ease.Linear);
        // Not awaited, so the next move needn't wait for the trace to melt.
        trace.FadeTo(0, 0.9f).OnComplete(trace.Node.Destroy);
        rider.Node.Angle = 0;
    }

    public async Task Rebound(Vector2 to)
    {
        // The way back points against the slide, so the jolt goes against the former lean.
        rider.Node.PunchAngles(new Vector3(0, 0, MathF.Sign(ice.At(to - onGround).X) * LeanDegrees), 0.35f, 6);
        await Tween.To(this, () => onGround, Place, to, ReboundSeconds);
        Pose("rider");
    }

    public void Cheer()
    {
        Pose("rider_proud");
        rider.Node.HopTo(rider.Node.Anchored, 70, 0.8f, 2);
        Effects.Stars(rider.Node);
    }

    private void Pose(string name) => rider.Picture = GameArt.Get(game, name);
}
