/*
 * Turns a model's id and its turn into a solid that is ready to be shown and scanned. Get looks up
 * the recipe for the id, runs it to get the meshes, and lets StereoscopicScanModelInfo turn them
 * and stand them on the floor. The result is kept, so the next question with the same pair gets
 * the same object. Recipes run only when they are asked for, so an unused solid costs no meshes.
 */
using System.Collections.Concurrent;
using static Games.StereoscopicScan.ScanParts;

namespace Games.StereoscopicScan;

/// <summary>The solids that questions name by their ids, from plain to tricky. None is more than 9 units wide, high or deep.</summary>
public static class StereoscopicScanModelPool
{
    /// <summary>Its hollow must stay in sight.</summary>
    public const int Cup = 24;

    /// <summary>On a card it looks like the cup, whose bottom cannot be seen.</summary>
    public const int Tube = 21;

    /// <summary>
    /// One pair of id and turn must yield one object, because ScanPrint keeps its prints by the
    /// object itself. When two threads ask at once the recipe may run twice, but both get the one
    /// that was stored. Turns are compared as they are, so 0 and 360 make two entries.
    /// </summary>
    private static readonly ConcurrentDictionary<(int Id, float Turn), StereoscopicScanModelInfo> Posed = [];

    /// <summary>
    /// Questions hold these ids, so a new number for a solid changes what existing questions show.
    /// An id given twice raises no error here: the later recipe replaces the earlier one, which
    /// matters when Cup or Tube is changed. Solids of several parts have heights that must meet: in
    /// 14 the prism ends at 4.6, where the pyramid begins. In 34 two places along x and two along z
    /// give four legs, each 1.6 wide and 5 high, under a top that starts at 5.
    /// </summary>
    private static readonly Dictionary<int, Func<Mesh[]>> ModelDict = new()
    {
        [1] = () => [Ball(4.2f, 0)],
        [2] = () => [Prism(4, 3.3f, 0, 6.6f)],
        [3] = () => [Cylinder(3.2f, 0, 8.5f)],
        [4] = () => [Cone(4, 0, 8.5f)],
        [5] = () => [Prism(3, 2.2f, 0, 8)],
        [6] = () => [Star(4.4f, 7)],
        [7] = () => [Pyramid(4, 3.7f, 0, 8.5f)],
        [8] = () => [Cross(4, 7)],
        [9] = () => [Pyramid(3, 2.5f, 0, 8.5f)],
        [10] = () => [Dome(4.5f, 0)],
        [11] = () => [Doughnut(3, 1.5f)],
        [12] = () => [Ball(2.9f, 0), Ball(2, 4.1f)],
        [13] = () => [Cylinder(1.5f, 0, 4.2f), Dome(4.2f, 4.2f)],
        [14] = () => [Prism(4, 2.6f, 0, 4.6f), Pyramid(4, 3.7f, 4.6f, 8.8f)],
        [15] = () => [Round(0, 0, 2.6f, 0, 2.6f, 5, 0, 9)],
        [16] = () => [Round(0, 0, 2.8f, 6, 0, 6), Dome(2.8f, 6)],
        [17] = () => [Round(0, 0, 4.2f, 0, 2.3f, 7, 0, 7)],
        [18] = () => [Round(0, 0, 3.8f, 0, 0.7f, 4.2f, 3.8f, 8.4f, 0, 8.4f)],
        [19] = () => [Round(0, 0, 4, 4.5f, 0, 9)],
        [20] = () => [Edged(4, 0, 0, 3.4f, 4.5f, 0, 9)],
        [Tube] = () => [Round(2, 0, 3.6f, 0, 3.6f, 7.5f, 2, 7.5f, 2, 0)],
        [22] = () => [Round(0, 0, 4.2f, 0, 4.2f, 2.7f, 2.9f, 2.7f, 2.9f, 5.4f, 1.6f, 5.4f, 1.6f, 8.1f, 0, 8.1f)],
        [23] = () => [Prism(4, 3.7f, 0, 2.7f), Prism(4, 2.5f, 2.7f, 5.4f), Prism(4, 1.3f, 5.4f, 8.1f)],
        [Cup] = () => [Round(0, 0, 3.6f, 0, 3.6f, 7.5f, 2.4f, 7.5f, 2.4f, 2.6f, 0, 2.6f)],
        [25] = () => [Edged(4, 0, 0, 3.7f, 0, 2, 7, 0, 7)],
        [26] = () => [Cylinder(1, 0, 2), Round(0, 2, 4, 2, 1.5f, 5.2f, 3, 5.2f, 0, 9)],
        [27] = () => [Round(0, 0, 3.6f, 0, 3.6f, 2.2f, 1.2f, 2.2f, 1.2f, 6.2f, 3.6f, 6.2f, 3.6f, 8.4f, 0, 8.4f)],
        [28] = () => [Prism(4, 2.6f, 0, 4.2f), Ball(2.5f, 6.4f)],
        [29] = () => [Prism(4, 2.8f, 0, 4.2f), Cone(2.7f, 4.2f, 9)],
        [30] = () => [Cylinder(3.5f, 0, 4.2f), Pyramid(4, 2.4f, 4.2f, 9)],
        [31] = () =>
            [
                Box(-3.9f, 3.9f, 0, 2.6f, -2.4f, 2.4f),
                Box(-1.3f, 3.9f, 2.6f, 5.2f, -2.4f, 2.4f),
                Box(1.3f, 3.9f, 5.2f, 7.8f, -2.4f, 2.4f),
            ],
        [32] = () =>
            [
                Box(-3.9f, -1.5f, 0, 5.2f, -1.8f, 1.8f),
                Box(1.5f, 3.9f, 0, 5.2f, -1.8f, 1.8f),
                Box(-3.9f, 3.9f, 5.2f, 7.8f, -1.8f, 1.8f),
            ],
        [33] = () => [Box(-1.3f, 1.3f, 0, 5.2f, -1.8f, 1.8f), Box(-3.9f, 3.9f, 5.2f, 7.8f, -1.8f, 1.8f)],
        [34] = () =>
            [
                Prism(4, 3.4f, 5, 7),
                .. from x in (float[])[-3.4f, 1.8f] from z in (float[])[-3.4f, 1.8f] select Box(x, x + 1.6f, 0, 5, z, z + 1.6f),
            ],
        [35] = () => [Edged(4, 0, 0, 3.3f, 0, 0.6f, 4.2f, 3.3f, 8.4f, 0, 8.4f)],
        [36] = () => [Capsule(2.8f, 3.4f)],
        [37] = () => [Edged(4, 0, 0, 2.3f, 0, 2.3f, 5, 0, 9)],
        [38] = () => [Prism(4, 3.2f, 0, 2.2f), Cylinder(1.2f, 2.2f, 6.2f), Prism(4, 3.2f, 6.2f, 8.4f)],
        [39] = () => [Cylinder(3.6f, 0, 2.2f), Prism(4, 1.2f, 2.2f, 6.2f), Cylinder(3.6f, 6.2f, 8.4f)],
        [40] = () => [Prism(4, 1.4f, 0, 4.2f), Dome(4.2f, 4.2f)],
    };

    /// <summary>
    /// These are the ids that Get accepts. A dictionary promises no order for its keys, so sort
    /// them where order counts.
    /// </summary>
    public static IEnumerable<int> Ids => ModelDict.Keys;

    /// <param name="turn">Degrees about the forward axis.</param>
    /// <exception cref="FormatException">There is no such model.</exception>
    public static StereoscopicScanModelInfo Get(int id, float turn) =>
        ModelDict.TryGetValue(id, out var build)
            ? Posed.GetOrAdd((id, turn), _ => new StereoscopicScanModelInfo(build(), turn))
            : throw new FormatException($"There is no model {id}.");
}
