/*
 * Plays the scene for the planet in the static planet property. OnCreated builds everything, hides
 * the planet and the name, and sends the rocket off; OnStart then lifts the veil. From there each
 * step starts the next through a callback: PlayPlanetAnimation brings the planet in,
 * ShowPartnerMessanger shows the name and the radio message, and GoToMainMenu follows the message
 * or the back key.
 */
using Brelvox.UI.Menu;
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.Discover;

/// <summary>Celebrates a planet that the child has just discovered.</summary>
public sealed class Discover : Component
{
    private const float VeilTime = 0.3f,
        ApproachTime = 2,
        PlanetSize = 560;

    private static readonly Vector2 PlanetAt = new(0, 100);

    private RadioMessenger radioMessenger = null!;
    private Node rectPlanet = null!,
        nameBanner = null!;

    /// <summary>Set before the scene is opened.</summary>
    public static Planet planet { get; set; }

    protected override void OnCreated()
    {
        AudioManager.Instance?.PlayBGM(AudioName.BGM_SPACE);
        SpaceSky.Create(Node);
        // Rays, glow, picture and sparkles all hang on this box, so scaling and fading it moves
        // them as one. It measures 560 * 1.6 = 896 on each side.
        rectPlanet = Make.Box(Node, "planet", new Vector2(PlanetSize * 1.6f), PlanetAt);
        Make.Rays(rectPlanet, PlanetSize * 2.6f, secondsPerTurn: 40).Alpha = 0.6f;
        Make.Ornament(rectPlanet, "effects/glow", PlanetSize * 1.8f).Colour = Colour.Hex("#9be4ff");
        Make.Picture(rectPlanet, PlanetController.PictureOf(planet), $"{(int)planet}", new Vector2(PlanetSize)).Node.Hover();
        Effects.Sparkles(rectPlanet);
        FlyInRocket();
        // Only these two planets are called by their own name; the others share one text.
        var name = LocalText.Get(planet is Planet.dungeon or Planet.vazirorerez ? $"星/{(int)planet}" : "星/undiscovered");
        // The parent of the banner's node is kept, and it is this one that is zoomed to 0 and
        // popped in later.
        nameBanner = PlayLook.Banner(Node, "gold", name, new Vector2(820, 150), new Vector2(0, 445)).Node.Parent!;
        radioMessenger = RadioMessenger.Create(Node);
        // Needs the planet and the banner, so it runs after both are built.
        Init();
    }

    protected override void OnStart() =>
        Run(async () =>
        {
            // Lets the first frame finish before the veil begins to lift.
            await Wait.EndOfFrame();
            SceneLoader.Instance.LoadingGradient(false, VeilTime, PlayPlanetAnimation);
        });

    private void Init()
    {
        // The planet's tween brings back its zoom and alpha, and the banner waits for its PopIn.
        rectPlanet.Zoom = nameBanner.Zoom = 0;
        rectPlanet.Group().Alpha = 0;
        // Deleted as the scene is built, not when the message ends, so leaving early with the back
        // key does not keep the trigger.
        Preferences.Delete(PlayerPrefsKey.PLANET_DISCOVERED_TRIGGER + BaseResponse.UserId);
        // The weekly planet introduces itself at the first visit after this.
        if (planet == Planet.vazirorerez)
            Preferences.Set(PlayerPrefsKey.FIRST_TIME_VISIT_VAZIROREREZ + BaseResponse.UserId, 1);
    }

    private void FlyInRocket()
    {
        var edge = Node.Size.X / 2;
        // The rocket starts 200 beyond the left border: with a width of 1920 the edge is 960 and
        // the start is -1160.
        var course = new Node("rocket", Node) { Anchored = new Vector2(-edge - 200, -260) };
        var rocket = RocketPicture.Create(course, 240, default, BaseResponse.RocketId, BaseResponse.RocketColorId);
        rocket.HasFlame = true;
        rocket.Node.Angle = -65;
        // The hover moves the rocket's own node and the flight moves its holder, so the two
        // motions add up instead of fighting over one position.
        rocket.Node.Hover(20);
        // It stops at 620 left of the middle, or nearer on a narrow screen: a width of 1400 gives
        // 700 - 190 = 510. The flight begins under the veil, and its 0.3 + 2 seconds cover the
        // veil and the planet's approach.
        course.AnchoredTo(new Vector2(-MathF.Min(edge - 190, 620), -30), VeilTime + ApproachTime).Ease(Ease.OutCubic);
    }

    private void PlayPlanetAnimation()
    {
        // Set only here, so the back key does not lead to the menu from this scene while the veil
        // is still lifting.
        BackKey.Set(GoToMainMenu);
        // Join runs the fade along with the scaling, so the message comes after 2 seconds, not 4.
        Tween
            .Sequence(this)
            .Append(rectPlanet.ScaleTo(1, ApproachTime).Ease(Ease.InOutCubic))
            .Join(rectPlanet.FadeTo(1, ApproachTime).Ease(Ease.InOutCubic))
            .OnComplete(ShowPartnerMessanger);
    }

    private void ShowPartnerMessanger()
    {
        nameBanner.PopIn(0.3f);
        Effects.Stars(rectPlanet);
        var line = planet switch
        {
            Planet.vazirorerez => "ヴァジロレレズ/talk/discover",
            Planet.dungeon => "ダンジョン/talk/discover",
            _ => "ダンジョン/発見時v2",
        };
        radioMessenger.SetValues([LocalText.Get(line)], BaseResponse.PartnerId);
        // Set before Show, so the end of the message always finds its way to the menu.
        radioMessenger.onFinishedMessage = GoToMainMenu;
        radioMessenger.Show();
    }

    private static void GoToMainMenu()
    {
        // The back key is let go first, so it cannot start a second change of scene during the
        // veil.
        BackKey.Set(null);
        SceneLoader.Instance.LoadingGradient(true, VeilTime, () => SceneLoader.Instance.Replace(SceneName.MAIN_MENU, false));
    }
}

public sealed class DiscoverScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_DISCOVER;

    public override void Build(Node root) => root.Add<Discover>();
}
