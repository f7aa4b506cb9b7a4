/*
 * Writes a cell's number or a "?" on the field and recolours it as beds come and go. The text and
 * its colours follow from isHidden, which ChangeQuestionToNumber clears when the number is
 * revealed.
 */
namespace Games.SquarePuzzle;

/// <summary>A cell's number, or the "?" that hides it.</summary>
public sealed class PlotNumber : Component
{
    private const float Size = 136;

    private static readonly Colour initNumberColor = Colour.Hex("#877E6F"),
        selectedNumberColor = Colour.Hex("#FFFFFF"),
        initQuestionColor = Colour.Hex("#F58255");

    private Label label = null!;
    /// <summary>
    /// Kept for a "?" too, so that it can be revealed later.
    /// </summary>
    private int number;
    private bool isHidden;

    public static PlotNumber Create(Node parent, Vector2 at, int number, bool isHidden)
    {
        var label = Make.Text(parent, isHidden ? "?" : $"{number}", Size, new Vector2(CellField.UsualCell), at);
        var shown = label.Node.Add(
            new PlotNumber
            {
                label = label,
                number = number,
                isHidden = isHidden,
            }
        );
        shown.ChangeTextColor(isCovered: false);
        return shown;
    }

    /// <summary>A "?" keeps its orange on any bed, so it has a white rim.</summary>
    public void ChangeTextColor(bool isCovered) =>
        label.Style = label.Style with
        {
            Colour =
                isHidden ? initQuestionColor
                : isCovered ? selectedNumberColor
                : initNumberColor,
            OutlineWidth = 8,
            OutlineColour = isCovered && !isHidden ? Make.Ink : Colour.White,
        };

    public void ChangeQuestionToNumber()
    {
        // Numbers that were never hidden, or are revealed already, do not jump.
        if (!isHidden)
            return;
        // Cleared before the colour changes, or ChangeTextColor would keep the orange of the "?".
        isHidden = false;
        label.Text = $"{number}";
        ChangeTextColor(isCovered: true);
        Node.PunchScale(0.5f, 0.5f, 2);
    }
}
