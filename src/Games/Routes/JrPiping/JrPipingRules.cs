/*
 * Reads a question into a JrPipingBoard, from which Check draws its complaints and Form a text of
 * the maze.
 */
namespace Games.JrPiping;

public sealed class JrPipingRules : BoardRules<Drop>
{
    public override string Qtype => "jrpiping";

    public override GameKind Kind => GameKind.Junior;

    public override JrPipingBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // A null cell is no hole, so a square with such a corner is not reported.
        bool IsHole(int? cell) => cell is { } inside && board.IsOpen(inside);
        bool BeginsSquare(int cell) =>
            new[] { (0, 0), (1, 0), (0, 1), (1, 1) }.All(step =>
                IsHole(board.Grid.At(board.Grid.Column(cell) + step.Item1, board.Grid.Row(cell) + step.Item2))
            );
        if (board.Grid.Cells.Any(BeginsSquare))
            yield return "has four holes in a square, where other panels might fit as well";
        // Masks such as 1, a dead end, or 15, a crossing, are not among the two-way roads and are
        // reported.
        if (board.Panels.Except(RoadMask.TwoWays).Any())
            yield return "has a panel without a road";
    }

    public override string Form(JsonMap question)
    {
        var board = Read(question);
        // A hole with mask 5 gives h together with L and R.
        string Marks(int cell) =>
            (char)board[cell].Kind + string.Concat(RoadMask.Sides(board[cell].Mask).Select(side => $"{side}"[0]));
        return MazeForm.Of(board.Grid.Cells.Select(cell => MazeForm.On(board.Grid, cell, Marks(cell))), "URDL");
    }
}
