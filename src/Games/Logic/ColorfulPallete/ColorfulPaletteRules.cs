/*
 * Judges questions of this game without a screen. Each method reads the JSON into a board of its
 * own, so calls share no state. Solve searches that board, Form describes its layout as text, and
 * Check and Shortcuts yield their complaints one by one as the caller enumerates them.
 */
using Games.Logic;

namespace Games.ColorfulPallete;

public sealed class ColorfulPaletteRules : BoardRules<SauceMove>
{
    /// <summary>From this difficulty number on, a sauce that fits must be a wrong turn somewhere.</summary>
    private const int PlanningFrom = 50;

    public override string Qtype => "colorfulpalette";

    public override ColorfulPaletteBoard Read(JsonMap question) => new(LevelData.Read(question));

    /// <summary>
    /// Null if the search yields no drops. The positions it visited go into the solution along with
    /// the drops.
    /// </summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = Read(question);
        var search = board.Search(2, limit);
        return board.Drops(search) is { } drops ? Solution.Of(drops, search.Positions) : null;
    }

    public override string Form(JsonMap question)
    {
        var board = Read(question);
        // Unused cells get null instead of a pattern, which keeps them apart from cells that are
        // merely empty.
        var areas = AreaForm.Of(
            LevelData.Frame,
            cell => board[cell].groupId,
            cell => board[cell].state == CellBlockState.Unused ? null : $"{board[cell].pattern}"
        );
        return $"{board.LevelData.Offered.Count()} {areas}";
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        var (frame, grid) = (LevelData.Frame, board.LevelData.Grid);
        var inside = frame.Cells.Where(cell => grid.At(frame.Column(cell), frame.Row(cell)) is not null);
        // Equal cells collapse into one record, so a sound group leaves exactly one.
        var records = board.UsedCells.Select(cell => board[cell]).Distinct().ToList();
        if (!inside.SequenceEqual(board.UsedCells) || records.Exists(data => data.groupId == 0))
            yield return "has cells that are not where its size says, or in no group";
        // If group 3 has one empty and one painted cell, it leaves two records but only one group
        // number, and 1 < 2 reports it.
        if (records.DistinctBy(data => data.groupId).Count() < records.Count)
            yield return "has a group whose cells differ";
        if (
            records.Exists(data =>
                data.state == CellBlockState.PreFilled && board.Conflicts(new(data.groupId, data.pattern)).Any()
            )
        )
            yield return "has equal neighbours from the start";
        if (board.IsSolved)
            yield return "is solved from the start";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        // The constant score prefers no move over another, so planning plays no part in such a
        // win.
        if (number >= PlanningFrom && Greed.Solves<ColorfulPaletteBoard, SauceMove>(Read(question), _ => 0))
            yield return "falls to the first sauce that fits";
    }
}
