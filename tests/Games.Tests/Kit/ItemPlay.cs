using DataController;
using Games.Kit;
using Games.Kit.Dragging;

namespace Brelvox.Tests;

/// <summary>A game in which items are carried to a target, on one question written by hand.</summary>
public sealed class ItemPlay : HandPlay<ItemGame>
{
    /// <param name="keys">The game's own, without braces.</param>
    public ItemPlay(string qtype, string keys, Stage stage = Stage.normal)
        : base(qtype, keys, stage: stage) => WaitUntilReady();

    /// <summary>The slots whose items are not at home.</summary>
    public string Placed =>
        string.Join(' ', Game.selectAreas.items.Where(item => !item.Drag.IsHome).Select(item => item.areaNum));

    /// <summary>Carries the item of this slot to the target, and lets go.</summary>
    public void Try(int slot) => Make(((IPlaysMoves)Game).Show($"{slot}").Single());

    public void WaitUntilReady() => Assert.True(Player.WaitUntil(() => Game.IsReady));
}
