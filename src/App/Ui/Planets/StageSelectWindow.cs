/*
 * Fills the card of a StageWindow with a game's stages and lives, and starts a play when a tapped
 * stage passes the checks. SetValues hands the grid an action that carries the values of that
 * call, so taps are judged by those lives until SetValues runs again.
 */
namespace Brelvox.UI;

/// <summary>Where a play is started from a planet: the game, its stages, and the lives.</summary>
public sealed class StageSelectWindow : StageWindow
{
    private StageGridController stageGridController = null!;
    private LifeDisplay lives = null!;

    public bool isFreePlay { get; set; }

    public static StageSelectWindow Create(Node parent) => Create<StageSelectWindow>(parent);

    public static bool HasLife(IReadOnlyList<int> lifeStatuses, bool isWeekLimit, int weekLife) =>
        Lives.HasLife(lifeStatuses, isWeekLimit, weekLife);

    public void SetValues(
        string qtype,
        string kind,
        IReadOnlyList<ZuvaruvideResponse.Stage> stages,
        IReadOnlyList<int> lifeStatuses,
        bool isWeekLimit,
        int weekLife,
        bool isLefty
    )
    {
        // Reset on each call, so a caller who wants a free play sets it after SetValues; it is
        // read at the tap.
        isFreePlay = false;
        Card.Set(qtype, ZuvaruvideResponse.Content.GetKindIndex(kind));
        stageGridController.SetStages(
            stages,
            stage =>
                OnSelectedStage(
                    qtype,
                    kind,
                    stage.number,
                    stage.is_locked,
                    stage.can_play,
                    lifeStatuses,
                    isWeekLimit,
                    weekLife,
                    isLefty
                )
        );
        lives.Set(lifeStatuses, isWeekLimit, weekLife);
    }

    public void OnSelectedStage(
        string qtype,
        string kind,
        int stageNum,
        bool isLocked,
        bool canPlay,
        IReadOnlyList<int> lifeStatuses,
        bool isWeekLimit,
        int weekLife,
        bool isLefty
    )
    {
        // The grid lets some locked stages be tapped, so they are turned away here. Without a week
        // limit, lives of [0, 2] end here too, as only a 1 counts.
        if (isLocked || !canPlay || !HasLife(lifeStatuses, isWeekLimit, weekLife))
            return;
        TutorialReports.GameStarted(qtype);
        AnalyticsManager.Instance?.LogSelectContent(Scenes.Current == SceneName.SCENE_PREMIUM ? "premium" : "zuvaruvide", qtype);
        BaseResponse.PrevStarCount = BaseResponse.CurrentUser?.star ?? 0;
        StartPlay(qtype, (Stage)stageNum, ZuvaruvideResponse.Content.GetKindIndex(kind), isLefty, isFreePlay);
    }

    protected override void OnCreated()
    {
        // The base creates Card, which everything below is attached to.
        base.OnCreated();
        stageGridController = StageGridController.Create(Card.Footer, new Vector2(0, 15));
        var corner = Make.Picture(
            Card.Main,
            "panels/header_bar",
            new Vector2(270, 100),
            new Vector2(Card.Main.Size.X / 2 - 165, 455)
        ).Node;
        lives = new LifeDisplay(corner, 70, Vector2.Zero);
    }
}
