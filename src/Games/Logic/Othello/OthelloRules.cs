namespace Games.Othello;

public sealed class OthelloRules : BoardRules<int>
{
    /// <summary>From this difficulty number on, turning the most with each piece leads astray.</summary>
    private const int PlanningFrom = 30;

    public override string Qtype => "othello";

    public override OthelloBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("board"));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var fewer = new JsonMap { ["board"] = question["board"], ["count"] = question.Int("count") - 1 };
        if (Read(question).BlueCount == 0 || fewer.Int("count") > 0 && Solve(fewer) is not null)
            yield return "has a piece to spare";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number) =>
        number >= PlanningFrom && Greed.Solves<OthelloBoard, int>(Read(question), board => board.BlueCount)
            ? ["falls to turning the most each time"]
            : base.Shortcuts(question, solution, number);
}
