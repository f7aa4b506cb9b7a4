/*
 * Draws one dot as an image with a halo at the same place. The states of the lines that meet at
 * the dot decide its colour and size, and Show applies both together. Touching changes only the
 * halo, so the two effects do not disturb each other.
 */
using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>A dot on the paper. It becomes a bead in the colour of the lines that meet there.</summary>
public sealed class PittanNode
{
    private const float BareSize = 32,
        BeadSize = 46,
        HaloSize = 104;

    private static readonly Colour BareColor = Colour.Hex("#a9bdf0");
    /// <summary>
    /// A quarter of the way from the line's grey to white: 0.486 becomes about 0.61.
    /// </summary>
    private static readonly Colour GivenColor = Colour.Lerp(PittanNodeConnection.PrefilledColor, Colour.White, 0.25f);

    private readonly Image dotImage;
    private readonly Node halo;
    private readonly Colour levelColor;

    public PittanNode(Node parent, Vector2 place, Colour levelColor)
    {
        this.levelColor = levelColor;
        halo = Make.Box(parent, "halo", new Vector2(HaloSize), place);
        halo.Add<RoundBox>().Colour = levelColor.WithAlpha(0.25f);
        // Unseen until SetTouched scales it up to 1.
        halo.Zoom = 0;
        dotImage = Make.Box(parent, "dot", new Vector2(BareSize), place).Add<Image>();
        dotImage.Picture = GameArt.Get(dotImage.Node.GetAbove<Desk>()!, "dot_tint");
    }

    /// <summary>
    /// A dot whose text is "1,2" is named "(1, 2)".
    /// </summary>
    public static string Name(Dot dot) => $"({dot.ToString().Replace(",", ", ")})";

    /// <param name="lines">The states of all its lines.</param>
    public void UpdateNodeColor(ConnectionStates[] lines)
    {
        // The order decides: with one filled and one prefilled line the dot takes the level's
        // colour. A line that is still to be drawn leaves the dot bare, so it does not give the
        // answer away; a dot without lines is bare too.
        if (lines.Contains(ConnectionStates.Filled))
            Show(levelColor, BeadSize);
        else if (lines.Contains(ConnectionStates.Prefilled))
            Show(GivenColor, BareSize + 6);
        else
            Show(BareColor, BareSize);
    }

    public void SetTouched(bool isTouched) => halo.ScaleTo(isTouched ? 1 : 0, 0.15f);

    /// <summary>For the level editor.</summary>
    public void ShowIndex(Dot dot)
    {
        var label = Make.Text(
            halo.Parent!,
            Name(dot),
            22,
            new Vector2(110, 30),
            halo.Anchored + (dot.Z is null ? new Vector2(44, -32) : new Vector2(62, 0)),
            Make.Ink,
            bold: false
        );
        dotImage.Node.Name = label.Text;
    }

    public void Celebrate()
    {
        // Set whatever the lines' states are, until the next UpdateNodeColor.
        Show(levelColor, BeadSize);
        dotImage.Node.PunchScale(0.5f, 0.6f, 4);
    }

    private void Show(Colour colour, float size)
    {
        dotImage.Colour = colour;
        dotImage.Node.Size = new Vector2(size);
    }
}
