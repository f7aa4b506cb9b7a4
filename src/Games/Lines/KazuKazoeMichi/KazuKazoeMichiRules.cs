/*
 * Checks whether a counting question suits the game, by building its board and yielding one
 * message for each rule it breaks.
 */
using Games.Kit.Paths;

namespace Games.KazuKazoeMichi;

public sealed class KazuKazoeMichiRules : PathRules
{
    private const int MostRows = 10,
        MostExtraColumns = 1;

    public override string Qtype => "kazukazoemichi";

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("map"));

    public override KazuKazoeMichiBoard Read(JsonMap question) => new(new LevelData(question));

    /// <summary>
    /// As an iterator it does nothing until it is enumerated, so a map that cannot be read throws
    /// then and not at the call.
    /// </summary>
    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        var level = board.Level;
        // Ten rows by eleven columns pass; ten by twelve do not.
        if (level.Grid.Rows > MostRows || Math.Abs(level.Grid.Columns - level.Grid.Rows) > MostExtraColumns)
            yield return "is too large or too far from a square";
        if (level.PresetsByNumber.Any(same => same.Key < 0 || same.Count() > 1))
            yield return "has a number that no road can take";
        // LevelData clamps the level, so a 5 is read as 4 and the difference shows here.
        if (question.Int("level", level.level) != level.level)
            yield return "has a level without a look";
        if (question.Int("sortingnum") == 1 && !(board.Apply(level.startTileIndex + 1) && board.Solve() is not null))
            yield return "doesn't begin to the right, as the guiding finger shows";
    }
}
