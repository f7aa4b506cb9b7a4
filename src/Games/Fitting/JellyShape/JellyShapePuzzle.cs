using Games.Kit.Dragging;

namespace Games.JellyShape;

/// <summary>The items on offer and the hole. A level's holes are the outlines of its items, in the same order.</summary>
public sealed record JellyShapePuzzle(IReadOnlyList<ItemCode?> itemList, ItemCode answer, int Level, int holeNum)
{
    public const int Slots = 5,
        Levels = 4,
        Shapes = 8;

    public bool HasLevel => Level is >= 1 and <= Levels;

    /// <summary>The item whose outline the hole has.</summary>
    public ItemCode Hole => new(Level * 100 + holeNum);

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static JellyShapePuzzle Read(JsonMap question)
    {
        var items = ItemCode.InSlots(question, Slots, item => IsShape(item.Number));
        var puzzle = new JellyShapePuzzle(items, new(question.Int("answer")), question.Int("level"), question.Int("hole"));
        return puzzle.HasLevel && !IsShape(puzzle.holeNum)
            ? throw new FormatException($"There is no hole {puzzle.holeNum}.")
            : puzzle;
    }

    public static string PictureName(ItemCode item) =>
        $"item_{(item.Set is >= 1 and < Levels ? item.Set : Levels)}_{item.Number}";

    private static bool IsShape(int number) => number is >= 1 and <= Shapes;
}
