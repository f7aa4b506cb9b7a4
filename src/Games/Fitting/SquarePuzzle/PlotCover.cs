/*
 * Shows one rectangle of cells in the colour of its number. Create starts it pale, and
 * SetCoverRectangle fits it to the plot as that changes. Then either Reject greys it or Plant
 * fills it with crops, which Sprout and Cheer animate. Plant must come after the last
 * SetCoverRectangle, because crops are placed around the centre of the plot and are not moved
 * later.
 */
namespace Games.SquarePuzzle;

/// <summary>A rectangle on the field: pale while it is drawn, a bed with crops once it is valid.</summary>
public sealed class PlotCover : Component
{
    /// <summary>In cells, on each side.</summary>
    private const float coverMargin = 0.04f;

    private const float DrawnAlpha = 0.4f,
        LaidAlpha = 0.85f,
        CropSize = 160,
        SproutingSeconds = 0.2f;

    private static readonly Colour grayColor = Colour.Hex("#7F7F7F");

    private static readonly Colour[] coverColors = Array.ConvertAll(
        ["#EE2763", "#1D82C5", "#5DBA47", "#E77424", "#AE75B2", "#35C4B2"],
        Colour.Hex
    );

    private readonly List<Node> crops = [];
    private RoundBox bed = null!;
    private CellField cells;
    private int look;

    public Plot Plot { get; private set; }

    /// <param name="color">Its colour number, from 1.</param>
    public static PlotCover Create(Node parent, CellField cells, Plot plot, int color)
    {
        // Colours repeat after six: number 7 gets look 0, like number 1.
        var cover = new Node("cover", parent).Add(new PlotCover { cells = cells, look = (color - 1) % coverColors.Length });
        cover.bed = cover.Node.Add(new RoundBox { Radius = 30, Colour = coverColors[cover.look].WithAlpha(DrawnAlpha) });
        cover.SetCoverRectangle(plot);
        return cover;
    }

    public void SetCoverRectangle(Plot plot)
    {
        Plot = plot;
        Node.Anchored = (cells.At(plot.Left, plot.Top) + cells.At(plot.Right, plot.Bottom)) / 2;
        // The margin comes off both sides: a plot of 2 by 1 cells becomes 1.92 by 0.92 cells.
        Node.Size = (new Vector2(plot.Columns, plot.Rows) - new Vector2(2 * coverMargin)) * cells.Cell;
    }

    public void Reject()
    {
        bed.Colour = grayColor.WithAlpha(DrawnAlpha);
        Node.PunchPosition(new Vector2(12, 0), 0.3f, 6);
    }

    /// <param name="art">The picture that goes with each of the six colours.</param>
    /// <param name="hasNumber">Nothing grows where the number stands.</param>
    public void Plant(Func<int, Picture> art, Func<int, bool> hasNumber)
    {
        bed.Alpha = LaidAlpha;
        foreach (var cell in Plot.Cells(cells.Grid).Where(cell => !hasNumber(cell)))
            crops.Add(Make.Picture(Node, art(look), "crop", new Vector2(CropSize), cells.At(cell) - Node.Anchored).Node);
    }

    public void Sprout()
    {
        foreach (var (index, crop) in crops.Index())
        {
            crop.Zoom = 0;
            // The starts are spread over the sprouting time: with 4 crops they come at 0, 0.05,
            // 0.1 and 0.15 seconds.
            crop.ScaleTo(1, SproutingSeconds).Ease(Ease.OutBack).Delay(SproutingSeconds * index / crops.Count);
        }
    }

    public void Cheer()
    {
        foreach (var crop in crops)
            crop.HopTo(new Vector2(crop.X, crop.Y), 30 + 20 * Chance.Share(), 0.7f, 2);
    }
}
