/*
 * Loads the child's dungeon from the server, lays its towers out in a scrolling row and plays what
 * the last play changed. OnCreated makes the screen under a blocker; StartAsync then sends an
 * unsent report again, fetches the response, builds the towers and lifts the loading veil, and
 * OnLoadFinished runs the shows before taps are let in. What a play changed reaches the map
 * through static properties, which BuildTowers and ShowWhatHasChanged use up. A tapped tower comes
 * back through OnTowerSelect, which picks one of three popups.
 */
using Brelvox.Models.Dungeon;
using Brelvox.UI.GamePlanets;
using Brelvox.UI.Menu;
using Brelvox.UI.Zuvaruvide;

namespace Brelvox.UI.Dungeon;

public sealed class DungeonMapScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_DUNGEONMAP;

    public override void Build(Node root) => root.Add<DungeonMap>();
}

/// <summary>The dungeon planet: a row of towers in a landscape. After a play the tower grows, and a new one may arrive.</summary>
public sealed class DungeonMap : Component
{
    public const string Music = "dungeon_map";

    private const float TimeToSettle = 0.1f,
        VeilTime = 0.3f,
        Margin = 70;

    private DungeonMapResponse response = null!;
    private DungeonLandscape landscape = null!;
    private ScrollView scrollView = null!;
    private PlayerStatus playerStatus = null!;
    private RadioMessenger radioMessenger = null!;
    private DungeonMapPopup popup = null!;
    private NoLifePopup noLifePopup = null!;

    /// <summary>The towers with all that stands around them. It reaches below the screen, so that it can shake.</summary>
    private Node ground = null!;
    private Node screenBlocker = null!;

    /// <summary>The tower in which the last play won rooms, as game and number: "rivermaze2". The map that shows it clears this.</summary>
    public static string? OldPlayQtype { get; private set; }

    /// <summary>Its rooms before that play.</summary>
    public static int OldPlayCount { get; private set; } = -1;

    /// <summary>The tower that the last play unlocked.</summary>
    public static string? NewQtype { get; set; }

    /// <summary>
    /// Needs the response that StartAsync stores; the blocker keeps taps off the towers until then.
    /// </summary>
    private BaseResponse.UserInfo User => response.user!;

    /// <summary>
    /// The number follows the name without a separator, as in the key that BuildTowers makes from a
    /// record. That comparison ignores case.
    /// </summary>
    public static void SetPlayed(string qtype, int dungeonNum, int lastCount) =>
        (OldPlayQtype, OldPlayCount) = (qtype.ToLowerInvariant() + dungeonNum, lastCount);

    /// <summary>Another child's towers bear the same names.</summary>
    public static void ForgetLastPlay() => (OldPlayQtype, OldPlayCount, NewQtype) = (null, -1, null);

    public bool HasNoLife() => !User.HasLife;

    public void OnBack()
    {
        // Cleared first, so that the key doesn't call this again while the map is being left.
        BackKey.Set(null);
        GamePlanet.OnClickedBackButton();
    }

    /// <summary>
    /// The lack of a life comes first, so even a cleared tower then shows the no-life popup. With a
    /// life, 10 of 10 rooms lead to the offer to reset, and 9 of 10 to the preview of room 10.
    /// </summary>
    public void OnTowerSelect(TowerChoice tower)
    {
        if (HasNoLife())
        {
            noLifePopup.SetValues(User.partner_id, User.week_life, noLifePopup.Hide);
            noLifePopup.LendBackKey(OnBack);
            noLifePopup.Show();
        }
        else if (tower.PlayCount == tower.TotalCount)
            popup.OpenClearedPopup(tower);
        else
            popup.OpenPreview(tower, BaseResponse.IsLefty);
    }

    public void ShakeMountains(float duration) => landscape.ShakeMountains(duration);

    public void ShakeGrass(float duration)
    {
        ground.ShakePosition(new Vector2(0, 40), duration).Ease(Ease.InOutSine);
        landscape.ShakeGrass(duration);
    }

    protected override void OnCreated()
    {
        landscape = new DungeonLandscape(Node);
        scrollView = Make.Box(Node, "towers", World.Current.CanvasSize)
            .Add(new ScrollView { Horizontal = true, Vertical = false });
        scrollView.Scrolled += () => landscape.OnScroll(scrollView.HorizontalPosition);
        Make.BackButton(Node, OnBack);
        playerStatus = PlayerStatus.Create(Node);
        popup = new DungeonMapPopup(Node, OnBack);
        noLifePopup = NoLifePopup.Create(Node);
        radioMessenger = RadioMessenger.Create(Node);
        // Made last, so it lies over the rest and catches taps until OnLoadFinished switches it
        // off.
        screenBlocker = Make.Cover(Node, "blocker").Add<HitArea>().Node;
        SoundFiles.ReadAhead([DungeonView.Music], [.. Enum.GetValues<DungeonAudio>().Select(sound => sound.FileName())]);
    }

    protected override void OnStart() => Run(StartAsync);

    /// <summary>The child never saw that play's result, so the map is the one to show it.</summary>
    private static void NoteLateResult(JsonMap reply)
    {
        var result = JsonRecord.Read<DungeonResultResponse>(reply);
        // Equal counts mean that there is no growth to show. With 6 before and 7 now, SetPlayed
        // keeps the 6 for BuildTowers.
        if (result.current_clear_count > result.last_current_count)
            SetPlayed(result.q_type, result.number, result.last_current_count);
        if (!string.IsNullOrEmpty(result.next_q_type))
            NewQtype = result.next_q_type + result.next_number;
    }

    private async Task StartAsync()
    {
        var request = new DungeonMapResponse();
        // The report goes first, so that NoteLateResult has filled the static properties before
        // BuildTowers reads them, and the towers are asked for after that play was sent. If
        // sending fails, they aren't fetched.
        if (!await UnsentReport.OfDungeon.SendAgain(NoteLateResult) || !await request.GetContents())
            return;
        response = request.NewResponse!;
        if (response is not { user: not null, dungeon: { } dungeon })
        {
            Log.Error("The server's dungeon has no child or no towers.");
            OnBack();
            return;
        }
        var scenes = SceneLoader.Instance;
        await scenes.PreLoadAssetBundleGames([.. response.GetAllQTypes().Where(IsBuilt)]);
        playerStatus.SetValues(User);
        playerStatus.Show(false);
        popup.SetDungeonMapResponse(response);
        var towers = BuildTowers(dungeon);
        // The row begins with the towers that were climbed long ago.
        var first = towers.Find(tower => tower.HasAnimation()) ?? towers.FindLast(tower => !tower.isComplete);
        // A tower that has grown is preferred, else the last unfinished one. When all are complete
        // there is none, and the row stays where it is.
        if (first is not null)
            scrollView.ScrollTo(OffsetOf(first), TimeToSettle);
        // As long as the scroll takes, so that it is over before the loader goes.
        await Wait.Seconds(TimeToSettle);
        AudioManager.Instance?.PlayBGM(Music);
        scenes.HideAssetBundleLoader();
        var isUncovered = false;
        scenes.LoadingGradient(false, VeilTime, () => isUncovered = true);
        // Without this wait the shows would begin behind the veil.
        await Wait.Until(() => isUncovered);
        await OnLoadFinished(towers);
    }

    private static bool IsBuilt(string qtype) => KnownGame.Exists(qtype.ToLowerInvariant());

    private List<DungeonTower> BuildTowers(DungeonMapResponse.Dungeon dungeon)
    {
        // CalculateHeight divides by total_count, so a tower without rooms must not get through.
        // An empty list fails the pattern below and gives an empty row.
        var records = dungeon.dungeons.Where(record => IsBuilt(record.q_type) && record.total_count > 0).ToList();
        if (records is [var first, ..] && (dungeon.is_tutorial || first.is_new))
            records = [first];

        var content = scrollView.Content;
        var rowWidth = records.Sum(DungeonTower.WidthOf);
        // At least as wide as the view, so that OffsetOf has a range to clamp to even for a short
        // row. Widths of 420 and 700 with both margins make 1260.
        content.Size = scrollView.Node.Size with { X = MathF.Max(rowWidth + 2 * Margin, scrollView.Node.Size.X) };
        // The order of these layers is their depth: a building rises behind the foreground, while
        // its signs stay in front.
        ground = Make.Cover(content, "ground");
        var bodies = Make.Cover(ground, "bodies");
        DungeonLandscape.AddForeground(ground);
        var towerInfos = Make.Cover(ground, "infos");

        var towers = new List<DungeonTower>();
        // The row is centred on 0. Widths of 420 and 700 start it at -560, which puts the towers
        // at -350 and 210.
        var left = -rowWidth / 2f;
        foreach (var record in records)
        {
            var key = record.q_type + record.number;
            // The record is turned back to the time before the play: with 7 from the server and 6
            // in OldPlayCount, the tower is built with 6 rooms, and the 7 in new_play_count makes
            // HasAnimation true. Clearing the pair keeps the next map from repeating the show.
            if (string.Equals(key, OldPlayQtype, StringComparison.OrdinalIgnoreCase))
            {
                (record.new_play_count, record.current_clear_count) = (record.current_clear_count, OldPlayCount);
                (OldPlayQtype, OldPlayCount) = (null, -1);
            }
            var width = DungeonTower.WidthOf(record);
            var place = new Node(key, bodies) { X = left + width / 2f };
            // NewQtype stays set here, as ShowWhatHasChanged still tests it. Unlike the key above,
            // it must match in case too.
            towers.Add(new DungeonTower(place, this, record, towers.Count, towerInfos, justUnlocked: key == NewQtype));
            left += width;
        }
        return towers;
    }

    private async Task OnLoadFinished(List<DungeonTower> towers)
    {
        // Not awaited, so the blocker, which also covers the messenger, is lifted while the
        // skippable talk goes on.
        if (response.dungeon!.is_tutorial)
            Run(FirstVisitAction);
        else
            await ShowWhatHasChanged(towers);
        if (Launch.IsExpedition)
        {
            PlayExit.To(SceneName.SCENE_LAUNCH);
            return;
        }
        towers.ForEach(tower => tower.AnimateShine());
        screenBlocker.SetActive(false);
        // On a first visit the popup handles the key: OpenTutorial gives it to ClosePopup, which
        // hands it back to OnBack.
        if (!response.dungeon.is_tutorial)
            BackKey.Set(OnBack);
    }

    private async Task ShowWhatHasChanged(List<DungeonTower> towers)
    {
        // One tower at a time, and growth before unlocking. ShowAnimation sets new_play_count back
        // to -1, so a tower shown once no longer passes this test.
        foreach (var tower in towers.Where(tower => tower.HasAnimation()))
        {
            await Wait.FixedStep();
            scrollView.Offset = OffsetOf(tower);
            await tower.ShowAnimation();
        }
        if (NewQtype is null)
            return;
        await Wait.Seconds(1);
        foreach (var tower in towers.Where(tower => tower.JustUnlocked()))
        {
            await scrollView.ScrollTo(OffsetOf(tower), 1).Ease(Ease.InOutSine);
            await tower.ShowUnlockable();
        }
        // Cleared also when no tower in the row matched, so an old unlocking isn't carried over to
        // the next map.
        NewQtype = null;
    }

    /// <summary>Brings the tower as near to the middle of the screen as the ends of the row allow.</summary>
    private Vector2 OffsetOf(DungeonTower tower) =>
        new(Math.Clamp(scrollView.Range.X / 2 + tower.Position(), 0, scrollView.Range.X), 0);

    private async Task FirstVisitAction()
    {
        await radioMessenger.Say([LocalText.Get("ダンジョン/talk/firstvisit")], isSkippable: true);
        popup.OpenTutorial();
    }
}
