namespace Games.Puzzle;

public class PuzzleRules : BoardRules<PieceDrop>
{
    public override string Qtype => "puzzle";

    public override Board<PieceDrop> Read(JsonMap question) => new PuzzleBoard(question);

    /// <summary>The fewer figures tell a decoy from the right piece, the closer one has to look.</summary>
    public override Solution Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new PuzzleBoard(question);
        return new(
            [.. board.NowAnswerArray.Select(cell => $"{new PieceDrop(cell, cell)}")],
            Differences(question).Sum(count => 1.0 / Math.Max(1, count)) * board.NowAnswerArray.Count
        );
    }

    public override BlindChild? Blind(JsonMap question) => BlindChild.On(new JudgedFrame(question));

    public override string Form(JsonMap question)
    {
        var scene = new PuzzleScene(question, new PuzzleBoard(question), GetType());
        return $"{scene.Theme} {string.Join(' ', scene[1].Figures)}";
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        if (Differences(question).Contains(0))
            yield return "has a decoy that fits as well as the right piece";
    }

    /// <summary>One gap is filled by one move, however hard the piece is to find.</summary>
    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number) =>
        solution.Moves.Count == 1 ? [] : base.Shortcuts(question, solution, number);

    /// <summary>For each decoy, how many of its figures clash with a half that the frame shows.</summary>
    private IEnumerable<int> Differences(JsonMap question)
    {
        var board = new PuzzleBoard(question);
        var scene = new PuzzleScene(question, board, GetType());
        var shown = board.Grid.Cells.Where(cell => !board.NowAnswerArray.Contains(cell + 1));
        var seen = shown.SelectMany(cell => PuzzleScene.SeamsOf(board.Grid, cell)).ToList();
        return from piece in board.WrongPieces
            let decoy = scene[piece]
            select PuzzleScene
                .SeamsOf(board.Grid, decoy.Cell)
                .Intersect(seen)
                .Count(seam => decoy.Figures[seam] != scene[1].Figures[seam]);
    }
}
