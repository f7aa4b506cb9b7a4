/*
 * Lays out each kind of hall once and keeps it in Laid, where halls of that kind share it. The Add
 * methods set Mason.Place and then give stones and lamps in coordinates local to that pose, so
 * their order matters. DungeonHall reads the finished Mason, Lanterns and Room to build its nodes.
 */
using static Brelvox.UI.Dungeon.DungeonStage.DungeonMaterial;

namespace Brelvox.UI.Dungeon;

/// <summary>
/// The stones and lanterns of one kind of hall, laid once. A hall is entered at its origin, along z.
/// It ends in a room, whose door lies <see cref="RoomLength"/> beyond the place where the camera comes to rest.
/// </summary>
internal sealed class HallPlan
{
    /// <summary>
    /// Also the length of the camera's first ride. DungeonBackground has later targets as plain
    /// numbers that include it, such as 60 = 33 + 27 and 115 = 33 + 82.
    /// </summary>
    public const float RoomLength = 33;

    /// <summary>Where the rooms of the halls that turn or climb begin.</summary>
    public static readonly Vector3 AfterCorner = new(12, 0, 27),
        AfterStairs = new(0, 40, 82);

    /// <summary>In a room, on its right side; the left is the same.</summary>
    public static readonly Vector3[] Torches = [new(8.9f, 0.6f, 20.8f), new(8.7f, 2.2f, 31.4f)];

    /// <summary>
    /// Two flights of ten steps end at z = 16 + 60 = 76 and rise by 40, the height in AfterStairs.
    /// </summary>
    private const float StairsFoot = 16,
        StepDepth = 3,
        StepRise = 2;
    private const int StepsInHalf = 10;
    private const float HalfFlight = StepsInHalf * StepDepth;

    private static readonly Colour LanternLight = new(1.05f, 0.86f, 0.52f),
        TorchLight = new(1.2f, 0.72f, 0.26f),
        MoonLight = new(0.25f, 0.45f, 0.65f);

    private static readonly Dictionary<string, HallPlan> Laid = [];

    private HallPlan() { }

    public static HallPlan Straight => Once(nameof(Straight), plan => plan.AddRoom(Vector3.Zero, 0, from: 0));
    public static HallPlan RightCorner => Once(nameof(RightCorner), plan => plan.AddCorner(1));
    public static HallPlan LeftCorner => Once(nameof(LeftCorner), plan => plan.AddCorner(-1));

    public static HallPlan StairsBottom =>
        Once(
            nameof(StairsBottom),
            plan =>
            {
                plan.AddPassage(StairsFoot);
                plan.AddFlight(0);
            }
        );

    public static HallPlan StairsTop =>
        Once(
            nameof(StairsTop),
            plan =>
            {
                plan.AddFlight(1);
                // The room's origin lies at 82 but the stairs end at 76, so its floor and vault
                // start at -6 to meet them.
                plan.AddRoom(AfterStairs, 0, from: StairsFoot + 2 * HalfFlight - AfterStairs.Z);
            }
        );

    public Mason Mason { get; } = new();
    public List<Vector3> Lanterns { get; } = [];

    /// <summary>Null in a part of a hall that has no room.</summary>
    public (Vector3 At, float Turn)? Room { get; private set; }

    /// <summary>
    /// For a name already laid, the given action is ignored.
    /// </summary>
    public static HallPlan Once(string name, Action<HallPlan> lay)
    {
        if (!Laid.TryGetValue(name, out var plan))
            lay(Laid[name] = plan = new HallPlan());
        return plan;
    }

    /// <summary>
    /// Turns first, then moves: with a turn of 90 at (12, 0, 27), the point (0, 0, 33) becomes (45,
    /// 0, 27).
    /// </summary>
    public static Matrix4x4 Pose(Vector3 at, float turn) =>
        Matrix4x4.CreateRotationY(float.DegreesToRadians(turn)) * Matrix4x4.CreateTranslation(at);

    private void AddRoom(Vector3 at, float turn, float from)
    {
        Room = (at, turn);
        Mason.Place = Pose(at, turn);
        Mason.Vault(from, RoomLength);
        Mason.Floor(from, RoomLength);
        Mason.Rib(11);
        Mason.Rib(22);
        Mason.Portal(RoomLength);
        foreach (var side in (int[])[-1, 1])
        {
            AddLantern(new Vector3(side * 6.4f, 5.4f, 17));
            Mason.AddLamp(new Lamp(new Vector3(side * 7, -3, 27), MoonLight, 9));
            // The light sits 1 nearer the middle and 1 nearer the entrance than its torch: 8.9 and
            // 20.8 become 7.9 and 19.8.
            foreach (var torch in Torches)
                Mason.AddLamp(new Lamp(torch with { X = side * (torch.X - 1), Z = torch.Z - 1 }, TorchLight, 10, IsTorch: true));
        }
    }

    /// <summary>
    /// Sets no pose of its own, so it has to be the first part laid.
    /// </summary>
    private void AddPassage(float length)
    {
        Mason.Vault(0, length);
        Mason.Floor(0, length);
        Mason.Rib(length - 1.8f);
        AddLantern(new Vector3(0, 8.5f, length - 5));
    }

    /// <param name="side">1 turns right, -1 left.</param>
    private void AddCorner(int side)
    {
        const float Half = Mason.HalfWidth;
        var middle = AfterCorner with { X = 0 };
        AddPassage(middle.Z - Half);
        Mason.Place = Pose(middle, 0);
        Mason.Tiles(Mason.FloorY, Half, -Half, Half, 6, FloorTrim2, FloorCorner1);
        Mason.Tiles(Mason.ChamberTop, Half, -Half, Half, 5, CeilingMid1, CeilingMid2);
        Mason.Wall(Half, Half, Mason.ChamberTop);
        AddLantern(new Vector3(-6.5f, 4, Half - 2.5f));
        AddLantern(new Vector3(6.5f, 4, Half - 2.5f));
        // Closes the side away from the turn; the entrance and the side of the turn get spandrels
        // instead.
        Mason.Place = Pose(middle, -90 * side);
        Mason.Wall(Half, Half, Mason.ChamberTop);
        Mason.Place = Pose(middle, 180);
        Mason.Spandrels(Half);
        Mason.Place = Pose(middle, 90 * side);
        Mason.Spandrels(Half);
        Mason.Rib(Half);
        AddRoom(AfterCorner with { X = AfterCorner.X * side }, 90 * side, from: Half - AfterCorner.X);
    }

    /// <param name="half">0 for the lower half of the stairs, 1 for the upper.</param>
    private void AddFlight(int half)
    {
        Mason.Place = Matrix4x4.CreateTranslation(0, half * StepsInHalf * StepRise, StairsFoot + half * HalfFlight);
        Mason.Steps(0, StepsInHalf, StepDepth, StepRise);
        // Leans the vault with the stairs by adding 2/3 of z to the height, so z = 30 rises by 20.
        // The steps are laid before this, as they must stay level.
        Mason.Place = (Matrix4x4.Identity with { M32 = StepRise / StepDepth }) * Mason.Place;
        Mason.Vault(0, HalfFlight, alongSteps: true);
        foreach (var z in (float[])[HalfFlight / 2, HalfFlight])
        {
            Mason.Rib(z - 1.8f);
            AddLantern(new Vector3(-7, 4, z - 6));
            AddLantern(new Vector3(7, 4, z - 6));
        }
    }

    private void AddLantern(Vector3 at)
    {
        // Lanterns are kept in the hall's coordinates, so the current pose is applied here, while
        // AddLamp gets the local point like the other Mason calls.
        Lanterns.Add(Vector3.Transform(at, Mason.Place));
        Mason.AddLamp(new Lamp(at, LanternLight, 14));
    }
}
