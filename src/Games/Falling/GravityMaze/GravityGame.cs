/*
 * Carries the screen, pads and animations shared by the gravity mazes, while subclasses supply the
 * board, the look and the fall of single rocks. A move that the board accepts reaches Animate with
 * the old board in hand and the new one in Board; a refused one reaches Bump. For a refused
 * reversal Bump plays the crush without changing the board, and ShowBoard then puts everything
 * back. Build must run before any of these, as it creates the room, the rocks and the player.
 */
namespace Games.GravityMaze;

/// <summary>Walking, falling and turning gravity over. A crush is shown and then taken back; it is no wrong answer.</summary>
public abstract class GravityGame<TPlayer> : PadMaze<GravityBoard>
    where TPlayer : GravityMazePlayer, new()
{
    /// <summary>Seconds for each row that a rock falls.</summary>
    protected const float fallSpeed = 0.2f;

    private const float CrushSeconds = 0.4f,
        LargestZoom = 1.15f,
        PadsSize = 500,
        LowerRow = -115,
        TapSeconds = 0.3f;

    /// <summary>A pad that is held against a rock sounds once.</summary>
    private bool firstCall = true;

    protected TPlayer player { get; private set; } = null!;

    /// <summary>
    /// In the order of Board.Rocks, so one index serves for both.
    /// </summary>
    protected Node[] rockList { get; private set; } = [];

    protected GravityRoom Room { get; private set; } = null!;

    protected CellField Cells => new(Board.Grid);

    protected abstract Colour Frame { get; }

    protected abstract GravityLook Look { get; }

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node), smallBuddy: true);
        Screen.AddLandscape(Frame, Art("landscape"));
        UndoButton = GamePads.UndoAmid(Pads(), Undo);
        UndoButton.Node.Y = LowerRow;
    }

    /// <summary>
    /// Lets the next blocked step sound again.
    /// </summary>
    public void OnRelease() => firstCall = true;

    /// <summary>Left and right, and above them the button that turns gravity over.</summary>
    protected override Node Pads()
    {
        var pads = Make.Box(Screen.Side, "pads", new Vector2(PadsSize), new Vector2(0, -Buddy.SmallHeight / 2));
        // Pads only shrink, never grow: a side panel 410 wide gives 400 / 500 = 0.8.
        pads.Zoom = MathF.Min(1, (Screen.Side.Size.X - 10) / PadsSize);
        AddPad(pads, Direction.Left);
        AddPad(pads, Direction.Right);
        AddGravityButton(pads);
        return pads;
    }

    protected override void Build()
    {
        Field.Zoom = Screen.FillScale(Cells.Size + new Vector2(Cells.Cell * MazePictures.RimRoom), LargestZoom);
        Room = new GravityRoom(Field, Board, Look, Art);
        rockList = Array.ConvertAll(Board.Rocks, _ => CreateRock());
        player = GravityMazePlayer.Create<TPlayer>(this, Field, Colour.Hex(Look.Body));
    }

    protected override void ShowBoard()
    {
        Room.ShowGravity(Board.gravityReversed);
        player.Place(Cells.At(Board.Player), Board.gravityReversed);
        foreach (var (rock, cell) in rockList.Zip(Board.Rocks))
        {
            // A pushed rock may still be sliding, as nobody waits for it, and would otherwise move
            // on from the place set here.
            rock.KillTweens();
            rock.Anchored = Cells.At(cell);
        }
    }

    /// <summary>
    /// A step out of the maze does nothing at all, which is why Animate can count on a next cell. A
    /// step against a rock is not ignored: it is tried, and may end in Bump.
    /// </summary>
    protected override bool Ignores(Direction way) => !way.IsVertical() && Board.Grid.Next(Board.Player, way) is null;

    protected override Task Animate(GravityBoard before, Direction way)
    {
        // Worked out again from the old board, which gives the same landings that the move has
        // just applied.
        if (way.IsVertical())
            return ReverseGravity(before, before.Flip());
        firstCall = false;
        return MovePlayer(before, way, Board.Grid.Next(before.Player, way)!.Value);
    }

    protected override Task Bump(Direction way)
    {
        // The board refuses a reversal only when it would crush the player.
        if (way.IsVertical())
            return RockFallOnPlayerAnimation();
        if (firstCall)
            PlayAudio(SoundFiles.Effect(AudioName.SE_MAZE_CRASH));
        firstCall = false;
        return player.CantMoveAnimation(way, Board.gravityReversed);
    }

    protected override Task Celebrate()
    {
        player.PlayGoalAnimation(Board.gravityReversed);
        return Task.CompletedTask;
    }

    protected virtual Task MovePlayer(GravityBoard before, Direction way, int target) =>
        player.MoveAndFallAnimation(Cells.At(target), Cells.At(Board.Player), Board.RowsBetween(target, Board.Player));

    /// <summary>Shows one rock's part in a reversal.</summary>
    /// <param name="pull">One cell towards where things fall now.</param>
    /// <returns>Null when the rock stays.</returns>
    protected abstract Tween? Fall(int rock, GravityFlip flip, int fallCount, Vector2 pull);

    /// <summary>For how many rows of falling the crush is shown.</summary>
    protected abstract int CrushRows(int longestRockFall);

    private void AddPad(Node pads, Direction way)
    {
        var icon = "arrow_" + way.ToString().ToLowerInvariant();
        // Left, for example, sits at (-160, -115), level with the undo button.
        var at = CellField.Way(way) * 160 + new Vector2(0, LowerRow);
        var pad = GamePads.Hold(pads, "pad_blue", icon, 180, at, () => Move(way)).StandFor(way);
        pad.LeastHold = TapSeconds;
        pad.onRelease += OnRelease;
    }

    private void AddGravityButton(Node pads)
    {
        const Direction Reverse = GravityBoard.Reverse;
        var icon = Pictures.Get(GameFolders.Of(typeof(GravityBoard)) + "/art/reverse");
        var button = GamePads.Hold(pads, "button_pink", "arrow_up", icon, 210, new Vector2(0, 105), () => Move(Reverse));
        button.StandFor(Reverse).LeastHold = float.PositiveInfinity;
        // The button stands for up; this lets the down key turn gravity over as well.
        button.Node.Add(new SecondKey(button, Key.Down));
    }

    private Node CreateRock()
    {
        var rock = Make.Picture(Field, Art("rock"), "Rock", new Vector2(Cells.Cell));
        rock.Colour = Colour.Hex(Look.Rock);
        return rock.Node;
    }

    private async Task ReverseGravity(GravityBoard before, GravityFlip flip)
    {
        Play("reverse");
        var reversed = !before.gravityReversed;
        Room.ShowGravity(reversed, fallSpeed);
        // One cell in the new direction of gravity, taken from the old board because Board may or
        // may not have turned yet.
        var pull = CellField.Way(before.Gravity.Opposite()) * Cells.Cell;
        // ToList starts every rock now, together with the player. Left lazy, the rocks would begin
        // to fall only after the player had landed.
        var falls = flip.Rocks.Select((to, rock) => Fall(rock, flip, before.RowsBetween(before.Rocks[rock], to), pull)).ToList();
        var fallCount = before.RowsBetween(before.Player, flip.Player);
        await player.ReverseGravityAnimation(reversed, fallCount, Cells.At(flip.Player), isHit: flip.Crushing is not []);
        // Rocks that stay give null and are passed over.
        foreach (var fall in falls.OfType<Tween>())
            await fall;
    }

    private async Task RockFallOnPlayerAnimation()
    {
        const float LeastSecondsCrushed = 0.25f;
        var flip = Board.Flip();
        // Fixed before the animation starts, so the time it takes is counted in. Max needs at
        // least one rock, and a crush always has one.
        var end = GameTime.Now + CrushSeconds + fallSpeed * CrushRows(Board.Rocks.Zip(flip.Rocks, Board.RowsBetween).Max());
        await ReverseGravity(Board, flip);
        // If the animation has used up nearly all the time, the crushed player is still seen for a
        // quarter of a second.
        await Wait.Seconds(Math.Max(LeastSecondsCrushed, end - GameTime.Now));
        // The room was shown turned over although the board never changed; this brings back
        // gravity, player and rocks.
        ShowBoard();
    }
}
