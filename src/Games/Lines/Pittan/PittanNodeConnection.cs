using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>The line between two neighbouring dots: not there, given (thin and grey) or drawn (thick and coloured).</summary>
public sealed class PittanNodeConnection
{
    public const float DrawnWidth = 27;

    public static readonly Colour PrefilledColor = new(0.486f, 0.486f, 0.486f);

    private const float PrefilledWidth = 17;

    private readonly InkLine ink;
    private readonly Colour levelColor;

    public PittanNodeConnection(Node parent, Vector2 start, Vector2 end, ConnectionStates state, Colour levelColor)
    {
        this.levelColor = levelColor;
        ink = InkLine.Create(parent, start, end, PrefilledWidth, PrefilledColor);
        if (state == ConnectionStates.Prefilled)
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
