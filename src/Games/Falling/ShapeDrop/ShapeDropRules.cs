namespace Games.ShapeDrop;

public sealed class ShapeDropRules : BoardRules<Direction>
{
    /// <summary>The pad that the guiding finger shows.</summary>
    public const Direction FirstTilt = Direction.Right;

    public override string Qtype => "shapedrop";

    public override ShapeDropBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.Grid.Columns != board.Grid.Rows || board.Grid.Rows is < 3 or > 8)
            yield return "is no square of 3 to 8 cells a side";
        if (question.Int("sortingnum") == 1 && board.Solve() is not [FirstTilt, ..])
            yield return "does not begin with the pad that the finger shows";
    }
}
