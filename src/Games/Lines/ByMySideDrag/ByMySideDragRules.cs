namespace Games.ByMySide;

public sealed class ByMySideDragRules : ByMySideRules
{
    public override string Qtype => "bymysidedrag";

    public override GameKind Kind => GameKind.LauncherOnly;

    /// <summary>The route begins with the child's finger.</summary>
    public override ByMySideBoard Read(JsonMap question)
    {
        var board = new ByMySideBoard(question, usingDrag: true);
        board.CutTo(0);
        return board;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        foreach (var problem in base.Check(question))
            yield return problem;
        var board = Read(question);
        if (board.Seeds.Any(seed => board.Missing(seed) == 0))
            yield return "has a seed of number 0";
    }
}
