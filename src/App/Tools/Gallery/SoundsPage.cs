/*
 * Finds the sounds by reflection over the fields of AudioName, so a new constant there gets its
 * button without a change here.
 */
namespace Brelvox.Tools;

/// <summary>Every tune (orange) and effect (blue) of the app.</summary>
public sealed class SoundsPage : GalleryPage
{
    public override string Title => "Sounds";

    public override void Build(Node page)
    {
        // Sized for seven in a row, less 26 units each: a page 1920 wide gives about 248.
        var cell = new Vector2(page.Size.X / 7 - 26, 70);
        var grid = Grid(page, cell);
        // SEType.None keeps the button's own click sound from mixing with the sound being tried.
        foreach (var name in Names("BGM_"))
            Make.Button(grid, "orange", name, cell, default, () => AudioManager.Instance?.PlayBGM(name), SEType.None);
        foreach (var name in Names("SE_"))
            Make.Button(grid, "blue", name, cell, default, () => AudioManager.Instance?.PlaySE(name), SEType.None);
        Make.Button(grid, "pink", "Silence", cell, default, Silence, SEType.None);
    }

    /// <summary>
    /// GetValue(null) works only for static fields, and the cast only for strings, so matching
    /// fields must be both.
    /// </summary>
    private static IEnumerable<string> Names(string prefix) =>
        typeof(AudioName)
            .GetFields()
            .Where(field => field.Name.StartsWith(prefix, StringComparison.Ordinal))
            .Select(field => (string)field.GetValue(null)!);

    private static void Silence()
    {
        AudioManager.Instance?.StopBGM();
        AudioManager.Instance?.StopSE();
    }
}
