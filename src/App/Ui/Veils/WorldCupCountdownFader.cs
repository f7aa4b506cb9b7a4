namespace Brelvox.UI;

/// <summary>Covers the start of a world cup's game, with a background for each of its stages.</summary>
public sealed class WorldCupCountdownFader : MonthlyCountdownFader
{
    private Fill background = null!;

    /// <summary>Also that of the countdown behind the veil.</summary>
    public static Colour ColourOf(Stage stage) =>
        Colour.Hex(
            stage switch
            {
                Stage.challengex => "#3aa8f5",
                Stage.challengey => "#f76a9a",
                Stage.challengez => "#ffa24a",
                _ => "#1f2a66",
            }
        );

    public void Show(float duration, Stage stage, Action? onFinishedFadeIn)
    {
        background.Colour = ColourOf(stage);
        Show(duration, onFinishedFadeIn);
    }

    protected override void Paint() => background = Make.Wash(Node);
}
