/*
 * Fills the popup's page with a talking mouse, for the first lesson or for the offer to reset a
 * cleared tower. RaiseMouse comes first in both: it dims the page, brings the mouse up and
 * replaces leave, so that ClosePopup sends the mouse down again. The reset is asked about twice
 * through AskAboutReset, and the second yes goes by way of the parental gate to ResetTowerRoutine,
 * which loads the map anew.
 */
namespace Brelvox.UI.Dungeon;

// The two uses in which the mouse, who keeps the towers, comes up to talk.
public sealed partial class DungeonMapPopup
{
    private const float MouseUpY = -345,
        MouseDownY = -800;

    public void OpenTutorial() =>
        Open(async page =>
        {
            await RaiseMouse(page);
            var bubble = Make.Picture(page, "panels/panel_cream", new Vector2(1180, 480), new Vector2(0, 200)).Node;
            var tutorialText = Make.Text(bubble, "", 54, new Vector2(1060, 380), new Vector2(0, 6), Make.Brown);
            var tutorialButton = LocalText.Get("ダンジョン/わかった");
            Make.Button(page, "orange", tutorialButton, new Vector2(460, 140), new Vector2(240, -260), ClosePopup);
            // Set directly and not through WaitForInput, so the visible back button stays hidden
            // while the key still works. Both ways out are open during the typing, which ends with
            // the page's routines.
            BackKey.Set(ClosePopup);
            await tutorialText.Node.Add<TextTypingAnimator>().StartTyping(LocalText.Get("ダンジョン/チュートリアル"));
        });

    public void OpenClearedPopup(TowerChoice tower) =>
        Open(async page =>
        {
            await RaiseMouse(page);
            var paper = await AskAboutReset(page, "ダンジョン/popup/reset", tower);
            await paper.ScaleTo(0, 0.3f).Ease(Ease.InBack);
            paper.Destroy();
            await ReconfirmResetPopup(page, tower);
        });

    /// <summary>
    /// As yes has an action here, AskAboutReset doesn't end by itself: the question stays until the
    /// page closes or the map is replaced. The reset runs on the popup, so stopping the page's
    /// routines doesn't stop it.
    /// </summary>
    private Task ReconfirmResetPopup(Node page, TowerChoice tower) =>
        AskAboutReset(
            page,
            "ダンジョン/popup/reset/reconfirm",
            tower,
            () => parentalGatePopup.Guard(() => Run(() => ResetTowerRoutine(tower)))
        );

    private async Task RaiseMouse(Node page)
    {
        var tutorialBackground = Make.Cover(page, "dim").Add(new Fill { Colour = DungeonArt.Night.WithAlpha(0) });
        var tutorialMouse = DungeonArt.Put(page, "mouse", new Vector2(-440, MouseDownY), 0.95f).Node;
        // Works on the page passed in, since ClosePopup has already set the field to null. The
        // children are listed on leaving, so papers and buttons added later are hidden too.
        leave = () =>
        {
            const float Seconds = 0.2f;
            DungeonAudio.Mouse.Play();
            foreach (var shown in page.Children.Where(child => child != tutorialMouse && child != tutorialBackground.Node))
                shown.SetActive(false);
            tutorialMouse.MoveYTo(MouseDownY, Seconds).Ease(Ease.InBack);
            tutorialBackground.FadeTo(0, Seconds);
            return Seconds;
        };
        DungeonAudio.Mouse.Play();
        tutorialMouse.MoveYTo(MouseUpY, 0.3f).Ease(Ease.OutBack);
        tutorialMouse.Rock(2.5f, 1.1f);
        await tutorialBackground.FadeTo(0.9f, 0.3f);
    }

    /// <summary>Ends when the child says yes, unless that has an action of its own.</summary>
    /// <returns>The paper, empty again.</returns>
    private async Task<Node> AskAboutReset(Node page, string key, TowerChoice tower, Action? onYes = null)
    {
        var paper = await OpenPaper(page, new Vector2(1080, 420), new Vector2(0, 150));
        var clearedText = Make.Text(paper, LocalText.Get(key, tower.GameName), 56, new Vector2(920, 320), colour: Make.Brown);
        var resetButtonsParent = new Node("answers", page) { Anchored = new Vector2(210, -260) };
        var (size, isDecided) = (new Vector2(400, 140), false);
        Make.Button(
            resetButtonsParent,
            "blue",
            LocalText.Get("ダンジョン/このまま"),
            size,
            new Vector2(-215, 0),
            ClosePopup,
            SEType.Cancel
        );
        Make.Button(
            resetButtonsParent,
            "orange",
            LocalText.Get("ダンジョン/はじめから"),
            size,
            new Vector2(215, 0),
            onYes ?? (() => isDecided = true)
        );
        WaitForInput(true);
        // Closing the popup stops the page's routines and so abandons this wait.
        await Wait.Until(() => isDecided);
        WaitForInput(false);
        clearedText.Node.Destroy();
        resetButtonsParent.Destroy();
        return paper;
    }

    private async Task ResetTowerRoutine(TowerChoice tower)
    {
        // After a failure the second question is still there to answer again or leave.
        if (!await BlackFader.During(() => response.PostResetTower(tower.Qtype, response.user!.user_id, tower.DungeonNum)))
            return;
        screenBlocker.SetActive(true);
        PlayExit.To(SceneName.SCENE_DUNGEONMAP);
    }
}
