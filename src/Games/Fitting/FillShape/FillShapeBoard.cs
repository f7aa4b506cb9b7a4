using Games.Kit.Polyominoes;

namespace Games.FillShape;

public enum BubbleMood
{
    Normal,

    /// <summary>Its group is a copy of the shape.</summary>
    Happy,

    /// <summary>Its group has grown larger than the shape.</summary>
    Over,
    Grin,
}

/// <summary>The bubbles on the board. Those that share a side are one group, so copies of the shape must not touch.</summary>
public sealed class FillShapeBoard
{
    private readonly CellCodes codes;
    private readonly bool[] isSelected;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public FillShapeBoard(JsonMap question)
    {
        codes = CellCodes.ByCommas(question.Texts("maze"));
        isSelected = new bool[Grid.Count];
        CurrentAnswerShape = new FillShapeAnswerShape(question);
    }

    public CellGrid Grid => codes.Grid;
    public FillShapeAnswerShape CurrentAnswerShape { get; }

    public bool IsSolved =>
        Grid.Cells.Where(GetIsActive).ToList() is var bubbles
        && bubbles.Count == CurrentAnswerShape.activeAnswerBlockNum * CurrentAnswerShape.answerBlockNum
        && bubbles.TrueForAll(cell => MoodOf(cell) == BubbleMood.Happy);

    public bool IsFixed(int cell) => codes[cell] is "w" or "W";

    /// <summary>There is no cell here.</summary>
    public bool IsEmpty(int cell) => codes[cell] is "e" or "E";

    public bool IsSelected(int cell) => isSelected[cell];

    public bool GetIsActive(int cell) => isSelected[cell] || IsFixed(cell);

    public bool IsJoined(int cell, Direction way) => GetIsActive(cell) && Grid.Next(cell, way) is { } next && GetIsActive(next);

    public void Select(int cell, bool hasBubble) => isSelected[cell] = hasBubble;

    /// <summary>For a cell with a bubble: it, and all that hang together with it.</summary>
    public List<int> GetConnectedTileGroupList(int cell) =>
        Flood.From(cell, member => Grid.Neighbours(member).Where(GetIsActive));

    public BubbleMood MoodOf(int cell)
    {
        var group = GetConnectedTileGroupList(cell);
        if (group.Count > CurrentAnswerShape.activeAnswerBlockNum)
            return BubbleMood.Over;
        var shape = new Polyomino(Polyomino.SquaresOf(Grid, group.Contains)).AtCorner();
        return CurrentAnswerShape.AnswerShapeGroup.Contains(shape) ? BubbleMood.Happy : BubbleMood.Normal;
    }
}
