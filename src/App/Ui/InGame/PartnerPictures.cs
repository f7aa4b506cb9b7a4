/*
 * Loads one picture per partner for a mark and shows the current partner's.
 */
namespace Brelvox.UI.InGame;

internal static class PartnerPictures
{
    public static Picture[] All(string name) => [.. PartnerIds.All.Select(partner => Make.Art($"partners/{name}_{partner}"))];

    public static void Set(Image? image, Picture[] ofPartners)
    {
        // Ids start at 1, so partner 3 takes index 2.
        if (image is not null && BaseResponse.PartnerId is >= 1 and <= 3)
            image.Picture = ofPartners[BaseResponse.PartnerId - 1];
    }
}
