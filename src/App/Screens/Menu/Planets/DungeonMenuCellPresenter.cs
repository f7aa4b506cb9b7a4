namespace Brelvox.UI.Menu;

/// <summary>A question mark until the dungeon is discovered.</summary>
public sealed class DungeonMenuCellPresenter : PlanetMenuCellPresenter
{
    protected override void Initialize()
    {
        if (!Model.ExistsDungeon())
            Picture.Picture = Make.Art("planets/planet_undiscovered");
        base.Initialize();
    }
}
