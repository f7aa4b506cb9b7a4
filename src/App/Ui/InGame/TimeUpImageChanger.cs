/*
 * On start, puts the current partner's time-up picture on the image, if one is set.
 */
namespace Brelvox.UI.InGame;

public sealed class TimeUpImageChanger : Component
{
    public Image? timeupImage { get; set; }
    public Picture[] timeupSprites { get; set; } = PartnerPictures.All("mark_timeup");

    protected override void OnStart() => PartnerPictures.Set(timeupImage, timeupSprites);
}
