using Brelvox.Engine.Space;
using Games.Kit.Dots;
using Games.Kit.Solids;

namespace Games.HideAndSeek;

/// <summary>Something on the island, and how it stands there.</summary>
public sealed record Cover(Mesh Mesh, Vector3 At, float Turn = 0)
{
    private readonly Vector3 min = Mesh.Positions.Aggregate(Vector3.Min),
        max = Mesh.Positions.Aggregate(Vector3.Max);

    public bool Stops(Ray ray)
    {
        var local = ray.Into(Matrix4x4.CreateRotationY(float.DegreesToRadians(Turn)) * Matrix4x4.CreateTranslation(At));
        return local.ToBox(min, max) is not null && local.ToMesh(Mesh) is not null;
    }
}

/// <param name="Feet">Above the ground it sits on a stump.</param>
public sealed record Perch(Vector3 Feet, int OwlKindNum)
{
    public Vector3 Middle => Feet + new Vector3(0, HideAndSeekProblem.OwlSize / 2, 0);
}

/// <summary>A diorama: an island with things on it, and owls among them. Its recipe gives places in tenths of a unit.</summary>
public sealed class HideAndSeekProblem
{
    public const float IslandRadius = 4.3f,
        OwlSize = 1.2f,
        Tilt = 20;

    public const int Sides = 4,
        OwlKinds = 4;

    /// <summary>Points of an owl as the child sees it, in owl sizes from its middle.</summary>
    private static readonly Vector2[] Feathers =
    [
        new(0, 0),
        new(-0.36f, 0),
        new(0.36f, 0),
        new(-0.3f, 0.42f),
        new(0.3f, 0.42f),
        new(-0.25f, -0.3f),
        new(0.25f, -0.3f),
    ];

    /// <exception cref="FormatException">The recipe cannot be read.</exception>
    public HideAndSeekProblem(JsonMap recipe)
    {
        IslandTheme =
            IslandTheme.All.FirstOrDefault(one => one.Name == recipe.Text("landscape"))
            ?? throw new FormatException("The diorama has no landscape.");
        Owls = recipe.Runs("owls", 4).ConvertAll(owl => new Perch(new Vector3(owl[1], owl[2], owl[3]) / 10, owl[0] % OwlKinds));
        Covers =
        [
            .. recipe.Maps("props").Select(ReadProp),
            .. Owls.Where(owl => owl.Feet.Y > 0).Select(owl => new Cover(Prop.Stump(owl.Feet.Y), owl.Feet with { Y = 0 })),
        ];
    }

    public IslandTheme IslandTheme { get; }

    public IReadOnlyList<Cover> Covers { get; }

    public IReadOnlyList<Perch> Owls { get; }

    /// <exception cref="FormatException">"maze" names no diorama.</exception>
    public static HideAndSeekProblem Of(JsonMap question) =>
        new(Recipes.Named(NameOf(question.Int("maze", -1)), question, typeof(HideAndSeekProblem)));

    public static string NameOf(int maze) => $"diorama_{maze}";

    /// <summary>How much of an owl is seen, from 0 to 1.</summary>
    /// <param name="side">How often the right button has turned the island.</param>
    public float ShareInSight(Perch owl, int side)
    {
        var camera = Turns.FromAngles(new Vector3(Tilt, -90 * side, 0));
        var toViewer = Sight.ToViewer(new Vector3(Tilt, -90 * side, 0));
        bool IsSeen(Vector2 feather)
        {
            var ray = new Ray(owl.Middle + Vector3.Transform(new Vector3(feather * OwlSize, 0), camera), toViewer);
            return !Owls.Any(other => other != owl && IsInTheWay(other, ray)) && Covers.All(cover => !cover.Stops(ray));
        }
        return (float)Feathers.Count(IsSeen) / Feathers.Length;
    }

    private static bool IsInTheWay(Perch owl, Ray ray) =>
        Vector3.Dot(owl.Middle - ray.From, ray.Way) is var along and > 0
        && Vector3.Distance(ray.At(along), owl.Middle) < OwlSize * 0.6f;

    private static Cover ReadProp(JsonMap prop) =>
        Enum.TryParse<PropKind>(prop.Text("kind"), out var kind)
            ? new Cover(Prop.Build(kind, prop.Int("paint")), new Vector3(prop.Int("x"), 0, prop.Int("z")) / 10, prop.Int("turn"))
            : throw new FormatException($"There is no thing called \"{prop.Text("kind")}\".");
}
