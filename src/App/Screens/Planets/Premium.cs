using Brelvox.UI.GamePlanets;
using Brelvox.UI.Start;

namespace Brelvox.UI.Premium;

/// <summary>The premium planet: fewer and finer games.</summary>
public sealed class Premium : GamePlanet
{
    protected override SpaceResponse.Planets.Planet Code => SpaceResponse.Planets.Planet.premium;

    protected override string Music => AudioName.BGM_DUVODO;

    protected override int MostGamesForChoice => 3;

    /// <summary>The planet celebrates this stage when it is next opened.</summary>
    public static void SetGameForClearedAnimation(string qtype, int stage, int star) =>
        ClearedGame.Set(true, qtype, (Stage)stage, star);

    protected override void BuildScenery(Node root) => PlanetScenery.BuildPremium(root);

    protected override void Init()
    {
        base.Init();
        if (Reply.contents.Length == 0 && !Reply.is_tutorial)
            TellWhyItIsEmpty();
        if (!Reply.is_tutorial)
            return;
        var radioMessenger = RadioMessenger.Create(Foreground);
        // Only its window takes taps: the games can be used meanwhile.
        radioMessenger.Get<HitArea>()!.CatchesPointer = false;
        radioMessenger.SetValues([LocalText.Get("プレミアム/talk/firstvisit")], BaseResponse.PartnerId);
        radioMessenger.Show();
    }

    /// <summary>The rocket flies here also before the child has the stars for it.</summary>
    private void TellWhyItIsEmpty()
    {
        var sign = Make.Picture(Foreground, "panels/panel_cream", new Vector2(1240, 320), new Vector2(0, 130)).Node;
        Scenery.Partner(sign, PartnerIds.Current, 300, new Vector2(-440, 14), EyesDirection.Right);
        Make.Text(sign, LocalText.Get("プレミアム/まだゲームがない"), 48, new Vector2(820, 230), new Vector2(160, 6), Make.Brown);
    }
}

public sealed class PremiumScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_PREMIUM;

    public override void Build(Node root) => root.Add<Premium>();
}
