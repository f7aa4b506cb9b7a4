using Brelvox.Engine.Storage;
using CubeStamp;

namespace Brelvox.Questions.Solids;

/// <param name="Cross">The stamp fits in every turn.</param>
/// <param name="Detour">The way is at least so many rolls longer than a walk to the goal, so heading straight for it fails.</param>
/// <param name="Sides">Where the stamp may be at the start.</param>
public sealed record CubeStampRecipe(int Size, int MostHoles, bool Cross, int Detour = 0, string Sides = "ufblr");

public sealed class CubeStampMaker() : BoardMaker<CubeStampRecipe>(new CubeStampRules())
{
    /// <summary>Each side for the stamp, with the ways its top can point. It never starts face down.</summary>
    private static readonly (string Side, string Tops)[] Poses =
    [
        ("u", "fblr"),
        ("f", "udlr"),
        ("b", "udlr"),
        ("l", "udfb"),
        ("r", "udfb"),
    ];

    public override int ThinkingSeconds => 12;

    protected override int MostTries => 40_000;

    protected override int SearchLimit => 600;

    protected override IReadOnlyList<Stretch<CubeStampRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, 0, true, Sides: "br")),
        new(2, 4, 2, 3, new(3, 3, true)),
        new(5, 14, 3, 5, new(3, 2, true)),
        new(15, 24, 4, 7, new(3, 1, true, 2)) { FewestBlindPresses = 80 },
        new(25, 39, 3, 6, new(3, 1, false)) { FewestBlindPresses = 130 },
        new(40, 59, 5, 8, new(4, 3, false, 2)) { FewestBlindPresses = 130 },
        new(60, 79, 8, 11, new(4, 3, false, 4)),
        new(80, 100, 11, 18, new(5, 6, false, 6)),
    ];

    protected override JsonMap? Draw(CubeStampRecipe recipe, Random random)
    {
        var cells = Enumerable.Repeat("1", recipe.Size * recipe.Size).ToArray();
        cells[0] = "s";
        cells[1] = "g";
        Array.Fill(cells, "0", 2, random.Next(recipe.MostHoles / 2, recipe.MostHoles + 1));
        random.Shuffle(cells);
        var (side, tops) = random.OneOf(Poses);
        if (!recipe.Sides.Contains(side))
            return null;
        var question = new JsonMap
        {
            ["board"] = cells.Chunk(recipe.Size).Select(row => string.Join(',', row)).ToList<object?>(),
            ["times"] = 0,
            ["stamp_dir"] = side,
            ["stamp_top_dir"] = $"{tops[recipe.Cross ? 0 : random.Next(tops.Length)]}",
            ["goal_rot"] = recipe.Cross ? "n" : $"{"fblr"[random.Next(4)]}",
        };
        var board = new CubeStampBoard(question);
        var walk = Math.Abs(board.Goal.X - board.Cube.X) + Math.Abs(board.Goal.Z - board.Cube.Z);
        if (board.Cube.Cell.Hides(board.Goal) || board.Solve(SearchLimit) is not { } way || way.Count < walk + recipe.Detour)
            return null;
        question["times"] = way.Count;
        return question;
    }
}
