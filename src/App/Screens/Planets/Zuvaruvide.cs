namespace Brelvox.UI.Zuvaruvide;

/// <summary>The main game planet.</summary>
public sealed class Zuvaruvide : GamePlanets.GamePlanet
{
    protected override int PlanetId => 1;
    protected override string SceneOfPlanet => SceneName.SCENE_ZUVARUVIDE;
    protected override string Music => AudioName.BGM_ZUVARUVIDE;
    protected override int MostGamesForChoice => 7;

    /// <summary>The planet celebrates this stage when it is next opened.</summary>
    public static void SetGameForClearedAnimation(string qtype, int stage, int star) => ClearedGame.Set(false, qtype, (Stage)stage, star);

    protected override void BuildScenery(Node root)
    {
        Make.Cover(root, "sky").Add<Image>().Picture = Make.Art("scenery/sky_dawn");
        Make.Picture(root, "scenery/cloud_1", new Vector2(360, 180), new Vector2(-520, 330)).Node.MoveXTo(-440, 14).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        Make.Picture(root, "scenery/cloud_2", new Vector2(300, 150), new Vector2(560, 250)).Node.MoveXTo(640, 18).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
        var meadow = new Node("meadow", root) { AnchorMin = Vector2.Zero, AnchorMax = new Vector2(1, 0), Pivot = new Vector2(0.5f, 0), SizeDelta = new Vector2(0, 420) };
        meadow.Add<Image>().Picture = Make.Art("scenery/meadow");
    }

    protected override async Task<bool> WelcomeAsync()
    {
        if (!IsInTutorial) return false;
        await Node.GetOrAdd<ZuvaruvideTutorialController>().StartTutorial(gameGridController, gameGridCanvasGroup);
        if (Menu.Launch.IsExpedition) TutorialStatus.Progress = TutorialStatus.Status.None;
        return false;
    }
}

public sealed class ZuvaruvideScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_ZUVARUVIDE;

    public override void Build(Node root) => root.Add<Zuvaruvide>();
}
