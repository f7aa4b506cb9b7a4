/*
 * Runs a round in which short lines on a grid must be pictured at full length. Furnish comes
 * first, since Build fills the board and the cards that it sets up. Build draws the question and
 * the answers through DrawLines, which adds its worms to one shared list; Reveal stretches all in
 * that list, waits for them to finish, and then lets the snail react.
 */
using Games.Kit.Dots;

namespace Games.ExtendLine;

/// <summary>Short worms lie in a flower bed. The child picks how they will lie when each has stretched from edge to edge.</summary>
[Game("extendline", Preview = 10)]
public sealed class ExtendLineController : CardGame
{
    private const float BoardSpacing = 60,
        PanelSpacing = 20;

    /// <summary>Keeps every dot off the zero point, which stands for "no goal".</summary>
    private const float Shift = 5;

    /// <summary>Of the bed's picture, what lies between the outermost dots.</summary>
    private const float DottedShare = 0.82f;

    /// <summary>As shares of the bed.</summary>
    private const float WormWidth = 0.052f,
        DotSize = 0.024f;

    private const float SnailSize = 170;

    private readonly List<LineAnimator> lines = [];
    private Onlooker snail = null!;

    public Node gamebox { get; private set; } = null!;

    protected override string RightAnswer => ExtendLineRules.AnswerNames[0];

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWithLargeCards(Node));
        Screen.AddLandscape(Colour.Hex("#7fcf6a"), Art("landscape"));
        gamebox = Screen.Board;
        // Halfway between the panel's left edge and that of a bed as wide as the board is high:
        // for 1000 and 700 this is -425, between -500 and -350.
        var besideBed = -(Screen.Panel.Size.X + Screen.Board.Size.Y) / 4;
        snail = new Onlooker(this, Screen.Panel, "snail", SnailSize, new Vector2(besideBed + 10, -300));
        Cards = new AnswerCards(Screen.Cards!, ExtendLineRules.AnswerNames.Length, Pick, Screen.CardColumns);
    }

    protected override void Build(JsonMap question)
    {
        gamebox.DestroyChildren();
        Cards.Clear(0);
        lines.Clear();
        snail.Calm();
        var panels = ExtendLineRules.Panels(question);
        DrawLines(ExtendLineRules.Board(question), gamebox, BoardSpacing);
        // Only the question's worms get heads, so this comes before Deal, whose drawing adds the
        // answers' worms to the same list.
        foreach (var worm in lines)
            worm.AddHead();
        Deal(ExtendLineRules.AnswerNames, (card, answer) => DrawLines(panels[answer], card, PanelSpacing));
        if (isScreenshot)
            isFirstQuestion = false;
    }

    protected override async Task Reveal(string answer)
    {
        foreach (var line in lines)
            line.Run(line.ExtendLine);
        Play("extend");
        await Wait.Seconds(LineAnimator.Seconds);
        Play("complete");
        if (answer == RightAnswer)
            snail.Cheer();
        else
            snail.Startle();
    }

    protected override string AnswerData(string answer) => answer;

    private void DrawLines(LineGrid layout, Node holder, float spacing)
    {
        // The division drops the remainder. With side 9 and spacing 60 the reach is 235, so
        // columns run from -235 to 245 and the middle one lies at 5, not 0.
        var reach = layout.Side / 2 * spacing - Shift;
        Vector2 At(Dot? dot) => dot is var (x, y, _) ? new Vector2(x * spacing - reach, reach - y * spacing) : Vector2.Zero;

        var size = (layout.Side - 1) * spacing / DottedShare;
        var bed = Make.Picture(holder, Art("bed"), "bed", new Vector2(size)).Node;
        bed.Zoom = MathF.Min(holder.Size.X, holder.Size.Y) / size;
        // The dots are not centred on zero: for side 9 and spacing 60 their middle is (5, -5).
        // Moving the soil by the opposite centres them on the bed.
        var middle = (At(new Dot(0, 0)) + At(new Dot(layout.Side - 1, layout.Side - 1))) / 2;
        var soil = new Node("soil", bed) { Anchored = -middle };
        foreach (var i in Enumerable.Range(0, layout.Side * layout.Side))
            Make.Picture(soil, Art("seed"), "dot", new Vector2(size * DotSize), At(new Dot(i % layout.Side, i / layout.Side)));
        foreach (var line in layout.Lines.Where(line => line.Start is not null || line.End is not null))
        {
            var worm = LineAnimator.Create(soil, size * WormWidth);
            (worm.start, worm.end) = (At(line.Start), At(line.End));
            (worm.startGoal, worm.endGoal) = (At(line.StartGoal), At(line.EndGoal));
            lines.Add(worm);
        }
    }
}
