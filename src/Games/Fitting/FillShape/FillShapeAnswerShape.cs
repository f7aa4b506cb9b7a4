using Games.Kit.Polyominoes;

namespace Games.FillShape;

/// <summary>The shape that is asked for, and how often. It may be turned, but never mirrored.</summary>
public sealed class FillShapeAnswerShape
{
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public FillShapeAnswerShape(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("answershape"));
        var shape = new Polyomino(Polyomino.SquaresOf(codes.Grid, cell => codes[cell] is "x" or "X"));
        AnswerShapeGroup = [.. shape.Poses(Freedom.Turns)];
        answerBlockNum = question.Int("answerblocknum");
        if (answerBlockNum < 1)
            throw new FormatException("\"answerblocknum\" must be 1 or more.");
    }

    /// <summary>Its different rotations, clockwise.</summary>
    public IReadOnlyList<Polyomino> AnswerShapeGroup { get; }

    /// <summary>The copies wanted.</summary>
    public int answerBlockNum { get; }

    /// <summary>The cells of one copy.</summary>
    public int activeAnswerBlockNum => AnswerShapeGroup[0].Squares.Count;
}
