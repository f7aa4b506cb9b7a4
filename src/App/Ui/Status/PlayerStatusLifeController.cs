namespace Brelvox.UI;

/// <summary>A row of hearts, one for each life of the day.</summary>
public sealed class PlayerStatusLifeController : Component
{
    private float size;

    public static PlayerStatusLifeController Create(Node parent, float size, Vector2 at)
    {
        var row = Make.Box(parent, "lives", new Vector2(size * 3.4f, size), at);
        row.Add<RowLayout>(layout => (layout.Spacing, layout.Align) = (new Vector2(size * 0.12f, 0), new Vector2(0.5f, 0.5f)));
        return row.Add<PlayerStatusLifeController>(lives => lives.size = size);
    }

    public void Clear() => Node.DestroyChildren();

    public void AddLifeElement(int lifeStatus) => Make.Picture(Node, "icons/" + IconOf(lifeStatus), new Vector2(size)).CatchesPointer = false;

    /// <summary>A status that this game does not know yet looks like a spent life.</summary>
    private static string IconOf(int lifeStatus) => lifeStatus switch { 1 => "life", 2 => "life_golden", _ => "life_empty" };
}
