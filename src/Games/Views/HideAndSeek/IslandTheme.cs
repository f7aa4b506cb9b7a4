namespace Games.HideAndSeek;

/// <summary>The colours of an island and its sky, and what may stand on it.</summary>
public sealed record IslandTheme(string Name, string Sky, string Ground, string Cliff, string Sprinkles, PropKind[] Props)
{
    public static IReadOnlyList<IslandTheme> All { get; } =
    [
        new(
            "forest",
            "#ffd9a0",
            "#8fdc6b",
            "#c98f5a",
            "#ffffff",
            [PropKind.AppleTree, PropKind.Mushroom, PropKind.Fir, PropKind.Cottage]
        ),
        new(
            "farm",
            "#a8e2ff",
            "#c2e673",
            "#d9a066",
            "#ffd53d",
            [PropKind.Cottage, PropKind.Windmill, PropKind.Pumpkin, PropKind.AppleTree]
        ),
        new(
            "party",
            "#ffd0e0",
            "#fff0c9",
            "#e89a7a",
            "#ff8fb8",
            [PropKind.Cake, PropKind.Present, PropKind.Teapot, PropKind.Tent]
        ),
        new(
            "winter",
            "#b5c2ff",
            "#ffffff",
            "#9fc2e8",
            "#bfe6ff",
            [PropKind.Snowman, PropKind.Fir, PropKind.Cottage, PropKind.Present]
        ),
        new(
            "seaside",
            "#9fece6",
            "#ffe6a8",
            "#e0a868",
            "#ff9a8a",
            [PropKind.Lighthouse, PropKind.Tent, PropKind.Tower, PropKind.Rocket]
        ),
        new(
            "fairyland",
            "#e0c2ff",
            "#a0e8b8",
            "#b08fd6",
            "#ffb3d9",
            [PropKind.Tower, PropKind.Pumpkin, PropKind.Mushroom, PropKind.Teapot]
        ),
    ];
}
