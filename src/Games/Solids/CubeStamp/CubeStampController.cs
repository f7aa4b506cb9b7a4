/*
 * Shows the rolling cube and its tiles, and leaves the rules to the board. Ignores holds back
 * blocked rolls; Animate plays a roll that the board has made, Bump one that it refused at the
 * goal, and TakeBack an undone one. In a refused roll the board stays as it was, so both kinds of
 * bump must put the cube and the fallen tile back to match it. These paths end in
 * OnRotationComplete, which sets the pads anew, except for the winning roll.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;
using Games.Rolling;

namespace CubeStamp;

/// <summary>Four pads roll the cube. A wrong arrival on the goal is shown and taken back, so the only answer is the right one.</summary>
[Game("cubestamp")]
public sealed class CubeStampController : PadMaze<CubeStampBoard>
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

    private const float PuppySize = 230,
        PuppyShare = 0.2f;

    /// <summary>Turned aside just so far that each side of the cube can be seen, and the pads still point the way it rolls.</summary>
    private static readonly Vector3 CameraAngles = new(40, -31, 0);

    /// <summary>
    /// Holds the start and the plain tiles but not the goal, which is floorGoal. The lookups by the
    /// cube's cell rely on the cube not being on the goal.
    /// </summary>
    private readonly Dictionary<FloorCell, CubeStampFloor> floorPanels = [];
    private Diorama stampCamera = null!;
    private GlassCube stamp = null!;
    private CubeStampBounceController floorGoal = null!;

    public IReadOnlyDictionary<Direction, LongPressButton> DirectionalButtons { get; private set; } = null!;

    /// <summary>Solved is solved, even if the time runs out during the roll.</summary>
    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.AddLandscape(Colour.Hex("#b9a8ff"), Art("orbit"));
        stampCamera = Make.Space(screen.Panel, screen.Panel.Size, default, CameraAngles, fieldOfView: 0);
        Field = stampCamera.Node;
        Furnish(screen, smallBuddy: true);
        var corner = screen.Board.Size / 2 * new Vector2(-1, 1);
        // A fifth of the board's width, but no more than 230: a width of 1000 gives 200, and from
        // 1150 on the size stays the same.
        var size = MathF.Min(PuppySize, screen.Board.Size.X * PuppyShare);
        var foot = corner + new Vector2(size / 2, -size);
        Buddy.ShareFeelingsWith(new Onlooker(this, screen.Board, "space_puppy", size, foot));
        var pads = GamePads.Arrows(screen, Move);
        // Pairs directions and buttons by position, so the pads must lie in the order of Ways.All.
        // Inactive buttons are included, since leaving one out would shift the pairs after it.
        DirectionalButtons = Ways.All.Zip(pads.AllBelow<LongPressButton>(alsoInactive: true)).ToDictionary();
        UndoButton = GamePads.UndoAmid(pads, Undo);
    }

    protected override CubeStampBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        floorPanels.Clear();
        foreach (var cell in Board.Standing)
        {
            // Counts rows from the far side, as the question does, so that its top left cell is
            // blue if it has a tile, whatever the board's size.
            var row = Board.NumFloorOnSide - 1 - cell.Z;
            floorPanels[cell] = CubeStampFloor.Create(stampCamera.Node, cell, isBlue: (row + cell.X) % 2 == 0);
        }
        floorGoal = CubeStampBounceController.Create(stampCamera.Node, Board);
        stamp = GlassCube.Create(stampCamera.Node, Art(Board.IsJuji ? "cross_stamp" : "rocket_stamp"));
        Board.Cube.Place(stamp.Node);
        stampCamera.Frame(
            new Vector3(-0.5f, -RollingArt.TileDepth, -0.5f),
            new Vector3(Board.NumFloorOnSide - 0.5f, 1.1f, Board.NumFloorOnSide - 0.5f),
            0.95f
        );
    }

    protected override void ShowBoard() => LimitDirection();

    protected override bool Ignores(Direction way) => Board.Try(way) == Arrival.Blocked;

    protected override async Task Animate(CubeStampBoard before, Direction way)
    {
        // The board has already moved on, so the tile to drop and the pose to roll from are taken
        // from the earlier one.
        await LeaveTile(before);
        await before.Cube.Show(stamp.Node, way, RollSeconds);
        if (Board.IsSolved)
            await Wait.Seconds(ContactSeconds + FitDelay - RollSeconds);
        else
            OnRotationComplete();
    }

    protected override async Task Bump(Direction way)
    {
        await LeaveTile(Board);
        // Blocked rolls are ignored beforehand, so what is not a wrong turn here is a wrong side.
        await (Board.Try(way) == Arrival.WrongTurn ? BounceBack(way) : OnSideCollide(way));
    }

    protected override async Task TakeBack(CubeStampBoard undone)
    {
        // The board is already the restored one. The way that leads from it to the undone cell is
        // played backwards, from 1 to 0, after the tile has started to come back.
        var way = Ways.All.First(way => Board.Cube.Roll(way).Cell == undone.Cube.Cell);
        floorPanels[Board.Cube.Cell].UndoFall(instant: false);
        await Wait.Seconds(RollDelay);
        await Board.Cube.Show(stamp.Node, way, RollSeconds, from: 1, to: 0);
        OnRotationComplete();
    }

    protected override Task Celebrate()
    {
        PlayAudio(SoundFiles.Effect(AudioName.SE_FITTHEBLOCK));
        Play("match");
        Tint(CubeStampBounceController.Fitted);
        Effects.Stars(SpaceMarker.Over(stamp.Node));
        return Task.CompletedTask;
    }

    private void LimitDirection()
    {
        // The time may have run out during a roll.
        if (!TakesInput)
            return;
        foreach (var (direction, pad) in DirectionalButtons)
        {
            if (Board.Try(direction) == Arrival.Blocked)
                pad.Disable();
            else if (!pad.Pressed)
                pad.Reset();
        }
    }

    private async Task LeaveTile(CubeStampBoard from)
    {
        await Wait.Seconds(RollDelay);
        // Only the picture falls here. In a bump the board still counts the tile as standing.
        floorPanels[from.Cube.Cell].Fall();
    }

    private void OnRotationComplete()
    {
        PlayAudio(RollingArt.Thud);
        LimitDirection();
    }

    /// <summary>The stamp is down but turned wrongly: it knocks against the key.</summary>
    private async Task BounceBack(Direction direction)
    {
        await Board.Cube.Show(stamp.Node, direction, ContactSeconds, to: ContactShare);
        floorGoal.BounceKey();
        // The tile must be back at once, because the cube now rolls back onto it.
        floorPanels[Board.Cube.Cell].UndoFall(instant: true);
        PlayAudio(SoundFiles.Effect(AudioName.SE_MAZE_CRASH));
        await Board.Cube.Show(stamp.Node, direction, RollBackSeconds, from: ContactShare, to: 0);
        OnRotationComplete();
    }

    /// <summary>Another side than the stamp is down: the goal gives way under the cube.</summary>
    private async Task OnSideCollide(Direction way)
    {
        // Not awaited, so that the goal can turn red at contact, 0.12 seconds into the roll of
        // 0.2. The roll is over before the cube changes its parent at 0.42.
        _ = Board.Cube.Show(stamp.Node, way, RollSeconds);
        await Wait.Seconds(ContactSeconds);
        foreach (var pad in DirectionalButtons.Values)
            pad.Disable();
        UndoButton?.Disable();
        Tint(CubeStampBounceController.Wrong);
        await Wait.Seconds(WrongDelay);
        // As a child of the goal the cube sinks and shrinks with it in one tween.
        stamp.Node.SetParent(floorGoal.Node);
        Play("fall");
        Buddy.Startle();
        await Tween
            .Sequence(floorGoal.Node)
            .Append(floorGoal.Node.MoveYTo(-WrongFallDepth, WrongFallSeconds).Ease(Ease.Linear))
            .Join(floorGoal.Node.ScaleTo(CubeStampFloor.FarZoom, WrongFallSeconds));
        OnSideCollideComplete();
    }

    private void OnSideCollideComplete()
    {
        // The goal is set right first, and then the cube leaves it without keeping its sunken
        // place. The board never moved, so its cube gives the pose from before the roll.
        floorGoal.Node.Position = Board.Goal.Middle;
        floorGoal.Node.Zoom = 1;
        stamp.Node.SetParent(stampCamera.Node, keepPlace: false);
        Board.Cube.Place(stamp.Node);
        floorPanels[Board.Cube.Cell].UndoFall(instant: true);
        Tint(null);
        OnRotationComplete();
    }

    private void Tint(Colour? colour)
    {
        stamp.Tint(colour);
        floorGoal.Tint(colour);
    }
}
