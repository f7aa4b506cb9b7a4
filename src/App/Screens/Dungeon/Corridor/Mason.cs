/*
 * Builds a hall out of four-cornered stones and sorts them by material. Each piece, such as Vault,
 * Floor or Portal, picks a material and takes its corners from Arch, Bond or Lanes. Every stone
 * then passes through Lay, which moves it by Place, turns its face towards the viewer and adds it
 * to Stones. Place is read as each stone or lamp is added, so it must be set before the piece is
 * laid. All pieces draw from one random sequence, so the order of calls affects how later stones
 * look.
 */
using static Brelvox.UI.Dungeon.DungeonStage.DungeonMaterial;
using Slot = Brelvox.UI.Dungeon.DungeonStage.DungeonMaterial;

namespace Brelvox.UI.Dungeon;

/// <summary>
/// Lays the stones of a hall. It works along z with the middle of the passage at x = 0; <see cref="Place"/> puts that piece into the hall.
/// Vault, ribs and portal all follow one arch, counted in courses from the left foot to the right, so they meet without gaps.
/// </summary>
internal sealed class Mason
{
    /// <summary>
    /// SpringY must equal FloorY + LegCourses * CourseHeight (-9 + 4 * 2.5 = 1), or the legs of
    /// Arch would not meet its curve. ChamberTop must stay above the crown of the widest arch,
    /// SpringY + HalfWidth = 12, for Spandrels to have a wall to fill.
    /// </summary>
    public const float HalfWidth = 11,
        FloorY = -9,
        SpringY = 1,
        DoorRadius = 5.5f,
        ChamberTop = 15;

    /// <summary>
    /// Courses 0 to 3 are the left leg, 4 to 13 the vault and 14 to 17 the right leg. Arch takes
    /// joints, which run from 0 to 18.
    /// </summary>
    private const int LegCourses = 4,
        VaultCourses = 10,
        Courses = 2 * LegCourses + VaultCourses;
    private const float StoneLength = 4.4f,
        CourseHeight = 2.5f;

    /// <summary>
    /// WallLight1 stands here twice, so Any picks it half of the time.
    /// </summary>
    private static readonly Slot[] WallStones = [WallLight1, WallLight1, WallLight2, WallDark1];

    /// <summary>Where the flags of the floor begin and end, from wall to wall.</summary>
    private static readonly float[] Lanes = [-HalfWidth, -7.8f, -4.6f, -3.4f, 0, 3.4f, 4.6f, 7.8f, HalfWidth];

    /// <summary>
    /// The fixed seed gives the same hall for the same calls. One more draw anywhere shifts the
    /// materials and tones of the stones after it.
    /// </summary>
    private readonly Random chance = new(1);

    public Dictionary<Slot, Stonework> Stones { get; } = [];
    public List<Lamp> Lamps { get; } = [];
    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;

    public void AddLamp(Lamp lamp) => Lamps.Add(lamp with { At = Vector3.Transform(lamp.At, Place) });

    public void Vault(float from, float to, bool alongSteps = false)
    {
        for (var course = 0; course < Courses; course++)
            foreach (var (near, far) in Bond(from, to, course))
            {
                var slot = course switch
                {
                    0 or Courses - 1 => alongSteps ? StepWallDark2 : WallDark2,
                    < LegCourses or >= Courses - LegCourses => alongSteps ? Any(StepWallNormal, StepWallDark) : Any(WallStones),
                    LegCourses => CeilingLeftTrim,
                    Courses - LegCourses - 1 => CeilingRightTrim,
                    _ => Any(CeilingMid1, CeilingMid2),
                };
                Lining(slot, course, HalfWidth, near, far);
            }
    }

    /// <summary>Flags, with a coloured path down the middle.</summary>
    public void Floor(float from, float to)
    {
        // The lane serves as the course number for Bond, so the joints of neighbouring lanes are
        // staggered.
        for (var lane = 0; lane < Lanes.Length - 1; lane++)
            foreach (var (near, far) in Bond(from, to, lane))
            {
                var slot = lane switch
                {
                    3 or 4 => Any(FloorMid1, FloorMid2, FloorMid3),
                    2 or 5 => Any(FloorTrim1, FloorTrim2),
                    _ => Any(FloorCorner1, FloorCorner2),
                };
                Flag(slot, lane, FloorY, near, far);
            }
    }

    /// <summary>
    /// Each step is an upright face at its near edge and a tread behind it. The last tread lies
    /// count * rise above FloorY, so six steps of 0.5 end 3 higher, and what follows needs a Place
    /// raised by as much.
    /// </summary>
    public void Steps(float from, int count, float depth, float rise)
    {
        for (var step = 0; step < count; step++)
        for (var lane = 0; lane < Lanes.Length - 1; lane++)
        {
            var slot = lane switch
            {
                3 or 4 => StepNormal,
                2 or 5 => FloorTrim1,
                _ => StepDark,
            };
            var (left, right, y, z) = (Lanes[lane], Lanes[lane + 1], FloorY + step * rise, from + step * depth);
            Lay(slot, new(0, y, z - 1), new(left, y, z), new(left, y + rise, z), new(right, y + rise, z), new(right, y, z));
            Flag(slot, lane, y + rise, z, z + depth);
        }
    }

    /// <summary>Two pillars and the arch between them.</summary>
    public void Rib(float z)
    {
        // The rib stands 1.5 into the passage, from the wall at 11 to 9.5. Only its near face and
        // its inner side are laid, so it is meant to be seen from smaller z.
        const float Radius = 9.5f,
            Depth = 1.8f;
        for (var course = 0; course < Courses; course++)
        {
            var isEven = course % 2 == 0;
            var slot = course switch
            {
                < LegCourses or >= Courses - LegCourses => isEven ? WallTorch1 : WallTorch2,
                < Courses / 2 => isEven ? CeilingLeftTrimCorner1 : CeilingLeftTrimCorner2,
                _ => isEven ? CeilingRightTrimCorner1 : CeilingRightTrimCorner2,
            };
            Facing(slot, course, Radius, HalfWidth, z);
            Lining(slot, course, Radius, z, z + Depth);
        }
    }

    /// <summary>The wall that ends a room, in rings around its door.</summary>
    public void Portal(float z)
    {
        // The rings run from 5.5 to 7.3, 9.2 and 11. The innermost stands Depth nearer than the
        // others, and the last ends at HalfWidth, where the lining of Vault begins.
        const float Frame = 7.3f,
            Between = 9.2f,
            Depth = 1.2f;
        for (var course = 0; course < Courses; course++)
        {
            var slot = course % 2 == 0 ? WallTorch1 : WallTorch2;
            Lining(slot, course, DoorRadius, z - Depth, z);
            Facing(slot, course, DoorRadius, Frame, z - Depth);
            Facing(Any(WallTorchBlank1, WallTorchBlank2), course, Frame, Between, z);
            Facing(Any(WallDark1, WallTorchBlank1), course, Between, HalfWidth, z);
        }
    }

    /// <summary>What is left of a chamber's wall above the mouth of a passage that leads on along z.</summary>
    public void Spandrels(float z)
    {
        for (var course = LegCourses; course < Courses - LegCourses; course++)
        {
            var (one, next) = (Arch(course, HalfWidth, z), Arch(course + 1, HalfWidth, z));
            Lay(Any(WallStones), new(0, 0, z - 1), one, one with { Y = ChamberTop }, next with { Y = ChamberTop }, next);
        }
    }

    /// <summary>An upright wall across z, seen from the near side.</summary>
    public void Wall(float z, float halfWidth, float top, bool battlements = false)
    {
        // Rounding up to whole courses can lift the wall above top: for 15 it is 24 / 2.5 = 9.6,
        // so 10 rows that end at 16.
        var rows = (int)MathF.Ceiling((top - FloorY) / CourseHeight);
        for (var row = 0; row < rows; row++)
            foreach (var ((left, right), number) in Bond(-halfWidth, halfWidth, row).Select((stone, i) => (stone, i)))
            {
                if (battlements && row == rows - 1 && number % 2 == 1)
                    continue;
                var (low, high) = (FloorY + row * CourseHeight, FloorY + (row + 1) * CourseHeight);
                var slot = row == 0 ? WallDark2 : Any(WallStones);
                Lay(slot, new(0, 0, z - 1), new(left, low, z), new(left, high, z), new(right, high, z), new(right, low, z));
            }
    }

    /// <summary>A chequered floor, or above the eye a ceiling.</summary>
    public void Tiles(float y, float halfWidth, float from, float to, int across, Slot one, Slot other)
    {
        // The rows are rounded to keep the tiles nearly square while filling the length exactly.
        // With halfWidth 11, across 10 and a length of 12, the width is 2.2 and 5 rows of 2.4
        // result. The length must round to at least one row.
        var width = 2 * halfWidth / across;
        var rows = (int)MathF.Round((to - from) / width);
        var depth = (to - from) / rows;
        for (var row = 0; row < rows; row++)
        for (var column = 0; column < across; column++)
        {
            var (x, z) = (column * width - halfWidth, from + row * depth);
            var slot = (row + column) % 2 == 0 ? one : other;
            // The viewer is taken to be at height 0, so tiles at a negative y face up and those at
            // a positive y face down.
            Lay(slot, new(x, 0, z), new(x, y, z), new(x, y, z + depth), new(x + width, y, z + depth), new(x + width, y, z));
        }
    }

    /// <summary>
    /// Gives the joint before a course, so a stone spans Arch(course) to Arch(course + 1). Up to
    /// four joints from either foot it climbs straight; between them it follows a half circle
    /// around SpringY. For radius 11, joint 4 is (-11, 1), joint 9 the crown at (0, 12) and joint
    /// 14 (11, 1).
    /// </summary>
    private static Vector3 Arch(int course, float radius, float z)
    {
        var aboveFoot = Math.Min(course, Courses - course);
        if (aboveFoot <= LegCourses)
            return new Vector3(course < Courses / 2 ? -radius : radius, FloorY + aboveFoot * CourseHeight, z);
        var (sin, cos) = MathF.SinCos(MathF.PI * (course - LegCourses) / VaultCourses);
        return new Vector3(-cos * radius, SpringY + sin * radius, z);
    }

    /// <summary>The stones of one course; every second course begins with a half one.</summary>
    private static IEnumerable<(float From, float To)> Bond(float from, float to, int course)
    {
        // Stones are stretched or squeezed to fill the span exactly. From 0 to 8.8 an even course
        // gets 0–4.4 and 4.4–8.8, an odd one 0–2.2, 2.2–6.6 and 6.6–8.8. The span must be longer
        // than half a StoneLength, since count is a divisor.
        var count = (int)MathF.Round((to - from) / StoneLength);
        var length = (to - from) / count;
        var shift = course % 2 * length / 2;
        return Enumerable
            .Range(0, count + course % 2)
            .Select(i => (MathF.Max(from, from + i * length - shift), MathF.Min(to, from + (i + 1) * length - shift)));
    }

    private void Flag(Slot slot, int lane, float y, float near, float far)
    {
        var (left, right) = (Lanes[lane], Lanes[lane + 1]);
        Lay(slot, new(0, y + 1, near), new(left, y, near), new(left, y, far), new(right, y, far), new(right, y, near));
    }

    /// <summary>A stone of the arch that looks into the passage.</summary>
    private void Lining(Slot slot, int course, float radius, float near, float far)
    {
        var (one, next) = (Arch(course, radius, near), Arch(course + 1, radius, near));
        Lay(slot, new(0, 0, near), one, next, next with { Z = far }, one with { Z = far });
    }

    /// <summary>A stone of the arch that looks at whoever comes along.</summary>
    private void Facing(Slot slot, int course, float inner, float outer, float z) =>
        Lay(
            slot,
            new(0, 0, z - 1),
            Arch(course, inner, z),
            Arch(course, outer, z),
            Arch(course + 1, outer, z),
            Arch(course + 1, inner, z)
        );

    /// <summary>
    /// The corners must go in turn around the stone, because the normal comes from the two edges
    /// that meet at the first. Its sign depends on their direction, so it is flipped to the side of
    /// seenFrom; only that point's side of the plane matters, not its distance.
    /// </summary>
    private void Lay(Slot slot, Vector3 seenFrom, params Vector3[] corners)
    {
        corners = [.. corners.Select(corner => Vector3.Transform(corner, Place))];
        var outwards = Vector3.Normalize(Vector3.Cross(corners[1] - corners[0], corners[3] - corners[0]));
        if (Vector3.Dot(outwards, Vector3.Transform(seenFrom, Place) - corners[0]) < 0)
            outwards = -outwards;
        Stones.TryAdd(slot, new Stonework());
        Stones[slot].Add(corners, outwards, 0.95f + chance.NextSingle() * 0.1f);
    }

    private Slot Any(params Slot[] slots) => slots[chance.Next(slots.Length)];
}
