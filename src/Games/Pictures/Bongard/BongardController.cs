/*
 * Shows the panels of a puzzle in shuffled order and takes a tap on one as the answer. Build
 * clears the last question, reads the new one, creates the cards and, if IsTutorial holds, veils
 * all but the fitting card. A tap ends the tutorial, shows the rule card unless the hint was used,
 * and passes the index to Pick; Reveal then dims the other cards and marks the fitting one.
 * Indexes refer to the shuffled panelObjects, while a card's name is its place in the question.
 */
namespace Games.Bongard;

/// <summary>Four or six panels float on a pond, and one is unlike the others. The tap on a panel is the answer.</summary>
[Game("bongard")]
public sealed partial class BongardController : ChoiceGame
{
    private const float RowSize = 244,
        ScatteredSize = 292,
        DimAlpha = 0.3f,
        StepSeconds = 0.5f;

    /// <summary>The share of a panel's width that its picture takes.</summary>
    private const float PictureShare = 0.8f;

    /// <summary>Brings the scattered layouts to the middle of the pond.</summary>
    private static readonly Vector2 Lift = new(0, 66);

    /// <summary>
    /// Row places are 250 apart for panels of 244. Scattered panels reach 146 from their centre and
    /// must stay within Pond: the one at (0, -300) is lifted to -234 and ends at -380, just inside
    /// the limit of -385.
    /// </summary>
    private static readonly Vector2[] tutorialPos = [new(-375, 0), new(-125, 0), new(125, 0), new(375, 0)],
        questionPos4 = [new(-70, 143), new(318, 50), new(121, -223), new(-327, -143)],
        questionPos6 = [new(-380, 160), new(-30, 110), new(350, 140), new(-300, -160), new(0, -300), new(320, -160)];

    private BongardPuzzle puzzle = null!;
    private List<ShownAnswer> panelObjects = [];
    private int fittingIndex;
    private Node? tutorialAnsObj;
    private int tutorialMaxPlayCount = 3;

    public override IReadOnlyList<ShownAnswer> Shown => panelObjects;

    protected override string RightAnswer => panelObjects[fittingIndex].Name;

    /// <summary>A play that begins with the very easiest question shows how it goes.</summary>
    private bool IsTutorial => (isTutorial || isSortingNumOne && isFirstQuestion) && tutorialMaxPlayCount > 0;

    public override void Hint()
    {
        base.Hint();
        // Before the first question is built there is no puzzle to show.
        if (panelObjects.Count > 0)
            hintPanel.Show(puzzle);
    }

    public void OnClickAnswerPanel(int index)
    {
        if (!IsReady)
            return;
        // This comes before Pick so that the veil is gone and the card has its normal size when
        // the answer is shown.
        FinishTutorial();
        if (!usedHint)
            hintPanel.Show(puzzle);
        AudioManager.Instance?.PlaySE(AudioName.SE_SUBMIT);
        Pick(index);
    }

    protected override void Build(JsonMap question)
    {
        Init();
        puzzle = BongardPuzzle.Read(question);
        // The tutorial forces difficulty 0, which gives upright pictures and, for up to four
        // panels, the row.
        CreateQuestion(IsTutorial ? 0 : question.Int("difficulty"), question.Text("ans"));
        if (IsTutorial)
            StartTutorial();
    }

    protected override async Task Reveal(string answer)
    {
        foreach (var other in panelObjects.Where(panel => panel.Name != answer))
            other.Card.Group().Alpha = DimAlpha;
        await Wait.Seconds(StepSeconds);
        var fitting = panelObjects[fittingIndex].Card;
        fitting.Group().Alpha = 1;
        // CreatePanel adds the marker before the picture, which makes it child 0; keep that order.
        var marker = fitting.Children[0];
        marker.SetActive(true);
        marker.ScaleTo(1, 0.25f).From(1.3f).Ease(Ease.OutBack);
        Play("mark");
        if (answer == RightAnswer)
            frog.PunchPosition(new Vector2(0, 60), 0.9f, 4, 0);
        await Wait.Seconds(StepSeconds);
    }

    protected override string? AnswerData(string answer) => $"{fittingIndex}";

    private void Init()
    {
        hintPanel.Hide();
        tutorialGrayLayer.SetActive(false);
        // A tutorial that was shown but never answered is dropped here without lowering
        // tutorialMaxPlayCount.
        tutorialAnsObj = null;
        foreach (var panel in panelObjects)
            panel.Card.Destroy();
        panelObjects = [];
    }

    private void CreateQuestion(int difficulty, string ans)
    {
        // Each plate is paired with its place in the question before the shuffle, so the names
        // given below still tell that place.
        var array = puzzle.Plates.Index().ToList();
        array.Shuffle();
        fittingIndex = array.FindLastIndex(entry => entry.Item.Code == ans);
        var isRow = difficulty == 0 && array.Count <= tutorialPos.Length;
        ducks.SetActive(isRow);
        // Questions with 2, 3 or 5 panels that are not in a row use the first places of
        // questionPos6.
        var scattered = array.Count == BongardPuzzle.FewPanels ? questionPos4 : questionPos6;
        foreach (var (index, (number, plate)) in array.Index())
        {
            var panel = CreatePanel(plate, isRow ? RowSize : ScatteredSize, difficulty is 0 or 1 ? 0 : Chance.Below(360));
            panel.Anchored = isRow ? tutorialPos[index] : scattered[index] + Lift;
            panel.Press(() => OnClickAnswerPanel(index), SEType.None);
            panelObjects.Add(new ShownAnswer($"{number}", panel));
        }
    }

    private Node CreatePanel(Plate plate, float size, float angle)
    {
        var pad = Make.Picture(parentPanel, Art("plate"), plate.Code, new Vector2(size));
        pad.HitsShapeOnly = true;
        var marker = Make.Picture(pad.Node, Art("marker"), "marker", pad.Node.Size);
        marker.CatchesPointer = false;
        marker.Node.SetActive(false);
        var picture = Make.Box(pad.Node, "picture", Vector2.Zero);
        picture.Group().CatchesPointer = false;
        // Scales a drawing of diameter 2 * Motif.Radius to 80% of the panel, which is 195.2 on a
        // panel of 244.
        picture.Zoom = size * PictureShare / (2 * Motif.Radius);
        picture.Angle = angle;
        plate.Motif.Draw(picture, plate.Dials, Art);
        return pad.Node;
    }

    private void StartTutorial()
    {
        tutorialAnsObj = panelObjects[fittingIndex].Card;
        tutorialGrayLayer.SetActive(true);
        // The order matters: the veil moves over all cards, then the fitting card moves over the
        // veil.
        tutorialGrayLayer.MoveLast();
        tutorialAnsObj.MoveLast();
        tutorialAnsObj.Pulse(1.1f, StepSeconds);
    }

    private void FinishTutorial()
    {
        if (tutorialAnsObj is null)
            return;
        tutorialAnsObj.KillTweens();
        // The pulse may have been stopped halfway, at a zoom above 1.
        tutorialAnsObj.Zoom = 1;
        tutorialAnsObj = null;
        tutorialGrayLayer.SetActive(false);
        tutorialMaxPlayCount--;
    }
}
