namespace Brelvox.UI;

/// <summary>Covers the start of a world cup's game, with a background for each of its stages.</summary>
public sealed class WorldCupCountdownFader : MonthlyCountdownFader
{
    private readonly Node[] objectCountdownGradientBackgrounds = new Node[3];

    public void Show(float duration, Stage stage, Action? onFinishedFadeIn)
    {
        for (var i = 0; i < objectCountdownGradientBackgrounds.Length; i++)
            objectCountdownGradientBackgrounds[i].SetActive(stage == Stage.challengex + i);
        Show(duration, onFinishedFadeIn);
    }

    protected override void OnCreated()
    {
        Make.Cover(Node, "night").Add<Fill>().Colour = Colour.Hex("#1f2a66");
        string[] tints = ["#7fd6ff", "#ff9aa8", "#ffd75e"];
        for (var i = 0; i < tints.Length; i++) objectCountdownGradientBackgrounds[i] = Cover(Node, $"stage {i + 1}", "scenery/sky", Colour.Hex(tints[i])).Node;
    }
}
