/*
 * On start, puts the current partner's pictures on the correct and incorrect images; a missing
 * image is skipped, and a partner id outside 1 to 3 leaves both unchanged.
 */
namespace Brelvox.UI.InGame;

/// <summary>Shows the marks of the child's partner.</summary>
public sealed class CorrectImageChanger : Component
{
    public Image? correctImage { get; set; }
    public Image? incorrectImage { get; set; }
    public Picture[] correctSprites { get; set; } = PartnerPictures.All("mark_correct");
    public Picture[] incorrectSprites { get; set; } = PartnerPictures.All("mark_incorrect");

    protected override void OnStart()
    {
        PartnerPictures.Set(correctImage, correctSprites);
        PartnerPictures.Set(incorrectImage, incorrectSprites);
    }
}
