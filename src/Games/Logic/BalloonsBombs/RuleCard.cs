/*
 * Show draws a card on the side panel and fills it with five rows of three cells through AddRow.
 * The three rows on the left form one picture, a barrel amid its blast; the two on the right each
 * show an arrow's flight.
 */
using Games.Archery;

namespace Games.BalloonsBombs;

/// <summary>The rules for those who cannot read yet: how far a barrel's blast reaches, that an arrow flies on, and that a rock stops it.</summary>
public static class RuleCard
{
    private const float BuddyHeight = 500,
        MostWidth = 520,
        Margin = 44,
        Cell = CellField.UsualCell;

    /// <summary>
    /// Rows are three cells wide and centred 1.7 from the middle, so they reach from -3.2 to 3.2,
    /// which makes 6.4.
    /// </summary>
    private static readonly Vector2 Extent = new Vector2(6.4f, 3) * Cell;
    private static readonly Colour Safe = Colour.Hex("#8fd8ff"),
        Popped = Colour.Hex("#ff7fa8");

    public static void Show(Node side, Func<string, Picture> art)
    {
        var size = new Vector2(MathF.Min(side.Size.X - 20, MostWidth), side.Size.Y - BuddyHeight);
        var card = Make.Picture(side, "panels/panel_cream", size, new Vector2(0, -BuddyHeight / 2)).Node;
        card.Group().CatchesPointer = false;
        var room = (size - new Vector2(Margin)) / Extent;
        // The smaller of the two ratios, so that the examples fit the card in both width and
        // height.
        var examples = new Node("examples", card) { Zoom = MathF.Min(room.X, room.Y), Y = 6 };
        var bang = ArcheryArt.Get("bang");
        AddRow(-1.7f, 1, bang, bang, bang);
        AddRow(-1.7f, 0, bang, art("barrel"), bang);
        AddRow(-1.7f, -1, bang, bang, bang);
        AddRow(1.7f, 0.7f, art("arrow"), bang, bang);
        // The row's last cell is kept so that the smiling balloon can stand on it, behind the
        // rock.
        var behindRock = AddRow(1.7f, -0.7f, art("arrow"), ArcheryArt.Get("rock"), art("floor"));
        BalloonFigure.Create(behindRock, art("balloon"), Safe, Cell).Show(BalloonLook.Smile);

        // Returns its last cell.
        Node AddRow(float x, float y, params Picture[] things)
        {
            Node cell = null!;
            foreach (var (index, thing) in things.Index())
            {
                cell = ArcheryArt.Add(examples, art("floor"), "floor", Cell, new Vector2(x + index - 1, y) * Cell).Node;
                ArcheryArt.Add(cell, thing, "thing", Cell).Colour = thing == bang ? Popped : Colour.White;
            }
            return cell;
        }
    }
}
