/*
 * Shows the wished-for score, the coins falling into the pig and the result of a try. Build makes
 * the parts, Reset brings them back to rest and ShowTarget sets the score that later calls to
 * ChangeScoreBoard are measured against. The score box is filled in while it is hidden, and
 * ShowResult reveals it. The target's spring and idle beat move the same node, whose rest state is
 * zoom 1 and angle 0.
 */
namespace Games.GetRich;

/// <summary>The pig that swallows the coins, the bubble with its wish, and the score at the end of a try.</summary>
public sealed class PiggyBank : Component
{
    private const int LargeCoinFrom = 5;
    private const float Apart = 100,
        CoinTop = 170,
        Slot = 80,
        FallSeconds = 0.2f;

    private static readonly Colour DefaultScoreFontColor = Colour.Hex("#333333"),
        ClearedScoreFontColor = Colour.Hex("#d35e31");

    private static readonly Heartbeat Idle = new(new Vector2(1.3f), 0.2f, 2, 1, Ease.OutCubic);

    private Image pigImage = null!,
        pop = null!;
    private Node coins = null!,
        borderScoreGroupRect = null!,
        scoreTextObj = null!;
    private Label scoreText = null!,
        borderScoreText = null!;
    /// <summary>
    /// Kept so that the beat can be stopped before it is restarted or the target is put back to
    /// rest.
    /// </summary>
    private Tween? seqBorderScoreIdle;
    private int borderScore;

    /// <summary>
    /// Leaves out coins already marked for destruction, so a coin that has landed no longer counts.
    /// </summary>
    public int AnimatingCoinCount => coins.Children.Count(coin => !coin.IsDoomed);

    /// <summary>
    /// The text as shown, sign included, such as "+12", not a bare number.
    /// </summary>
    public string Score => scoreText.Text;

    public static PiggyBank Create(Node side, Vector2 at)
    {
        var bank = Make.Box(side, "piggy bank", new Vector2(420, 260), at).Add<PiggyBank>();
        bank.Build();
        return bank;
    }

    /// <summary>
    /// Meant to run once: a second call would move the parts back but leave the pictures mirrored.
    /// </summary>
    public void SetToLeftHandMode()
    {
        foreach (var part in Node.Children)
            part.X = -part.X;
        pigImage.Mirrored = pop.Mirrored = true;
        // The target hangs from the bubble, not from this node, so the loop misses it; its own
        // offset goes from 8 to -8.
        borderScoreGroupRect.X = -borderScoreGroupRect.X;
    }

    public void Reset()
    {
        // The beat must stop first, or it would go on changing the zoom that is set next.
        seqBorderScoreIdle?.Kill();
        borderScoreGroupRect.Zoom = 1;
        borderScoreGroupRect.Angle = 0;
        coins.DestroyChildren();
        scoreTextObj.SetActive(false);
        Show("pig");
    }

    public void ShowTarget(int target)
    {
        // Must be stored before ChangeScoreBoard, which picks its colour by comparing with it.
        borderScore = target;
        borderScoreText.Text = $"+{target}";
        ChangeScoreBoard(0);
    }

    public void ChangeScoreBoard(int score)
    {
        // The three parts are for positive, negative and zero: 12 gives "+12", -3 gives "-3" and 0
        // gives "+0". A score equal to the target already takes the cleared colour.
        scoreText.Text = $"{score:+0;-0;+0}";
        scoreText.Colour = score < borderScore ? DefaultScoreFontColor : ClearedScoreFontColor;
    }

    /// <summary>
    /// The value only picks the coin's size: 4 gives 48 and 5 gives 72. The score is changed
    /// separately, through ChangeScoreBoard.
    /// </summary>
    public void GetCoinPigAnimation(int value)
    {
        var size = new Vector2(value < LargeCoinFrom ? 48 : 72);
        var coin = Make.Picture(coins, GameArt.Get(this, "plus"), "coin", size, new Vector2(0, CoinTop)).Node;
        Show("pig_coin");
        coin.MoveYTo(Slot, FallSeconds)
            .Ease(Ease.Linear)
            .OnComplete(() =>
            {
                coin.Destroy();
                Show("pig");
                pigImage.Node.PunchScale(0.1f, 0.2f, 2);
            });
    }

    public void ShowResult(bool isEnough)
    {
        scoreTextObj.SetActive(true);
        Show(isEnough ? "pig_happy" : "pig_sad");
        if (isEnough)
            pigImage.Node.PunchPosition(new Vector2(0, 30), 0.8f, 5, 0);
        else
            scoreText.Node.PunchPosition(new Vector2(2, 2), 1);
    }

    public void PlayBorderScoreSpringAnimation()
    {
        // Grows for 0.2 s, rocks for 0.4 s in all and shrinks for 0.2 s. The last turn ends at
        // angle 0 and the last step at zoom 1, so nothing is left askew.
        var spring = Tween.Sequence(this).Append(borderScoreGroupRect.ScaleTo(3, 0.2f).Ease(Ease.OutCubic));
        foreach (var (angle, seconds) in new[] { (10, 0.05f), (-10, 0.1f), (10, 0.1f), (-10, 0.1f), (0, 0.05f) })
            spring.Append(borderScoreGroupRect.TurnTo(angle, seconds).Ease(Ease.OutCubic));
        spring.Append(borderScoreGroupRect.ScaleTo(1, 0.2f).Ease(Ease.OutCubic));
    }

    public void PlayBorderScoreIdleAnimation()
    {
        // Two beats on one node would fight over its zoom.
        seqBorderScoreIdle?.Kill();
        seqBorderScoreIdle = Idle.Start(borderScoreGroupRect);
    }

    private void Show(string pig) => pigImage.Picture = GameArt.Get(this, pig);

    private void Build()
    {
        // Stands at the pig's own X, so a coin placed at 0 within it falls straight onto the pig.
        coins = new Node("coins", Node) { X = -Apart };
        // Has no picture yet; the first call to Show, such as the one in Reset, supplies it.
        pigImage = Make.Picture(Node, null, "pig", new Vector2(230), new Vector2(-Apart, 0));
        pop = Make.Picture(Node, GameArt.Get(this, "wish"), "pop", new Vector2(210, 140), new Vector2(Apart + 8, 55));
        borderScoreGroupRect = new Node("target", pop.Node) { Anchored = new Vector2(8, 8) };
        borderScoreText = Make.Text(borderScoreGroupRect, "", 72, new Vector2(160, 100), colour: ClearedScoreFontColor).OneLine();
        scoreTextObj = Make.Box(Node, "score", new Vector2(170, 86), new Vector2(Apart + 16, -68));
        scoreTextObj.Add(new RoundBox { Colour = Colour.White, Radius = 28 });
        scoreText = Make.Text(scoreTextObj, "", 60, scoreTextObj.Size, new Vector2(0, 3), Colour.White).OneLine();
    }
}
