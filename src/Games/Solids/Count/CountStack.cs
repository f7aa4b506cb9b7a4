using Games.Kit.Solids;

namespace Games.Count;

/// <summary>A recipe holds a stack as "heights": rows from the front, and a digit for each column of cubes.</summary>
public static class CountStack
{
    public const string HeightsKey = "heights";

    /// <summary>Cubes above these would not fly off.</summary>
    public const int Layers = 4;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static CubeFigure Read(JsonMap question) =>
        new(
            from row in Recipes.Of(question, typeof(CountStack)).Texts(HeightsKey).Index()
            from column in row.Item.Index()
            from y in Enumerable.Range(0, int.Parse($"{column.Item}"))
            select new Cube(column.Index, y, row.Index)
        );
}
