/*
 * Judges line questions by geometry: the short lines of the board are carried to the last grid
 * dots on their way, and a panel is right when it holds just that set of lines. Extended does this
 * work, and Offers, Check and Effort share it. Form reads only the board, so questions that differ
 * just in their wrong panels have the same form.
 */
using Games.Kit.Dots;

namespace Games.ExtendLine;

/// <summary>Every line grows both ways until it meets the edge.</summary>
public sealed class ExtendLineRules : ChoiceRules
{
    /// <summary>
    /// The first name belongs to the right panel, which is read from "question"; the others are
    /// also the keys of the wrong grids, so "correct" must stay first.
    /// </summary>
    public static readonly string[] AnswerNames = ["correct", "wrong1", "wrong2"];

    public override string Qtype => "extendline";

    public override bool IsShuffled => true;

    public static LineGrid Board(JsonMap question) => LineGrid.Read(question, "question", LineView.Board);

    /// <summary>In the order of <see cref="AnswerNames"/>.</summary>
    public static LineGrid[] Panels(JsonMap question) =>
        [
            LineGrid.Read(question, "question", LineView.RightPanel),
            .. AnswerNames[1..].Select(key => LineGrid.Read(question, key, LineView.WrongPanel)),
        ];

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var extended = Extended(Board(question));
        return
        [
            .. Panels(question)
                .Select(panel => panel.Segments)
                .Zip(
                    AnswerNames,
                    (lines, name) => new Offer(name, lines.SetEquals(extended)) { Size = lines.Sum(Length) }.MadeOf(lines)
                ),
        ];
    }

    public override string Form(JsonMap question)
    {
        var board = Board(question);
        var last = board.Side - 1;
        // Segment orders the two ends and the sorting orders the lines, so the text does not
        // depend on how a pose leaves them.
        string FormBy(Func<Dot, Dot> pose) =>
            string.Concat(board.Segments.Select(line => LineGrid.Segment(pose(line.From), pose(line.To))).Order());
        return board.Side
            + Forms.Of<Func<Dot, Dot>>(
                dot => dot,
                pose => dot => pose(new Dot(last - dot.Y, dot.X)),
                pose => dot => pose(new Dot(last - dot.X, dot.Y)),
                FormBy
            );
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Board(question);
        var panels = Array.ConvertAll(Panels(question), panel => panel.Segments);
        if (!panels[0].SetEquals(Extended(board)))
            yield return "has goals that are not where its lines meet the edge";
        if (panels.Distinct(HashSet<(Dot From, Dot To)>.CreateSetComparer()).Count() < panels.Length)
            yield return "offers one picture twice";
        // Needed besides the first test: on a side of 5, (1,1)-(3,2) has its next dots at (-1,0)
        // and (5,3), so its extension is itself and ends off the edge.
        if (!panels.SelectMany(lines => lines).All(line => board.IsOnEdge(line.From) && board.IsOnEdge(line.To)))
            yield return "has a line that stops short of the edge";
    }

    protected override double Effort(JsonMap question)
    {
        var board = Board(question);
        var slopes = board.Segments.Sum(line => line.From.X == line.To.X || line.From.Y == line.To.Y ? 1 : 2);
        // On a side of 5, (1,2)-(2,2) grows from length 1 to 4, which gives 1 + 3 / 2 = 2.5.
        return slopes + (Extended(board).Sum(Length) - board.Segments.Sum(Length)) / 2;
    }

    private static HashSet<(Dot From, Dot To)> Extended(LineGrid board) =>
        [
            .. board
                .Segments.Select(line => LineGrid.DotsAlong(line.From, line.To, board.Side))
                .Select(dots => (dots[0], dots[^1])),
        ];

    private static double Length((Dot From, Dot To) line) => double.Hypot(line.To.X - line.From.X, line.To.Y - line.From.Y);
}
