/*
 * Lays out the monthly contest's screen once, in the constructor, and then lets its owner fill it
 * and switch its parts on and off. SetSections is the one path for showing the panels, at full
 * size for a plain showing or at zero size before an intro, after which PlaySectionsIntroAsync
 * brings them in. The score and the emblem can be set outright or animated from the old best to
 * the new one. The speech bubble runs on a tween of its own, which is killed before another
 * starts.
 */
using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.UI.Rivozora;

/// <summary>The monthly contest's games, the child's best result, the buttons, and the partner's word on today's play.</summary>
public sealed class MonthlyTopView : ContestTopView
{
    private const float speechBubbleAnimationDuration = 0.2f,
        ButtonsY = -410;

    private readonly Label courseText,
        bestScoreText,
        speechBubbleText;
    private readonly Node contentsPanelObject,
        resultBoardObject,
        buttons,
        cake,
        speechBubbleObject;
    private readonly MonthlyTopContentView[] contentViews;
    private readonly MonthlyTopButtonView viewResultButtonView;
    private readonly RankEmblem bestRank;
    private Tween? speechBubbleTween;

    public MonthlyTopView(Node parent, Node sky)
        : base(parent, sky, "monthly")
    {
        courseText = Rosette(-1, "#6fd0ff");
        // Until the birthday is known there is no course to name.
        cake = ContestLook.Picture(courseText.Node.Parent!, "cake", new Vector2(0, 6), zoom: 0.5f).Node;

        contentsPanelObject = Make.Picture(Node, "panels/panel_popup", new Vector2(920, 430), new Vector2(-215, -5)).Node;
        // Three places of 280 stand at -280, 0 and 280, which takes 840 of the panel's 920.
        contentViews = MonthlyTopContentView.Row(contentsPanelObject, 280, new Vector2(0, 0));

        resultBoardObject = Make.Picture(Node, "panels/panel_popup", new Vector2(410, 430), new Vector2(470, -5)).Node;
        bestScoreText = ScoreBoard.Plate(resultBoardObject, "diziz/じこベスト", new Vector2(330, 116), new Vector2(0, -118), 66);
        bestRank = new RankEmblem(resultBoardObject, new Vector2(0, 82), 220);

        buttons = Make.Cover(Node, "buttons");
        practiceButtonView = new MonthlyTopButtonView(
            buttons,
            "blue",
            "diziz/れんしゅう",
            new Vector2(400, 140),
            new Vector2(-225, ButtonsY)
        );
        playButtonView = new MonthlyTopButtonView(
            buttons,
            "orange",
            "diziz/ほんばん",
            new Vector2(460, 140),
            new Vector2(275, ButtonsY)
        );
        // Reaches from -280 to 280, across both the practice button (-425 to -25) and the play
        // button (45 to 505), so it is meant to be shown in their stead. The caller chooses,
        // through SetPlayButtonsVisible and BindViewResultButton.
        viewResultButtonView = new MonthlyTopButtonView(
            buttons,
            "orange",
            "diziz/けっかをみる",
            new Vector2(560, 140),
            new Vector2(0, ButtonsY)
        );

        speechBubbleObject = Make.Picture(Node, "panels/speech_bubble", new Vector2(900, 116)).Node;
        // With the pivot on the left edge the bubble grows from and shrinks towards its tail,
        // which sits just past that edge.
        speechBubbleObject.Pivot = new Vector2(0, 0.5f);
        speechBubbleObject.Anchored = PartnerAt + new Vector2(140, 108);
        Make.Ornament(speechBubbleObject, "panels/speech_tail", 60, new Vector2(-462, -12)).Node.Angle = 105;
        speechBubbleText = Make.Text(speechBubbleObject, "", 36, new Vector2(830, 90), new Vector2(0, 4), Make.Ink);
        speechBubbleObject.SetActive(false);
    }

    public MonthlyTopButtonView practiceButtonView { get; }
    public MonthlyTopButtonView playButtonView { get; }

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        // A bubble left open would otherwise return with the screen, still carrying its old
        // message.
        if (!visible)
            speechBubbleObject.SetActive(false);
    }

    public void SetHeader(string month, string title, string period, string participants, string daysLeft, string course)
    {
        SetHeader(title, period, participants, daysLeft);
        // Set after the shared header, so the month stands whatever that call put into the
        // heading.
        Heading.Text = month;
        courseText.Text = course;
    }

    /// <param name="showContents">The course and the buttons go with the games.</param>
    public void SetSectionsVisible(bool showContents, bool showResult) => SetSections(showContents, showResult, zoom: 1);

    /// <summary>
    /// The zero zoom goes to the two panels only; the buttons, the course and the cake are simply
    /// switched on or off, as in a plain showing.
    /// </summary>
    public void PrepareSectionsForSceneIntro(bool showContents, bool showResult) =>
        SetSections(showContents, showResult, zoom: 0);

    public void SetContents(Category.Content[] games) => MonthlyTopContentView.Fill(contentViews, games);

    public void SetBestResult(string bestScore, int rank)
    {
        bestScoreText.Text = bestScore;
        // Brings the label back to full size, whatever scale an earlier animation left it at.
        bestScoreText.Node.Zoom = 1;
        bestRank.Show(rank);
    }

    public void SetPlayButtonsVisible(bool visible)
    {
        practiceButtonView.SetVisible(visible);
        playButtonView.SetVisible(visible);
    }

    public void BindViewResultButton(bool visible, Action onClick, bool showGrow)
    {
        // When the button is hidden the other arguments are ignored and its last binding stays.
        viewResultButtonView.SetVisible(visible);
        if (visible)
            viewResultButtonView.Bind(true, onClick, showGrow);
    }

    public void ShowSpeechBubble(string message)
    {
        speechBubbleText.Text = message;
        // A hide still under way would otherwise run on to its end and switch off the bubble that
        // is just opening.
        speechBubbleTween?.Kill();
        speechBubbleTween = speechBubbleObject.PopIn(speechBubbleAnimationDuration).RealTime();
    }

    public void HideSpeechBubble()
    {
        speechBubbleTween?.Kill();
        // A closed bubble needs no tween. An open one stays active while it shrinks and is
        // switched off only when that is done.
        if (speechBubbleObject.ActiveSelf)
            speechBubbleTween = speechBubbleObject
                .ScaleTo(0, speechBubbleAnimationDuration)
                .Ease(Ease.OutCubic)
                .RealTime()
                .OnComplete(() => speechBubbleObject.SetActive(false));
    }

    public async Task PlayBestResultAnimationAsync(int fromBestScore, int toBestScore, int fromBestRank, int toBestRank)
    {
        // The count runs only upwards: 500 to 800 is counted, while 800 to 800 goes straight to
        // the emblem. The emblem waits for the count, so the two never compete.
        if (fromBestScore < toBestScore)
            await bestScoreText.CountUpBest(fromBestScore, toBestScore);
        await bestRank.PlayRankAnimationAsync(fromBestRank, toBestRank);
    }

    /// <summary>
    /// The panels' intros overlap, and the task ends when both have finished.
    /// </summary>
    protected override Task PlaySectionsIntroAsync() =>
        Task.WhenAll(PlaySectionIntroAsync(contentsPanelObject), PlaySectionIntroAsync(resultBoardObject, SectionIntroInterval));

    private void SetSections(bool showContents, bool showResult, float zoom)
    {
        SetSection(contentsPanelObject, showContents, zoom);
        SetSection(resultBoardObject, showResult, zoom);
        // Switches the container, so each button keeps its own visibility for when the games are
        // shown again.
        buttons.SetActive(showContents);
        courseText.Node.SetActive(showContents);
        // The cake takes the course's place, so exactly one of the two is switched on.
        cake.SetActive(!showContents);
    }
}
