namespace Games.ColorfulPallete;

/// <summary>The names and pictures of the four patterns.</summary>
public static class Sauces
{
    private const string WrongName = "ボタン名が間違ってる。。？";

    private static readonly List<CellBlockPattern> All = [.. Enum.GetValues<CellBlockPattern>().Take(LevelData.PatternCount)];

    public static string GetPaletteNameFromIndex(CellBlockPattern pattern) => $"Palette{pattern}";

    /// <summary>An unknown name is logged and counts as ketchup.</summary>
    public static Picture GetPatternSpriteFromPaletteName(string name)
    {
        if (All.FindIndex(pattern => GetPaletteNameFromIndex(pattern) == name) is var index and >= 0)
            return Sprite("pattern", All[index]);
        Log.Error(WrongName);
        return Sprite("pattern", CellBlockPattern.Ketchup);
    }

    /// <summary>A picture that is no pattern's is logged and counts as none.</summary>
    public static CellBlockPattern GetCellBlockPatternFromSprite(Picture sprite)
    {
        if (All.FindIndex(pattern => Sprite("pattern", pattern).Name == sprite.Name) is var index and >= 0)
            return All[index];
        Log.Error($"{WrongName} -> {Path.GetFileName(sprite.Name)}");
        return CellBlockPattern.Empty;
    }

    /// <param name="look">pattern, prefilled, bottle or splash.</param>
    public static Picture Sprite(string look, CellBlockPattern pattern) => Art($"{look}_{pattern.ToString().ToLowerInvariant()}");

    public static Picture Art(string name) => Pictures.Get($"{GameFolders.Of(typeof(Sauces))}/art/{name}");
}
