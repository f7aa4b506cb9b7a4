/*
 * Solves, checks and describes pathgame questions. Solve and Check each build a PathGameBoard and
 * hand it to Fillings, which lays pieces by depth-first backtracking and returns the complete
 * fillings with the number of positions visited. Form needs no search: it describes the board from
 * its answer and its fixed frames.
 */
namespace Games.PathGame;

/// <summary>A solution names the frames to fill.</summary>
public sealed class PathGameRules : GameRules
{
    public override string Qtype => "pathgame";

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new PathGameBoard(question);
        var (fillings, positions) = Fillings(board);
        // The board's own answer must be among the fillings, or the result is null.
        return fillings.Exists(board.Ans.SequenceEqual) ? Solution.Of(board.OpenFrames.ToList(), positions) : null;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        if (Fillings(new PathGameBoard(question)).All.Count > 1)
            yield return "has a second filling that joins up";
    }

    public override BlindChild Blind(JsonMap question) => BlindChild.On(new PathGameBoard(question), BlindChild.QuickestTouch);

    public override string Form(JsonMap question)
    {
        var board = new PathGameBoard(question);
        var frames = board.Grid.Cells.Select(frame =>
        {
            var sides = Ways.All.Where(side => PathPieces.Opens(board.Ans[frame], side)).Select(side => $"{side}"[0]);
            return MazeForm.On(board.Grid, frame, (board.IsFixed(frame) ? "#" : "") + string.Concat(sides));
        });
        return MazeForm.Of(frames, pointers: "URDL");
    }

    /// <summary>Every way to lay the pieces in which all roads meet, and leave the board at the stars and nowhere else.</summary>
    private static (List<int[]> All, int Positions) Fillings(PathGameBoard board)
    {
        var all = new List<int[]>();
        var positions = 0;
        var laid = board.Grid.Cells.Select(frame => board[frame]).ToArray();
        var left = board.Slots.Select(slot => board[slot]!.Value).ToList();

        // A neighbour still empty sets no limit; the pair is compared once that frame is filled.
        // At the edge a side must open exactly where a star lies.
        bool Fits(int frame, int type) =>
            Ways.All.All(side =>
                board.Grid.Next(frame, side) is { } next
                    ? laid[next] is not { } other || PathPieces.Opens(other, side.Opposite()) == PathPieces.Opens(type, side)
                    : board.Stars.Contains((frame, side)) == PathPieces.Opens(type, side)
            );

        void LayNext()
        {
            positions++;
            var frame = Array.IndexOf(laid, null);
            if (frame < 0)
            {
                all.Add(Array.ConvertAll(laid, type => type!.Value));
                return;
            }
            // Distinct keeps two equal pieces from giving the same filling twice; ToList is needed
            // because the loop body changes left.
            foreach (var type in left.Distinct().Where(type => Fits(frame, type)).ToList())
            {
                left.Remove(type);
                laid[frame] = type;
                LayNext();
                laid[frame] = null;
                left.Add(type);
            }
        }

        // LayNext tests only the pieces it lays, so a clash among fixed ones is caught here and
        // gives no fillings and 0 positions.
        if (board.Grid.Cells.All(frame => laid[frame] is not { } type || Fits(frame, type)))
            LayNext();
        return (all, positions);
    }
}
