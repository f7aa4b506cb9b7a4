/*
 * Gives the board, the form, the possible placements and the problems of a question, each time by
 * reading its JSON into a new LevelData.
 */
using Games.Kit.Dots;

namespace Games.Pittan;

public sealed class PittanRules : FigureCopyRules
{
    public override string Qtype => "pittan";

    public override TracingBoard Read(JsonMap question) => new LevelData(question).NewBoard();

    public override string Form(JsonMap question) => Forms.OfCells(CellsOf(Read(question)));

    public override IEnumerable<HashSet<DotLine>> Copies(JsonMap question) => LevelData.Placements(Read(question).Figure.Keys);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var level = new LevelData(question);
        if (level.Rejected.Count > 0)
            yield return "has a line that starts on no dot";
        // The same four turns that the editor offers; 360 and -90 are reported as well.
        if (level.preview_rotation is not (0 or 90 or 180 or 270))
            yield return $"turns its model by {level.preview_rotation} degrees";
        // The general checks follow the two special ones.
        foreach (var problem in base.Check(question))
            yield return problem;
    }
}
