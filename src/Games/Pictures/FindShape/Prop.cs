namespace Games.FindShape;

/// <summary>In lower case it names the shape's pictures.</summary>
public enum ShapeKind
{
    Circle,
    Triangle,
    Square,
    Star,
    Heart,
    Diamond,
    Moon,
}

/// <summary>A part of a prop that a shape plays: a roof, a wheel, a balloon. It is measured on the prop's picture, from the upper left.</summary>
/// <param name="Kinds">The shapes that make sense there.</param>
public sealed record Role(int X, int Y, int Size, params ShapeKind[] Kinds)
{
    /// <summary>It rests on something, and would look broken if it were tilted.</summary>
    public bool IsUpright { get; init; }
}

/// <summary>A thing in a scene. Its picture lacks the parts that shapes play.</summary>
public sealed record Prop(string Name, params Role[] Roles)
{
    /// <summary>The side of its picture.</summary>
    public const float Side = 200;

    private static readonly ShapeKind[] Any = Enum.GetValues<ShapeKind>(),
        Roof = [ShapeKind.Triangle, ShapeKind.Square],
        Whole = [ShapeKind.Circle, ShapeKind.Square, ShapeKind.Star, ShapeKind.Heart, ShapeKind.Diamond],
        Bulky = [ShapeKind.Circle, ShapeKind.Triangle, ShapeKind.Square];

    public static IReadOnlyDictionary<string, Prop> All { get; } =
        new Prop[]
        {
            new("house", new(78, 42, 84, Roof) { IsUpright = true }, new(80, 142, 66, Any)),
            new("tree", new(58, 88, 64, Any), new(136, 70, 64, Any)),
            new(
                "truck",
                new(62, 100, 90, Bulky) { IsUpright = true },
                new(150, 170, 58, ShapeKind.Circle),
                new(44, 173, 56, ShapeKind.Circle)
            ),
            new("flower", new Role(100, 58, 104, Whole)),
            new("bear", new Role(100, 134, 70, Any)),
            new("rabbit", new Role(146, 44, 86, Whole)),
            new("tower", new(100, 38, 84, Roof) { IsUpright = true }, new(100, 142, 62, Any)),
            new("snail", new Role(78, 122, 108, Bulky) { IsUpright = true }),
            new("robot", new Role(100, 127, 68, Any)),
            new("cake", new(62, 60, 66, Any), new(138, 60, 66, Any)),
            new("snowman", new(100, 34, 70, Roof) { IsUpright = true }, new(100, 154, 62, Any)),
            new("penguin", new Role(100, 136, 70, Any)),
            new("alien", new Role(152, 66, 82, Any)),
            new("crab", new(42, 64, 68, Any), new(158, 64, 68, Any)),
            new("chest", new Role(100, 84, 76, Any)),
            new("turtle", new Role(81, 122, 74, Any)),
            new("cloud", new(56, 150, 68, Any), new(144, 150, 68, Any)),
            new("kite", new Role(100, 62, 112, [.. Whole, ShapeKind.Triangle])),
            new("balloon", new Role(100, 62, 120, ShapeKind.Circle, ShapeKind.Heart, ShapeKind.Square) { IsUpright = true }),
            new("bird", new Role(132, 146, 74, Any)),
            new("butterfly", new(44, 90, 62, Any), new(156, 90, 62, Any)),
            new("plane", new Role(46, 101, 66, Any)),
            new("rocket", new(100, 38, 76, ShapeKind.Triangle) { IsUpright = true }, new(100, 120, 60, Any)),
            new("saucer", new Role(100, 152, 74, Any)),
            new("fish", new Role(104, 101, 72, Any)),
            new("submarine", new(68, 114, 64, Any), new(144, 114, 64, Any)),
            new("octopus", new(34, 68, 64, Any), new(166, 68, 64, Any)),
            new("whale", new Role(124, 38, 72, Any)),
        }.ToDictionary(prop => prop.Name);
}

/// <summary>A backdrop, with the props that may fly or swim in it and those that may stand on its ground.</summary>
public sealed record Theme(string Name, string[] Above, string[] Below)
{
    public static IReadOnlyList<Theme> All { get; } =
    [
        new("meadow", ["cloud", "butterfly", "bird", "kite", "balloon"], ["tree", "flower", "bear", "rabbit", "snail", "tower"]),
        new("sea", ["fish", "submarine", "whale", "octopus"], ["crab", "chest", "turtle", "snail"]),
        new("town", ["plane", "balloon", "bird", "cloud", "kite"], ["house", "truck", "robot", "cake", "tree", "rabbit"]),
        new("space", ["rocket", "saucer", "octopus", "fish"], ["alien", "robot", "rabbit", "truck", "chest"]),
        new("snow", ["cloud", "bird", "plane", "balloon", "saucer"], ["snowman", "penguin", "house", "tower", "bear"]),
        new("beach", ["kite", "plane", "bird", "cloud", "butterfly"], ["crab", "turtle", "tower", "chest", "penguin", "cake"]),
    ];
}
