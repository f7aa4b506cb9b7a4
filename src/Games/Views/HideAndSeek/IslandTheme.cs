/*
 * Holds the fixed table of island looks. HideAndSeekProblem picks a theme by the recipe's
 * "landscape", and the controller then paints ground, cliff and sprinkles from it.
 */
namespace Games.HideAndSeek;

/// <summary>The colours of an island, and what may stand on it.</summary>
/// <param name="Name">That of the landscape around it, too.</param>
public sealed record IslandTheme(string Name, string Ground, string Cliff, string Sprinkles, PropKind[] Props)
{
    /// <summary>
    /// A name must match the recipe's text exactly, capitals included, and there must be landscape
    /// art under that name. With a duplicate name the first entry wins.
    /// </summary>
    public static IReadOnlyList<IslandTheme> All { get; } =
    [
        new("forest", "#8fdc6b", "#c98f5a", "#ffffff", [PropKind.AppleTree, PropKind.Mushroom, PropKind.Fir, PropKind.Cottage]),
        new("farm", "#c2e673", "#d9a066", "#ffd53d", [PropKind.Cottage, PropKind.Windmill, PropKind.Pumpkin, PropKind.AppleTree]),
        new("party", "#fff0c9", "#e89a7a", "#ff8fb8", [PropKind.Cake, PropKind.Present, PropKind.Teapot, PropKind.Tent]),
        new("winter", "#ffffff", "#9fc2e8", "#bfe6ff", [PropKind.Snowman, PropKind.Fir, PropKind.Cottage, PropKind.Present]),
        new("seaside", "#ffe6a8", "#e0a868", "#ff9a8a", [PropKind.Lighthouse, PropKind.Tent, PropKind.Tower, PropKind.Rocket]),
        new("fairyland", "#a0e8b8", "#b08fd6", "#ffb3d9", [PropKind.Tower, PropKind.Pumpkin, PropKind.Mushroom, PropKind.Teapot]),
    ];
}
