/*
 * Draws a walled maze with its gates and a rack of keys beside it, and plays the moves on them.
 * Build fills the rack before it makes the gates, because each gate is tied to a key on the rack.
 * Animate opens a locked gate before the raccoon walks in, and TakeBack returns the raccoon and,
 * where needed, the key. beforeDirs links these two: one push for each step played, one pop for
 * each step taken back.
 */
namespace Games.KeyMaze;

/// <summary>A raccoon unlocks its way through a castle to the crown.</summary>
[Game("keymaze")]
public sealed class KeyMazeController : PadMaze<KeyMazeBoard>
{
    /// <summary>For the key holder, with a gap to the maze.</summary>
    private const float HolderRoom = KeyMazeKeyPlaceHolderScript.Width + 20;

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#f5d9a8", "#fffaf0", "#b9805a")),
        (20, new("#b9dcc4", "#fffaf0", "#6f8fb5")),
        (40, new("#f2b8a8", "#fff9f2", "#a8706c")),
        (60, new("#aebfe8", "#fffaf2", "#7379b8")),
        (80, new("#8a76b8", "#fff8f2", "#c98f4f"))
    );

    private readonly Dictionary<int, KeyMazeTileScript> gates = [];
    private readonly Dictionary<int, Image> goals = [];

    /// <summary>For each undo step, where the raccoon looked before it. A bump turns it too, so the board doesn't know.</summary>
    private readonly Stack<Direction> beforeDirs = [];
    private CellField cells;
    private KeyMazePlayerScript currentPlayer = null!;
    /// <summary>
    /// Null until the first Build, then kept and refilled for each later board.
    /// </summary>
    private KeyMazeKeyPlaceHolderScript? keyPlaceHolderScript;

    /// <summary>1 when the keys hang right of the maze, -1 when left.</summary>
    private int holderSide = 1;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void SetToLeftHandMode()
    {
        base.SetToLeftHandMode();
        // The flipped side serves later calls of SetScale; the two lines below mirror what already
        // stands on the screen.
        holderSide = -holderSide;
        Field.X = -Field.X;
        keyPlaceHolderScript?.Node.X *= -1;
    }

    public void PlayDoorSound() => Play("door");

    protected override KeyMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        // Facings from the last board must not be popped on this one.
        beforeDirs.Clear();
        Screen.Tint(colours.Panel);
        keyPlaceHolderScript ??= new Node("key holder", Screen.Board).Add<KeyMazeKeyPlaceHolderScript>();
        keyPlaceHolderScript.SetMaxKeyCount(Board.MaxKeyCount);
        MazePictures.Floor(Field, cells, colours);
        gates.Clear();
        foreach (var cell in Board.Grid.Cells.Where(Board.IsGate))
        {
            gates[cell] = Make.Box(Field, "gate", new Vector2(cells.Cell * 0.86f), cells.At(cell)).Add<KeyMazeTileScript>();
            // Each gate finds its key: gates have the numbers 1 to 4, and the rack holds keys up
            // to the highest digit in the maze, at most 4.
            gates[cell].Initialize(keyPlaceHolderScript.GetKeyObjectByIndex(Board.GateIndex(cell)));
        }
        MazePictures.Walls(Field, cells, Board.Walls.All, colours.Wall);
        goals.Clear();
        foreach (var cell in Board.Grid.Cells.Where(Board.IsGoal))
            goals[cell] = MazePictures.Goal(Field, Art("crown"), cells.At(cell));
        currentPlayer = MazeWalker.Create<KeyMazePlayerScript>(Field, "raccoon");
        currentPlayer.InitializePlayer(keyPlaceHolderScript.KeyObjectsList);
        SetScale(keyPlaceHolderScript.Node);
    }

    protected override void ShowBoard() => currentPlayer.Place(cells.At(Board.PlayerPos));

    protected override async Task Animate(KeyMazeBoard before, Direction way)
    {
        Play("button");
        // The board has already opened the gate, so only the state before the step tells that it
        // was locked.
        if (before.IsGateLocked(Board.PlayerPos))
            await UnlockGateWithKey(gates[Board.PlayerPos], way);
        beforeDirs.Push(currentPlayer.CurrentDirection);
        Play("walk");
        await currentPlayer.PlayerMove(way, cells.At(Board.PlayerPos));
    }

    protected override async Task Bump(Direction way)
    {
        Play("button");
        Play("not_walk");
        // Where no wall stops the step, only a locked gate whose key is spent can refuse it, so
        // the cell has an entry in gates.
        if (Board.Walls.Through(Board.PlayerPos, way) is { } gate)
        {
            gates[gate].Rattle();
            gates[gate].KeyClass.Slot.Miss();
        }
        await currentPlayer.PlayerHittingWall(way);
    }

    protected override async Task TakeBack(KeyMazeBoard undone)
    {
        Play("back");
        currentPlayer.PlayerUndo(beforeDirs.Pop(), cells.At(Board.PlayerPos));
        // The cell just left is a locked gate again only if the undone step had opened it. Leaving
        // a gate that was opened earlier, or a plain cell, gives no key back.
        if (!Board.IsGateLocked(undone.PlayerPos))
            return;
        var gate = gates[undone.PlayerPos];
        currentPlayer.SetKeyUse(true, gate.KeyClass);
        await Tween.Sequence(gate).Append(gate.GateTriggerLocked(true, force: true)).Join(gate.KeyClass.Slot.OnKeyReset());
    }

    /// <summary>The crown lands on the raccoon's head.</summary>
    protected override Task Celebrate()
    {
        Play("walk");
        // At 0.4 seconds, half-way through the 0.8 seconds that PlayerGoal hops.
        After(2 * KeyMazeParameter.BaseSpeed, () => Play("walk"));
        currentPlayer.PlayerGoal();
        goals[Board.PlayerPos].Picture = Art("crown_worn");
        var crown = goals[Board.PlayerPos].Node;
        crown.KillTweens();
        // Below the body the crown moves along with the hops, and its target (0, 92) counts from
        // the body, not from the maze.
        crown.SetParent(currentPlayer.Body);
        crown.HopTo(new Vector2(0, 92), 60, 0.35f);
        crown.ScaleTo(0.6f, 0.35f);
        return Task.CompletedTask;
    }

    private Sequence UnlockGateWithKey(KeyMazeTileScript gateTile, Direction direction)
    {
        PlayDoorSound();
        currentPlayer.PlayerTurnFace(direction);
        currentPlayer.SetKeyUse(false, gateTile.KeyClass);
        Effects.Stars(gateTile.Node);
        return Tween
            .Sequence(gateTile)
            .Append(gateTile.GateTriggerLocked(false, force: false))
            .Join(gateTile.KeyClass.Slot.OnKeyUsed());
    }

    /// <summary>The maze keeps the middle of the panel, unless the keys then have no room beside it.</summary>
    private void SetScale(Node holder)
    {
        var room = Screen.Board.Size;
        var size = cells.Size + new Vector2(cells.Cell * MazePictures.RimRoom);
        // The second bound keeps the maze at least HolderRoom, 160, narrower than the panel, so
        // the shift below can't push it over the far edge.
        Field.Zoom = MathF.Min(Screen.FillScale(size), (room.X - HolderRoom) / size.X);
        var width = size.X * Field.Zoom;
        // In a panel 1000 wide, a maze of 800 leaves 100 on each side, 60 too few for the keys. It
        // moves by 60 to span -460 to 340, and the holder's middle lands at 480 - 60 = 420, in the
        // strip from 340 to 500.
        var shift = MathF.Max(0, HolderRoom - (room.X - width) / 2);
        Field.X = -holderSide * shift;
        holder.X = holderSide * ((width + HolderRoom) / 2 - shift);
    }
}
