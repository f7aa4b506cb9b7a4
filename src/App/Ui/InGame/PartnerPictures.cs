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

public sealed class TimeUpImageChanger : Component
{
    public Image? timeupImage { get; set; }
    public Picture[] timeupSprites { get; set; } = PartnerPictures.All("mark_timeup");

    protected override void OnStart() => PartnerPictures.Set(timeupImage, timeupSprites);
}

internal static class PartnerPictures
{
    public static Picture[] All(string name) => [.. Enumerable.Range(1, 3).Select(partner => Make.Art($"partners/{name}_{partner}"))];

    public static void Set(Image? image, Picture[] ofPartners)
    {
        if (image is not null && BaseResponse.PartnerId is >= 1 and <= 3) image.Picture = ofPartners[BaseResponse.PartnerId - 1];
    }
}
