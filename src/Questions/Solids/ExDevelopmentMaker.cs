using Brelvox.Engine.Storage;
using Games.ExDevelopment;
using Games.Nets;

namespace Brelvox.Questions.Solids;

/// <param name="Halves">So many sides of the box come as two triangles.</param>
/// <param name="Notches">So many as a notched square and its filling.</param>
public sealed record ExDevelopmentRecipe(int Halves, int Notches, bool IsLong = false);

public sealed class ExDevelopmentMaker() : FoldingMaker<ExDevelopmentRecipe>(new ExDevelopmentRules())
{
    private const int NetsADraw = 20;

    private static readonly string[] Prisms = ["PL", "PR"],
        CutOuts = ["VN", "VL", "VR"];

    public override int ThinkingSeconds => 5;

    protected override IReadOnlyList<(int, int, ExDevelopmentRecipe)> Stretches { get; } =
    [
        (1, 12, new(1, 0)),
        (13, 26, new(0, 1)),
        (27, 38, new(1, 0, IsLong: true)),
        (39, 50, new(0, 1, IsLong: true)),
        (51, 62, new(2, 0)),
        (63, 78, new(1, 1)),
        (79, 88, new(0, 2)),
        (89, 100, new(2, 1)),
    ];

    /// <summary>Pieces always come in pairs, and the faces cover all six sides, so only folding tells whether they fit.</summary>
    protected override (Net, Func<NetFace, string>)? Draw(ExDevelopmentRecipe recipe, Random random)
    {
        var splits = recipe.Halves + recipe.Notches;
        var net = Enumerable
            .Range(0, NetsADraw)
            .Select(_ => RandomNets.Draw(random, Shape.Cube, RandomNets.SidesOf(Shape.Cube) + splits))
            .FirstOrDefault(drawn =>
                Sides(drawn) is { Count: 6 } sides && sides[0].Length == 1 && sides.All(side => side.Length <= 2)
            );
        if (net is null)
            return null;
        if (recipe.IsLong)
            net = RandomNets.Stretched(random, net);
        var pairs = Sides(net).Where(side => side.Length == 2).ToArray();
        if (pairs.Any(pair => pair[0].Shape != FaceShape.Square))
            return null;
        random.Shuffle(pairs);
        var codes = new Dictionary<NetFace, string>();
        foreach (var (i, pair) in pairs.Index())
        {
            random.Shuffle(pair);
            var isHalved = i < recipe.Halves;
            codes[pair[0]] = random.OneOf(isHalved ? Prisms : CutOuts);
            codes[pair[1]] = isHalved ? random.OneOf(Prisms) : "C";
        }
        return (net, face => codes.GetValueOrDefault(face) ?? PlainCode(face));
    }

    protected override JsonMap Write(ExDevelopmentRecipe recipe, List<List<string>> rows) =>
        new() { ["schema"] = rows.ConvertAll<object?>(row => string.Join(',', row)) };

    /// <summary>The faces that land on each side of the box, the base's first.</summary>
    private static List<NetFace[]> Sides(Net net) =>
        [.. net.Faces.GroupBy(face => System.Numerics.Vector3.Round(net.Outwards(face))).Select(side => side.ToArray())];
}
