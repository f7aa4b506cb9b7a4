namespace Brelvox.UI.Premium;

/// <summary>The premium planet: fewer and finer games.</summary>
public sealed class Premium : GamePlanets.GamePlanet
{
    private RadioMessenger radioMessenger = null!;

    protected override int PlanetId => 2;
    protected override string SceneOfPlanet => SceneName.SCENE_PREMIUM;
    protected override string Music => AudioName.BGM_DUVODO;
    protected override int MostGamesForChoice => 3;

    /// <summary>The planet celebrates this stage when it is next opened.</summary>
    public static void SetGameForClearedAnimation(string qtype, int stage, int star) => ClearedGame.Set(true, qtype, (Stage)stage, star);

    protected override void BuildScenery(Node root)
    {
        Make.Cover(root, "sky").Add<Image>().Picture = Make.Art("scenery/sky");
        Make.Cover(root, "stars").Add<Image>(image => (image.Picture, image.Tiled) = (Make.Art("scenery/stars_near"), true));
        var planet = Make.Picture(root, "planets/planet_premium", new Vector2(1900), new Vector2(0, -1040));
        planet.Alpha = 0.55f;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        radioMessenger = RadioMessenger.Create(Node);
    }

    /// <summary>A first visit is greeted; the games can be used meanwhile.</summary>
    protected override Task<bool> WelcomeAsync()
    {
        if (response.is_tutorial)
        {
            radioMessenger.SetValues([LocalText.Get("プレミアム/talk/firstvisit")], BaseResponse.PartnerId);
            radioMessenger.Show();
        }
        return Task.FromResult(false);
    }
}

public sealed class PremiumScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_PREMIUM;

    public override void Build(Node root) => root.Add<Premium>();
}
