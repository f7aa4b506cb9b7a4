using Brelvox.UI.Menu;
using R3;
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI;

/// <summary>A planet of the main menu. It shows while the menu looks at it, and reports taps.</summary>
public class PlanetController : Component
{
    private IDisposable? stateWatch,
        focusWatch;

    public Planet PlanetCode { get; private set; } = Planet.zindo;
    public ButtonEventListener planetButton { get; private set; } = null!;
    public Action? onClickedOwn { get; set; }

    protected Image Globe { get; private set; } = null!;

    /// <summary>The planet of this code, with the marks of its kind.</summary>
    /// <param name="model">With it the planet waits for the menu's data and follows the focus; without it it simply stands there.</param>
    public static PlanetController Create(Node parent, Planet code, float size, Vector2 at = default, MainMenuModel? model = null)
    {
        var planet = code switch
        {
            Planet.taikai => new PlanetRivozoraController(),
            Planet.dungeon => new PlanetDungeonController(),
            Planet.challenge => new PlanetChallengeController(),
            _ => new PlanetController(),
        };
        var node = Make.Box(parent, $"planet {code}", new Vector2(size), at);
        node.Add(planet);
        planet.PlanetCode = code;
        planet.Globe = Make.Picture(node, PictureOf(code), "globe", node.Size);
        planet.Globe.Node.Y = size * -0.015f;
        planet.Globe.Node.Hover(size * 0.03f, 4.5f);
        planet.planetButton = node.Press(planet.OnClickedOwn);
        planet.BuildMarks(size);
        if (model is not null)
            planet.Follow(model);
        return planet;
    }

    public static Picture PictureOf(Planet code) =>
        Make.Art(
            "planets/planet_"
                + code switch
                {
                    Planet.zindo => "main",
                    Planet.premium => "premium",
                    Planet.taikai => "contest",
                    Planet.dungeon => "dungeon",
                    Planet.challenge => "challenge",
                    Planet.vazirorerez => "weekly",
                    _ => "undiscovered",
                }
        );

    public void OnClickedOwn() => onClickedOwn?.Invoke();

    protected virtual void BuildMarks(float size) { }

    /// <summary>Runs whenever the menu has fresh data.</summary>
    protected virtual void Initialize(MainMenuModel model) =>
        focusWatch ??= MainMenuModel.FocusPlanetCode.Subscribe(code => Node.SetActive(code == PlanetCode));

    protected override void OnDestroyed()
    {
        stateWatch?.Dispose();
        focusWatch?.Dispose();
    }

    /// <summary>A sign that calls for attention, switched off.</summary>
    protected Node Badge(string icon, float size, Vector2 at)
    {
        var badge = Make.Ornament(Node, icon, size, at).Node;
        badge.Pulse(1.12f, 0.6f);
        badge.SetActive(false);
        return badge;
    }

    private void Follow(MainMenuModel model)
    {
        Node.SetActive(false);
        stateWatch = model.State.Where(state => state == MainMenuState.DataInitialized).Subscribe(_ => Initialize(model));
    }
}
