namespace Brelvox.UI.Menu;

/// <summary>A tower of the dungeon was found: by an expedition, or in the last room of the tower before it.</summary>
public sealed class ReturnDungeonContentPopup : ReturnCardPopup
{
    public static ReturnDungeonContentPopup Create(Node parent) => Create<ReturnDungeonContentPopup>(parent);

    /// <summary>A tower without a name of its own is called after its game.</summary>
    public static string TowerName(string qtype, int towerNum)
    {
        var key = $"ダンジョン/塔/{qtype.ToLowerInvariant()}{towerNum}";
        return LocalText.Has(key) ? LocalText.Get(key) : LocalText.Get("探索帰還/塔", GameTexts.NameOf(qtype), towerNum);
    }

    public void SetValues(string qtype, int towerNum) =>
        Fill(qtype, TowerName(qtype, towerNum), "dungeon", SpaceResponse.Planets.Planet.dungeon);
}
