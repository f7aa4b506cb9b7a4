/*
 * Reads crocodile questions and judges them without any screen. Check reports boards that break
 * the game's assumptions, Shortcuts those whose solution gains no length from the crocodiles'
 * watching, and Form gives a layout in the notation that MazeForm uses.
 */
namespace Games.Crocodile;

public sealed class CrocodileRules : BoardRules<Direction>
{
    public override string Qtype => "crocodile";

    public override CrocodileBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.GetFacingCroc(board.Player) is not null || board.GetFacingCroc(board.Goal) is not null)
            yield return "has a start or a goal that is watched and yet safe";
        if (board.Crocodiles.Any(croc => board.Walls.Through(croc.Key, croc.Value) is not { } cell || board.HasCroc(cell)))
            yield return "has a crocodile with something right before its nose";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        var board = Read(question);
        // Counts the steps of a walk that minds the crocodiles' own cells but not their sight. If
        // that walk is as long as the solution, being watched costs the player nothing.
        var isBlind = board.Walls.Steps(board.Player, board.IsGoal, board.HasCroc) == solution.Moves.Count;
        var shortcuts = base.Shortcuts(question, solution, number);
        return isBlind ? shortcuts.Append("is no longer for being watched") : shortcuts;
    }

    /// <summary>Read from the right, a wall on a cell's left side is the usual one on its right side, and west is right.</summary>
    public override string Form(JsonMap question) =>
        MazeForm.OfRows(question.Texts("maze").Select(row => string.Join(',', row.Split(',').Reverse())), pointers: "NWSE");
}
