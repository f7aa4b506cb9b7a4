using Games.Kit.Dots;

namespace Games.NumberPittan;

/// <summary>Between two jewels: a thin groove, a given wall of gold, or a white one that the child has drawn.</summary>
public sealed class NumberPittanKaizenLine
{
    private const float DefaultLineSize = 6,
        AnsweredSwell = 1.5f;

    private static readonly Colour DefaultLineColor = Colour.Hex("#1e57a5"),
        FixedLineColor = Colour.Hex("#ffdb00");
    private static readonly Colour[] CorrectLineColors =
    [
        Colour.Hex("#fd6d75"),
        Colour.Hex("#47d93a"),
        Colour.Hex("#00acc5"),
        Colour.Hex("#ffb729"),
        Colour.Hex("#bc7bd3"),
    ];

    private readonly InkLine ink;
    private readonly float answeredSize;

    public NumberPittanKaizenLine(Node parent, Vector2 start, Vector2 end, LineSizes sizes, bool isGiven)
    {
        answeredSize = sizes.White * AnsweredSwell;
        ink = InkLine.Create(
            parent,
            start,
            end,
            isGiven ? sizes.Gold : DefaultLineSize,
            isGiven ? FixedLineColor : DefaultLineColor
        );
        // Behind the line that hangs from the finger.
        if (!isGiven)
            ink.Node.MoveFirst();
        ink.Show();
    }

    public void SetIsAnswered(bool isAnswered)
    {
        ink.Colour = isAnswered ? Colour.White : DefaultLineColor;
        ink.Width = isAnswered ? answeredSize : DefaultLineSize;
        ink.Draw();
    }

    public void ChangeToCorrectLineColor(int colorIndex) => ink.Colour = CorrectLineColors[colorIndex];
}
