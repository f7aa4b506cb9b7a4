/*
 * Shows either a table of contents with a button for each gallery page, or one chosen page with a
 * way back. Choosing a page stores it in the static field wanted and loads this same scene again;
 * the next Build takes it from there. Escape and the round button both call Open(null), which
 * leads back to the contents.
 */
namespace Brelvox.Tools;

/// <summary>Where a developer sees the engine and the shared parts at work: ./play --scene _Gallery.</summary>
public sealed class GalleryScene : ScreenTemplate
{
    private static readonly Vector2 Cell = new(330, 96);

    /// <summary>
    /// Static, so that the choice outlives the scene that is being replaced. Null stands for the
    /// contents.
    /// </summary>
    private static GalleryPage? wanted;

    public override string Name => ToolScenes.Gallery;

    public static IEnumerable<GalleryPage> Pages =>
        Subclasses.Of<GalleryPage>().OrderBy(page => page.Title, StringComparer.Ordinal);

    public override void Build(Node root)
    {
        SceneLoader.Instance.HideAllLoading();
        Make.BareSky(root);
        // Taken and cleared at once, so a later load that did not come through Open shows the
        // contents.
        var page = wanted;
        wanted = null;
        if (page is null)
        {
            ShowContents(root);
            return;
        }
        AndroidEscapeKeyHandler.Instance.SetOnEscape(() => Open(null));
        page.Build(Make.Cover(root, page.Title));
        var back = Make.RoundButton(root, "blue", "back", 80, new Vector2(55), () => Open(null), SEType.Cancel).Node;
        back.Anchor = Vector2.Zero;
        back.Name = "contents";
    }

    private void ShowContents(Node root)
    {
        Make.Text(root, "Gallery", 64, new Vector2(600, 90), new Vector2(0, 470));
        var grid = Make.Box(root, "pages", root.Size - new Vector2(60, 180), new Vector2(0, -50));
        grid.Add<GridLayout>(layout =>
        {
            layout.Cell = Cell;
            layout.Spacing = new Vector2(14);
            layout.Columns = (int)(grid.Size.X / (Cell.X + layout.Spacing.X));
            layout.Align = new Vector2(0.5f);
        });
        // The lambda keeps the very page object listed here, and that object is built after the
        // reload.
        foreach (var page in Pages)
            Make.Button(grid, "blue", page.Title, Cell, default, () => Open(page));
    }

    /// <summary>Each page gets the scene anew, so that nothing of the last one goes on.</summary>
    private void Open(GalleryPage? page)
    {
        wanted = page;
        Scenes.Load(Name);
    }
}
