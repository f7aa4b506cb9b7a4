/*
 * Shows how a play below the top ended and leads back to the map. Show names the tower, tells the
 * map if rooms were won, and starts ShowAnim, which brings in the dark, the banner and the
 * partners. Equal counts before and after lead to ShowNiceTry with a quote; otherwise ShowProgress
 * counts up the rooms and celebrates. After either, the button and then the back key are given the
 * way out.
 */
using Brelvox.UI.Menu;

namespace Brelvox.UI.Dungeon;

/// <summary>The end of a play below the top: it counts up the rooms that were won, or has a kind word when there were none.</summary>
public sealed class DungeonResultPopup : Component
{
    /// <summary>
    /// The texts are numbered from 1 to this, and each number needs both a Message and a Name
    /// entry.
    /// </summary>
    public const int Quotes = 12;

    private const float introTime = 1,
        CountStep = 0.09f;

    private static readonly Vector2[] StarPlaces = [new(-560, 190), new(570, 220), new(-450, -60), new(470, -40)];

    private readonly Fill fadeBackground;
    private readonly Node lights,
        rectQuestionName,
        backButton;
    private readonly Label questionName;
    private readonly PartnerTrio partners;
    private bool isGameDebug;

    public DungeonResultPopup(Node parent)
    {
        Make.Cover(parent, "dungeon result").Add(this);
        fadeBackground = Node.Add(new Fill { Colour = DungeonArt.Night.WithAlpha(0) });
        lights = Make.Rays(Node, 1500, new Vector2(0, 90), secondsPerTurn: 18).Node.Hidden();
        questionName = PlayLook.Banner(Node, "violet", "", new Vector2(1100, 170), new Vector2(0, 700));
        // The banner's plate, parent of the label. Moving it carries the words along; it waits at
        // y 700 until ShowAnim lowers it to 410.
        rectQuestionName = questionName.Node.Parent!;
        partners = new PartnerTrio(Node);
        backButton = new Node("back", Node) { Y = -430 }.Hidden();
        Make.Button(
            backButton,
            "orange",
            LocalText.Get("ダンジョン/もどる"),
            new Vector2(440, 130),
            Vector2.Zero,
            OnClickedBackButton
        );
    }

    /// <param name="correctCount">Rooms cleared now.</param>
    /// <param name="lastCount">Rooms cleared before this play.</param>
    public void Show(string qtype, int dungeonNum, int correctCount, int lastCount, int totalCount, bool isGameDebug)
    {
        this.isGameDebug = isGameDebug;
        questionName.Text = ReturnDungeonContentPopup.TowerName(qtype, dungeonNum);
        // The map is given the count from before the play, and only if it changed: with 7 before
        // and 7 now it hears nothing.
        if (correctCount != lastCount)
            DungeonMap.SetPlayed(qtype, dungeonNum, lastCount);
        Run(() => ShowAnim(correctCount, lastCount, totalCount));
    }

    public void OnClickedBackButton() => PlayExit.To(SceneName.SCENE_DUNGEONMAP, isGameDebug);

    private async Task ShowAnim(int correctCount, int lastCount, int totalCount)
    {
        // The three opening moves aren't awaited, so the message or the count begins while they
        // still run.
        fadeBackground.FadeTo(0.8f, introTime).Ease(Ease.OutCubic);
        rectQuestionName.AnchoredYTo(410, introTime).Ease(Ease.OutBack);
        partners.PartnersAnim(Ease.OutBack, introTime, delay: 0);
        await (correctCount == lastCount ? ShowNiceTry() : ShowProgress(correctCount, lastCount, totalCount));
        AudioManager.Instance?.PlayBGM(AudioName.BGM_SCORE);
        await backButton.PopIn(0.2f);
        // Set last, so the back key doesn't get this handler before the button is there to be
        // seen.
        BackKey.Set(OnClickedBackButton);
    }

    private async Task ShowNiceTry()
    {
        DungeonAudio.NiceTry.Play();
        await TextAnim("ダンジョン/ナイストライ", y: 220);
        // Drawn once and used for both texts, so a saying keeps its own speaker. The 1 is added
        // because the keys don't start at 0.
        var quote = Chance.Below(Quotes) + 1;
        var words = LocalText.Get($"ダンジョン/Quote/Message/{quote}") + "\n" + LocalText.Get($"ダンジョン/Quote/Name/{quote}");
        var niceTryMessage = new PaperSheet(Node, new Vector2(820, 320), new Vector2(0, -35)).Node;
        Make.Text(niceTryMessage, words, 52, new Vector2(690, 250), colour: Make.Brown);
        await niceTryMessage.PopIn(0.5f);
    }

    private async Task ShowProgress(int correctCount, int lastCount, int totalCount)
    {
        lights.SetActive(true);
        lights.ScaleTo(1, introTime).From(0).Ease(Ease.OutCubic);
        AnimateStars();
        await ShowCount(correctCount, lastCount, totalCount);
        partners.PartnerSuprised();
        AudioManager.Instance?.PlaySE(AudioName.SE_WC_HONOR);
        Effects.Popper(Node);
        await TextAnim("ダンジョン/おめでとう", y: -190);
    }

    private void AnimateStars()
    {
        foreach (var place in StarPlaces)
        {
            var group = new Node("stars", Node);
            var star = Make.Ornament(group, "icons/star", 120);
            // The sparkle takes the sign of the star's x, so it sits on the outer side: at -80 for
            // the star at -560, at 80 for the one at 570.
            Make.Ornament(group, "effects/sparkle", 70, new Vector2(MathF.CopySign(80, place.X), 70));
            star.Node.Rock(10, 1.4f);
            group.ScaleTo(1, introTime).From(0).Ease(Ease.OutBack);
            group.AnchoredTo(place, introTime).Ease(Ease.OutBack);
            // The delay equals the time of arrival, so the twinkling starts when the star has
            // reached its place.
            group.FadeTo(0.3f, 1.4f).Delay(introTime).Ease(Ease.Linear).Loop(Loops.Yoyo);
        }
    }

    private async Task ShowCount(int correctCount, int lastCount, int totalCount)
    {
        var counter = new RoomCounter(Node, 1.5f, new Vector2(0, 100));
        counter.Right.ScaleTo(counter.Right.Zoom, CountStep).From(0).Ease(Ease.OutBack);
        // The first number grows from nothing; later ones grow from 0.5, where the loop left the
        // last.
        counter.Left.Zoom = 0;
        AudioManager.Instance?.PlaySE(AudioName.SE_DRUMROLL_SNARE);
        // With 3 before, 5 now and 50 in all, it shows 3, 4 and 5. A count above the total stops
        // at the total, and a start beyond the end is drawn back to it, so one number still shows.
        // The inner Max keeps Clamp's upper bound from falling below 0, which would throw.
        var last = Math.Min(correctCount, totalCount);
        for (var count = Math.Clamp(lastCount, 0, Math.Max(last, 0)); count <= last; count++)
        {
            counter.Show(count, totalCount, DungeonColorTable.CalculateColor(count));
            DungeonAudio.Number.Play();
            await counter.Left.ScaleTo(1.1f, CountStep).Ease(Ease.OutBack);
            await Wait.Seconds(CountStep);
            // The last number isn't shrunk again, so the result stays at full size.
            if (count < last)
                await counter.Left.ScaleTo(0.5f, CountStep).Ease(Ease.OutSine);
        }
        // The drumroll is stopped before the cymbal starts, as the other order could cut off the
        // cymbal.
        AudioManager.Instance?.StopSE();
        AudioManager.Instance?.PlaySE(AudioName.SE_DRUMROLL_CYM);
    }

    /// <summary>
    /// Takes 1.1 s: 0.3 to grow, five turns of 0.1 and 0.3 to settle at 0.8. The list of angles
    /// must end in 0, or the words would stay tilted.
    /// </summary>
    private async Task TextAnim(string key, float y)
    {
        var label = PlayLook.Shout(Node, LocalText.Get(key), 140, 1000, new Vector2(0, y), PlayLook.Gold).Node;
        var show = Tween.Sequence(label).Append(label.ScaleTo(1, 0.3f).From(0).Ease(Ease.OutCubic));
        foreach (var angle in (float[])[10, -10, 10, -10, 0])
            show.Append(label.TurnTo(angle, 0.1f).Ease(Ease.Linear));
        await show.Append(label.ScaleTo(0.8f, 0.3f).Ease(Ease.OutCubic));
    }
}
