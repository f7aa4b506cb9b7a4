using Games.ShapeDrop;

namespace Games.ExShapeDrop;

/// <summary>A block that sinks fills its water for good: others slide across it.</summary>
public sealed class ExShapeDropBoard(JsonMap question) : ShapeDropBoard(CellCodes.ByCommas(question.Texts("board")))
{
    private bool wasTilted;

    public override bool IsSolved => wasTilted && base.IsSolved;

    public override string Key =>
        IsSolved ? "solved" : string.Concat(Blocks.Select(block => (char)(2 * block.Cells[0] + (block.HasSunk ? 1 : 0))));

    /// <summary>A board without blocks is solved by its first tilt.</summary>
    public override bool Apply(Direction move)
    {
        if (!base.Apply(move) && Blocks.Count > 0)
            return false;
        wasTilted = true;
        return true;
    }

    protected override bool IsOpenWater(int cell, IReadOnlyList<Shape> blocks) =>
        IsWater(cell) && !blocks.Any(block => block.HasSunk && block.Cells.Contains(cell));
}
