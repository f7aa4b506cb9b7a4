using Games.Kit.Solids;

namespace Games.Pittan3D;

/// <summary>The blocks that questions name: every shape of up to five cubes but the long rod, each as it stands on the turntable.</summary>
public static class Blocks
{
    /// <summary>A cube is three digits: right, up, away.</summary>
    private static readonly OrderedDictionary<string, string> Recipes = new()
    {
        ["1"] = "000",
        ["2-1"] = "000 100",
        ["3-1"] = "000 100 200",
        ["3-2"] = "000 100 110",
        ["4-1"] = "000 100 200 300",
        ["4-2"] = "000 100 101 200",
        ["4-3"] = "000 100 200 210",
        ["4-4"] = "001 100 101 200",
        ["4-5"] = "000 010 100 110",
        ["4-6"] = "000 010 100 101",
        ["4-7"] = "000 100 101 110",
        ["4-8"] = "000 100 101 111",
        ["5-1"] = "000 100 101 200 300",
        ["5-2"] = "000 100 200 300 310",
        ["5-3"] = "001 100 101 200 300",
        ["5-4"] = "000 001 100 200 201",
        ["5-5"] = "000 010 100 110 200",
        ["5-6"] = "000 100 101 102 200",
        ["5-7"] = "000 100 200 210 220",
        ["5-8"] = "001 002 100 101 200",
        ["5-9"] = "001 002 101 200 201",
        ["5-10"] = "001 100 101 102 200",
        ["5-11"] = "001 100 101 102 201",
        ["5-12"] = "000 001 101 102 111",
        ["5-13"] = "000 001 101 102 112",
        ["5-14"] = "000 010 100 101 102",
        ["5-15"] = "000 010 100 101 200",
        ["5-17"] = "000 010 100 101 201",
        ["5-18"] = "000 010 100 200 201",
        ["5-19"] = "000 100 101 102 111",
        ["5-20"] = "000 100 101 102 112",
        ["5-21"] = "000 100 101 110 200",
        ["5-22"] = "000 100 101 110 201",
        ["5-23"] = "000 100 101 111 200",
        ["5-24"] = "000 100 101 111 211",
        ["5-25"] = "000 100 200 201 210",
        ["5-26"] = "000 100 200 201 211",
        ["5-27"] = "011 100 101 111 200",
        ["5-28"] = "000 010 100 101 110",
        ["5-29"] = "000 010 100 101 111",
    };

    /// <summary>The number of cubes, a dash, and the number of the shape.</summary>
    public static IReadOnlyList<string> Names => Recipes.Keys;

    /// <summary>An unknown name gives the single cube.</summary>
    public static CubeFigure Get(string name) =>
        new(
            Recipes
                .GetValueOrDefault(name, Recipes.GetAt(0).Value)
                .Split(' ')
                .Select(cube => new Cube(cube[0] - '0', cube[1] - '0', cube[2] - '0'))
        );
}
