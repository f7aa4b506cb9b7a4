using Brelvox.Engine.Effects;

namespace Brelvox.UI;

/// <summary>Small effects to put into any object. They fill its box, take no taps and no place in a layout.</summary>
public static class Effects
{
    private const string Art = "App/Ui/art/";

    private static readonly string[] Paper = [.. Enumerable.Range(1, 6).Select(i => $"effects/confetti_{i}")];

    /// <summary>Rains until its object is switched off or destroyed.</summary>
    public static Particles Confetti(Node parent) => Make(parent, "confetti", Flight.Confetti, Paper);

    /// <summary>Pops up once from the middle.</summary>
    public static Particles Popper(Node parent) => MakeOnce(parent, "popper", Flight.Popper, Paper);

    /// <summary>A ring of stars, once.</summary>
    public static Particles Stars(Node parent) => MakeOnce(parent, "stars", Flight.Stars, "icons/star");

    /// <summary>A puff, once.</summary>
    public static Particles Smoke(Node parent) => MakeOnce(parent, "smoke", Flight.Smoke, "effects/puff");

    public static Particles Sparkles(Node parent) => Make(parent, "sparkles", Flight.Sparkles, "effects/sparkle");

    public static Particles FallingStars(Node parent) => Make(parent, "falling stars", Flight.FallingStars, "icons/star");

    private static Particles MakeOnce(Node parent, string name, Flight flight, params string[] pictures)
    {
        var effect = Make(parent, name, flight, pictures);
        effect.EndsAlone = true;
        return effect;
    }

    private static Particles Make(Node parent, string name, Flight flight, params string[] pictures)
    {
        var node = new Node(name, parent) { AnchorMin = new(0, 0), AnchorMax = new(1, 1) };
        node.Add<LayoutItem>().Ignored = true;
        return node.Add<Particles>(effect =>
        {
            effect.Flight = flight;
            effect.Pictures = [.. pictures.Select(picture => Pictures.Get(Art + picture))];
        });
    }
}
