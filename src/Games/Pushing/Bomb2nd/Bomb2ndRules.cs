/*
 * Judges bomb2nd levels by reading the question into a board and yielding a phrase for each thing
 * wrong with it. Check looks at the layout alone, while Shortcuts looks for ways to win with too
 * little thought. The last of these plays the level greedily in FallsToNearestCrates, on its own
 * sets of bombs and crates, so the board itself is not changed.
 */
namespace Games.Bomb2nd;

public sealed class Bomb2ndRules : BoardRules<Direction>
{
    /// <summary>From this difficulty number on, a bomb can be spent on the wrong crate.</summary>
    private const int WrongCratesFrom = 15;

    public override string Qtype => "bomb2nd";

    public override Bomb2ndBoard Read(JsonMap question) => new(question);

    public override string Form(JsonMap question) => MazeForm.OfRows(Bomb2ndBoard.WithWallsOnTheRight(question.Texts("maze")));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.Grid.Columns != board.Grid.Rows)
            yield return "is not square";
        if (board.HasBomb(board.CurrentTile) || board.HasCrate(board.CurrentTile))
            yield return "begins on a bomb or a crate";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        foreach (var shortcut in base.Shortcuts(question, solution, number))
            yield return shortcut;
        var board = Read(question);
        // Crates block this search and bombs do not, so a route found here reaches the goal
        // without blowing anything up.
        if (board.Walls.Steps(board.CurrentTile, tile => tile == board.CurrentGoal, board.HasCrate) is not null)
            yield return "needs no bomb";
        if (number >= WrongCratesFrom && FallsToNearestCrates(board))
            yield return "is solved by blowing up the nearest crates";
    }

    /// <summary>Plays as a child without a plan: it picks up every bomb in reach, then blows up the nearest crate.</summary>
    private static bool FallsToNearestCrates(Bomb2ndBoard board)
    {
        var bombs = board.Grid.Cells.Where(board.HasBomb).ToHashSet();
        var crates = board.Grid.Cells.Where(board.HasCrate).ToHashSet();
        var at = board.CurrentTile;
        var held = 0;
        // Ends for certain, since each pass takes one tile out of bombs or crates or returns. With
        // one bomb in reach and two crates in a row before the goal, held goes 1, then 0 at the
        // first crate, and the next pass returns false unless a new bomb has come within reach.
        while (StepsTo(board.CurrentGoal) is null)
        {
            if (Nearest(bombs) is { } bomb)
            {
                bombs.Remove(at = bomb);
                held++;
            }
            else if (held > 0 && Nearest(crates) is { } crate)
            {
                crates.Remove(at = crate);
                held--;
            }
            else
                return false;
        }
        return true;

        // Reads at and crates as they are at the moment of the call, so routes open up as crates
        // go. The target is exempt from blocking, or no crate could ever be reached.
        int? StepsTo(int target) =>
            board.Walls.Steps(at, tile => tile == target, tile => tile != target && crates.Contains(tile));

        // The cast to int? makes an empty result null. Without it the default would be 0, which is
        // also a cell number.
        int? Nearest(HashSet<int> tiles) =>
            tiles.Where(tile => StepsTo(tile) != null).OrderBy(StepsTo).Cast<int?>().FirstOrDefault();
    }
}
