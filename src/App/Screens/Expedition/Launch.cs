/*
 * Plays the departure as one chain of steps. OnStart begins the music and lifts the veil, which
 * leads to OfferGates; there the gates open, the partner talks, and the gates receive their tap
 * handlers. Choose locks the gates, lets the partner talk again, flies the drone into the chosen
 * one and leaves for the main menu. The choice changes the animation but not the destination.
 */
namespace Brelvox.UI.Menu;

/// <summary>The partner leaves on an expedition through the warp gate that the child picks. Both gates lead to the same find.</summary>
public sealed class Launch : ExpeditionScene
{
    private const string Talks = "あいさつ/talk/expedition/";
    private const float HillsHeight = 300;

    private WarpGate[] gates = [];
    private Node gateLayer = null!;
    private bool isTutorial;

    /// <summary>The play under way starts an expedition: leaving it leads here.</summary>
    public static bool IsExpedition { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        var canvas = World.Current.CanvasSize;
        // Puts the hills on the lower edge: on a canvas 1080 high the centre lies at -390, so the
        // picture reaches from -540 to -240.
        Make.Picture(Node, "scenery/hills", canvas with { Y = HillsHeight }, new Vector2(0, (HillsHeight - canvas.Y) / 2));
        gateLayer = Make.Cover(Node, "gates");
        // The gates move apart with the width, up to 560: a canvas 1600 wide gives 480, one 1920
        // wide would give 576 and is held at 560.
        var aside = MathF.Min(canvas.X * 0.3f, 560);
        gates =
        [
            WarpGate.Create(gateLayer, "green", Colour.Hex("#a9f59a"), new Vector2(-aside, 90)),
            WarpGate.Create(gateLayer, "blue", Colour.Hex("#7fd6ff"), new Vector2(aside, 90)),
        ];
        CreateDrone(new Vector2(0, 20));
        // Outside the gates' layer, which takes no taps during the second talk.
        radioMessenger = RadioMessenger.Create(Node);
    }

    protected override void OnStart() =>
        Run(async () =>
        {
            await StartMusic();
            // Kept in a field, so that OnStart and Choose act on the same answer.
            isTutorial = TutorialStatus.Progress != TutorialStatus.Status.None;
            if (isTutorial)
            {
                AnalyticsManager.Instance?.LogEvent(AnalyticsActions.TUTORIAL, "progress", "show_launch");
                AnalyticsManager.Instance?.SetProperty("is_tutorial", "False");
            }
            SceneLoader.Instance.LoadingGradient(false, VeilTime, OfferGates);
            // The trigger is stored per user and goes as soon as the scene opens, so it is spent
            // even if the child leaves before picking a gate.
            Preferences.Delete(PlayerPrefsKey.EXPEDITION_TRIGGER + BaseResponse.UserId);
            ShowDrone();
        });

    /// <summary>
    /// The flag is static and outlives the scene; left on, it would lead the next play here too.
    /// </summary>
    protected override void OnDestroyed() => IsExpedition = false;

    private void OfferGates() =>
        Run(async () =>
        {
            foreach (var gate in gates)
                gate.Open();
            await Talk("1", "2", "3");
            // Handlers are given after the talk has ended, so a choice cannot cut into it.
            foreach (var gate in gates)
                gate.Invite(() => Run(() => Choose(gate)));
        });

    private async Task Choose(WarpGate chosen)
    {
        // Locks both gates at once, so that a second tap cannot start a second flight.
        gateLayer.TakeInput(false);
        foreach (var gate in gates)
            gate.Settle(isChosen: gate == chosen);
        if (isTutorial)
            AnalyticsManager.Instance?.LogEvent(AnalyticsActions.DAY_ONE_PLAYS_COMPLETION);
        await Talk("selectedwarp/1", BaseResponse.IsWeekLimit ? "selectedwarp/2/weeklimit" : "selectedwarp/2/daylimit");
        // The gates' layer covers the whole node, so a gate's position serves for the drone as
        // well.
        await FlyInto(chosen.Node.Anchored);
        SceneLoader.Instance.LoadingGradient(true, VeilTime, GoToMainMenu);
    }

    private Task Talk(params string[] keys) =>
        radioMessenger.Say([.. keys.Select(key => LocalText.Get(Talks + key))], isSkippable: false);

    /// <summary>
    /// The flight takes 2 seconds. Fading and shrinking start at 1.5 and last until 2.5, so the
    /// drone vanishes in the gate just after it arrives.
    /// </summary>
    private Sequence FlyInto(Vector2 gate)
    {
        // The hovering also moves the drone's height and would work against the flight.
        seqDrone?.Kill();
        return Tween
            .Sequence(rectDrone)
            .Append(rectDrone.AnchoredTo(gate, 2).Ease(Ease.InBack))
            .Insert(1.5f, rectDrone.FadeTo(0.5f, 1).Ease(Ease.Linear))
            .Insert(1.5f, rectDrone.ScaleTo(0, 1).Ease(Ease.Linear))
            .Insert(1.8f, rectDrone.SpinTo(-300, 0.5f).Ease(Ease.Linear))
            .Call(1.5f, () => AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_MENU_WARP));
    }

    private static void GoToMainMenu()
    {
        TutorialStatus.Progress = TutorialStatus.Status.None;
        var scenes = SceneLoader.Instance;
        // With the list rebuilt, going back from the menu leads to the start scene and not into
        // the launch again.
        scenes.ClearPreviousSceneList();
        scenes.AddToPreviousSceneList(SceneName.SCENE_START);
        scenes.Replace(SceneName.MAIN_MENU, true);
    }
}

public sealed class LaunchScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_LAUNCH;

    public override void Build(Node root) => root.Add<Launch>();
}
