namespace Brelvox.UI;

/// <summary>The lives as hearts, or the plays left this week as a number.</summary>
public sealed class LifeDisplay
{
    private readonly PlayerStatusLifeController hearts;
    private readonly Node week;
    private readonly Image weekIcon;
    private readonly Label weekCount;

    public LifeDisplay(Node parent, float size, Vector2 at)
    {
        hearts = PlayerStatusLifeController.Create(parent, size, at);
        week = Make.Box(parent, "week", new Vector2(size * 3, size), at);
        weekIcon = Make.Ornament(week, "icons/life", size, new Vector2(-size * 0.8f, 0));
        weekCount = Make.Text(week, "", size * 0.7f, new Vector2(size * 1.8f, size), new Vector2(size * 0.7f, 0)).AlignLeft();
    }

    public void Set(IReadOnlyList<int> lifeStatuses, bool isWeekLimit, int weekLife)
    {
        hearts.Node.SetActive(!isWeekLimit);
        week.SetActive(isWeekLimit);
        weekIcon.Picture = Make.Art(weekLife > 0 ? "icons/life" : "icons/life_empty");
        weekCount.Text = $"× {weekLife}";
        hearts.Clear();
        // Without any slot one empty heart says that there is no life.
        foreach (var status in lifeStatuses.DefaultIfEmpty())
            hearts.AddLifeElement(status);
    }
}
