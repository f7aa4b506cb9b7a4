using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.ByMySide;
using Games.Kit;

namespace Brelvox.Tests.Lines;

public sealed class ByMySideDragTests : IDisposable
{
    private readonly TestPlayer player = new("bymysidedrag", [ByMySideTests.Question("s,.,.,./1,.,.,./.,.,g,.")], Stage.normal);

    private ByMySideDragController Game => (ByMySideDragController)player.Game;

    [Fact]
    public void Loading_logs_the_size_and_lays_the_board_anew()
    {
        var lines = new List<string>();
        void Listen(LogLevel level, string text) => lines.Add(text);
        Log.Written += Listen;
        Game.Restart();
        Log.Written -= Listen;
        Assert.Equal(["THE MAX COL AND ROW OF THE MAZE + 4 // 3"], lines);
        Assert.Equal(12, Game.Tiles.Count);
    }

    [Fact]
    public void A_surplus_keeps_the_goal_closed_until_the_route_is_cut_back()
    {
        player.Steps(45);
        Assert.Equal("", Draw(1, 2));
        Assert.Equal("0 1 5 6", Draw(0, 1, 5, 6, 10));
        Assert.Equal("0 1 2 6 10", Draw(1, 2, 6, 10));
        Assert.Equal(1, player.Right);
    }

    [Fact]
    public void A_release_takes_the_route_from_the_seeds_too()
    {
        player.Steps(45);
        Draw(0, 1);
        Assert.True(Game.IsCorrect());
        Game.OnReleaseAll();
        Assert.Equal((0, false), (Game.Route.Count, Game.IsCorrect()));
    }

    public void Dispose()
    {
        player.End();
        Assert.Empty(player.Faults);
    }

    private string Draw(params int[] cells)
    {
        player.Make(Gesture.Stroke(0.1f * cells.Length, [.. cells.Select(cell => Game.Tiles[cell].Node.CanvasCentre)]));
        return string.Join(' ', Game.Route.Select(tile => tile.tileNum));
    }
}
