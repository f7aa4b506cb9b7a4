/*
 * Turns a question's recipe into places, sizes and colours that can be drawn or checked as they
 * are. Read looks up the theme and, through ReadProp, each prop by name, and sets the recipe's
 * shapes on the roles of that prop. Unknown names, kinds and colours, or a wrong number of wanted
 * shapes, end in a FormatException.
 */
namespace Games.FindShape;

/// <summary>A shape where it lies in the picture.</summary>
public sealed record SceneShape(ShapeKind Kind, int Colour, Vector2 At, float Size, float Angle);

public sealed record SceneProp(Prop Prop, Vector2 At, float Zoom, bool IsMirrored, IReadOnlyList<SceneShape> Shapes);

/// <summary>A question's picture as its recipe has it. Places count from the picture's middle, y up.</summary>
/// <param name="SampleColour">Of the sample that tells which shape is wanted.</param>
public sealed record FindShapeScene(Theme Theme, ShapeKind Wanted, int SampleColour, IReadOnlyList<SceneProp> Props)
{
    public const int Targets = 5;

    public static readonly Vector2 Size = new(1160, 650);

    public static IReadOnlyList<Colour> Colours { get; } =
        Array.ConvertAll(["#ff5a5a", "#ffd52e", "#3d9bff", "#ff9a2e", "#b678ff", "#38d46a"], Colour.Hex);

    public IEnumerable<SceneShape> Shapes => Props.SelectMany(prop => prop.Shapes);

    /// <exception cref="FormatException">There is no such picture, or its recipe is damaged.</exception>
    public static FindShapeScene Read(JsonMap question)
    {
        var recipe = Recipes.Of(question, typeof(FindShapeScene));
        var scene = new FindShapeScene(
            Theme.All.FirstOrDefault(theme => theme.Name == recipe.Text("theme")) ?? throw Unknown(recipe, "theme"),
            KindOf(recipe),
            ColourOf(recipe),
            [.. recipe.Maps("props").Select(ReadProp)]
        );
        // The gauge has Targets slots and the answer is submitted when the last one is lit, so
        // with fewer wanted shapes the question could not be finished.
        var hidden = scene.Shapes.Count(shape => shape.Kind == scene.Wanted);
        return hidden == Targets ? scene : throw new FormatException($"The picture hides {hidden} shapes, not {Targets}.");
    }

    private static SceneProp ReadProp(JsonMap entry)
    {
        var prop = Prop.All.GetValueOrDefault(entry.Text("prop")) ?? throw Unknown(entry, "prop");
        var at = new Vector2(entry.Int("x"), entry.Int("y"));
        var zoom = entry.Int("size") / Prop.Side;
        var isMirrored = entry.Flag("mirrored");
        // Roles count y downwards from the upper left, scenes upwards from the middle, hence the
        // minus. At size 300 the zoom is 1.5: with the prop at (100, 0), the house's roof role
        // (78, 42) lands at (67, 87), or at (133, 87) when mirrored, and its size 84 becomes 126.
        var scale = new Vector2(isMirrored ? -zoom : zoom, -zoom);
        var shapes = prop.Roles.Zip(
            entry.Maps("shapes"),
            (role, shape) =>
                new SceneShape(
                    KindOf(shape),
                    ColourOf(shape),
                    at + (new Vector2(role.X, role.Y) - new Vector2(Prop.Side / 2)) * scale,
                    role.Size * zoom,
                    shape.Int("tilt")
                )
        );
        return new SceneProp(prop, at, zoom, isMirrored, [.. shapes]);
    }

    /// <summary>
    /// TryParse also takes numbers such as "99", so IsDefined turns away those that no member has.
    /// </summary>
    private static ShapeKind KindOf(JsonMap entry) =>
        Enum.TryParse<ShapeKind>(entry.Text("kind"), out var kind) && Enum.IsDefined(kind) ? kind : throw Unknown(entry, "kind");

    private static int ColourOf(JsonMap entry) =>
        entry.Int("colour") is var colour and >= 0 && colour < Colours.Count ? colour : throw Unknown(entry, "colour");

    private static FormatException Unknown(JsonMap entry, string key) => new($"There is no {key} \"{entry.Text(key)}\".");
}
