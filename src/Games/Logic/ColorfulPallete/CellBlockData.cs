/*
 * Describes one cell of a sauce board and converts it to and from its text of three numbers. Parse
 * and ToString mirror each other, and both write the enums as their numeric values, so reordering
 * an enum changes what stored questions mean.
 */
namespace Games.ColorfulPallete;

public enum CellBlockState
{
    Unused,
    Empty,
    Filled,
    PreFilled,
}

/// <summary>
/// Empty must stay last and Ketchup first, because stepping through the patterns relies on it.
/// </summary>
public enum CellBlockPattern
{
    Ketchup,
    Mayonnaise,
    Soysauce,
    Wasabi,
    Empty,
}

/// <summary>A cell as a question writes it: "5_3_2". Group 0 is no group.</summary>
public readonly record struct CellBlockData(int groupId, CellBlockState state, CellBlockPattern pattern)
{
    public const int MostGroups = 99;

    /// <summary>
    /// A default value would have Ketchup as its pattern, as that is 0.
    /// </summary>
    public static CellBlockData Unused => new(0, CellBlockState.Unused, CellBlockPattern.Empty);

    /// <exception cref="FormatException">That is no cell.</exception>
    public static CellBlockData Parse(string text)
    {
        var parts = text.Split('_');
        // Missing parts count as 0, so "5" is an unused cell of group 5. Parts after the third are
        // ignored; an empty, negative or too large one throws.
        int Part(int index, int most) =>
            index >= parts.Length ? 0
            : int.TryParse(parts[index], out var number) && number >= 0 && number <= most ? number
            : throw new FormatException($"\"{text}\" is no cell.");
        return new(
            Part(0, MostGroups),
            (CellBlockState)Part(1, (int)CellBlockState.PreFilled),
            (CellBlockPattern)Part(2, (int)CellBlockPattern.Empty)
        );
    }

    /// <summary>What an author's tap makes of it: the next pattern, or none when erasing.</summary>
    public CellBlockData IncrementCellPatternAndSetGroupId(int newGroupId, bool isPainting)
    {
        // Painting goes round: Empty, Ketchup, and so on to Wasabi, whose next value is Empty
        // again.
        var next =
            !isPainting ? CellBlockPattern.Empty
            : pattern == CellBlockPattern.Empty ? CellBlockPattern.Ketchup
            : pattern + 1;
        return new(newGroupId, next == CellBlockPattern.Empty ? CellBlockState.Empty : CellBlockState.PreFilled, next);
    }

    public override string ToString() => $"{groupId}_{(int)state}_{(int)pattern}";
}
