/*
 * Runs the tower game on top of BoardGame: the board holds the numbers, and this class builds
 * towers and buttons from it and keeps the picture in step. Build lays out both for a question,
 * and ShowBoard then sets the starting heights. A click on a button calls Move with the button's
 * number, and Animate plays the result on the towers which that button touches. An undo sets the
 * heights without animation, and Celebrate ends the invitation to press and lets all towers
 * sparkle. Tower and button numbers are also the positions in the two lists, so their order has to
 * follow the board's.
 */
using static Games.HeightAdjustment.HeightAdjustmentBlockStructure;

namespace Games.HeightAdjustment;

/// <summary>The child presses buttons until every panda sits at the target height. There is no wrong answer.</summary>
[Game("heightadjustment", Preview = 10)]
public sealed class HeightAdjustmentController : BoardGame<HeightAdjustmentBoard, int>
{
    private const int LastTutorialNumber = 19;

    private const float PanelWidth = 270,
        TallestButton = 215,
        ButtonGap = 10,
        FootRoom = 70,
        MostZoom = 1.2f;

    private static readonly Heartbeat Invitation = new(new Vector2(1.05f), 0.1f, Beats: 2, Pause: 0.8f, Ease.Flash);

    /// <summary>
    /// Each pulse is kept with its button, because Celebrate needs both to calm it.
    /// </summary>
    private readonly List<(Tween Beat, Node Button)> invitations = [];

    /// <summary>A question has been cleared in this play.</summary>
    private bool isBtnTutorialClicked;

    public List<HeightAdjustmentBlockStructure> blockStructures { get; private set; } = [];
    public List<HeightAdjustmentButtonBlock> blockButtons { get; private set; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    /// <summary>
    /// Where the buttons stand: 1 is right, -1 is left. The towers move the other way.
    /// </summary>
    private int Side => IsLefty() ? -1 : 1;

    private bool IsAnimating => blockStructures.Exists(tower => tower.IsAddingAnim);

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        // In the landscape's window, which cuts off a tower that shoots too high.
        Field = new Node("field", screen.AddLandscape(Colour.Hex("#bfe8c8"), Art("grove")).Node.Parent);
        Furnish(screen, smallBuddy: true);
        // Shows without words what becomes of a bamboo that grows too high.
        var example = Art("example");
        Make.Picture(screen.Side, example, "example", example.Size, new Vector2(0, -105));
        UndoButton = GamePads.Undo(screen, Undo);
    }

    protected override HeightAdjustmentBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        InitBlocks();
        InitButtons();
        invitations.Clear();
        // The buttons pulse only in questions numbered up to 19, and no longer once a question has
        // been cleared.
        if (nextQuestion.Int("sortingnum") <= LastTutorialNumber && !isBtnTutorialClicked)
            AnimateButtonTutorial();
    }

    protected override void ShowBoard() => ShowHeights(isFirstInitialized: true);

    protected override Task TakeBack(HeightAdjustmentBoard undone)
    {
        ShowHeights(isFirstInitialized: false);
        return Task.CompletedTask;
    }

    /// <summary>The pulse of the buttons does the inviting.</summary>
    protected override void Guide() { }

    protected override async Task Animate(HeightAdjustmentBoard before, int move)
    {
        // Board already holds the heights after the move, while each tower still shows its old one
        // and therefore needs only the number of added blocks. The towers run side by side.
        foreach (var tower in blockStructures.Where(tower => Board.Touches(move, tower.ColorIndex)))
            tower.Run(() => tower.AddingRemovingBlockAnimation(Board.Added(move, tower.ColorIndex), Board.IsSolved));
        // Waiting on the flags covers all towers at once and returns as soon as the slowest has
        // finished.
        await Wait.Until(() => !IsAnimating);
    }

    protected override async Task Celebrate()
    {
        isBtnTutorialClicked = true;
        invitations.ForEach(invitation => Heartbeat.Calm(invitation.Beat, invitation.Button));
        blockStructures.ForEach(tower => tower.KirakiraAnimation(true));
        await Wait.Seconds(0.2);
    }

    /// <summary>
    /// A move is a button's number, which is also its index in blockButtons.
    /// </summary>
    protected override IEnumerable<Gesture> Gestures(int move) => [Gesture.Tap(blockButtons[move].Node.CanvasCentre)];

    private void ShowHeights(bool isFirstInitialized) =>
        blockStructures.ForEach(tower => tower.SetBlockByHeight(Board.Heights[tower.ColorIndex], isFirstInitialized));

    private void AnimateButtonTutorial() =>
        invitations.AddRange(blockButtons.Select(button => (Invitation.Start(button.Node), button.Node)));

    private void InitBlocks()
    {
        var count = Board.Heights.Count;
        // The button column, with a gap on either side, is taken off the width.
        var room = Screen.Board.Size - new Vector2(PanelWidth + 2 * ButtonGap, 0);
        // The height is made up of room for the pots, the blocks up to the target and one tower
        // width for the panda: a target of 5 gives 70 + 550 + 190 = 810.
        var size = new Vector2(count * Width, FootRoom + Board.AnswerHeight * BlockHeight + Width);
        var holder = new Node("towers", Field) { Zoom = MathF.Min(MostZoom, MathF.Min(room.X / size.X, room.Y / size.Y)) };
        // Shifts the towers by half of what the buttons take up, so they are centred in the
        // remaining width. Their feet stand FootRoom, scaled by the zoom, above the lower edge.
        holder.Anchored = new Vector2(-Side * (PanelWidth / 2 + ButtonGap), FootRoom * holder.Zoom - room.Y / 2);
        // Towers stand at most 1.3 widths apart, or closer if the room is short. The room is
        // divided by the zoom because the spacing is measured inside the zoomed holder.
        var spacing = MathF.Min(Width * 1.3f, room.X / holder.Zoom / count);
        Make.Picture(
            holder,
            Art("rope"),
            "target line",
            new Vector2(spacing * count, 24),
            new Vector2(0, Board.AnswerHeight * BlockHeight)
        );
        // Positions are centred on the holder: 3 towers stand at -1, 0 and 1 times the spacing.
        blockStructures =
        [
            .. Enumerable
                .Range(0, count)
                .Select(tower =>
                    Make.Box(holder, "tower", Vector2.Zero, new Vector2((tower - (count - 1) / 2f) * spacing, 0))
                        .Add(new HeightAdjustmentBlockStructure { ColorIndex = tower, AnswerHeight = Board.AnswerHeight })
                ),
        ];
    }

    private void InitButtons()
    {
        // One list per button with an entry for each tower, 0 where the button adds nothing, so
        // the columns on a button line up with the towers.
        var added = Board
            .Moves()
            .Select(button => Board.Heights.Select((_, tower) => Board.Added(button, tower)).ToList())
            .ToList();
        // The buttons share the height but stay within TallestButton: 5 buttons in a height of 800
        // get 160 each, of which 10 is the gap.
        var step = MathF.Min(TallestButton, Screen.Board.Size.Y / added.Count);
        var size = new Vector2(PanelWidth, step - ButtonGap);
        var x = Side * (Screen.Board.Size.X - PanelWidth) / 2;
        // Button 0 is at the top, and the column is centred on the field. Tallest is taken over
        // all buttons, which gives their small blocks a common scale.
        blockButtons =
        [
            .. Board
                .Moves()
                .Select(button =>
                    Make.Box(Field, "button", size, new Vector2(x, ((added.Count - 1) / 2f - button) * step))
                        .Add(
                            new HeightAdjustmentButtonBlock
                            {
                                AddedSize = added[button],
                                Tallest = added.Max(sizes => sizes.Max()),
                                TowerSide = -Side,
                                IsFree = () => IsReady,
                                OnClickedEvent = () => Move(button),
                            }
                        )
                ),
        ];
    }
}
