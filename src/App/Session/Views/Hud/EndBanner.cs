using Brelvox.UI.InGame;

namespace Core;

/// <summary>Says that a play is over, while dusk falls on the board.</summary>
internal static class EndBanner
{
    private const float UsualSeconds = 0.3f;

    public static Node TimesUp(Node parent, float seconds = UsualSeconds)
    {
        var picture = Show(parent, "times up", "pink", "プレイ/おしまい", "partners/mark_timeup_1", seconds, out var layer);
        layer.Add<TimeUpImageChanger>(changer => changer.timeupImage = picture);
        picture.Node.PunchAngles(new Vector3(0, 0, 10), 1, 14);
        return layer;
    }

    /// <summary>The play has reached its target.</summary>
    public static Node Finish(Node parent)
    {
        Show(
            parent,
            "finish",
            "gold",
            "プレイ/クリア",
            $"partners/partner_{PartnerIds.Current}_proud",
            UsualSeconds,
            out var layer
        );
        Effects.Popper(layer);
        return layer;
    }

    private static Image Show(Node parent, string name, string colour, string key, string art, float seconds, out Node layer)
    {
        layer = Make.Cover(parent, name);
        layer.Add(new Fill { Colour = PlayLook.Night }).FadeTo(0.7f, seconds).From(0);
        var banner = new Node("banner", layer);
        Make.Rays(banner, 1700, art: "play/stage_light");
        var picture = Make.Ornament(banner, art, 440, new Vector2(0, 130));
        PlayLook.Banner(banner, colour, LocalText.Get(key), new Vector2(1120, 260), new Vector2(0, -190));
        banner.PopIn(seconds);
        return picture;
    }
}
