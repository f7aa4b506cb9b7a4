namespace Core;

/// <summary>A sky over the whole screen, with stars. Nothing shows through it and no tap gets past.</summary>
public sealed class PlaySky
{
    private readonly Image sky;
    private readonly Fill plain;

    public PlaySky(Node parent)
    {
        sky = Make.BareSky(parent);
        plain = Make.Wash(parent);
        plain.Node.SetActive(false);
        Make.Stars(parent, near: true);
    }

    /// <summary>One colour, deepening towards the ground.</summary>
    public void Show(Colour colour)
    {
        plain.Colour = colour;
        plain.Node.SetActive(true);
    }

    public void ShowDawn() => sky.Picture = Make.Art("scenery/sky_dawn");
}
