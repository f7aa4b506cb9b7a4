namespace Brelvox.UI.Dungeon;

public enum ColorName
{
    brown,
    blue,
    red,
    green,
    purple,
    gold,
}

/// <summary>One step of a tower's colours, which holds up to this room.</summary>
public readonly record struct TowerColorTable(float QuestionMax, ColorName ColorName);

/// <summary>A tower changes its colour every ten rooms; only the last room is gold.</summary>
public static class DungeonColorTable
{
    private static readonly TowerColorTable[] Steps =
    [
        new(10, ColorName.brown),
        new(20, ColorName.blue),
        new(30, ColorName.purple),
        new(40, ColorName.green),
        new(49, ColorName.red),
        new(50, ColorName.gold),
    ];

    public static ColorName CalculateColor(int completedQuestions) => Steps[CalculateFloorNum(completedQuestions) - 1].ColorName;

    /// <summary>The number of the step, from 1.</summary>
    public static int CalculateFloorNum(int completedQuestions) =>
        Math.Min(Steps.Count(step => step.QuestionMax < completedQuestions) + 1, Steps.Length);

    /// <summary>Black for gold, which has pictures of its own.</summary>
    public static Colour ParseColor(ColorName name) =>
        name switch
        {
            ColorName.brown => Colour.Hex("#63401d"),
            ColorName.blue => Colour.Hex("#3ba9a8"),
            ColorName.red => Colour.Hex("#d4472b"),
            ColorName.green => Colour.Hex("#2ca564"),
            ColorName.purple => Colour.Hex("#7f5094"),
            _ => Colour.Black,
        };
}
