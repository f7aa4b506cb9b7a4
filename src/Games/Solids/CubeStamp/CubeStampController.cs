using Brelvox.Engine.Space;
using Games.Kit.Rolling;
using Games.Kit.Solids;

namespace Games.CubeStamp;

/// <summary>Four pads roll the cube. A wrong arrival on the goal is shown and taken back, so the only answer is the right one.</summary>
public sealed class CubeStampController : SimpleGameController, IPlaysMoves
{
    private const float RollDelay = 0.1f,
        RollSeconds = 0.2f,
        FitDelay = 0.2f,
        RollBackSeconds = 0.5f;
    private const float WrongDelay = 0.3f,
        WrongFallSeconds = 1,
        WrongFallDepth = 7.5f;

    /// <summary>So far into a roll the stamp touches the goal, and so far the cube has tipped by then.</summary>
    private const float ContactSeconds = 0.12f,
        ContactShare = 0.84f;

    private readonly Stack<(CubeStampBoard Before, Direction Way)> directionHistory = new();
    private readonly Dictionary<FloorCell, CubeStampFloor> floorPanels = [];
    private CubeStampBoard board = null!;
    private GlassCube stamp = null!;
    private CubeStampBounceController floorGoal = null!;
    private bool canRotate;

    public GameScreen Screen { get; set; } = null!;
    public Diorama StampCamera { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;
    public IReadOnlyDictionary<Direction, LongPressButton> DirectionalButtons { get; set; } = null!;
    public LongPressButton UndoButton { get; set; } = null!;

    bool IPlaysMoves.IsReady => canRotate;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        canRotate = false;
        directionHistory.Clear();
        floorPanels.Clear();
        StampCamera.Node.DestroyChildren();
        board = new CubeStampBoard(question);
        CreateBoard();
        LimitDirection();
    }

    public override void SetToLeftHandMode() => Screen.SetToLeftHandMode();

    public void PressDirectionButton(Direction direction)
    {
        if (!canRotate || board.Try(direction) == Arrival.Blocked)
            return;
        canRotate = false;
        Run(() => RotateCube(direction));
    }

    public void Undo()
    {
        if (!canRotate || !directionHistory.TryPop(out var last))
            return;
        canRotate = false;
        board = last.Before;
        floorPanels[board.Cube.Cell].UndoFall(instant: false);
        Run(async () =>
        {
            await Wait.Seconds(RollDelay);
            await board.Cube.Show(stamp.Node, last.Way, RollSeconds, from: 1, to: 0);
            OnRotationComplete();
        });
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) =>
        [Gesture.Tap(DirectionalButtons[ParseDirection(move)].Node.CanvasCentre)];

    private void CreateBoard()
    {
        foreach (var cell in board.Standing)
        {
            var row = board.Size - 1 - cell.Z;
            floorPanels[cell] = CubeStampFloor.Create(StampCamera.Node, cell, isBlue: (row + cell.X) % 2 == 0);
        }
        floorGoal = CubeStampBounceController.Create(StampCamera.Node, board);
        stamp = GlassCube.Create(StampCamera.Node, GameArt.Get(this, board.IsJuji ? "cross_stamp" : "rocket_stamp"));
        board.Cube.Place(stamp.Node);
        StampCamera.Frame(
            new Vector3(-0.5f, -RollingArt.TileDepth, -0.5f),
            new Vector3(board.Size - 0.5f, 1.1f, board.Size - 0.5f),
            0.95f
        );
    }

    private void LimitDirection()
    {
        // The time may have run out during a roll.
        if (!TakesInput)
            return;
        foreach (var (direction, pad) in DirectionalButtons)
        {
            if (board.Try(direction) == Arrival.Blocked)
                pad.Disable();
            else if (!pad.Pressed)
                pad.Reset();
        }
        canRotate = true;
    }

    private async Task RotateCube(Direction direction)
    {
        var before = board.Copy();
        var arrival = board.Try(direction);
        if (board.Apply(direction))
            directionHistory.Push((before, direction));
        // Solved is solved, even if the time runs out during the roll.
        if (board.IsSolved)
            OnClickAnswer();
        await Wait.Seconds(RollDelay);
        floorPanels[before.Cube.Cell].Fall();
        if (arrival == Arrival.WrongTurn)
        {
            await BounceBack(direction);
            return;
        }
        var roll = before.Cube.Show(stamp.Node, direction, RollSeconds);
        if (arrival == Arrival.Floor)
        {
            await roll;
            OnRotationComplete();
            return;
        }
        await Wait.Seconds(ContactSeconds);
        await (arrival == Arrival.Fitted ? OnGoal() : OnSideCollide());
    }

    private void OnRotationComplete()
    {
        PlayAudio(RollingArt.Thud);
        LimitDirection();
    }

    private async Task OnGoal()
    {
        await Wait.Seconds(FitDelay);
        PlayAudio(SoundFiles.Effect(AudioName.SE_FITTHEBLOCK));
        PlayAudio(GameSounds.Get(this, "match"));
        Tint(CubeStampBounceController.Fitted);
        Effects.Stars(SpaceMarker.Over(stamp.Node));
        Buddy.Cheer();
        await SubmitAnswer(true, null);
    }

    /// <summary>The stamp is down but turned wrongly: it knocks against the key.</summary>
    private async Task BounceBack(Direction direction)
    {
        await board.Cube.Show(stamp.Node, direction, ContactSeconds, to: ContactShare);
        floorGoal.BounceKey();
        floorPanels[board.Cube.Cell].UndoFall(instant: true);
        PlayAudio(SoundFiles.Effect(AudioName.SE_MAZE_CRASH));
        Buddy.Startle();
        await board.Cube.Show(stamp.Node, direction, RollBackSeconds, from: ContactShare, to: 0);
        OnRotationComplete();
    }

    /// <summary>Another side than the stamp is down: the goal gives way under the cube.</summary>
    private async Task OnSideCollide()
    {
        foreach (var pad in DirectionalButtons.Values)
            pad.Disable();
        UndoButton.Disable();
        Tint(CubeStampBounceController.Wrong);
        await Wait.Seconds(WrongDelay);
        stamp.Node.SetParent(floorGoal.Node);
        PlayAudio(GameSounds.Get(this, "fall"));
        Buddy.Startle();
        await Tween
            .Sequence(floorGoal.Node)
            .Append(floorGoal.Node.MoveYTo(-WrongFallDepth, WrongFallSeconds).Ease(Ease.Linear))
            .Join(floorGoal.Node.ScaleTo(CubeStampFloor.FarZoom, WrongFallSeconds));
        OnSideCollideComplete();
    }

    private void OnSideCollideComplete()
    {
        floorGoal.Node.Position = board.Goal.Middle;
        floorGoal.Node.Zoom = 1;
        stamp.Node.SetParent(StampCamera.Node, keepPlace: false);
        board.Cube.Place(stamp.Node);
        floorPanels[board.Cube.Cell].UndoFall(instant: true);
        Tint(null);
        if (TakesInput)
            UndoButton.Reset();
        OnRotationComplete();
    }

    private void Tint(Colour? colour)
    {
        stamp.Tint(colour);
        floorGoal.Tint(colour);
    }
}
