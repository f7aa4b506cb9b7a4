namespace Brelvox.Constants;

public static class BaseColors
{
    /// <summary>30 seconds left.</summary>
    public static readonly Colour WARNING_TIME = Colors.rgb(250, 195, 83);

    /// <summary>10 seconds left.</summary>
    public static readonly Colour DANGER_TIME = Colors.rgb(253, 79, 75);

    public static readonly Colour HIGH_SCORE = Colors.rgb(239, 114, 108);
    public static readonly Colour GAME_FONT = Colors.rgb(109, 95, 84);

    /// <summary>By the kind of the play's content: ordinary, contest, premium planet.</summary>
    public static readonly Colour[] STAGESELECT_BACKGROUNDS =
    [
        Colors.rgb(25, 216, 157),
        Colors.rgb(200, 121, 246),
        Colors.rgb(33, 7, 79),
        Colors.rgb(99, 64, 29),
    ];

    /// <summary>The ground on which a game of this kind is chosen, counted down and paused.</summary>
    public static Colour BackgroundOf(int kindIndex) =>
        STAGESELECT_BACKGROUNDS[Math.Clamp(kindIndex, 0, STAGESELECT_BACKGROUNDS.Length - 1)];
}
