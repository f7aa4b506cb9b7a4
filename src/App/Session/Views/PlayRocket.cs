namespace Core;

/// <summary>Rockets as the countdown and the results show them.</summary>
public static class PlayRocket
{
    /// <summary>With a flickering flame.</summary>
    public static Node Flying(Node parent, int rocketId, int colorId, float size, Vector2 at = default)
    {
        var rocket = Make.Box(parent, $"rocket {rocketId}", new Vector2(size), at);
        var flame = PlayLook.Ornament(rocket, "rockets/rocket_flame_1", size);
        Tween.Sequence(rocket)
            .Call(() => flame.Picture = Make.Art("rockets/rocket_flame_2")).Wait(0.1f)
            .Call(() => flame.Picture = Make.Art("rockets/rocket_flame_1")).Wait(0.1f)
            .Loop();
        Paint(rocket, rocketId, colorId);
        return rocket;
    }

    /// <summary>Its shape alone, with a question mark: it is still to be earned.</summary>
    public static Node Unknown(Node parent, int rocketId, float size, Vector2 at = default)
    {
        var rocket = Make.Box(parent, "unknown rocket", new Vector2(size), at);
        foreach (var part in Paint(rocket, rocketId, 1))
        {
            part.Flat = 1;
            part.Colour = PlayLook.Night;
        }
        Make.Text(rocket, "?", size * 0.3f, rocket.Size, new Vector2(0, size * 0.03f), PlayLook.Pale);
        return rocket;
    }

    private static Image[] Paint(Node rocket, int rocketId, int colorId)
    {
        var body = Make.Picture(rocket, null, "body", rocket.Size);
        var tint = Make.Picture(rocket, null, "colour", rocket.Size);
        RocketPicture.Set(body, tint, rocketId, colorId);
        return [body, tint];
    }
}
