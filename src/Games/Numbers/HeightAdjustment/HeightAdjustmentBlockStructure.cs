/*
 * Draws one tower of blocks with its panda and animates its changes. The length of the block list
 * is the tower's height, so no separate count has to be kept in step. OnCreated builds the
 * pictures from the colour and the target height and has to run before any height is set. After
 * that SetBlockByHeight changes the height at once and AddingRemovingBlockAnimation changes it
 * over time; both end in SetAnswer, which shows whether the target is met.
 */
namespace Games.HeightAdjustment;

/// <summary>One bamboo with a panda on top, before the outline of its target height. Its origin is its foot.</summary>
public sealed class HeightAdjustmentBlockStructure : Component
{
    public const float BlockHeight = 110,
        Width = 190,
        PandaSize = 170;

    private const float StepSeconds = 0.2f,
        FlashSeconds = 0.5f,
        SparkleSeconds = 0.4f,
        PandaSeat = 72;

    /// <summary>
    /// Opacities that FadeAnimation runs through in turn, each for an equal share of its time: 0.05
    /// of 0.2 seconds.
    /// </summary>
    private static readonly float[] Blinks = [0.5f, 0.1f, 0.5f, 0.1f];

    private readonly List<Image> blockList = [];
    private Node blockGrid = null!,
        kiraKira = null!;
    private Image panda = null!,
        answerHoleImg = null!,
        answerHoleFlashImg = null!;
    private Tween? kiraKiraSequence;

    public required int ColorIndex { get; init; }
    public required int AnswerHeight { get; init; }

    /// <summary>A press is being shown on this tower.</summary>
    public bool IsAddingAnim { get; private set; }

    public int CurrentHeight => blockList.Count;

    private float TargetY => AnswerHeight * BlockHeight;

    /// <summary>At once, at the start and after an undo.</summary>
    public void SetBlockByHeight(int height, bool isFirstInitialized)
    {
        // After this loop the tower is at least as high as wanted, so the count given to
        // RemoveBlocks is 0 or more: with 5 blocks and 3 wanted, the 2 from index 3 go.
        while (CurrentHeight < height)
            AddBlock();
        RemoveBlocks(height, CurrentHeight - height);
        Stack();
        SetAnswer(isFirstInitialized, isClearedQuestion: false);
    }

    /// <summary>New blocks sprout at the top; a tower that is too high then loses its lowest ones.</summary>
    public async Task AddingRemovingBlockAnimation(int added, bool isClearedQuestion)
    {
        // The controller waits until no tower has this flag set, so it goes up before the first
        // await and comes down after SetAnswer.
        IsAddingAnim = true;
        // Taken before blocks are added, because all new ones start in the slot above the old top.
        // AddBlock runs before the target of the move is worked out, so CurrentHeight already
        // counts the new block: 3 blocks on a tower of 2 all start at 275 and go to 275, 385 and
        // 495.
        var top = CurrentHeight * BlockHeight;
        for (var i = 0; i < added; i++)
            AddBlock().Node.MoveYTo((CurrentHeight - 0.5f) * BlockHeight, StepSeconds).From(top + BlockHeight / 2);
        // The new blocks were added behind the panda in the list of children; this makes it the
        // last again.
        panda.Node.MoveLast();
        panda.Node.MoveYTo(CurrentHeight * BlockHeight + PandaSeat, StepSeconds);
        await Wait.Seconds(StepSeconds);
        if (CurrentHeight > AnswerHeight)
            await Cut();
        SetAnswer(isFirstInitialized: false, isClearedQuestion);
        IsAddingAnim = false;
    }

    /// <summary>A sparkle runs down the tower; twice when all are right.</summary>
    public void KirakiraAnimation(bool isClearedQuestion)
    {
        // Ends a run that is still going, so that two tweens do not move the sparkle at once.
        kiraKiraSequence?.Kill();
        kiraKira.SetActive(true);
        kiraKira.Y = TargetY;
        kiraKiraSequence = kiraKira
            .MoveYTo(0, SparkleSeconds)
            .Loop(isClearedQuestion ? 2 : 1)
            .OnComplete(() => kiraKira.SetActive(false));
        if (isClearedQuestion)
            panda.Node.PunchPosition(new Vector2(0, 40), 0.8f, 5, 0);
    }

    protected override void OnCreated()
    {
        // Where the panda sits once the tower has its target height, and 8 more.
        var seat = new Vector2(0, TargetY + PandaSeat + 8);
        Make.Picture(Node, Art("ring"), "target", new Vector2(Width), seat);
        answerHoleImg = Make.Picture(Node, Art($"marker_{ColorIndex}"), "marker", new Vector2(Width), seat);
        // A child of the marker, so it shows only while SetAnswer has the marker switched on.
        answerHoleFlashImg = Make.Picture(answerHoleImg.Node, answerHoleImg.Picture, "flash", new Vector2(Width));
        answerHoleFlashImg.Flat = 1;
        for (var level = 0; level < AnswerHeight; level++)
            Piece(Node, "outline", level);
        Make.Picture(Node, Art($"pot_{ColorIndex}"), "pot", new Vector2(170, 70), new Vector2(0, -30));
        blockGrid = new Node("blocks", Node);
        panda = Make.Picture(blockGrid, Art("panda"), "panda", new Vector2(PandaSize));
        kiraKira = Make.Ornament(Node, "effects/sparkle", 130).Node;
        kiraKira.SetActive(false);
    }

    /// <summary>A block blinks before it goes.</summary>
    private static void FadeAnimation(Image block, float duration)
    {
        var blinks = Tween.Sequence(block.Node);
        foreach (var alpha in Blinks)
            blinks.Append(block.FadeTo(alpha, duration / Blinks.Length));
    }

    /// <summary>
    /// Removes as many blocks as the target is high, from the bottom, to match the board's own sum:
    /// 7 blocks with a target of 5 leave 2. It relies on the caller having checked that the tower
    /// is higher than the target.
    /// </summary>
    private async Task Cut()
    {
        answerHoleImg.Node.SetActive(false);
        panda.Picture = Art("panda_oops");
        PlaySound("cut");
        foreach (var block in blockList.Take(AnswerHeight))
            FadeAnimation(block, StepSeconds);
        await Wait.Seconds(StepSeconds);
        RemoveBlocks(0, AnswerHeight);
        // Stack puts the remaining blocks at the foot at once, while their grid is lifted by the
        // height that was removed. The two cancel out, so nothing jumps, and the grid then slides
        // down to 0.
        Stack();
        blockGrid.Y = TargetY;
        blockGrid.MoveYTo(0, StepSeconds);
        await Wait.Seconds(StepSeconds);
    }

    private void SetAnswer(bool isFirstInitialized, bool isClearedQuestion)
    {
        var matches = CurrentHeight == AnswerHeight;
        answerHoleImg.Node.SetActive(matches);
        panda.Picture = Art(matches ? "panda_happy" : "panda");
        if (!matches)
            return;
        // Setting up a question that already has a tower at the target makes no sound.
        if (!isFirstInitialized)
            PlaySound("correct");
        answerHoleFlashImg.Alpha = 1;
        answerHoleFlashImg.FadeTo(0, FlashSeconds);
        // On a cleared question the controller starts the sparkle on all towers together, so none
        // starts here.
        if (!isClearedQuestion)
            KirakiraAnimation(false);
    }

    private Image AddBlock()
    {
        blockList.Add(Piece(blockGrid, $"block_{ColorIndex}", CurrentHeight));
        return blockList[^1];
    }

    private void RemoveBlocks(int first, int count)
    {
        blockList.GetRange(first, count).ForEach(block => block.Node.Destroy());
        blockList.RemoveRange(first, count);
    }

    /// <summary>
    /// Puts blocks and panda in their places by list position. Running tweens are killed first, as
    /// they would go on to overwrite the positions set here.
    /// </summary>
    private void Stack()
    {
        foreach (var (level, block) in blockList.Index())
        {
            block.Node.KillTweens();
            block.Node.Y = (level + 0.5f) * BlockHeight;
        }
        panda.Node.KillTweens();
        panda.Node.Y = CurrentHeight * BlockHeight + PandaSeat;
        panda.Node.MoveLast();
    }

    private Image Piece(Node parent, string art, int level) =>
        Make.Picture(parent, Art(art), art, new Vector2(130, BlockHeight), new Vector2(0, (level + 0.5f) * BlockHeight));

    private Picture Art(string name) => GameArt.Get(this, name);

    private void PlaySound(string name) => Node.GetAbove<AbstractGameController>()?.PlayAudio(GameSounds.Get(this, name));
}
