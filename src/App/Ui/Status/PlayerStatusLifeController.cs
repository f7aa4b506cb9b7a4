namespace Brelvox.UI;

/// <summary>A row of hearts, one for each life of the day.</summary>
public sealed class PlayerStatusLifeController : Component
{
    private float size;

    public static PlayerStatusLifeController Create(Node parent, float size, Vector2 at)
    {
        var row = Make.Box(parent, "lives", new Vector2(size * 3.4f, size), at);
        row.Add(new RowLayout { Spacing = new Vector2(size * 0.12f, 0), Align = new Vector2(0.5f, 0.5f) });
        return row.Add<PlayerStatusLifeController>(lives => lives.size = size);
    }

    public void Clear() => Node.DestroyChildren();

    /// <summary>Only a life that can be spent looks full, whatever other statuses a server may know.</summary>
    public void AddLifeElement(int lifeStatus) => Make.Ornament(Node, lifeStatus == 1 ? "icons/life" : "icons/life_empty", size);
}
