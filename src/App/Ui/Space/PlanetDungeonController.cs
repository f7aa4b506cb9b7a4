/*
 * Switches the planet between a greyed globe with a lock and a coloured one with sparkles, as the
 * model's ExistsDungeon tells on each fresh load of data.
 */
using Brelvox.UI.Menu;

namespace Brelvox.UI;

/// <summary>The dungeon planet is pale and locked until it has been discovered; then it sparkles.</summary>
public sealed class PlanetDungeonController : PlanetController
{
    private Node objectStatusLock = null!,
        objectStatusUnlock = null!;

    public void SetLocked(bool isLocked)
    {
        objectStatusLock.SetActive(isLocked);
        objectStatusUnlock.SetActive(!isLocked);
        Globe.Grey = isLocked ? 0.8f : 0;
    }

    protected override void BuildMarks(float size)
    {
        objectStatusLock = Make.Ornament(Node, "icons/lock", size * 0.36f).Node;
        objectStatusUnlock = Effects.Sparkles(Node).Node;
        // Sets a consistent start: a planet created without a model stays unlocked.
        SetLocked(false);
    }

    protected override void Initialize(MainMenuModel model)
    {
        base.Initialize(model);
        SetLocked(!model.ExistsDungeon());
    }
}
