using System.Numerics;
using Games.Kit;
using Games.Kit.Paths;

namespace Brelvox.Tests;

/// <param name="keys">The game's own, as JSON.</param>
public sealed class PathPlay(string qtype, string keys, int sortingnum = 2, float seconds = 1000)
    : StrokePlay<DrawingGame>(qtype, keys, sortingnum, seconds)
{
    /// <param name="rows">With "/" between them.</param>
    public PathPlay(string qtype, string key, string rows, int sortingnum = 2, float seconds = 1000)
        : this(qtype, Keys(key, rows), sortingnum, seconds) { }

    public CellPen Pen => Game.Node.GetBelow<CellPen>()!;

    public PathLine Line => Pen.Node.GetBelow<PathLine>()!;

    /// <returns>The cells that the line on the screen runs through, as in "0,0 1,0"; "won" when the answer has been handed in.</returns>
    public string After(string steps)
    {
        var grid = Pen.Cells.Grid;
        return Do(steps).IsWon ? "won" : string.Join(' ', Line.Cells.Select(cell => $"{grid.Column(cell)},{grid.Row(cell)}"));
    }

    public static string Solution(string qtype, string key, string rows) => HandMade.Solution(qtype, $"{{{Keys(key, rows)}}}");

    protected override Vector2 OnCanvas(Vector2 steps) => Pen.Field.ToCanvas(Pen.Cells.At(0) + steps * Pen.Cells.Cell);

    private static string Keys(string key, string rows) => $"\"{key}\": [\"{rows.Replace("/", "\", \"")}\"]";
}
