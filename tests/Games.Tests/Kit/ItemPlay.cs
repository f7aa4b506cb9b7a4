using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;
using Games.Kit.Dragging;

namespace Brelvox.Tests;

/// <summary>Plays a hand-made question of an <see cref="ItemGame"/>.</summary>
public sealed class ItemPlay : IDisposable
{
    /// <param name="keys">The game's own, without braces.</param>
    public ItemPlay(string qtype, string keys, Stage stage = Stage.normal)
    {
        Player = new TestPlayer(qtype, [Json.TryParseMap($$"""{"name": "by hand", "sortingnum": 2, {{keys}}}""")!], stage);
        WaitUntilReady();
    }

    public TestPlayer Player { get; }

    private ItemGame Game => (ItemGame)Player.Game;

    /// <summary>The slots whose items are not at home.</summary>
    public string Placed =>
        string.Join(' ', Game.selectAreas.items.Where(item => !item.Drag.IsHome).Select(item => item.areaNum));

    /// <summary>Carries the item of this slot to the target, and lets go.</summary>
    public void Try(int slot) => Player.Make(((IPlaysMoves)Game).Show($"{slot}").Single());

    public void WaitUntilReady() => Assert.True(Player.WaitUntil(() => Game.IsReady));

    public void Dispose()
    {
        Player.End();
        Assert.Empty(Player.Faults);
    }
}
