/*
 * Fills the root of an unbuilt scene with a picture, a heading and a speaking partner. Build looks
 * the scene up in FarPlanets through Describe, draws from the sky forwards, and takes down the
 * loading covers at the end. The button and the back key both lead to GoBack, which returns to the
 * opener behind a veil.
 */
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI;

/// <summary>Stands where a scene is still to come: what will be there, a friendly word of the partner, and a way back.</summary>
internal static class PlaceholderScreen
{
    /// <summary>
    /// The planet, its glow and its clouds are placed from this point, and the back button takes
    /// its x to stand below them.
    /// </summary>
    private static readonly Vector2 SightAt = new(330, 90);

    /// <summary>
    /// Scenes that have a planet of their own to show; a scene missing here gets the undiscovered
    /// planet and a general heading.
    /// </summary>
    private static readonly Dictionary<Planet, (string Scene, string Art)> FarPlanets = new()
    {
        [Planet.dungeon] = (SceneName.SCENE_DUNGEONMAP, "planets/planet_dungeon"),
        [Planet.taikai] = (SceneName.SCENE_RIVOZORA, "planets/planet_contest"),
    };

    public static void Build(Node root, string name)
    {
        Log.Info($"The scene {name} is not built yet.");
        var (art, title, words) = Describe(name);
        Make.Sky(root);
        ShowSight(root, art);
        Make.Picture(root, "scenery/hills", new Vector2(root.Size.X, 300), new Vector2(0, -390));
        var board = Make.Picture(root, "panels/header_bar", new Vector2(900, 110), new Vector2(0, 455)).Node;
        Make.Text(board, title, 56, new Vector2(820, 84));

        var bubble = Make.Picture(root, "panels/speech_bubble", new Vector2(680, 250), new Vector2(-350, 220)).Node;
        // The bubble is 250 high, so its lower edge lies at -125; the tail at -140 hangs over it,
        // towards the partner below.
        Make.Picture(bubble, "panels/speech_tail", new Vector2(70), new Vector2(-40, -140)).Node.Angle = 180;
        Make.Text(bubble, LocalText.Get(words), 48, bubble.Size - new Vector2(70, 56), new Vector2(0, 4), Make.Ink);
        PartnerFaceController
            .Create(root, PartnerIds.Current, 400, new Vector2(-400, -150))
            .IdleAnimtion(true, EyesDirection.Center);

        Make.Button(
            root,
            "orange",
            LocalText.Get("もどる"),
            new Vector2(460, 140),
            new Vector2(SightAt.X, -400),
            GoBack,
            SEType.Cancel
        );
        BackKey.Set(GoBack);
        // The covers come off last, when the screen is complete and the back key works.
        SceneLoader.Instance.HideAllLoading();
        SceneLoader.Instance.LoadingDungeonCountdown(false);
        SceneLoader.Instance.LoadingVazirorerezCountdown(false);
    }

    /// <returns>A shared picture, the heading, and the key of what the partner says.</returns>
    private static (string Art, string Title, string Words) Describe(string scene)
    {
        // The table is keyed by planet, so it is searched by scene. SCENE_DUNGEONMAP gives the
        // dungeon picture, and the planet's number completes the key of its heading.
        foreach (var (code, planet) in FarPlanets)
            if (planet.Scene == scene)
                return (planet.Art, LocalText.Get($"星/{(int)code}"), "まだとおいほし");
        return ("planets/planet_undiscovered", LocalText.Get("じゅんびちゅう"), "まだとおいほし");
    }

    /// <summary>It floats in its own light, half behind clouds.</summary>
    private static void ShowSight(Node root, string art)
    {
        Make.Ornament(root, "effects/glow", 900, SightAt).Colour = Colour.Hex("#9be4ff").WithAlpha(0.7f);
        // The differing times of 3, 5 and 6 seconds keep the planet and the clouds from swaying in
        // step, and the clouds move in opposite directions.
        Drift(Make.Ornament(root, art, 500, SightAt), new Vector2(0, 24), 3);
        Drift(Make.Ornament(root, "scenery/cloud_1", 330, SightAt + new Vector2(-150, -190)), new Vector2(50, 0), 5);
        Drift(Make.Ornament(root, "scenery/cloud_2", 300, SightAt + new Vector2(220, -90)), new Vector2(-50, 0), 6);
    }

    /// <summary>
    /// Yoyo runs the move back and forth without end, so the image returns to its place instead of
    /// wandering off.
    /// </summary>
    private static void Drift(Image image, Vector2 by, float seconds) =>
        image.Node.MoveBy(by, seconds).Ease(Ease.InOutSine).Loop(Loops.Yoyo);

    private static void GoBack()
    {
        var scenes = SceneLoader.Instance;
        // Cleared first, so that a second press of the back key during the veil doesn't start
        // another return.
        BackKey.Set(null);
        scenes.LoadingGradient(true, 0.3f, scenes.ReturnToOpener);
    }
}
