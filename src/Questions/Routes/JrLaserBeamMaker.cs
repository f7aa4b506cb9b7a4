/*
 * Gives BeamMaker the stretches of this game and turns a drawn board into its question, with rows
 * of codes parted by commas.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.JrLaserBeam;
using Games.Kit;

namespace Brelvox.Questions.Routes;

public sealed class JrLaserBeamMaker() : BeamMaker(new JrLaserBeamRules(), poses: 4)
{
    public override int ThinkingSeconds => 6;

    protected override IReadOnlyList<Stretch<BeamRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, 2, 1, 1)),
        new(2, 4, 1, 3, new(4, 3, 1, 1)),
        new(5, 14, 2, 4, new(4, 3, 2, 2)),
        new(15, 29, 3, 6, new(4, 3, 4, 3)),
        new(30, 49, 4, 7, new(5, 3, 6, 4)),
        new(50, 66, 5, 9, new(5, 4, 9, 5)),
        new(67, 84, 6, 11, new(6, 4, 11, 6)),
        new(85, 100, 8, 13, new(7, 5, 15, 8)),
    ];

    /// <summary>
    /// Start and goal are asked for before the pieces, so they win if a cell should be in both.
    /// </summary>
    protected override JsonMap Write(CellGrid grid, int start, Direction heading, int goal, Dictionary<int, int> pieces)
    {
        // The digit after "s" is the heading's place in AngleTypes, so the order of that array is
        // part of the format. The digit after "h" is the pose as it was drawn.
        string Code(int cell) =>
            cell == start ? $"s{Array.IndexOf(JrLaserBeamBoard.AngleTypes, heading)}"
            : cell == goal ? "g"
            : pieces.TryGetValue(cell, out var pose) ? $"h{pose}"
            : ".";
        return new()
        {
            ["maze"] = grid.Cells.Select(Code).Chunk(grid.Columns).Select(row => string.Join(',', row)).ToList<object?>(),
        };
    }
}
