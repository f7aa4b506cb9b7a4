namespace Brelvox.UI;

/// <summary>Whether a child may start a play.</summary>
public static class Lives
{
    /// <param name="lifeStatuses">One for each life of the day; 1 can be spent now.</param>
    /// <param name="isWeekLimit">The parents set a number of plays for the week instead.</param>
    public static bool HasLife(IReadOnlyList<int> lifeStatuses, bool isWeekLimit, int weekLife) => isWeekLimit ? weekLife > 0 : lifeStatuses.Contains(1);
}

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

/// <summary>The lives as hearts, or the plays left this week as a number.</summary>
public sealed class LifeDisplay
{
    private readonly PlayerStatusLifeController hearts;
    private readonly Node week;
    private readonly Label weekCount;

    public LifeDisplay(Node parent, float size, Vector2 at)
    {
        hearts = PlayerStatusLifeController.Create(parent, size, at);
        week = Make.Box(parent, "week", new Vector2(size * 3, size), at);
        Make.Picture(week, "icons/life", new Vector2(size), new Vector2(-size * 0.7f, 0)).CatchesPointer = false;
        weekCount = Make.Text(week, "", size * 0.75f, new Vector2(size * 1.6f, size), new Vector2(size * 0.6f, 0));
    }

    public void Set(IReadOnlyList<int> lifeStatuses, bool isWeekLimit, int weekLife)
    {
        hearts.Node.SetActive(!isWeekLimit);
        week.SetActive(isWeekLimit);
        weekCount.Text = $"× {weekLife}";
        hearts.Clear();
        foreach (var status in lifeStatuses) hearts.AddLifeElement(status);
    }
}
