/*
 * Runs a comparison of two trays of sweets, answered by a true or a false button. Furnish makes
 * the trays, the onlooker and the buttons once; Build then refills the trays for a question and
 * lets the sweets fall in. An answer leads to Reveal, which slides the movable sweets to their
 * markers, lets the tanuki react and empties the trays. Skip takes a shorter way: it empties the
 * trays without a reveal, and isSkipping blocks the game until the next Build.
 */
namespace Games.ArrangeWatermelon;

/// <summary>Do both trays hold equally many? After the answer some sweets slide, so that it can be seen at a glance.</summary>
[Game("arrangewatermelon", Preview = 12)]
public sealed class ArrangeWatermelonController : ChoiceGame
{
    private const float WidestSpacing = 165,
        ShortestGap = 0.005f,
        SkipSeconds = 2;

    private const float TrayGap = 16,
        TrayRim = 44,
        TrayY = 40,
        TanukiSize = 190;

    /// <summary>More than so many fall out faster.</summary>
    private const int Crowd = 20;

    /// <summary>
    /// Kept from question to question, since it remembers which pairs of pictures have been dealt.
    /// </summary>
    private readonly SweetBag bag = new();
    /// <summary>
    /// By key, for both sides together. SweetSide.Read refuses a key that two sweets share, so no
    /// entry is overwritten.
    /// </summary>
    private readonly Dictionary<int, ArrangeWatermelonSweet> movableSweets = [];
    private Node rightHolder = null!;
    private Onlooker tanuki = null!;
    private (TrueFalseButton Same, TrueFalseButton Different) trueFalseButtons;
    /// <summary>
    /// Raised in Reveal, so a skipped question does not bring the bag's next treat closer.
    /// </summary>
    private int answerCount;
    private bool isSkipping;

    public Node leftHolder { get; private set; } = null!;

    public List<ArrangeWatermelonSweet> leftSweets { get; private set; } = [];
    public List<ArrangeWatermelonSweet> rightSweets { get; private set; } = [];

    public override bool IsReady => base.IsReady && !isSkipping;

    public override IReadOnlyList<ShownAnswer> Shown =>
        [new(bool.TrueString, trueFalseButtons.Same.Node), new(bool.FalseString, trueFalseButtons.Different.Node)];

    /// <summary>
    /// A bool is written as "True" or "False", the same texts that Shown and Decide use.
    /// </summary>
    protected override string RightAnswer => $"{leftSweets.Count == rightSweets.Count}";

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        // Sweets fall in and out at the edges of the landscape's window.
        var window = Screen.AddLandscape(Colour.Hex("#ffb9a0"), Art("festival")).Node.Parent!;
        leftHolder = Tray(window, -1, "#fff3d4");
        rightHolder = Tray(window, 1, "#dff4ff");
        tanuki = new Onlooker(this, window, "tanuki", TanukiSize, new Vector2(0, 4 - window.Size.Y / 2));
        trueFalseButtons = AnswerPads.TrueFalse(Screen.Side, Decide);
    }

    public void Decide(bool isEqual) => Answer($"{isEqual}");

    public override void Skip()
    {
        // A second press during the wait would otherwise start another skip and pass over two
        // questions.
        if (isSkipping)
            return;
        isSkipping = true;
        Busy();
        Run(WaitAndSkip);
    }

    protected override void Build(JsonMap question)
    {
        isSkipping = false;
        tanuki.Calm();
        leftHolder.DestroyChildren();
        rightHolder.DestroyChildren();
        (leftSweets, rightSweets) = ([], []);
        // Reveal slides whatever is in here, so sweets of the last question, whose nodes are now
        // destroyed, must go.
        movableSweets.Clear();
        var (left, right) = SweetSide.Read(question);
        var sprites = bag.Next(answerCount);
        // The larger grid sets one spacing for both sides, so that sweets are equally big on both.
        // With a holder of 516 and at most 4 columns and 3 rows, the room is 129 by 172 and the
        // spacing 129; a 2 by 2 grid would get 258 and is held to 165.
        var room =
            leftHolder.Size
            / new Vector2(Math.Max(left.Grid.Columns, right.Grid.Columns), Math.Max(left.Grid.Rows, right.Grid.Rows));
        var sweetSpacing = MathF.Min(WidestSpacing, MathF.Min(room.X, room.Y));
        leftSweets = MakeQuestion(leftHolder, left, Art(sprites.Left), sweetSpacing);
        rightSweets = MakeQuestion(rightHolder, right, Art(sprites.Right), sweetSpacing);
        // The first sweets lie in place from the start; later ones fall in.
        if (isFirstQuestion)
            return;
        Run(() => DropItemsTop(leftSweets));
        Run(() => DropItemsTop(rightSweets));
    }

    protected override string AnswerData(string answer) => answer;

    protected override async Task Reveal(string answer)
    {
        await Wait.Seconds(0.2);
        foreach (var sweet in movableSweets.Values)
            sweet.ShowMove();
        if (movableSweets.Count > 0)
            Play("move");
        await Wait.Seconds(0.3);
        answerCount++;
        if (answer == RightAnswer)
            tanuki.Cheer();
        else
            tanuki.Startle();
        // Not awaited: the sweets still fall after Reveal has ended. DropItemsDown first waits
        // half a second, which leaves the slides of 0.4 seconds time to finish.
        DropBothSides();
    }

    private Node Tray(Node window, int way, string colour)
    {
        // Leaves a gap between the trays and at both outer edges. In a window 1000 wide a tray is
        // (1000 - 48) / 2 = 476, with its middle 246 from the window's; its outer edge is then at
        // 484, 16 short of the border.
        var side = MathF.Min(560, (window.Size.X - 3 * TrayGap) / 2);
        var at = new Vector2(way * (side + TrayGap) / 2, TrayY);
        var tray = Make.Picture(window, Art("tray"), "tray", new Vector2(side), at);
        tray.Colour = Colour.Hex(colour);
        return Make.Box(tray.Node, "holder", new Vector2(side - TrayRim), new Vector2(0, 4));
    }

    private static Wait Gap(float longest) => Wait.Seconds(float.Lerp(ShortestGap, longest, Chance.Share()));

    private List<ArrangeWatermelonSweet> MakeQuestion(Node holder, SweetSide side, Picture sprite, float sweetSpacing)
    {
        var sweets = new List<ArrangeWatermelonSweet>();
        foreach (var item in side.Sweets)
        {
            var sweet = Make.Box(holder, "sweet", new Vector2(sweetSpacing), side.PlaceOf(item) * sweetSpacing)
                .Add(new ArrangeWatermelonSweet { Sprite = sprite });
            sweets.Add(sweet);
            if (item.Key is not { } key)
                continue;
            // Marks the sweet as movable until its marker is read below. ShowMove needs a value
            // here, so a sweet without a marker would slide to the middle of the tray.
            sweet.EndPosition = Vector2.Zero;
            movableSweets[key] = sweet;
        }
        // Runs after the loop because a marker can only find a sweet that is already in the
        // dictionary. One that finds none is passed over.
        foreach (var marker in side.Markers)
            movableSweets.GetValueOrDefault(marker.Key!.Value)?.EndPosition = side.PlaceOf(marker) * sweetSpacing;
        return sweets;
    }

    private async Task DropItemsTop(List<ArrangeWatermelonSweet> sweets)
    {
        // All go up before the first one falls, or the later ones would show at rest and then
        // jump.
        sweets.ForEach(sweet => sweet.WaitAbove());
        // Sweets are in reading order, so in reverse the lowest row lands first.
        foreach (var sweet in Enumerable.Reverse(sweets))
        {
            sweet.Run(() => sweet.DropTop(() => Play("set")));
            await Gap(0.03f);
        }
    }

    private void DropBothSides()
    {
        Run(() => DropItemsDown(leftSweets));
        Run(() => DropItemsDown(rightSweets));
    }

    private async Task DropItemsDown(List<ArrangeWatermelonSweet> sweets)
    {
        await Wait.Seconds(0.5);
        foreach (var sweet in Enumerable.Reverse(sweets))
        {
            // Shortens the gaps for a crowd: 20 sweets take at most 0.4 seconds to set off, and 40
            // take no longer.
            await Gap(sweets.Count <= Crowd ? 0.02f : 0.01f);
            Play("drop");
            sweet.DropDown();
        }
    }

    /// <summary>The buttons come back with the next question.</summary>
    private async Task WaitAndSkip()
    {
        trueFalseButtons.Same.Disable();
        trueFalseButtons.Different.Disable();
        DropBothSides();
        // Covers the half second of waiting, the gaps and the fall of 0.3 seconds before the trays
        // are cleared for the next question.
        await Wait.Seconds(SkipSeconds);
        // Time may have run out during the wait; then no further question is asked for.
        if (!model.IsTimeUp())
            base.Skip();
    }
}
