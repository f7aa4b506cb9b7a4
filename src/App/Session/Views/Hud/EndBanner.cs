using Brelvox.UI.InGame;

namespace Core;

/// <summary>Says that a play is over.</summary>
internal static class EndBanner
{
    public static Node TimesUp(Node parent)
    {
        var banner = Create(parent, "times up", "pink", "プレイ/おしまい", "partners/mark_timeup_1", out var picture);
        banner.Add<TimeUpImageChanger>(changer => changer.timeupImage = picture);
        picture.Node.PunchAngles(new Vector3(0, 0, 10), 1, 14);
        return banner;
    }

    /// <summary>The play has reached its target.</summary>
    public static Node Finish(Node parent)
    {
        var banner = Create(parent, "finish", "gold", "プレイ/クリア", $"partners/partner_{PlayLook.Partner}_proud", out _);
        Effects.Popper(banner);
        return banner;
    }

    private static Node Create(Node parent, string name, string colour, string key, string art, out Image picture)
    {
        var banner = new Node(name, parent);
        PlayLook.Rays(banner, 1500, art: "play/stage_light");
        picture = PlayLook.Ornament(banner, art, 440, new Vector2(0, 130));
        PlayLook.Banner(banner, colour, LocalText.Get(key), new Vector2(1120, 260), new Vector2(0, -190));
        return banner;
    }
}
