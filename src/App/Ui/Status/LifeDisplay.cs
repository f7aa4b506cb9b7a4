namespace Brelvox.UI;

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
