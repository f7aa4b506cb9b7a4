using Brelvox.Common;
using Brelvox.Engine.Time;
using Brelvox.UI.Menu;

namespace Core;

/// <summary>The end of an ordinary play: score, rating, new stars, records, and the way back.</summary>
public sealed class NormalResultPopup : Component
{
    private const int LightPairs = 5;

    private readonly PartnerFaceController[] partnerFaceControllers = new PartnerFaceController[3];
    private readonly Node[] rectRatings = new Node[6], rectStars = new Node[3], rectMovingStars = new Node[3];
    private readonly Image[] leftLights = new Image[LightPairs], rightLights = new Image[LightPairs];
    private PopupBackground popupBackground = null!, subPopupBackground = null!;
    private Node rectPopupPanel = null!, rectButtons = null!, rectScore = null!, rectPartners = null!, objectStarCount = null!, rectStarCountLabel = null!;
    private Label textGameName = null!, textScore = null!, textBestScore = null!, textStarCountLabel = null!;
    private Image imageStageNumber = null!;
    private NewRecordPopup newRecordPopup = null!;
    private RankInPopup rankInPopup = null!;

    private IReadOnlyList<int?> rankings = [];
    private Stage stage;
    private string qtype = "";
    private int courseIndex, score, beforeBestScore, bestScore, rating, beforeStarCount, todayStarCount, beforeUserStarCount;
    private bool isGameDebug, isChild, isStageClear;

    /// <summary>Opens the progress towards the next rocket when it is due, and ends when that has closed.</summary>
    public Func<Task>? ShowRocketProgress { get; set; }

    private bool IsNewRecorded => 0 < beforeBestScore && beforeBestScore < bestScore;

    private bool IsRankedIn => rankings.Take(3).Any(rank => rank is not null);

    public static NormalResultPopup Create(Node parent)
    {
        var holder = Make.Cover(parent, "result");
        var dim = PopupBackground.Create(holder);
        dim.flasher = Flash(dim.Node);
        var window = Make.Cover(holder, "window");
        window.SetActive(false);
        return window.Add<NormalResultPopup>(popup =>
        {
            popup.popupBackground = dim;
            popup.Build(window);
        });
    }

    public void SetValues(IGame gameData, Stage stage, int courseIndex, bool isGameDebug)
    {
        (this.stage, this.courseIndex, this.isGameDebug, qtype) = (stage, courseIndex, isGameDebug, gameData.QType());
        score = gameData.TodayScore() ?? 0;
        beforeBestScore = gameData.BeforeBestScore() ?? 0;
        bestScore = gameData.BestScore() ?? 0;
        rating = gameData.Rating();
        beforeStarCount = Math.Clamp(gameData.BeforeBestStarsCount() ?? 0, 0, 3);
        todayStarCount = Math.Clamp(gameData.BestStarsCount() ?? 0, 0, 3);
        beforeUserStarCount = (gameData.TotalStarsCount() ?? 0) + beforeStarCount - todayStarCount;
        rankings = gameData.Rankings();
        isChild = gameData.IsChild();
        isStageClear = todayStarCount > 0 && beforeStarCount < todayStarCount;
        if (isStageClear) ClearedGame.Set(courseIndex == 2, qtype, stage, todayStarCount);

        textGameName.Text = LocalText.Get("コンテンツ/名前/" + qtype.ToLowerInvariant());
        textBestScore.Text = beforeBestScore != 0 ? $"{beforeBestScore}" : "-";
        textStarCountLabel.Text = $"{beforeUserStarCount}";
        textScore.Text = "";
        objectStarCount.SetActive(false);
        rectPartners.Anchored = new Vector2(0, -500);
        rectPopupPanel.Zoom = rectButtons.Zoom = 0;
        if (stage is >= Stage.easy and <= Stage.veryhard) imageStageNumber.Picture = Make.Art($"badges/stage_{(int)stage}");
    }

    public void Show()
    {
        foreach (var badge in rectRatings) badge.SetActive(false);
        foreach (var light in leftLights.Concat(rightLights)) light.Picture = Make.Art("effects/lamp_off");
        for (var i = 0; i < rectStars.Length; i++) rectStars[i].SetActive(i < beforeStarCount);
        popupBackground.Show(0.8f);
        Node.SetActive(true);
        Run(PlaySequence);
    }

    public void OnClickedBackButton()
    {
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        SceneLoader.Instance.LoadingGradient(true, 0.3f, () => SceneLoader.Instance.Replace(
            isGameDebug ? SceneName.SCENE_GAMEDEBUG
            : !isStageClear && Launch.IsExpedition ? SceneName.SCENE_LAUNCH
            : courseIndex == 2 ? SceneName.SCENE_PREMIUM : SceneName.SCENE_ZUVARUVIDE, false));
    }

    private async Task PlaySequence()
    {
        await ShowPanel();
        await RollScore();
        await ShowRating();
        await GiveStars();
        await ShowSubPopups();
        if (ABTesting.IsVariantA && ShowRocketProgress is not null) await ShowRocketProgress();
        await rectButtons.ScaleTo(1, 0.2f).Ease(Ease.OutBack);
        AndroidEscapeKeyHandler.Instance.SetOnEscape(OnClickedBackButton);
    }

    private async Task ShowPanel()
    {
        Look((face, way) => face.IdleAnimtion(true, way));
        rectPartners.AnchoredYTo(0, 0.3f).Delay(0.2f).Ease(Ease.OutBack);
        await rectPopupPanel.ScaleTo(1, 0.4f).Ease(Ease.OutBack);
        objectStarCount.SetActive(true);
    }

    private async Task RollScore()
    {
        var audio = AudioManager.Instance;
        audio?.PlaySE(AudioName.SE_DRUMROLL_SNARE);
        for (var rolled = 0f; rolled < 1.5f; rolled += GameTime.FrameStep)
        {
            textScore.Text = $"{1000 + Chance.Below(8999)}";
            await Wait.Frame();
        }
        audio?.StopSE();
        audio?.PlaySE(AudioName.SE_DRUMROLL_CYM);
        textScore.Text = $"{score}";
        popupBackground.ShowFlasher();
        await Tween.Sequence(Node).Append(rectScore.ScaleTo(1.3f, 0.1f).Ease(Ease.Linear)).Append(rectScore.ScaleTo(1, 0.1f).Ease(Ease.Linear));
        audio?.PlaySE(AudioName.SE_RENEW_KEKKA_HAPPYOU);
        for (var i = 0; i < LightPairs; i++)
        {
            leftLights[i].Picture = rightLights[i].Picture = Make.Art("effects/lamp_on");
            await Wait.Frame();
        }
    }

    private async Task ShowRating()
    {
        if (rating is < 1 or > 6) return;
        var badge = rectRatings[rating - 1];
        badge.SetActive(true);
        var wobble = Tween.Sequence(Node).Append(badge.ScaleTo(1.5f, 0.3f).Ease(Ease.OutCubic));
        foreach (var angle in (float[])[10, -10, 10, -10, 0]) wobble.Append(badge.TurnTo(angle, 0.1f).Ease(Ease.Linear));
        wobble.Append(badge.ScaleTo(1, 0.3f).Ease(Ease.OutCubic));
        Look((face, way) => face.SuprisedAnimtion(way));
        After(1, () => Look((face, way) => face.IdleAnimtion(true, way)));
        var (fanfare, offset) = rating switch
        {
            1 => (AudioName.SE_WC_1_GOOD, 0.3f),
            2 => (AudioName.SE_WC_2_GREAT, 0.5f),
            3 => (AudioName.SE_WC_4_EXCELLENT, 1.2f),
            4 => (AudioName.SE_WC_5_BRILLIANT, 2f),
            5 => (AudioName.SE_WC_6_UNBELIEVABLE, 2f),
            _ => ("", 0f),
        };
        if (fanfare != "" && AudioManager.Instance is { } audio)
        {
            audio.PlaySE(fanfare);
            var wait = audio.GetLength(fanfare) - offset;
            if (wait > 0) await Wait.Seconds(wait);
        }
        await wobble;
    }

    private async Task GiveStars()
    {
        if (beforeStarCount == todayStarCount) return;
        for (var i = beforeStarCount; i < todayStarCount; i++)
        {
            FlyStar(rectStars[i], rectMovingStars[i]);
            await Wait.Seconds(0.5);
        }
        await Wait.Seconds(0.5);
    }

    private void FlyStar(Node star, Node flying)
    {
        star.SetActive(true);
        flying.SetActive(true);
        flying.Position = star.Position;
        Tween.Sequence(Node)
            .Append(star.ScaleTo(1, 0.2f).From(Vector3.Zero).Ease(Ease.OutBack))
            .Call(() => AudioManager.Instance?.PlaySE(AudioName.SE_LEVELUP_STAR))
            .Append(flying.ScaleTo(1, 0.2f).From(Vector3.Zero).Ease(Ease.Linear))
            .Join(flying.MoveTo(StarTotal, 0.6f).Ease(Ease.Linear))
            .Append(rectStarCountLabel.ScaleTo(1.2f, 0.1f))
            .Call(() =>
            {
                flying.SetActive(false);
                textStarCountLabel.Text = $"{++beforeUserStarCount}";
                AudioManager.Instance?.PlaySE(AudioName.SE_JUNBAN_GET_ITEM);
            })
            .Append(rectStarCountLabel.ScaleTo(1, 0.1f));
    }

    private async Task ShowSubPopups()
    {
        if (!IsNewRecorded && !IsRankedIn) return;
        subPopupBackground.Show(0.8f);
        subPopupBackground.ShowFlasher();
        if (IsNewRecorded)
        {
            newRecordPopup.SetOnClickedCloseButton(newRecordPopup.Hide);
            AndroidEscapeKeyHandler.Instance.SetOnEscape(newRecordPopup.Hide);
            await newRecordPopup.ShowAnim();
            textBestScore.Text = $"{bestScore}";
        }
        if (IsRankedIn && BaseResponse.ShowRanking)
        {
            rankInPopup.SetOnClickedCloseButton(rankInPopup.Hide);
            AndroidEscapeKeyHandler.Instance.SetOnEscape(rankInPopup.Hide);
            await rankInPopup.ShowAnim(rankings.ElementAtOrDefault(0), rankings.ElementAtOrDefault(1), rankings.ElementAtOrDefault(2), isChild);
        }
        await Wait.Frame();
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        subPopupBackground.Hide();
    }

    private void Look(Action<PartnerFaceController, EyesDirection> act)
    {
        for (var i = 0; i < 3; i++) act(partnerFaceControllers[i], i == 2 ? EyesDirection.TopLeft : EyesDirection.TopRight);
    }

    // The layout. Flying stars end at the star total.
    private static readonly Vector2 StarTotal = new(445, 380);

    private void Build(Node window)
    {
        rectPopupPanel = Make.Picture(window, "panels/panel_popup", new Vector2(1060, 800), new Vector2(0, 70)).Node;
        var panel = rectPopupPanel;
        for (var i = 0; i < LightPairs; i++)
        {
            leftLights[i] = Make.Picture(panel, "effects/lamp_off", new Vector2(74), new Vector2(-470, 250 - i * 125));
            rightLights[i] = Make.Picture(panel, "effects/lamp_off", new Vector2(74), new Vector2(470, 250 - i * 125));
        }
        imageStageNumber = Make.Picture(panel, "badges/stage_1", new Vector2(100), new Vector2(-350, 305));
        textGameName = Make.Text(panel, "", 52, new Vector2(560, 90), new Vector2(0, 305), Make.Ink);
        rectScore = Make.Box(panel, "score", new Vector2(520, 170), new Vector2(-130, 130));
        textScore = Make.Text(rectScore, "", 150, new Vector2(520, 170), default, Colour.Hex("#ff8a1f"));
        Make.Text(panel, LocalText.Get("プレイ/ベスト"), 38, new Vector2(200, 50), new Vector2(-190, 15), Colour.Hex("#5b648a"));
        textBestScore = Make.Text(panel, "-", 50, new Vector2(220, 60), new Vector2(-20, 15), Colour.Hex("#5b648a"));
        for (var i = 0; i < rectRatings.Length; i++) rectRatings[i] = Make.Picture(panel, $"badges/rating_{i + 1}", new Vector2(270), new Vector2(265, 90)).Node;
        for (var i = 0; i < 3; i++)
        {
            var at = new Vector2((i - 1) * 200, -130);
            Make.Picture(panel, "icons/star_empty", new Vector2(180), at);
            rectStars[i] = Make.Picture(panel, "icons/star_happy", new Vector2(180), at).Node;
        }
        objectStarCount = Make.Picture(panel, "panels/header_bar", new Vector2(250, 92), StarTotal + new Vector2(30, 30)).Node;
        rectStarCountLabel = Make.Box(objectStarCount, "total", new Vector2(250, 92));
        Make.Picture(rectStarCountLabel, "icons/star", new Vector2(70), new Vector2(-70, 0));
        textStarCountLabel = Make.Text(rectStarCountLabel, "0", 54, new Vector2(140, 70), new Vector2(30, 0));
        for (var i = 0; i < 3; i++)
        {
            rectMovingStars[i] = Make.Picture(panel, "icons/star", new Vector2(110)).Node;
            rectMovingStars[i].SetActive(false);
        }
        rectButtons = Make.Box(panel, "buttons", new Vector2(600, 140), new Vector2(0, -300));
        Make.Button(rectButtons, "pink", LocalText.Get("もどる"), new Vector2(460, 130), default, () =>
        {
            OnClickedBackButton();
            TutorialReports.GameFinished(qtype);
        });

        // Half in front of the panel, and always on the screen.
        rectPartners = new Node("partners", window) { Anchor = new Vector2(0.5f, 0), Size = new Vector2(1900, 300) };
        var edge = World.Current.CanvasSize.X / 2 - 150;
        for (var i = 0; i < 3; i++)
            partnerFaceControllers[i] = PartnerFaceController.Create(rectPartners, i + 1, 320, new Vector2(((float[])[-edge, -edge + 210, edge])[i], ((float[])[40, 0, 20])[i]));

        subPopupBackground = PopupBackground.Create(window);
        subPopupBackground.flasher = Flash(subPopupBackground.Node);
        newRecordPopup = NewRecordPopup.Create(window);
        rankInPopup = RankInPopup.Create(window);
    }

    private static Node Flash(Node dim)
    {
        var rays = Make.Picture(dim, "effects/rays", new Vector2(1900));
        (rays.Alpha, rays.CatchesPointer) = (0.35f, false);
        rays.Node.SpinTo(-360, 40).Ease(Ease.Linear).Loop();
        rays.Node.SetActive(false);
        return rays.Node;
    }
}
