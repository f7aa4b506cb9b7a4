/*
 * Builds the objects of the challenge screen once and leaves filling and showing them to the
 * class's other methods. OnCreated makes them in drawing order: the bridge with its question list,
 * medal menu, difficulty popups and status under cgUserInterface, then the other popups, the
 * ending and the gate directly under Node. This split matters, because ShowBridge hides
 * cgUserInterface as a whole while the question popup or the ending stays in view. Sizes are
 * worked out from the monitors and the canvas at creation.
 */
namespace Brelvox.UI.Challenge;

public sealed class ChallengeMenuScene : ScreenTemplate
{
    public override string Name => SceneName.SCENE_CHALLENGE;

    public override void Build(Node root) => root.Add<ChallengeMenu>();
}

// The objects of the scene, from back to front.
public sealed partial class ChallengeMenu
{
    private const int CounterDigits = 5;
    private const float MedalMenuWidth = 390;

    private Node mainCanvasGroup = null!,
        cgUserInterface = null!,
        cgRootQuestions = null!,
        cgMedalMenu = null!,
        cgStatus = null!,
        rectMedalMenu = null!;
    private ChallengeMenuBackground background = null!;
    private ChallengeMenuQuestionItem[] questionItems = [];
    private Label[] imagesMedalCountDigits = [];
    private Image imageTip = null!;
    private PlayerStatus playerStatus = null!;
    private ChallengeMenuDifficultyPopup difficultyPopupThreeSubQuestions = null!,
        difficultyPopupFourSubQuestions = null!;
    private ChallengeMenuQuestionPopup questionPopup = null!;
    private ChallengeMenuCollectionPopup collectionPopup = null!;
    private ChallengeMenuRankingPopup rankingPopup = null!;
    private ChallengeMenuTutorialPopup tutorialPopup = null!;
    private ChallengeMenuNewProblemPopup newProblemPopup = null!;
    private ChallengeMenuCharacterPanel characterPanel = null!;
    private RadioMessenger radioMessenger = null!;
    private ChallengeMenuEnding endingScene = null!;
    private ChallengeMenuGate menuGate = null!;

    protected override void OnCreated()
    {
        cgUserInterface = Make.Cover(Node, "user interface");
        background = ChallengeMenuBackground.Create(cgUserInterface);
        // It always does what the back key does.
        Make.BackButton(cgUserInterface, () => AndroidEscapeKeyHandler.Instance.GetOnEscape()?.Invoke());
        mainCanvasGroup = Make.Cover(cgUserInterface, "menu");
        mainCanvasGroup.Reveal(false);
        CreateQuestionList();
        CreateMedalMenu();
        // Both popups are made beforehand; OnPressedQuestion picks one by the number of steps and
        // keeps it in difficultyPopup.
        difficultyPopupThreeSubQuestions = ChallengeMenuDifficultyPopup.Create(cgUserInterface, 3);
        difficultyPopupFourSubQuestions = ChallengeMenuDifficultyPopup.Create(cgUserInterface, 4);
        cgStatus = Make.Cover(cgUserInterface, "status layer");
        // Stays off until AwaitChoice turns it on; EndChoice turns it off again, so the status
        // cannot be tapped while the gate moves.
        cgStatus.TakeInput(false);
        playerStatus = PlayerStatus.Create(cgStatus);
        // A school's child has no lives, rockets or records.
        cgStatus.SetActive(!Edition.IsSchool);
        collectionPopup = ChallengeMenuCollectionPopup.Create(Node, OnPressedClosedRanking);
        rankingPopup = ChallengeMenuRankingPopup.Create(Node);
        tutorialPopup = ChallengeMenuTutorialPopup.Create(Node);
        newProblemPopup = ChallengeMenuNewProblemPopup.Create(Node);
        characterPanel = ChallengeMenuCharacterPanel.Create(Node);
        radioMessenger = RadioMessenger.Create(Node);
        questionPopup = ChallengeMenuQuestionPopup.Create(Node);
        endingScene = ChallengeMenuEnding.Create(Node);
        // Made last so that it covers the popups: screens are exchanged behind the shut gate.
        menuGate = ChallengeMenuGate.Create(Node);
        // There is no back action at first. AwaitChoice and EnumOpenQuestion set one when their
        // screen is ready to be left.
        BackKey.Set(null);
    }

    /// <summary>The newest comet large, the three before it in a column beside it.</summary>
    private void CreateQuestionList()
    {
        const float Gap = 16,
            SmallWidth = 290;
        cgRootQuestions = Monitors.Left(mainCanvasGroup, "questions");
        cgRootQuestions.Reveal(false);
        var room = cgRootQuestions.Size - new Vector2(2 * Gap);
        // Three cards and two half gaps fill the height: 3 × small.Y + 2 × 8 = room.Y.
        var small = new Vector2(SmallWidth, (room.Y - Gap) / 3);
        var width = MathF.Min(room.X - SmallWidth - Gap, 860);
        var large = new Vector2(width, MathF.Min(room.Y, width * 0.75f + 66));
        // A third of the spare width, plus 8, goes between the columns, and the pair stays
        // centred. With room.X at 1300, width is 860 and gap is 150 / 3 + 8 = 58; the large card
        // spans -604 to 256 and the small ones 314 to 604.
        var gap = (room.X - width - SmallWidth) / 3 + Gap / 2;
        questionItems =
        [
            ChallengeMenuQuestionItem.Create(
                cgRootQuestions,
                "comet 1",
                large,
                new Vector2(-(SmallWidth + gap) / 2, 0),
                "step_card_lit"
            ),
            .. Enumerable
                .Range(0, 3)
                .Select(row =>
                    ChallengeMenuQuestionItem.Create(
                        cgRootQuestions,
                        $"comet {row + 2}",
                        small,
                        new Vector2((width + gap) / 2, (1 - row) * (small.Y + Gap / 2))
                    )
                ),
        ];
        foreach (var item in questionItems)
            item.Node.Press(item.OnClickedItem).AnimatedScale = 1.03f;
    }

    private void CreateMedalMenu()
    {
        cgMedalMenu = Make.Cover(mainCanvasGroup, "medal menu");
        cgMedalMenu.Reveal(false);
        var monitor = Monitors.Right(cgMedalMenu, "tip");
        imageTip = Props.Photo(monitor, "tip picture", new Vector2(monitor.Size.X - 30, 370), new Vector2(0, 160));

        // The distance between the right edges of menu and canvas that puts the menu's middle on
        // the monitor's. With a canvas of 1920 and a monitor at 600 it is -165, so the menu's edge
        // lies at 795, which is 600 + 195.
        var fromRightEdge = monitor.Anchored.X + (MedalMenuWidth - World.Current.CanvasSize.X) / 2;
        rectMedalMenu = Make.Box(cgMedalMenu, "medals", new Vector2(MedalMenuWidth, 300), new Vector2(fromRightEdge, -180));
        // The offset above is reckoned for this anchor and pivot. The pivot also makes SetScale
        // shrink the menu towards its right edge.
        rectMedalMenu.Anchor = rectMedalMenu.Pivot = new Vector2(1, 0.5f);
        var counter = Make.Picture(
            rectMedalMenu,
            "panels/panel_night",
            new Vector2(MedalMenuWidth - 10, 130),
            new Vector2(0, 70)
        ).Node;
        Make.Ornament(counter, "icons/medal_gold", 110, new Vector2(-130, 0)).Node.Rock(6, 1.6f);
        // Index 0 is the rightmost digit, and later places go 48 further left each.
        imagesMedalCountDigits =
        [
            .. Enumerable
                .Range(0, CounterDigits)
                .Select(place => Make.Text(counter, "0", 72, new Vector2(60, 110), new Vector2(138 - place * 48, 2), Props.Gold)),
        ];
        // At school nobody is compared.
        var hasRanking = !Edition.IsSchool;
        // With a ranking button, the wide button shrinks from 380 to 262 and moves left by 59,
        // which leaves 8 between the two. Mind the handlers: OnPressedRanking belongs to the
        // collection button, OpenRanking to the ranking button.
        var roomForRanking = hasRanking ? 118 : 0;
        Make.Button(
            rectMedalMenu,
            "orange",
            LocalText.Get("raveru/メニュー/コレクション"),
            new Vector2(MedalMenuWidth - 10 - roomForRanking, 110),
            new Vector2(-roomForRanking / 2, -70),
            OnPressedRanking
        );
        if (hasRanking)
            Make.RoundButton(rectMedalMenu, "blue", "ranking", 110, new Vector2(MedalMenuWidth / 2 - 60, -70), OpenRanking);
        SetScale(monitor.Size.X);
    }

    /// <summary>At 4:3 and a little above, the right monitor is narrower than the medal menu.</summary>
    private void SetScale(float monitorWidth)
    {
        if (monitorWidth >= MedalMenuWidth)
            return;
        // The right edge then sits 50 inside the canvas, and the zoom leaves the menu 390 × 0.8 =
        // 312 wide.
        rectMedalMenu.Anchored = rectMedalMenu.Anchored with { X = -50 };
        rectMedalMenu.Zoom = 0.8f;
    }
}
