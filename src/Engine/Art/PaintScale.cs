namespace Brelvox.Engine.Art;

/// <summary>
/// Which scales pictures and letters are painted at: the screen's own and fixed steps around it,
/// so that what rests on the screen is sharp and what grows is not painted anew in each frame.
/// </summary>
public static class PaintScale
{
    private const float StepsPerDoubling = 4;
    private const int FramesToRest = 8;

    private static float latest;
    private static int restingFor;

    /// <summary>Screen pixels for one canvas unit.</summary>
    public static float Screen { get; private set; } = 1;

    public static int Frame { get; private set; }

    /// <summary>To be called before anything of a frame is painted. While a window is being resized the old scale stays.</summary>
    public static void NewFrame(float pixelsPerUnit)
    {
        restingFor = pixelsPerUnit == latest ? restingFor + 1 : 0;
        latest = pixelsPerUnit;
        if (restingFor >= FramesToRest || Frame == 0)
            Screen = pixelsPerUnit;
        Frame++;
        DrawnPicture.NewFrame();
    }

    /// <summary>The next step at or above this scale.</summary>
    public static float Fit(float pixelsPerUnit)
    {
        if (pixelsPerUnit == Screen)
            return Screen;
        var steps = MathF.Ceiling(MathF.Log2(MathF.Max(pixelsPerUnit, 0.001f) / Screen) * StepsPerDoubling - 0.02f);
        return Screen * MathF.Pow(2, steps / StepsPerDoubling);
    }
}
