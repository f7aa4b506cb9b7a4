namespace Brelvox.Engine.Drawing;

/// <summary>How much work goes into views into space where there is no graphics card.</summary>
/// <param name="FinenessInMotion">How much finer than the screen a view is drawn while much of it changes. At rest each is at its finest.</param>
public sealed record QualityLevel(string Name, float FinenessInMotion)
{
    public static readonly IReadOnlyList<QualityLevel> All = [new("Quick", 1.25f), new("Beautiful", 1.5f)];

    public static QualityLevel Current { get; set; } = All[0];
}
