/*
 * Shows one thing at a time over the map. Open switches the node on, makes a fresh page and runs
 * the given routine on it; ClosePopup stops that routine, plays leave, then destroys the page and
 * gives the back key to the map again. The preview closes a round hole over the tapped tower,
 * shows the next room on a paper and leads to StartGame. SetDungeonMapResponse must be called
 * before a preview opens, because the heading reads the lives from it.
 */
using Brelvox.Models.Dungeon;

namespace Brelvox.UI.Dungeon;

/// <summary>The one popup of the map: the preview of a tower's next room, the offer to reset a cleared tower, and the first lesson.</summary>
public sealed partial class DungeonMapPopup : Component
{
    private static readonly Vector2 OpenZoom = new(5200);

    private readonly Action backKeyOfMap;
    private readonly Node backButton,
        screenBlocker;
    private readonly ParentalGatePopup parentalGatePopup;
    private DungeonMapResponse response = null!;

    /// <summary>Holds all that the present use shows, and its routines: closing ends them, a download too.</summary>
    private Node? page;

    /// <summary>How the present use goes away; it returns the seconds that this takes.</summary>
    private Func<float> leave = () => 0;

    public DungeonMapPopup(Node parent, Action backKeyOfMap)
    {
        this.backKeyOfMap = backKeyOfMap;
        Make.Cover(parent, "dungeon popup").Hidden().Add(this);
        Node.Add<HitArea>();
        backButton = Make.BackButton(Node, ClosePopup).Node.Hidden();
        backButton.Name = "close popup";
        parentalGatePopup = ParentalGatePopup.Create(Node);
        // Made last, so that it also covers the back button and the parental gate once it is
        // switched on.
        screenBlocker = Make.Cover(Node, "blocker").Add<HitArea>().Node.Hidden();
    }

    public void SetDungeonMapResponse(DungeonMapResponse response) => this.response = response;

    public void OpenPreview(TowerChoice tower, bool isLefty) =>
        Open(async page =>
        {
            // Started before the zoom, so that loading uses the time of the animation. The way
            // back opens before the result is awaited, so a slow download can't hold the child
            // here.
            var download = TowerPictures.DownloadThumbnail(tower.Url);
            await ShowPopup(page, tower.Position);
            WaitForInput(true);
            ShowHeading(page, tower);
            var picture = await download;

            var paper = await OpenPaper(page, new Vector2(1160, 630), new Vector2(0, 15));
            ShowPicture(paper, tower, picture);
            var start = LocalText.Get("ダンジョン/スタート");
            Make.Button(
                    page,
                    "orange",
                    start,
                    new Vector2(560, 160),
                    new Vector2(0, -410),
                    () => StartGame(tower, isLefty),
                    SEType.None
                )
                .Node.PopIn(0.2f);
        });

    public void ClosePopup()
    {
        WaitForInput(false);
        // A second call while the page is leaving ends here, so the page is destroyed once.
        if (page is not { } closing)
            return;
        page = null;
        closing.Get<Page>()!.StopAllRoutines();
        closing.TakeInput(false);
        // Runs on the popup, as the page's routines have just been stopped. The node stays active
        // until the end, which makes Open ignore requests in the meantime.
        After(
            leave(),
            () =>
            {
                closing.Destroy();
                Node.SetActive(false);
                BackKey.Set(backKeyOfMap);
            }
        );
    }

    private static async Task ShowPopup(Node page, Vector2 position)
    {
        // The tower gives its position on the canvas, so it is converted to the page's own space.
        // The hole shrinks from 5200 to 450 around it, rests, then shuts.
        var zoom = Make.Box(page, "zoom", OpenZoom, page.ToLocal(position)).Add(new Iris { Colour = DungeonArt.Night });
        await zoom.Node.SizeTo(new Vector2(450), 0.5f);
        await Wait.Seconds(0.5);
        await zoom.Node.SizeTo(Vector2.Zero, 0.2f);
        // The dark is destroyed only when the sky has fully faded in; earlier, the map would show
        // through.
        Make.BareSky(page, DungeonArt.Get("vault")).FadeTo(1, 0.3f).From(0).OnComplete(zoom.Node.Destroy);
    }

    private static async Task<Node> OpenPaper(Node page, Vector2 size, Vector2 at)
    {
        await Wait.Seconds(0.2);
        AudioManager.Instance?.PlaySE(AudioName.SE_PAPER_OPEN);
        var previewPaper = new PaperSheet(page, size, at);
        previewPaper.Unroll();
        await Wait.Seconds(0.3);
        return previewPaper.Node;
    }

    private static void ShowPicture(Node paper, TowerChoice tower, Picture? downloaded)
    {
        var game = GamePreview.Thumbnail(tower.Qtype.ToLowerInvariant());
        var frame = Make.Picture(paper, "panels/panel_white", new Vector2(540, 422), new Vector2(-230, 66)).Node;
        // Without a downloaded picture, the game's own thumbnail is shown.
        Make.Picture(frame, downloaded ?? game, "thumbnail", new Vector2(488, 366), new Vector2(0, 5)).KeepsAspect = true;
        Make.Text(paper, LocalText.Get("ダンジョン/つぎのへや"), 50, new Vector2(400, 70), new Vector2(285, 170), Make.Brown);
        // The next room, counted from 1: with 4 of 10 cleared it shows 5. OnTowerSelect sends
        // complete towers to the other popup, so this stays within the total.
        new RoomCounter(paper, 0.72f, new Vector2(270, 40)).Show(tower.PlayCount + 1, tower.TotalCount, tower.Color);
        Make.Text(paper, GameTexts.RulesOf(tower.Qtype), 42, new Vector2(1000, 124), new Vector2(0, -218), Make.Brown);
    }

    private void ShowHeading(Node page, TowerChoice tower)
    {
        PlayLook.Banner(page, "violet", tower.GameName, new Vector2(860, 150), new Vector2(-30, 440));
        var lives = PlayLook.Pill(page, PlayLook.Night.WithAlpha(0.7f), new Vector2(270, 96), new Vector2(-165, -85)).Node;
        lives.Anchor = Vector2.One;
        var user = response.user!;
        new LifeDisplay(lives, 66, Vector2.Zero).Set(user.life, user.is_week_limit, user.week_life);
    }

    private void StartGame(TowerChoice tower, bool isLefty)
    {
        WaitForInput(false);
        AudioManager.Instance?.StopBGM();
        AudioManager.Instance?.PlaySE(AudioName.SE_START_GAME);
        screenBlocker.SetActive(true);
        // The choice must be set before the callback below replaces the scene.
        DungeonLoader.SetGame(tower.Qtype, tower.DungeonNum, isLefty, tower.PlayCount + 1, tower.PlayAfterReset);
        AnalyticsManager.Instance?.LogSelectContent("dungeon", tower.Qtype);
        var scenes = SceneLoader.Instance;
        scenes.LoadingDungeonCountdown(true, () => scenes.ReplaceAB(SceneName.SCENE_DUNGEONPLAY, false));
    }

    private void Open(Func<Node, Task> show)
    {
        if (Node.ActiveSelf)
            return;
        Node.SetActive(true);
        WaitForInput(false);
        // The preview keeps this and goes at once; RaiseMouse puts its own in place.
        leave = () => 0;
        var opened = page = Make.Cover(Node, "page");
        // Moved behind the back button, the gate and the blocker, which were made earlier and must
        // lie over it.
        opened.MoveFirst();
        opened.Add<Page>().Run(() => show(opened));
    }

    /// <summary>The way back is there only while the popup waits for the child.</summary>
    private void WaitForInput(bool waits)
    {
        backButton.SetActive(waits);
        BackKey.Set(waits ? ClosePopup : null);
    }

    /// <summary>
    /// Owns the routines of one use, so that ClosePopup can stop them without touching the popup's
    /// own.
    /// </summary>
    private sealed class Page : Component;
}
