namespace Brelvox.UI;

/// <summary>The lives as hearts, or the plays left this week as a number.</summary>
public sealed class LifeDisplay
{
    private readonly PlayerStatusLifeController lifeController;
    private readonly Node weekLifeUI;
    private readonly Image iconLife;
    private readonly Label textLifeCount;

    public LifeDisplay(Node parent, float size, Vector2 at)
    {
        lifeController = PlayerStatusLifeController.Create(parent, size, at);
        weekLifeUI = Make.Box(parent, "week", new Vector2(size * 3, size), at);
        iconLife = Make.Ornament(weekLifeUI, "icons/life", size, new Vector2(-size * 0.8f, 0));
        textLifeCount = Make.Text(weekLifeUI, "", size * 0.7f, new Vector2(size * 1.8f, size), new Vector2(size * 0.7f, 0))
            .AlignLeft();
    }

    public void Set(IReadOnlyList<int> lifeStatuses, bool isWeekLimit, int weekLife)
    {
        lifeController.Node.SetActive(!isWeekLimit);
        weekLifeUI.SetActive(isWeekLimit);
        iconLife.Picture = Make.Art(weekLife > 0 ? "icons/life" : "icons/life_empty");
        textLifeCount.Text = $"× {weekLife}";
        lifeController.Clear();
        // Without any slot one empty heart says that there is no life.
        foreach (var status in lifeStatuses.DefaultIfEmpty())
            lifeController.AddLifeElement(status);
    }
}
