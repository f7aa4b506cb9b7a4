namespace Core;

/// <summary>Rockets as the countdown and the results show them.</summary>
public static class PlayRocket
{
    public static Node Flying(Node parent, int rocketId, int colorId, float size, Vector2 at = default)
    {
        var rocket = RocketPicture.Create(parent, size, at, rocketId, colorId);
        rocket.HasFlame = true;
        return rocket.Node;
    }

    /// <summary>Its shape alone, with a question mark: it is still to be earned.</summary>
    public static Node Unknown(Node parent, int rocketId, float size, Vector2 at = default)
    {
        var rocket = RocketPicture.Create(parent, size, at);
        rocket.Set(rocketId, 1, isLocked: true);
        Make.Text(rocket.Node, "?", size * 0.3f, rocket.Node.Size, new Vector2(0, size * 0.03f), PlayLook.Pale);
        return rocket.Node;
    }
}
