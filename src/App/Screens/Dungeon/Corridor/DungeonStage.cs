/*
 * Holds four base colours for each floor and derives the colour of each material from them.
 * ParseStage finds the shared stage of a colour; SetMaterial, despite its name, changes nothing
 * and returns a mixture. DungeonMaterial paints the stones with it, DungeonHall the door leaves,
 * and the key and banners take Accent directly.
 */
namespace Brelvox.UI.Dungeon;

/// <summary>The look of one floor: what each kind of stone is coloured, and its key.</summary>
public sealed class DungeonStage(string wall, string floor, string trim, string accent)
{
    private static readonly Dictionary<ColorName, DungeonStage> All = new()
    {
        [ColorName.brown] = new("#d0976c", "#b0866e", "#ffe2b0", "#e8564e"),
        [ColorName.blue] = new("#5cc4e0", "#5890c8", "#dcf8ff", "#ffc247"),
        [ColorName.purple] = new("#b184ee", "#8670c8", "#f3dcff", "#4fdcc8"),
        [ColorName.green] = new("#6fd08a", "#5ba088", "#eaffcf", "#ff8fb0"),
        [ColorName.red] = new("#f7745e", "#ad6070", "#ffddc4", "#5f8cff"),
        [ColorName.gold] = new("#ffd84e", "#f5bc4a", "#fffae0", "#8f62f0"),
    };

    /// <summary>
    /// A value added here needs its own case in SetMaterial. Without one the result is null, which
    /// DungeonMaterial paints as white. Outside this class the bare name means the class
    /// DungeonMaterial, so other code writes the enum's name in full or imports its values.
    /// </summary>
    public enum DungeonMaterial
    {
        CeilingLeftTrim,
        CeilingLeftTrimCorner1,
        CeilingLeftTrimCorner2,
        CeilingMid1,
        CeilingMid2,
        CeilingRightTrim,
        CeilingRightTrimCorner1,
        CeilingRightTrimCorner2,
        FloorCorner1,
        FloorCorner2,
        FloorMid1,
        FloorMid2,
        FloorMid3,
        FloorTrim1,
        FloorTrim2,
        WallDark1,
        WallDark2,
        WallLight1,
        WallLight2,
        WallTorch1,
        WallTorch2,
        /// <summary>
        /// The blank pair is coloured like WallLight1 and WallLight2, while the torch pair above
        /// takes the lighter trim.
        /// </summary>
        WallTorchBlank1,
        WallTorchBlank2,
        /// <summary>
        /// Not only for stones: DungeonHall reads this colour for the door leaves and relies on its
        /// not being null.
        /// </summary>
        Door,
        /// <summary>
        /// Coloured like FloorMid1, so the accent of the middle path goes on up the stairs;
        /// StepDark matches FloorCorner1 in the same way.
        /// </summary>
        StepNormal,
        StepDark,
        StepWallNormal,
        StepWallDark,
        StepWallDark2,
    }

    public Colour Wall { get; } = Colour.Hex(wall);
    public Colour Floor { get; } = Colour.Hex(floor);
    public Colour Trim { get; } = Colour.Hex(trim);

    /// <summary>Of the path down the middle, the banners and the jewel of the key.</summary>
    public Colour Accent { get; } = Colour.Hex(accent);

    /// <summary>
    /// Throws for a colour that has no entry in All.
    /// </summary>
    public static DungeonStage ParseStage(ColorName color) => All[color];

    /// <returns>Null for a value that names no material.</returns>
    public Colour? SetMaterial(DungeonMaterial material) =>
        material switch
        {
            DungeonMaterial.CeilingLeftTrim or DungeonMaterial.CeilingRightTrim => Colour.Lerp(Trim, Wall, 0.35f),
            DungeonMaterial.CeilingLeftTrimCorner1 or DungeonMaterial.CeilingRightTrimCorner1 => Trim,
            DungeonMaterial.CeilingLeftTrimCorner2 or DungeonMaterial.CeilingRightTrimCorner2 => Colour.Lerp(Trim, Wall, 0.5f),
            DungeonMaterial.CeilingMid1 => Shaded(Wall, 0.25f),
            DungeonMaterial.CeilingMid2 => Shaded(Wall, 0.36f),
            DungeonMaterial.FloorCorner1 or DungeonMaterial.StepDark => Floor,
            DungeonMaterial.FloorCorner2 => Shaded(Floor, 0.15f),
            DungeonMaterial.FloorMid1 or DungeonMaterial.StepNormal => Accent,
            DungeonMaterial.FloorMid2 => Shaded(Accent, 0.13f),
            DungeonMaterial.FloorMid3 => Colour.Lerp(Accent, Trim, 0.2f),
            DungeonMaterial.FloorTrim1 or DungeonMaterial.WallTorch1 => Trim,
            DungeonMaterial.FloorTrim2 or DungeonMaterial.WallTorch2 => Colour.Lerp(Trim, Floor, 0.25f),
            DungeonMaterial.WallDark1 or DungeonMaterial.StepWallDark => Shaded(Wall, 0.16f),
            DungeonMaterial.WallDark2 or DungeonMaterial.StepWallDark2 => Shaded(Wall, 0.3f),
            DungeonMaterial.WallLight1 or DungeonMaterial.WallTorchBlank1 or DungeonMaterial.StepWallNormal => Wall,
            DungeonMaterial.WallLight2 or DungeonMaterial.WallTorchBlank2 => Colour.Lerp(Wall, Trim, 0.22f),
            DungeonMaterial.Door => Colour.Lerp(Trim, Colour.White, 0.5f),
            _ => null,
        };

    /// <summary>
    /// Moves a colour towards one dark violet, by a share from 0 to 1. At 0.3 a red channel of 208
    /// goes 30% of the way to 58 and becomes 163.
    /// </summary>
    private static Colour Shaded(Colour colour, float share) => Colour.Lerp(colour, Colour.Hex("#3a2a70"), share);
}
