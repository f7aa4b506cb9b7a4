using static Brelvox.UI.SeasonalDesign.DesignTemplete;

namespace Brelvox.UI.SeasonalDesign;

/// <summary>Short ways to give a picture its slot. It keeps what it shows unless a design has something for that slot.</summary>
public static class Seasonal
{
    public static Image InSlot(this Image image, Target target)
    {
        DesignChanger.Add(image.Node, target);
        return image;
    }

    public static void ShowPartnerIcon(this Image image, int partnerId)
    {
        image.Picture = Make.Art($"partners/partner_{partnerId}_icon");
        image.InSlot(Target.RindleMiniIcon + partnerId - 1);
    }

    /// <summary>A place that is empty for most of the year.</summary>
    public static void Spot(Node parent, Target target, float size, Vector2 at) =>
        Make.Picture(parent, null, $"{target}", new Vector2(size), at).InSlot(target).CatchesPointer = false;
}
