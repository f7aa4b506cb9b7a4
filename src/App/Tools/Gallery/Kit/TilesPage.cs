/*
 * Fills a grid with seven game tiles, from new and locked to fully starred, and two plain
 * selection elements. The local Add adjusts a sample record, adds its tile and replaces the tile's
 * tap with a run of its animations.
 */
namespace Brelvox.Tools;

/// <summary>A planet's tiles in their states. A tap plays what a tile shows after a cleared stage.</summary>
public sealed class TilesPage : GalleryPage
{
    public override string Title => "Game tiles";

    public override void Build(Node page)
    {
        var grid = GameGridController.Create(page, page.Size, default, (int)(page.Size.X / 420));
        Add(Samples.Game("free", 0), game => game.is_new = true);
        Add(Samples.Game("standard", 3, 2), _ => { });
        Add(Samples.Game("premium", 3, 3, 3, 1), _ => { });
        Add(Samples.Game("free", 3, 3, 3, 3), _ => { });
        Add(Samples.Game("standard", 1), game => game.is_locked = true);
        Add(Samples.Game("free", 3, 2), game => game.played = Samples.Result);
        Add(Samples.Game("premium"), _ => { });
        grid.AddGameSelectionElement(isLocked: false, () => { });
        grid.AddGameSelectionElement(isLocked: true, () => { });

        void Add(ZuvaruvideResponse.Content game, Action<ZuvaruvideResponse.Content> change)
        {
            // Runs before the tile is added, so the tile is built from the changed record.
            change(game);
            grid.AddGameElement(game, hasAnimation: false, () => { });
            // Looked up right after adding: the sample games share one q_type, so a lookup after
            // the loop of adds would find a single tile for them all.
            var tile = grid.GetGameElementsDir()[game.q_type];
            tile.SetClickedOwn(() =>
                tile.Run(async () =>
                {
                    // The animations are awaited in turn, so they never overlap within one tap.
                    tile.ReleaseAnim(0);
                    await tile.PlayAppealAnimation();
                    await tile.PlayStageClearAnimation();
                    await tile.PlayCompletedAnimation();
                })
            );
        }
    }
}
