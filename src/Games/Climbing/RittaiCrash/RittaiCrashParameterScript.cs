namespace Games.RittaiCrash;

/// <summary>The measures of the slanted view, which pieces and rhino share.</summary>
public static class RittaiCrashParameterScript
{
    /// <summary>The side of a cell, and the height of a block's picture with its front face.</summary>
    public const float WallRightWidth = 100,
        WallDownWidth = 132;

    /// <summary>Seconds of a step.</summary>
    public const float BaseSpeed = 0.2f;

    /// <summary>From one row's draw order to the next. Less than a row uses, so that a walker on a block stays above the block before it.</summary>
    public const int BaseSortingMul = 4;

    /// <summary>From a cell's middle to the middle of a block's top.</summary>
    public static readonly Vector2 Top = new(0, WallDownWidth - WallRightWidth);

    /// <summary>Where a jolt throws a thing: on with an upright push, back from a sideways one.</summary>
    public static Vector2 Jolt(Direction way) => CellField.Way(way) * new Vector2(-1, 1);
}
