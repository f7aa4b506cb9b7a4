namespace Brelvox.UI.School;

/// <summary>The section of a menu. A junior game is played on its one junior stage, a monitor game in the monitor's scene.</summary>
public enum ClassType
{
    Normal,
    Expert,
    Junior,
    ToB,
    Monitor,
}

public sealed record MenuGame(string Qtype, int StageCount, ClassType Type);

/// <summary>The games of a menu in their order.</summary>
public sealed class GameTable
{
    public const int TilesPerPage = 8;

    private const int UsualStageCount = 4;

    private static readonly Dictionary<string, ClassType> Markers = new()
    {
        ["Σ"] = ClassType.Expert,
        ["J"] = ClassType.Junior,
        ["B"] = ClassType.ToB,
    };

    /// <param name="words">Qtypes, as "mix:3" for one that has not four stages. "Σ", "J" and "B" begin the expert, junior and ToB section.</param>
    public GameTable(string words)
    {
        var games = new List<MenuGame>();
        var section = ClassType.Normal;
        foreach (var word in words.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            if (Markers.TryGetValue(word, out var next))
                section = next;
            else if (word.Split(':') is [var qtype, var stages])
                games.Add(new(qtype, int.Parse(stages), section));
            else
                games.Add(new(word, UsualStageCount, section));
        }
        Games = games;
    }

    public IReadOnlyList<MenuGame> Games { get; }

    /// <summary>Each section begins on a page of its own, and no page is empty.</summary>
    public static MenuGame[][] Pages(IEnumerable<MenuGame> games) =>
        [.. games.GroupBy(game => game.Type).SelectMany(section => section.Chunk(TilesPerPage))];
}
