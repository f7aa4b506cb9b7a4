using Brelvox.UI.SeasonalDesign;

namespace Brelvox.UI.Start;

/// <summary>The sky, the ground and the gentle movement that the screens of the way in have in common.</summary>
internal static class Scenery
{
    public static Picture Art(string name) => Pictures.Get("App/Screens/Start/art/" + name);

    /// <summary>A picture that takes no taps.</summary>
    public static Image Prop(Node parent, Picture picture, float width, Vector2 at = default)
    {
        var size = new Vector2(width, width * picture.Size.Y / MathF.Max(picture.Size.X, 1));
        var image = Make.Picture(parent, picture, Path.GetFileName(picture.Name), size, at);
        image.CatchesPointer = false;
        return image;
    }

    public static Image Prop(Node parent, string sharedArt, float width, Vector2 at = default) =>
        Prop(parent, Make.Art(sharedArt), width, at);

    public static void Sky(Node parent)
    {
        var sky = Make.Cover(parent, "sky");
        sky.Add<Gradient>();
        DesignChanger.Add(sky, DesignTemplete.Target.GradientBackground);
        Make.Cover(sky, "mist").Add<MistySky>();
        Make.Stars(parent, near: true);
    }

    /// <summary>Stands on the lower edge at its natural size, which is wider than any window.</summary>
    public static void Ground(Node parent, Picture picture) =>
        Prop(parent, picture, picture.Size.X, new Vector2(0, (picture.Size.Y - World.Current.CanvasSize.Y) / 2));

    /// <summary>The x that lies this share of the way from the middle to the right edge.</summary>
    public static float Across(float share) => share * World.Current.CanvasSize.X / 2;

    /// <summary>A partner who blinks, dressed for the season.</summary>
    public static PartnerFaceController Partner(
        Node parent,
        int partnerId,
        float size,
        Vector2 at,
        EyesDirection looks = EyesDirection.Center
    )
    {
        var partner = PartnerFaceController.Create(parent, partnerId, size, at);
        DesignChanger.Add(partner.Node.GetBelow<Image>()!.Node, DesignTemplete.Target.RindleBody + partnerId - 1);
        partner.IdleAnimtion(true, looks);
        return partner;
    }

    /// <summary>A partner on its drone, dressed for the season.</summary>
    public static Node Drone(Node parent, int partnerId, float size, Vector2 at = default)
    {
        var known = PartnerIds.Nearest(partnerId);
        var drone = Prop(parent, $"partners/partner_{known}_drone", size, at).Node;
        DesignChanger.Add(drone, DesignTemplete.Target.RindleDrone + known - 1);
        return drone;
    }

    /// <summary>A turning star and a blinking word.</summary>
    public static Node MiniLoading(Node parent)
    {
        var loading = Make.Box(parent, "loading", Vector2.Zero, new Vector2(0, -320));
        Prop(loading, "icons/star_happy", 120).Node.KeepTurning(4);
        var label = Make.Text(loading, LocalText.Get("ローディング/よみこみ中"), 44, new Vector2(700, 70), new Vector2(0, -110))
            .Outlined()
            .Node;
        Tween
            .Sequence(label)
            .Append(label.FadeTo(1, 0.2f).From(0).Ease(Ease.Linear))
            .Wait(0.5f)
            .Append(label.FadeTo(0, 0.2f).Ease(Ease.Linear))
            .Wait(0.5f)
            .Loop();
        return loading;
    }

    /// <summary>The screen's one question, at its upper edge.</summary>
    public static Node Heading(Node parent, string key, float width, float x = 0)
    {
        var bar = Make.Picture(parent, "panels/header_bar", new Vector2(width, 116), new Vector2(x, 456)).Node;
        Make.Text(bar, LocalText.Get(key), 56, new Vector2(width - 90, 84));
        return bar;
    }
}
