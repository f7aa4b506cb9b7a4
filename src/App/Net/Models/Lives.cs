namespace Brelvox.Models;

/// <summary>Whether a child may start a play.</summary>
public static class Lives
{
    /// <param name="lifeStatuses">One for each life of the day; 1 can be spent now.</param>
    /// <param name="isWeekLimit">The parents set a number of plays for the week instead.</param>
    public static bool HasLife(IReadOnlyList<int> lifeStatuses, bool isWeekLimit, int weekLife) =>
        isWeekLimit ? weekLife > 0 : lifeStatuses.Contains(1);
}
