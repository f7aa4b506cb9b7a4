namespace Core;

/// <summary>A sky over the whole screen, with stars. Nothing shows through it and no tap gets past.</summary>
public sealed class PlaySky
{
    private readonly Image sky;
    private readonly Fill plain;

    public PlaySky(Node parent)
    {
        sky = Make.Cover(parent, "sky").Add<Image>(image => image.Picture = Make.Art("scenery/sky"));
        plain = Make.Cover(parent, "colour").Add<Fill>();
        plain.Node.Add<Gradient>().Bottom = Colour.Hex("#6470c4");
        plain.Node.SetActive(false);
        Make.Cover(parent, "stars").Add<Image>(image =>
        {
            image.Picture = Make.Art("scenery/stars_near");
            image.Tiled = true;
        });
    }

    /// <summary>Takes the colour of a course, deepening towards the ground.</summary>
    /// <returns>That colour.</returns>
    public Colour ShowCourse(int courseIndex)
    {
        var colours = BaseColors.STAGESELECT_BACKGROUNDS;
        plain.Colour = colours[Math.Clamp(courseIndex, 0, colours.Length - 1)];
        plain.Node.SetActive(true);
        return plain.Colour;
    }

    public void Show(string art, Colour? tint = null)
    {
        sky.Picture = Make.Art(art);
        sky.Colour = tint ?? Colour.White;
    }
}
