using System.Numerics;
using Games.Kit.Paths;
using Games.Painting;

namespace Brelvox.Tests;

public sealed class PaintingPlay<TGame>(string qtype, string keys, int sortingnum = 2)
    : StrokePlay<TGame>(qtype, keys, sortingnum, seconds: 1000)
    where TGame : PaintingGame
{
    private CellPen Pen => Game.Node.GetBelow<CellPen>()!;

    /// <returns>A sign for each cell, with "/" between the rows; "won" when the answer has been handed in.</returns>
    public string After(string steps, Func<int, object> sign)
    {
        var grid = Pen.Cells.Grid;
        return Do($"{steps}; wait 0.5").IsWon
            ? "won"
            : string.Join('/', grid.Cells.GroupBy(grid.Row, sign).Select(row => string.Concat(row)));
    }

    protected override Vector2 OnCanvas(Vector2 steps) => Pen.Field.ToCanvas(Pen.Cells.At(0) + steps * Pen.Cells.Cell);
}
