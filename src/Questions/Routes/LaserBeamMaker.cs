/*
 * Gives BeamMaker the stretches of this game and writes a drawn board as one string, with a
 * character for each cell and commas between the rows.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.LaserBeam;

namespace Brelvox.Questions.Routes;

public sealed class LaserBeamMaker() : BeamMaker(new LaserBeamRules(), poses: 2)
{
    protected override IReadOnlyList<Stretch<BeamRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, 3, 1, 1)),
        new(2, 5, 1, 2, new(3, 3, 2, 2)),
        new(6, 14, 1, 3, new(4, 4, 4, 3)),
        new(15, 27, 2, 4, new(4, 4, 6, 4)),
        new(28, 40, 3, 5, new(5, 5, 8, 5)),
        new(41, 55, 3, 6, new(5, 5, 11, 7)),
        new(56, 70, 4, 7, new(6, 6, 14, 8)),
        new(71, 85, 5, 8, new(6, 6, 17, 10)),
        new(86, 100, 6, 10, new(7, 7, 21, 12)),
    ];

    /// <summary>
    /// The heading has a key of its own, since the start's single character has no room for it:
    /// Right becomes "r".
    /// </summary>
    protected override JsonMap Write(CellGrid grid, int start, Direction heading, int goal, Dictionary<int, int> pieces)
    {
        // Start and goal go before the pieces. A pose is added to '0' to make its digit, so it
        // must stay below ten for each cell to remain one character.
        char Code(int cell) =>
            cell == start ? 's'
            : cell == goal ? 'g'
            : pieces.TryGetValue(cell, out var pose) ? (char)('0' + pose)
            : '.';
        return new()
        {
            ["wall"] = string.Join(',', grid.Cells.Select(Code).Chunk(grid.Columns).Select(row => new string(row))),
            ["beam_direction"] = heading.ToString()[..1].ToLowerInvariant(),
        };
    }
}
