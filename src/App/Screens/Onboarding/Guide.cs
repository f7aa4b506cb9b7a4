/*
 * Plays the partner's greeting as a chain in which each step starts the next when it ends.
 * OnCreated builds the scene, and OnStart lifts the veil and begins AppearAnim. PartnerTalkingAnim
 * follows, then EnterAnim after the last message, and GoToMainMenu at the end. All steps move the
 * same rectDrone, so an endless movement must be stopped before the next step, and a callback that
 * is left out would halt the chain.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.Guide;

/// <summary>The chosen partner flies in, greets the child by name, and flies ahead to the planet of games.</summary>
public sealed class Guide : Component
{
    private const float FlightTime = 1.5f,
        Tilt = 10,
        TiltTime = 0.5f,
        VeilTime = 0.3f;

    private static readonly Vector2 Destination = new(280, 150);

    private RadioMessenger radioMessenger = null!;
    private Node rectDrone = null!;
    /// <summary>
    /// The hovering during the talk, kept so that EnterAnim can end it.
    /// </summary>
    private Tween? seqDrone;

    protected override void OnCreated()
    {
        // Takes away the back key's action while the scene plays.
        BackKey.Set(null);
        Scenery.Sky(Node);
        Effects.Sparkles(Node);
        Make.Rays(Node, 900, Destination, secondsPerTurn: 40).Node.Group().Alpha = 0.5f;
        Scenery.Prop(Node, "planets/planet_main", 600, Destination);
        Planet("planet_dungeon", 180, -0.84f, 370);
        Planet("planet_contest", 150, 0.88f, 410);
        Planet("planet_weekly", 130, -0.86f, -90);
        Planet("planet_premium", 150, 0.88f, -100);
        // The partner waits at the large planet with no size, so in AppearAnim it seems to come
        // out of there.
        rectDrone = Scenery.Drone(Node, BaseResponse.PartnerId, 500, Destination);
        rectDrone.Zoom = 0;
        radioMessenger = RadioMessenger.Create(Node);
    }

    protected override void OnStart() =>
        After(
            0.2,
            () =>
            {
                AudioManager.Instance?.PlayBGM(AudioName.BGM_SPACE);
                // The veil is lifted first, and the flight begins only when it is gone, so none of
                // it is missed.
                SceneLoader.Instance.LoadingGradient(false, VeilTime, AppearAnim);
            }
        );

    private static void GoToMainMenu()
    {
        var scenes = SceneLoader.Instance;
        // The menu replaces this scene only once the veil has closed, so the change isn't seen.
        scenes.LoadingGradient(
            true,
            VeilTime,
            () =>
            {
                scenes.AddToPreviousSceneList(SceneName.SCENE_START);
                scenes.AddToPreviousSceneList(SceneName.MAIN_MENU);
                scenes.ShowAssetBundleLoader();
                scenes.Replace(SceneName.MAIN_MENU, false);
            }
        );
    }

    /// <summary>
    /// The time of the hovering grows with the planet: 180 gives 2.25 and 130 gives 1.625, so
    /// planets of different sizes don't move in step.
    /// </summary>
    private void Planet(string name, float size, float across, float y) =>
        Scenery.Prop(Node, "planets/" + name, size, new Vector2(Scenery.Across(across), y)).Node.Hover(20, size / 80);

    private void Wobble(params float[] angles)
    {
        // The turns follow one another in a sequence of their own, beside the flight. Four angles
        // take 2 seconds, half a second longer than the flight; two take 1 second. A list that
        // ends with 0 leaves the partner upright.
        var wobble = Tween.Sequence(rectDrone);
        foreach (var angle in angles)
            wobble.Append(rectDrone.TurnTo(angle, TiltTime));
    }

    private void AppearAnim()
    {
        Wobble(Tilt, -Tilt, Tilt, 0);
        // Append starts the first movement and Join adds the others to it, so fading, growing and
        // flying all take the same 1.5 seconds.
        Tween
            .Sequence(Node)
            .Append(rectDrone.FadeTo(1, FlightTime).From(0))
            .Join(rectDrone.ScaleTo(1, FlightTime))
            .Join(rectDrone.AnchoredTo(new Vector2(-290, 110), FlightTime).Ease(Ease.OutBack))
            .OnComplete(PartnerTalkingAnim);
    }

    private void PartnerTalkingAnim()
    {
        string[] messages =
        [
            LocalText.Get("オンボーディング/talk/partnerselectioncompleted/1", BaseResponse.Nickname),
            LocalText.Get("オンボーディング/talk/partnerselectioncompleted/2"),
        ];
        radioMessenger.SetValues(messages, BaseResponse.PartnerId, isSkippable: false);
        // Set before Show, so the end of the messages finds its action.
        radioMessenger.SetOnFinishedMessage(EnterAnim);
        radioMessenger.Show();
        seqDrone = rectDrone.Hover(30, FlightTime, Ease.InOutQuad);
    }

    private void EnterAnim()
    {
        // The hovering changes the partner's position as well, so it would disturb the flight back
        // to the planet.
        seqDrone?.Kill();
        Wobble(Tilt, -Tilt);
        Tween
            .Sequence(Node)
            .Append(rectDrone.FadeTo(0, FlightTime).Ease(Ease.OutCubic))
            .Join(rectDrone.ScaleTo(0, FlightTime).Ease(Ease.OutCubic))
            .Join(rectDrone.AnchoredTo(Destination, FlightTime).Ease(Ease.OutCubic))
            .OnComplete(GoToMainMenu);
    }
}

public sealed class GuideScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_GUIDE;

    /// <summary>
    /// Adding the component is enough: its OnCreated and OnStart set the chain going.
    /// </summary>
    public override void Build(Node root) => root.Add<Guide>();
}
