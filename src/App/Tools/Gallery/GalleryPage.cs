namespace Brelvox.Tools;

/// <summary>One page of the developers' gallery. It is found by itself; a script opens it with "scene _Gallery" and "press" and its title.</summary>
public abstract class GalleryPage
{
    public abstract string Title { get; }

    /// <param name="page">As large as the canvas, with a sky behind it. Its lower left corner is taken by the way back.</param>
    public abstract void Build(Node page);

    /// <summary>A grid over the page that places whatever is put into it.</summary>
    protected static Node Grid(Node page, Vector2 cell)
    {
        var grid = Make.Box(page, "grid", page.Size - new Vector2(80, 160), new Vector2(0, 40));
        grid.Add<GridLayout>(layout =>
        {
            layout.Cell = cell;
            layout.Spacing = new Vector2(12);
            layout.Columns = (int)(grid.Size.X / (cell.X + layout.Spacing.X));
            layout.Align = new Vector2(0.5f);
        });
        return grid;
    }

    /// <summary>A small note below an exhibit.</summary>
    protected static void Caption(Node parent, string text, Vector2 at) =>
        Make.Text(parent, text, 26, new Vector2(340, 40), at, bold: false);
}
