/*
 * Splits the games that are no mixes into sets and shows one set at a time. Build shows the first;
 * each press of the button clears the grid and fills it with the next.
 */
namespace Brelvox.Tools;

/// <summary>The previews of all games, six at a time.</summary>
public sealed class PreviewsPage : GalleryPage
{
    private const int Together = 6;

    public override string Title => "Previews";

    public override void Build(Node page)
    {
        var sets = KnownGame.Qtypes.Where(qtype => !Const.Qtypes.IsMixGame(qtype)).Chunk(Together).ToList();
        // Cells shrink on pages narrower than 1920, but don't grow on wider ones.
        var cell = new Vector2(600, 430) * MathF.Min(1, page.Size.X / 1920);
        var grid = Grid(page, cell);
        var next = 0;
        Make.Button(page, "blue", "more", new Vector2(260, 90), new Vector2(0, -480), ShowNext);
        ShowNext();

        void ShowNext()
        {
            grid.DestroyChildren();
            // The counter only rises and the remainder wraps it: three sets give 0, 1, 2, 0.
            // Without any set, Max prevents a division by zero and the null becomes an empty list.
            foreach (var qtype in sets.ElementAtOrDefault(next++ % Math.Max(1, sets.Count)) ?? [])
            {
                var exhibit = Make.Box(grid, qtype, cell);
                GamePreview.Create(GamePreview.Window(exhibit, cell - new Vector2(0, 24), new Vector2(0, 12)).Place, qtype);
                Caption(exhibit, qtype, new Vector2(0, 10 - cell.Y / 2));
            }
        }
    }
}
