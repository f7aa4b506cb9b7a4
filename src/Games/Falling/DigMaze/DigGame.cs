/*
 * Turns the moves of a DigBoard into pictures and sounds, with Mine drawing the tiles and
 * DigMazePlayer the miner. Animate shows the step or the dig, and then Fall moves everything from
 * the board before to Board, which already holds the outcome. A new question is first shown as
 * written and then falls to rest through Open. What is shown may therefore lag behind Board, and
 * Fall uses that difference to notice a pickaxe that was picked up.
 */
namespace Games.DigMaze;

/// <summary>The mine is sunk into the game's art/ground, below its art/sky. Shows a step or a dig, then all that falls. A step that brings a rock down on the miner is taken back.</summary>
public abstract class DigGame : PadMaze<DigBoard>
{
    private const int LastTutorialNumber = 5;
    private const float GroundOverlap = 46;

    private Mine mine = null!;

    /// <summary>The earth around the mine. Its upper edge is grass.</summary>
    private Image surfaceGround = null!;

    private bool isTutorialLook,
        isOpening;

    public DigMazePlayer Player { get; private set; } = null!;

    protected abstract Colour Frame { get; }

    protected abstract Colour TunnelColour { get; }

    protected abstract IReadOnlyList<Colour> RockColours { get; }

    /// <summary>How many rows below its place on the board a crushing rock is shown, so that it sits on the flattened miner.</summary>
    protected abstract float CrushingSink { get; }

    protected override bool IsDeadEnd => Board.Crushers.Count > 0;

    public override void Furnish()
    {
        base.Furnish();
        var window = Screen.AddLandscape(Frame, Art("sky")).Node.Parent!;
        var ground = Art("ground");
        surfaceGround = Make.Picture(window, ground, "ground", ground.Size);
    }

    /// <summary>
    /// Both flags must be set before Build and ShowBoard read them.
    /// </summary>
    public override void LoadQuestion(JsonMap question)
    {
        isTutorialLook = question.Int("sortingnum") <= LastTutorialNumber;
        isOpening = true;
        base.LoadQuestion(question);
    }

    protected override void Build()
    {
        var cells = new CellField(Board.Grid);
        Field.Zoom = Screen.FillScale(cells.Size);
        // The lower edge of the open-air row, scaled to the window: with 6 rows it lies 2 cells
        // above the middle. The ground's picture rises GroundOverlap above it.
        var surface = (cells.Size.Y / 2 - cells.Cell) * Field.Zoom;
        surfaceGround.Node.Y = surface + GroundOverlap - surfaceGround.Node.Size.Y / 2;
        mine = new Mine(Field, Board.AsWritten, Art, TunnelColour, RockColours);
        Player = new Node("miner", Field).Add<DigMazePlayer>();
        Player.Setup(Art, cells, isTutorialLook);
    }

    /// <summary>
    /// Only the first showing after loading uses the board as written and starts the opening fall;
    /// later ones show Board at rest.
    /// </summary>
    protected override void ShowBoard()
    {
        var shown = isOpening ? Board.AsWritten : Board;
        mine.Show(shown);
        Player.PlayerInit(shown.Player, shown.PickelCount);
        if (isOpening)
            WhileLocked(Open);
        isOpening = false;
    }

    protected override async Task Animate(DigBoard before, Direction move)
    {
        // The move has been accepted, so there is a cell that way. The old board must be asked
        // what was there, since the rock is already gone from Board.
        var target = before.Grid.Next(before.Player, move)!.Value;
        if (!before.CanBreakActionTile(target))
        {
            await Player.Move(move, target);
            await Fall(before, target);
            return;
        }
        await Player.BreakRock(move);
        Play("stone_break");
        // Not Board.PickelCount, which may already include a pickaxe that is still falling. From
        // 2, the miner shows 1 after the dig; if Board says 2, Fall plays the pick-up.
        Player.SetPickel(before.PickelCount - 1);
        await mine.Digged(before.GetTargetTile(target).Name);
        await Fall(before, before.Player);
    }

    protected override Task Bump(Direction move)
    {
        Play("crash");
        // A rock refuses a dig when no pickaxe is left, and the bubble tells the player so.
        if (Board.FacesRock(move))
            Player.Counter.PickelBubbleNone();
        return Player.CannotMoveAnimation(move);
    }

    /// <summary>
    /// The base call comes last, because the crushers' names are read from the lost board.
    /// </summary>
    protected override async Task LeaveDeadEnd()
    {
        Play("squash");
        Buddy.Startle();
        mine.Shake(Board.Crushers);
        await Player.FlattenPlayer();
        await base.LeaveDeadEnd();
    }

    protected override Task Celebrate()
    {
        Play("treasure");
        mine.Hide(TileState.Goal);
        return Player.GoalAnimation();
    }

    /// <summary>
    /// The first fall alone may bring miner and treasure together, so the game can be won without a
    /// move.
    /// </summary>
    private async Task Open()
    {
        await Fall(Board.AsWritten, Board.AsWritten.Player);
        if (!Board.IsSolved)
            return;
        OnClickAnswer();
        await Win();
    }

    private async Task Fall(DigBoard before, int from)
    {
        // Rocks and miner start together, and the longer fall is waited for.
        var rocksSeconds = mine.Fall(before, Board, CrushingSink);
        var minerSeconds = Player.Fall(from, Board.Player);
        if (MathF.Max(rocksSeconds, minerSeconds) is var seconds and > 0)
            await Wait.Seconds(seconds);
        // A crushed miner must not stand up again here; LeaveDeadEnd flattens him next.
        if (IsDeadEnd)
            return;
        if (rocksSeconds > 0)
        {
            Play("thud");
            Field.PunchPosition(new Vector2(0, -8), 0.15f);
        }
        Player.AfterFall(justFall: minerSeconds > 0);
        if (Board.PickelCount <= Player.PickelCount)
            return;
        Play("pickaxe");
        // A taken pickaxe has a new name on Board, so this drops the view kept under the old one.
        mine.Show(Board);
        await Player.PickUpPickel(Board.PickelCount);
    }
}
