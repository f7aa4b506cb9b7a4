/*
 * Runs the weekly game's screen, from fetching its data to starting a stage. OnCreated builds two
 * views on one tall node, layers, and switching between them slides that node by one Climb.
 * OnStart then loads the response, checks it, fills the views through Initialize, lifts the veil
 * and hands over to the first visit sequence. After that a tap on the game leads to today's
 * result, the notice about lives or the stages, and a tap on a stage leads to the game scene.
 */
using Brelvox.UI.Zuvaruvide;

namespace Brelvox.UI.Vazirorerez;

/// <summary>The weekly game's planet: the game stands on the ground, its stages float above the clouds.</summary>
public sealed partial class Vazirorerez : Component
{
    private const string Music = "vazirorerez";
    private const float VeilTime = 0.3f,
        ToggleDuration = 0.5f;

    /// <summary>How far the layers sink between the two views: one screen.</summary>
    private const float Climb = 1080;

    /// <summary>
    /// Y is 0 while the game is in view and -1080 while the stages are.
    /// </summary>
    private Node layers = null!;
    private VazirorerezContentView contentUi = null!;
    private VazirorerezStageView stageUi = null!;
    private PlayerStatus playerStatus = null!;
    private VazirorerezMenuResultPopup resultPopup = null!;
    private VazirorerezMenuOmegaResultPopup omegaResultPopup = null!;
    private NoLifePopup noLifePopup = null!;
    private VazirorerezResponse vazirorerezResponse = new();
    private string qtype = "";
    /// <summary>
    /// ToggleView alone sets it. The slide after the last stage's reveal goes through MoveLayers
    /// and leaves it false.
    /// </summary>
    private bool isInStageView;

    /// <summary>The child has just opened the last stage: the planet celebrates that once.</summary>
    public static bool ShouldPlayOmegaAnimation { get; set; }

    /// <summary>
    /// The content may be taken as present because StartAsync goes no further than its check
    /// without one.
    /// </summary>
    private ZuvaruvideResponse.Stage[] Stages => vazirorerezResponse.content!.stages;

    /// <summary>Today's play, if there was one.</summary>
    private VazirorerezResponse.PlayData? Played => vazirorerezResponse.played is { q_type: not "" } played ? played : null;

    protected override void OnCreated()
    {
        AudioManager.Instance?.PlayBGM(Music);
        layers = Make.Cover(Node, "layers");
        // Twice the height of a view, and centred half a Climb up: on a screen 1080 high it
        // reaches from -540 to 1620 and lies behind both views.
        VazirorerezScenery.Build(Make.Box(layers, "background", Node.Size with { Y = 2 * Climb }, new Vector2(0, Climb / 2)));
        contentUi = new VazirorerezContentView(Make.Box(layers, "content", Node.Size), OnSelectedGame);
        stageUi = new VazirorerezStageView(Make.Box(layers, "stages", Node.Size, new Vector2(0, Climb)), OnSelectedStage);
        Make.BackButton(Node, OnClickedScreenBackButton);
        playerStatus = PlayerStatus.Create(Node);
        resultPopup = VazirorerezMenuResultPopup.Create(Node);
        omegaResultPopup = VazirorerezMenuOmegaResultPopup.Create(Node);
        noLifePopup = NoLifePopup.Create(Node);
        CreateFirstVisitWindows();
    }

    protected override void OnStart() => Run(StartAsync);

    private async Task StartAsync()
    {
        if (!await vazirorerezResponse.GetPlanetContents((int)SpaceResponse.Planets.Planet.vazirorerez))
            return;
        vazirorerezResponse = vazirorerezResponse.NewResponse!;
        var scenes = SceneLoader.Instance;
        // The pattern also fails when the response or its content is null, so this one check
        // covers what the later code takes for granted. The loading screens are hidden first,
        // since the notice has to be seen.
        if (vazirorerezResponse is not { user: not null, content.q_type: not "" })
        {
            scenes.HideAllLoading();
            BackKey.Set(OnClickedBackButton);
            ReportPopup.Create(Node).ShowNotice(LocalText.Get("宇宙/よめない"), OnClickedBackButton);
            return;
        }
        qtype = vazirorerezResponse.content.q_type;
        await scenes.PreLoadAssetBundleGames([qtype]);
        scenes.HideAssetBundleLoader();
        Initialize();
        scenes.LoadingGradient(false, VeilTime, () => Run(PlayFirstVisitSequence));
    }

    private void Initialize()
    {
        BackKey.Set(OnClickedBackButton);
        // The input stays off until the last line of PlayFirstVisitSequence.
        LetAreasTakeInput(false);
        playerStatus.SetValues(vazirorerezResponse.user!);
        playerStatus.Show(false);
        contentUi.SetGame(qtype);
        contentUi.Thumbnail.Initialize(qtype, Stages, Played is not null);
        if (vazirorerezResponse.is_first)
            contentUi.Conceal();
        stageUi.Initialize(Stages, vazirorerezResponse.best_ranking);
        if (!ShouldPlayOmegaAnimation)
            return;
        // The screen opens at the stages, where the reveal takes place. The stages must have been
        // initialized before they are prepared for it.
        layers.Y = -Climb;
        stageUi.PrepareOmegaReveal();
    }

    /// <summary>
    /// The back button hangs on the root node and not on the layers, so this doesn't switch it off.
    /// </summary>
    private void LetAreasTakeInput(bool enable)
    {
        layers.TakeInput(enable);
        playerStatus.Node.TakeInput(enable);
    }

    private bool HasNoLife() => !vazirorerezResponse.user!.HasLife;

    private void OnSelectedGame()
    {
        // Today's play is looked at before the lives, so a child who has none left can still see
        // the result.
        if (Played is { } played)
            ShowResult(played);
        else if (HasNoLife())
            ShowNoLifePopup();
        else
            ToggleView(toStages: true);
    }

    private void ShowResult(VazirorerezResponse.PlayData played)
    {
        if (played.stage == (int)Stage.ex_veryhard)
        {
            omegaResultPopup.SetValues(played.q_type, played.rating, played.score, played.best_score, played.ranking);
            omegaResultPopup.ShowWithBackKey();
            return;
        }
        // If two stages share the number the last one counts, and if none has it the target is 0.
        var targetScore = Stages.LastOrDefault(stage => stage.number == played.stage)?.target_score ?? 0;
        resultPopup.SetValues(played.stage, played.q_type, played.rating, played.score, played.before_best_score, targetScore);
        resultPopup.ShowWithBackKey();
    }

    private void ShowNoLifePopup()
    {
        var user = vazirorerezResponse.user!;
        noLifePopup.SetValues(user.partner_id, user.week_life, noLifePopup.Hide);
        noLifePopup.ShowWithBackKey();
    }

    private void ToggleView(bool toStages)
    {
        // This stops the whole screen, back button included, so a second tap can't start another
        // slide halfway.
        Node.TakeInput(false);
        isInStageView = toStages;
        MoveLayers(toStages).OnComplete(() => Node.TakeInput(true));
    }

    private Tween MoveLayers(bool toStages) => layers.MoveYTo(toStages ? -Climb : 0, ToggleDuration).Ease(Ease.InCubic);

    private void OnSelectedStage(int stageNum)
    {
        BackKey.Set(null);
        // The input isn't given back, because the scene is replaced once the stages have shrunk
        // away. The game has to be set before that, as the next scene is the one that plays it.
        Node.TakeInput(false);
        AudioManager.Instance?.StopBGM();
        AudioManager.Instance?.PlaySE(AudioName.SE_START_GAME);
        stageUi
            .ShrinkAway()
            .OnComplete(() =>
            {
                AnalyticsManager.Instance?.LogSelectContent("vazirorerez", qtype);
                GameLoader.SetGame(qtype, (Stage)stageNum, BaseResponse.IsLefty, false);
                SceneLoader.Instance.LoadingVazirorerezCountdown(true);
                SceneLoader.Instance.Replace(SceneName.SCENE_GAME, false);
            });
    }

    /// <summary>Unlike the back key, it first comes down from the stages.</summary>
    private void OnClickedScreenBackButton()
    {
        if (isInStageView)
            ToggleView(toStages: false);
        else
            OnClickedBackButton();
    }

    /// <summary>
    /// Serves the back key and the notice about unreadable data, and the screen's button too when
    /// the game is in view.
    /// </summary>
    private static void OnClickedBackButton()
    {
        BackKey.Set(null);
        SceneLoader.Instance.LoadingGradient(true, VeilTime, SceneLoader.Instance.GoBackToPreviousScene);
    }
}

public sealed class VazirorerezScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_VAZIROREREZ;

    public override void Build(Node root) => root.Add<Vazirorerez>();
}
