/*
 * Runs a screen of game tiles, from the request to the window that a tap opens. OnCreated builds
 * scenery, shelf and windows before there is an answer; OnStart then runs StartAsync, which asks
 * the server, lets the subclass judge the reply in CheckReply, fills the shelf through Init and
 * plays the animations one after another. A tap rests the shelf and goes to OnSelectedGame, which
 * picks the window from the state of that game. These steps share Reply: Reload swaps it and runs
 * Init again, so Init must clear what it built before.
 */
using Brelvox.UI.Menu;
using Brelvox.UI.SeasonalDesign;
using Brelvox.UI.Zuvaruvide;
using UI.Common;

namespace Brelvox.UI.GamePlanets;

/// <summary>A planet full of games: a tile for each, the way into a play, and what the child sees on coming back.</summary>
public abstract partial class GamePlanet : Component
{
    protected const float VeilTime = 0.3f;

    /// <summary>After a tap the tiles rest so long, so that a second tap opens no second window.</summary>
    private const double RestSeconds = 1;

    private StageSelectWindow stageSelectWindow = null!;
    private NoLifePopup noLifePopup = null!;
    private NormalResultNoAnimPopup resultPopup = null!;
    private RocketResultPopup rocketResultPopup = null!;
    private Label textDateBoard = null!;
    private PlayerStatus playerStatus = null!;

    protected GameShelf Shelf { get; private set; } = null!;

    /// <summary>Before the tiles and behind the windows.</summary>
    protected Node Foreground { get; private set; } = null!;

    protected ZuvaruvideResponse Reply { get; private set; } = new();

    /// <summary>
    /// Its number goes to the server with the request for the planet's contents, and it is the key
    /// under which Init looks up the game added last.
    /// </summary>
    protected abstract SpaceResponse.Planets.Planet Code { get; }

    protected abstract string Music { get; }

    /// <summary>With more games the tile to choose a further one goes away.</summary>
    protected abstract int MostGamesForChoice { get; }

    /// <summary>What the back key does after the stage window or a past result was open.</summary>
    protected virtual Action? BackKeyAfterWindow => OnClickedBackButton;

    private bool IsPremium => Code == SpaceResponse.Planets.Planet.premium;

    public static void OnClickedBackButton() =>
        SceneLoader.Instance.LoadingGradient(true, VeilTime, SceneLoader.Instance.GoBackToPreviousScene);

    /// <summary>
    /// A missing user counts as having no life, so a false result also proves that Reply.user is
    /// there.
    /// </summary>
    public bool HasNoLife() => Reply.user?.HasLife != true;

    /// <summary>
    /// The order of the checks decides. A finished game shows its result even when no life is left,
    /// and a tile without play data opens the choice of games before lives are looked at. Lives
    /// matter just for a game that is still to be played.
    /// </summary>
    public void OnSelectedGame(ZuvaruvideResponse.Content content)
    {
        if (content.played is null)
            ShowGameSelectionView();
        else if (!string.IsNullOrEmpty(content.played.q_type))
            ShowResultView(content.played);
        else if (HasNoLife())
            ShowNoLifePopup();
        else if (string.IsNullOrEmpty(content.q_type))
            ShowGameSelectionView();
        else
            ShowStageSelectView(content);
    }

    /// <summary>Asks the server again, and shows the planet as it is now.</summary>
    public async Task Reload()
    {
        var request = new ZuvaruvideResponse();
        // When the request fails, the old Reply and its tiles stay as they are.
        if (!await BlackFader.During(() => request.GetPlanetContents((int)Code)))
            return;
        Reply = request.NewResponse!;
        Init();
    }

    protected abstract void BuildScenery(Node root);

    /// <summary>Runs when the server has answered.</summary>
    /// <returns>False when the scene is being left instead.</returns>
    protected virtual Task<bool> CheckReply() => Task.FromResult(true);

    /// <summary>Runs when the planet is on screen and has celebrated.</summary>
    protected virtual Task Welcome() => Task.CompletedTask;

    protected override void OnCreated()
    {
        // The order of creation is the order of depth: Foreground is made after the shelf and
        // before the windows, and so lies between them.
        BuildScenery(Node);
        Shelf = GameShelf.Create(Node);
        var board = Make.Picture(Node, "panels/header_bar", new Vector2(680, 100), new Vector2(0, 460));
        if (!IsPremium)
            board.InSlot(DesignTemplete.Target.ZuvaruvideBoard);
        textDateBoard = Make.Text(board.Node, "", 48, new Vector2(600, 76));
        Make.BackButton(Node, OnClickedBackButton);
        playerStatus = PlayerStatus.Create(Node);
        Foreground = Make.Cover(Node, "foreground");
        Foreground.Add<Layer>();
        gameSelectionView = GameSelectionView.Create(Node);
        gameDecisionView = GameDecisionView.Create(Node);
        ListenToChoice();
        stageSelectWindow = StageSelectWindow.Create(Node);
        resultPopup = NormalResultNoAnimPopup.Create(Node);
        rocketResultPopup = new RocketResultPopup(Node);
        noLifePopup = NoLifePopup.Create(Node);
        AudioManager.Instance?.PlayBGM(Music);
        // Until Init has an answer to show, the back key has no action here; the back button on
        // the screen has its handler already.
        BackKey.Set(null);
    }

    protected override void OnStart() => Run(StartAsync);

    /// <summary>Shows what the server said.</summary>
    protected virtual void Init()
    {
        BackKey.Set(OnClickedBackButton);
        textDateBoard.Text = LocalText.Get(
            "ジンドトピア/{0}のもんだい",
            Converter.ShowDate(Reply.date, isChild: true, isShort: true)
        );
        if (Reply.user is { } user)
        {
            playerStatus.SetValues(user);
            playerStatus.Show(false);
        }
        // Peek leaves the note in place, because PlayStageClearAnimation reads it again after Init
        // and forgets it there.
        var cleared = ClearedGame.Peek(IsPremium)?.Qtype;
        var added = SelectedContentQtypes.GetValueOrDefault(Code);
        // After a Reload the tiles of the former answer are still here and would stand beside the
        // new ones.
        Shelf.Grid.Clear();
        foreach (var content in Reply.contents)
        {
            Shelf.Grid.AddGameElement(
                content,
                content.q_type == cleared,
                () =>
                {
                    Shelf.Rest(RestSeconds);
                    OnSelectedGame(content);
                }
            );
            if (content.q_type == added)
                Shelf.TileOf(added)?.ToZeroScale();
        }
        PrepareGameSelection();
        // Arrange counts the grid's children to find rows and zoom, so it comes last. A game to
        // celebrate is scrolled into view before one that was just added; with neither, the shelf
        // isn't scrolled.
        Shelf.Arrange(inView: cleared ?? added);
    }

    private async Task StartAsync()
    {
        var request = new ZuvaruvideResponse();
        if (!await request.GetPlanetContents((int)Code))
            return;
        Reply = request.NewResponse!;
        // This comes before the games are loaded and the veil lifts: on false another scene is
        // taking over, and nothing more may be built here.
        if (!await CheckReply())
            return;
        var scenes = SceneLoader.Instance;
        if (Reply.contents.Length > 0)
            await scenes.PreLoadAssetBundleGames(Reply.GetAllQTypes());
        scenes.HideAssetBundleLoader();
        var isUncovered = false;
        scenes.LoadingGradient(false, VeilTime, () => isUncovered = true);
        AnalyticsManager.Instance?.SetProperty("star", $"{Reply.user?.star ?? 0}");
        // Init fills the shelf while the veil is still lifting, so the child doesn't look at an
        // empty one. The animations wait for the veil's callback, or their start would be hidden.
        Init();
        await Wait.Until(() => isUncovered);
        await PlayStageClearAnimation();
        await PlayGameSelectedAnimation();
        await Welcome();
        if (Launch.IsExpedition)
            scenes.LoadingGradient(true, VeilTime, () => scenes.Replace(SceneName.SCENE_LAUNCH, false));
    }

    private void ShowResultView(ZuvaruvideResponse.PlayData playData)
    {
        resultPopup.Show();
        resultPopup.SetValues(playData);
        resultPopup.LendBackKey(BackKeyAfterWindow);
        resultPopup.onPopupOpened += () => Run(ShowRocketProgress);
    }

    private async Task ShowRocketProgress()
    {
        // The rocket may change while its popup is shown, so the id is kept from before and the
        // status is redrawn on a difference.
        var rocketBefore = BaseResponse.RocketId;
        await RocketResultPopup.ChackAndShow(rocketResultPopup);
        if (BaseResponse.RocketId != rocketBefore)
            playerStatus.ShowRocket(BaseResponse.RocketId, BaseResponse.RocketColorId);
    }

    private void ShowNoLifePopup()
    {
        noLifePopup.Show();
        // Without a user the week counts as having one life left, which gives the text for today;
        // a 0 would announce the end of the week.
        noLifePopup.SetValues(Reply.user?.partner_id ?? 1, Reply.user?.week_life ?? 1, noLifePopup.Hide);
        noLifePopup.LendBackKey(OnClickedBackButton);
    }

    private void ShowStageSelectView(ZuvaruvideResponse.Content content)
    {
        // OnSelectedGame comes here after HasNoLife was false, which it can't be without a user.
        var user = Reply.user!;
        stageSelectWindow.SetValues(
            content.q_type,
            content.kind,
            content.stages,
            user.life,
            user.is_week_limit,
            user.week_life,
            BaseResponse.IsLefty
        );
        stageSelectWindow.SetClickedBackButton(stageSelectWindow.Hide);
        // While the window is open the back key closes the window instead of leaving the planet;
        // closing hands the key on to BackKeyAfterWindow.
        stageSelectWindow.SetOnWindowOpened(() => BackKey.Set(stageSelectWindow.Hide));
        stageSelectWindow.SetOnWindowClosed(() => BackKey.Set(BackKeyAfterWindow));
        stageSelectWindow.Show();
        TutorialReports.StageSelectShown();
    }

    /// <summary>A child who leaves meanwhile sees it the next time.</summary>
    private async Task PlayStageClearAnimation()
    {
        if (ClearedGame.Peek(IsPremium) is not { } cleared)
            return;
        Node.TakeInput(false);
        // Stages count from 1 here: of three stages, stage 3 is the last. A game that is no longer
        // on the planet gets no celebration, but its note is forgotten all the same.
        if (
            Array.Find(Reply.contents, content => content.q_type == cleared.Qtype) is { } content
            && Shelf.TileOf(cleared.Qtype) is { } tile
        )
            await Celebrate(tile, cleared.Stars, isLastStage: content.stages.Length == (int)cleared.Stage);
        ClearedGame.Forget(IsPremium);
        Node.TakeInput(true);
    }

    /// <summary>The game just played shows its new stars; all others step back meanwhile.</summary>
    private async Task Celebrate(GameGridElement played, int stars, bool isLastStage)
    {
        const int AllStars = 3;
        var others = Shelf.Grid.GetGameElementsDir().Values.Where(tile => tile != played).ToList();
        others.ForEach(tile => tile.ToDark(0.5f));
        await Wait.Seconds(0.5);
        await played.PlayAppealAnimation();
        await Wait.Seconds(0.3);
        // The stars start 0.3 seconds apart. Two stars take 0.6 seconds and then a pause of 0.2,
        // as the larger animations below need all three.
        for (var i = 0; i < stars; i++)
        {
            played.PlayStarAnimation(i, 0.4f);
            await Wait.Seconds(0.3);
        }
        if (stars != AllStars)
            await Wait.Seconds(0.2);
        else if (isLastStage)
            await played.PlayCompletedAnimation();
        else
            await played.PlayStageClearAnimation();
        // After midnight it is a new day's game again.
        if (played.IsPlayed)
            played.ToDark(0.5f, force: true);
        // The played tile isn't among the others, so it stays dark if it was darkened above.
        others.ForEach(tile => tile.ToNatural(0.25f));
        await Wait.Seconds(0.25);
    }
}
