/*
 * Checks how a game tile on the grid moves from one state to the next. The grid is built on an
 * empty scene, Add puts one game into it and hands back its tile, and Hand.Pass lets frames run so
 * that the tile's animations can play out.
 */
using System.Numerics;
using Brelvox.Models;
using Brelvox.UI;

namespace Brelvox.Tests.Ui;

public sealed class GameGridTests
{
    private readonly GameGridController grid = GameGridController.Create(Hand.NewScreen(), new Vector2(1200, 700), default, 3);

    [Fact]
    public void A_tile_shows_the_cleared_stage_until_it_has_celebrated()
    {
        var game = new ZuvaruvideResponse.Content
        {
            q_type = "pond",
            played = new()
            {
                q_type = "pond",
                stage = 2,
                best_star = 3,
            },
            stages =
            [
                .. Enumerable
                    .Range(1, 4)
                    .Select(number => new ZuvaruvideResponse.Stage { number = number, can_play = number <= 3 }),
            ],
        };
        // Stage 2 was played last and stage 3 is the highest one open, so the badge has to go from
        // 2 to 3, and only once the animation has run.
        var tile = Add(game, hasAnimation: true);
        Assert.True(Shows(tile, "badges/stage_2"));

        tile.Run(tile.PlayStageClearAnimation);
        Hand.Pass(1);

        Assert.True(Shows(tile, "badges/stage_3"));
    }

    [Fact]
    public void A_released_lock_waits_and_then_shrinks_away()
    {
        var tile = Add(new() { q_type = "pond", is_locked = true }, hasAnimation: false);
        var padlock = tile.Node.Find("lock")!;

        tile.ReleaseAnim(delay: 1);
        // 0.8 s is still inside the delay of 1 s; at 1.4 s in all the lock must be gone, which
        // leaves the shrinking 0.4 s at most.
        Hand.Pass(0.8);
        Assert.Equal(1, padlock.Zoom);
        Hand.Pass(0.6);
        Assert.Equal(0, padlock.Zoom);
    }

    private static bool Shows(GameGridElement tile, string art) =>
        tile.Node.AllBelow<Engine.Canvas.Image>().Any(image => image.Picture == Make.Art(art));

    private GameGridElement Add(ZuvaruvideResponse.Content game, bool hasAnimation)
    {
        grid.AddGameElement(game, hasAnimation, () => { });
        return grid.GetGameElementsDir()[game.q_type];
    }
}
