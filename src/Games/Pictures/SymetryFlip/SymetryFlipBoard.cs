namespace Games.SymetryFlip;

public enum FlipMove
{
    Clockwise,
    Anticlockwise,
    Flip,
    Undo,
}

/// <summary>Where the pole stands and where it stood at each flip. The answer is judged by those positions alone.</summary>
public sealed class SymetryFlipBoard : Board<FlipMove>
{
    /// <summary>Below this difficulty the pole turns by right angles.</summary>
    private const int FirstWithDiagonals = 6;

    private readonly int rotateIncre;
    private Pole[] allTurnsList = [];

    public SymetryFlipBoard(JsonMap question)
    {
        Template = SymetryFlipFlipQuestionTemplateScript.Read(Recipes.Of(question, GetType()));
        rotateIncre = question.Int("sortingnum") < FirstWithDiagonals ? 2 : 1;
        Pole = Template.flipInitRotataion;
    }

    public SymetryFlipFlipQuestionTemplateScript Template { get; }

    public Pole Pole { get; private set; }

    public int FlipsMade => allTurnsList.Length;

    public int currentFlipCount => Template.flipCount - FlipsMade;

    /// <summary>The side that the next flip keeps.</summary>
    public Pole SolidSide => Pole.AfterFlips(FlipsMade);

    public FlipFigure Figure => Template.questionFlipObj.After(allTurnsList);

    public override bool IsSolved => Template.CompareAnswer(allTurnsList);

    public override string Key => $"{Pole.Index}:{string.Concat(allTurnsList.Select(pole => pole.Index))}";

    public override IEnumerable<FlipMove> Moves() =>
        currentFlipCount > 0 ? [FlipMove.Flip, FlipMove.Clockwise, FlipMove.Anticlockwise] : [];

    public override Board<FlipMove> Copy() => (SymetryFlipBoard)MemberwiseClone();

    /// <summary>The same line, with its other side solid.</summary>
    public void FlipRotation() => Pole = Pole.Turned(Pole.Positions / 2);

    public override bool Apply(FlipMove move)
    {
        switch (move)
        {
            case FlipMove.Clockwise or FlipMove.Anticlockwise:
                Pole = Pole.Turned(move == FlipMove.Clockwise ? rotateIncre : -rotateIncre);
                return true;
            case FlipMove.Flip when currentFlipCount > 0:
                allTurnsList = [.. allTurnsList, Pole];
                return true;
            case FlipMove.Undo when FlipsMade > 0:
                allTurnsList = allTurnsList[..^1];
                return true;
            default:
                return false;
        }
    }
}
