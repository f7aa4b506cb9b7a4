namespace Brelvox.UI;

/// <summary>The partners for whom there are pictures.</summary>
public static class PartnerIds
{
    private const int First = 1,
        Last = 3;

    public static IEnumerable<int> All { get; } = Enumerable.Range(First, Last);

    /// <summary>The partner of the child who plays; the first one while nobody has chosen.</summary>
    public static int Current => Nearest(BaseResponse.PartnerId);

    public static int Nearest(int id) => Math.Clamp(id, First, Last);
}
