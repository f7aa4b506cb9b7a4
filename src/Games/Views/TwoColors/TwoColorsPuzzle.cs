using Games.Kit.Solids;

namespace Games.TwoColors;

/// <summary>A pattern on offer.</summary>
/// <param name="Name">What the server is told when it is picked.</param>
public sealed record Pattern(string Name, CutFace Face);

/// <param name="Patterns">The right one first.</param>
public sealed record TwoColorsPuzzle(
    IReadOnlyList<CubeFigure> Units,
    TwoColorSolid Solid,
    IReadOnlyList<Pattern> Patterns,
    int YRotation
)
{
    public const string UnitPrefix = "unit_";

    /// <summary>Degrees by which the child looks down on the object.</summary>
    public const float Tilt = 27;

    /// <summary>In the object's own directions.</summary>
    public Vector3 ToViewer => Sight.ToViewer(new Vector3(Tilt, -YRotation, 0));

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static TwoColorsPuzzle Read(JsonMap question)
    {
        var isHorizontal =
            question.GetValueOrDefault("isHorizontal") as bool?
            ?? throw new FormatException("\"isHorizontal\" must be true or false.");
        var yRotation = question.Int("yRotation");
        var game = typeof(TwoColorsPuzzle);
        List<string> Two(string key) =>
            question.Texts(key) is { Count: 2 } names ? names : throw new FormatException($"\"{key}\" must hold two names.");

        // A pattern lies as the cut does for the child, also when the object has its back turned.
        Pattern PatternOf(string name, TwoColorSolid cut) =>
            new(name, isHorizontal && yRotation > 180 ? cut.Face.Turned().Turned() : cut.Face);

        var units = Two("unit")
            .ConvertAll(name => new CubeFigure(
                TwoColorSolid.ReadCubes(Recipes.Named(UnitPrefix + name, question, game), "cubes")
            ));
        var solid = TwoColorSolid.Read(Recipes.Of(question, game), isHorizontal);
        if (!solid.Units.Keys.Any(solid.IsUpper))
            throw new FormatException("The blade cuts nothing off.");
        var wrong = Two("choice")
            .Select(name => PatternOf(name, TwoColorSolid.Read(Recipes.Named(name, question, game), isHorizontal)));
        return new(units, solid, [PatternOf(question.Text("name"), solid), .. wrong], yRotation);
    }
}
