namespace Brelvox.UI.Vazirorerez;

/// <summary>The three target stages. They move aside for the omega stage and its scores once that is open.</summary>
internal sealed class VazirorerezStageView
{
    private const int FirstStage = (int)Stage.ex_easy,
        OmegaStage = (int)Stage.ex_veryhard;
    private const float AsideZoom = 0.7f,
        ShrinkTime = 0.15f;

    private static readonly Vector2 AloneAt = new(0, -30),
        AsideAt = new(-230, 100);

    private readonly Node normalStages,
        omegaStage,
        omegaThumbnail,
        omegaStatus;
    private readonly VazirorerezStage[] stages;
    private readonly Label omegaScoreText,
        omegaBestScoreText,
        omegaRankingText,
        omegaBestRankingText;

    public VazirorerezStageView(Node view, Action<int> onSelectedStage)
    {
        PlayLook.Banner(
            view,
            "violet",
            LocalText.Get("ヴァジロレレズ/ステージをえらんでね"),
            new Vector2(820, 140),
            new Vector2(0, 450)
        );
        normalStages = new Node("target stages", view);
        stages =
        [
            .. Enumerable
                .Range(0, OmegaStage - FirstStage)
                .Select(i => new VazirorerezStage(
                    normalStages,
                    i + 1,
                    new Vector2((i - 1) * 440, (i - 1) * 50),
                    () => onSelectedStage(FirstStage + i)
                )),
        ];
        omegaStage = new Node("omega", view) { Anchored = new Vector2(470, 130) };
        omegaStage.Hover(18, 2.2f);
        omegaThumbnail = Make.Box(omegaStage, "omega thumbnail", new Vector2(400));
        Make.Rays(omegaThumbnail, 760);
        Make.Picture(omegaThumbnail, VazirorerezScenery.Art("omega"), "stage 4", omegaThumbnail.Size)
            .Node.Press(() => onSelectedStage(OmegaStage), SEType.None);
        Shine.Around(omegaThumbnail);
        omegaStatus = Make.Picture(view, "panels/panel_night", new Vector2(1240, 230), new Vector2(0, -250)).Node;
        Make.Picture(omegaStatus, VazirorerezScenery.Art("omega"), "sign", new Vector2(170), new Vector2(-500, 0));
        (omegaScoreText, omegaBestScoreText) = AddFigure("ヴァジロレレズ/こんしゅうのスコア", -150);
        (omegaRankingText, omegaBestRankingText) = AddFigure("ヴァジロレレズ/こんしゅうのじゅんい", 340);
        Arrange(withOmega: false);
    }

    /// <param name="bestRanking">Of all weeks.</param>
    public void Initialize(IEnumerable<ZuvaruvideResponse.Stage> records, int bestRanking)
    {
        foreach (var record in records)
        {
            if (record.number == OmegaStage)
                InitializeOmega(record, bestRanking);
            else if (record.number is >= FirstStage and < OmegaStage)
                stages[record.number - FirstStage].Initialize(record);
        }
    }

    public void PrepareOmegaReveal()
    {
        Arrange(withOmega: true);
        (normalStages.Anchored, normalStages.Zoom) = (AloneAt, 1);
        omegaThumbnail.Group().Alpha = 0;
        omegaStatus.Zoom = 0;
    }

    public Tween RevealOmega() =>
        Tween
            .Sequence(omegaStage)
            .Wait(0.2f)
            .Append(normalStages.AnchoredTo(AsideAt, 1).Ease(Ease.OutCubic))
            .Join(normalStages.ScaleTo(AsideZoom, 1).Ease(Ease.OutCubic))
            .Wait(0.2f)
            .PlaySound(AudioName.SE_FAAAN)
            .Append(omegaThumbnail.FadeTo(1, 1.4f))
            .Join(omegaThumbnail.ScaleTo(1, 1.4f).From(0.1f).Ease(Ease.InBack))
            .Join(omegaThumbnail.SpinTo(0, 1.4f).From(720))
            .PlaySound(AudioName.SE_GET_NEWRECORD)
            .Call(() => Effects.Stars(omegaThumbnail))
            .Append(omegaThumbnail.PunchScale(0.2f, 0.6f, vibrations: 4))
            .Append(omegaStatus.ScaleTo(1, 0.5f).Ease(Ease.OutCubic))
            .Wait(1);

    /// <summary>One stage after the other, as a play begins.</summary>
    public Tween ShrinkAway()
    {
        var sequence = Tween.Sequence(normalStages);
        foreach (var stage in stages.Select(stage => stage.Node).Append(omegaStage))
            sequence.Append(stage.ScaleTo(0, ShrinkTime).Ease(Ease.InCubic));
        return sequence.Join(omegaStatus.ScaleTo(0, ShrinkTime).Ease(Ease.InCubic));
    }

    private static string OwnBest(int best) => LocalText.Get("ヴァジロレレズ/オメガじこベスト", PlayLook.BestText(best));

    private void InitializeOmega(ZuvaruvideResponse.Stage record, int bestRanking)
    {
        Arrange(record.can_play);
        omegaScoreText.Text = PlayLook.BestText(record.best_score);
        omegaBestScoreText.Text = OwnBest(record.weekly_best_score);
        omegaRankingText.Text = record.ranking < 0 ? "-" : $"{record.ranking}";
        omegaBestRankingText.Text = OwnBest(bestRanking);
    }

    private void Arrange(bool withOmega)
    {
        (normalStages.Anchored, normalStages.Zoom) = withOmega ? (AsideAt, AsideZoom) : (AloneAt, 1);
        omegaStage.SetActive(withOmega);
        omegaStatus.SetActive(withOmega);
    }

    private (Label Figure, Label Best) AddFigure(string captionKey, float x)
    {
        Make.Text(omegaStatus, LocalText.Get(captionKey), 36, new Vector2(440, 52), new Vector2(x, 68));
        var figure = Make.Text(omegaStatus, "-", 84, new Vector2(440, 124), new Vector2(x, 2), PlayLook.Gold);
        figure.Node.Name = "figure";
        return (figure, Make.Text(omegaStatus, "", 32, new Vector2(440, 48), new Vector2(x, -68), PlayLook.Pale));
    }
}
