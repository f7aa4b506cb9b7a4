namespace Brelvox.UI;

public static partial class Make
{
    private const float PixelsOfRays = 512;

    /// <summary>The night sky with its stars, over the whole of its parent. Taps stop at it.</summary>
    public static Node Sky(Node parent, bool nearStars = false)
    {
        var sky = BareSky(parent).Node;
        Stars(sky, nearStars);
        return sky;
    }

    /// <param name="picture">Null for the night sky.</param>
    public static Image BareSky(Node parent, Picture? picture = null) =>
        Cover(parent, "sky").Add(new Image { Picture = picture ?? Art("scenery/sky") });

    /// <summary>Stars over the whole of their parent; near ones are larger.</summary>
    public static Image Stars(Node parent, bool near = false) =>
        Cover(parent, "stars").Add(new Image { Picture = Art(near ? "scenery/stars_near" : "scenery/stars_far"), Tiled = true });

    /// <summary>Beams that turn behind something to be proud of, also during a pause.</summary>
    public static Image Rays(
        Node parent,
        float size,
        Vector2 at = default,
        float secondsPerTurn = 24,
        string art = "effects/rays"
    )
    {
        var rays = StillRays(parent, size, at, art);
        rays.Node.KeepTurning(secondsPerTurn).RealTime();
        return rays;
    }

    /// <summary>They are so soft that one small painting serves all sizes.</summary>
    public static Image StillRays(Node parent, float size, Vector2 at = default, string art = "effects/rays")
    {
        var rays = Ornament(parent, art, size, at);
        rays.Picture = new SteadyPicture(rays.Picture!, PixelsOfRays / rays.Picture!.Size.X);
        return rays;
    }

    /// <summary>A sky of one colour that darkens towards the ground.</summary>
    public static Fill Wash(Node parent)
    {
        var wash = Cover(parent, "colour");
        wash.Add<Gradient>().Bottom = Colour.Hex("#8c7cd8");
        return wash.Add<Fill>();
    }
}
