using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>The line between two neighbouring dots: not there, given (grey) or drawn (thick and coloured).</summary>
public sealed class PittanNodeConnection
{
    public const float DrawnWidth = 27;

    public static readonly Colour PrefilledColor = new(0.486f, 0.486f, 0.486f);

    private const float PrefilledWidth = 22;

    private static readonly Colour AnswerColor = new(0, 1, 0);

    private readonly InkLine ink;
    private readonly Colour levelColor;

    public PittanNodeConnection(Node parent, Vector2 start, Vector2 end, ConnectionStates state, Colour levelColor)
    {
        this.levelColor = levelColor;
        ink = InkLine.Create(parent, start, end, PrefilledWidth, PrefilledColor);
        if (state == ConnectionStates.Prefilled)
            ink.Show();
    }

    /// <summary>A line that the child is to draw shows too, in green.</summary>
    public void ShowToDesigner(DotLine line, ConnectionStates state)
    {
        ink.Node.Name = $"{PittanNode.Name(line.A)} → {PittanNode.Name(line.B)} {state}";
        ink.Colour = state == ConnectionStates.Answer ? AnswerColor : PrefilledColor;
        if (state == ConnectionStates.Empty)
            ink.Hide();
        else
            ink.Show();
    }

    public void SetDrawn(bool isDrawn)
    {
        ink.Colour = levelColor;
        ink.Width = DrawnWidth;
        if (isDrawn)
            ink.Draw();
        else
            ink.Erase();
    }
}
