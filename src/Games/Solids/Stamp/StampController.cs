/*
 * Plays one question of foretelling where a rolling cube will print its stamp. LoadQuestion reads
 * the puzzle, draws a pet at random for the pictures and the cry, makes each tile clickable and
 * sets the cube on the first cell. A tap passes through OnClickFloor to CheckAnswer, which rolls
 * the cube along the whole path, fades it out and then submits. The field dice holds the cube's
 * cell and pose, while diceObject is the node that shows them, so RotateAll must advance both
 * together.
 */
using Games.Kit.Solids;
using Games.Rolling;

namespace Games.Stamp;

/// <summary>The child taps the tile on which the stamp will come down; then the cube rolls its whole way and shows where it really does.</summary>
[Game("stamp")]
public sealed class StampController : MiniGame, IPlaysMoves
{
    private const float WholeRoll = 2,
        FastestRoll = 0.2f,
        SlowestRoll = 0.4f,
        LandingShare = 0.6f,
        FadeSeconds = 0.2f,
        PetSize = 280;

    /// <summary>For the tile's side in the log. On the screen the camera fits the board.</summary>
    private const float BoardSide = 5,
        LeastSideLen = 1.2f;

    private readonly Dictionary<FloorCell, FloorClickHandler> floors = [];
    private StampBoardDrag drag = null!;
    private Image petPicture = null!;
    private StampPuzzle puzzle = null!;
    private StampPet pet = StampPet.All[0];
    private GlassCube diceObject = null!;
    /// <summary>
    /// Seconds that one roll takes, set anew by LoadQuestion from the number of rolls.
    /// </summary>
    private RollingCube dice;
    private float rotateSpeed;

    public PathIsland Island { get; private set; } = null!;

    bool IPlaysMoves.IsReady => !answering;

    public override void Furnish()
    {
        Make.Cover(Node, "drag area").Add<HitArea>();
        var screen = GameScreen.Create(Node);
        Furnish(screen);
        screen.AddLandscape(Colour.Hex("#bfe6ff"), Art("sky"));
        var corner = screen.Board.Size / 2;
        Make.Picture(screen.Board, Art("turn"), "turn", new Vector2(150), corner * new Vector2(1, -1) + new Vector2(-70, 66));
        Picture[] plants = [Art("flower"), Art("grass"), Art("mushroom"), Art("grass")];
        Island = PathIsland.Create(screen.Board, new IslandLook(Colour.Hex("#9be88f"), Colour.Hex("#e0a86a"), plants));
        // The island must exist by now, since the drag turns its turntable.
        drag = Node.Add(new StampBoardDrag { Board = Island.Turntable });
        Make.RoundButton(screen.Board, "blue", "undo", 96, new Vector2(56) - corner, OnClickTurnBack).Node.Name = "turn back";
        var seatAt = new Vector2(0, (PetSize - screen.Side.Size.Y) / 2 + 30);
        var seat = Make.Box(screen.Side, "pet", new Vector2(PetSize), seatAt);
        petPicture = Make.Picture(seat, null, "picture", seat.Size);
    }

    /// <summary>Everything is tapped with either hand.</summary>
    public override void SetToLeftHandMode() { }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        puzzle = StampPuzzle.Read(question);
        // Several prints are logged but still played: with prints after rolls 3 and 7, the cell
        // reached by roll 7 is the correct one.
        if (puzzle.Prints.Count > 1)
            Log.Info("wrong problem");
        pet = StampPet.All[Chance.Below(StampPet.All.Count)];
        petPicture.Picture = Art(pet.Name);
        // Long paths roll faster, within limits: 4 rolls give 2 / 4 = 0.5, cut to 0.4 seconds
        // each; 8 give 0.25; 10 or more give 0.2.
        rotateSpeed = Math.Clamp(WholeRoll / puzzle.Path.Ways.Count, FastestRoll, SlowestRoll);
        var sideLen = MathF.Max(LeastSideLen, BoardSide / Math.Max(3, Math.Max(puzzle.Path.Width, puzzle.Path.Depth)));
        Log.Info(FormattableString.Invariant($"sideLen: {sideLen}"));
        Island.Show(puzzle.Path, FloorClickHandler.Paper);
        floors.Clear();
        foreach (var (cell, tile) in Island.Tiles)
            floors[cell] = FloorClickHandler.Create(tile, () => OnClickFloor(cell));
        RotateToInitial();
        drag.Enabled = true;
        // Without a print Correct is null and there is no tile to point at. The lookup needs the
        // floors filled above.
        if (isSortingNumOne && puzzle.Correct is { } correct)
            PlayAssist.Tap(SpaceMarker.Over(floors[correct].Node), Vector2.Zero);
    }

    public void OnClickTurnBack() => Run(drag.SetDefaltRotation);

    /// <summary>
    /// The move must be spelled as the cell's own text, as StampRules writes its offers; First
    /// throws when no tile matches.
    /// </summary>
    IEnumerable<Gesture> IPlaysMoves.Show(string move) =>
        [Gesture.Tap(Island.Space.ToCanvas(floors.First(floor => $"{floor.Key}" == move).Value.Node.WorldPosition))];

    /// <summary>
    /// Needs the puzzle, the pet and the shown island. It makes a new cube each time, because
    /// FadeOutCube destroys the last one.
    /// </summary>
    private void RotateToInitial()
    {
        var start = puzzle.Path.Cells[0];
        dice = new RollingCube(start.X, start.Z, RollingCube.Facing(puzzle.InitPos));
        diceObject = GlassCube.Create(Island.Floor, Art(pet.Name + "_stamp"));
        dice.Place(diceObject.Node);
    }

    private void OnClickFloor(FloorCell cell)
    {
        // A press that slipped far enough to count as a drag also ends in a click on a tile, and
        // must not be taken for an answer.
        if (answering || drag.WasDrag)
            return;
        Run(() => CheckAnswer(cell));
    }

    private async Task CheckAnswer(FloorCell clicked)
    {
        OnClickAnswer();
        PlayAssist.Finish();
        drag.Enabled = false;
        PlayAudio(SoundFiles.Effect(AudioName.SE_SUBMIT));
        // Marked before the roll, because RollOver dims a tile and Print throws stars only where
        // IsTapped is set.
        floors[clicked].Tap();
        await RotateAll();
        await FadeOutCube();
        // Stays false for every tile when the puzzle has no print, as Correct is then null.
        var correct = clicked == puzzle.Correct;
        if (correct)
            Buddy.Cheer();
        else
            Buddy.Startle();
        await SubmitAnswer(correct, $"{clicked.X}, {clicked.Z}");
    }

    private async Task RotateAll()
    {
        // The cube never starts on its stamp.
        floors[dice.Cell].RollOver();
        foreach (var way in puzzle.Path.Ways)
        {
            // Started from the pose before the roll, so it must come before dice is replaced;
            // awaited only further down, so that the sound can fall within the movement.
            var roll = dice.Show(diceObject.Node, way, rotateSpeed);
            dice = dice.Roll(way);
            var isStamping = dice.Front == Face.Bottom;
            // At 0.4 seconds a roll, the cry or thud comes after 0.24 seconds.
            await Wait.Seconds(LandingShare * rotateSpeed);
            if (isStamping)
                PlayPetCry();
            else
                PlayAudio(RollingArt.Thud);
            await roll;
            // Here dice is already the rolled cube, so this is the tile it has come down on, and
            // its pose turns the print.
            var floor = floors[dice.Cell];
            if (isStamping)
                floor.Print(Art(pet.Name + "_print"), dice.Pose);
            else
                floor.RollOver();
        }
    }

    private void PlayPetCry()
    {
        PlayAudio(SoundFiles.Effect(pet.Cry));
        petPicture.Node.HopTo(Vector2.Zero, 50, 0.6f, 2);
    }

    private async Task FadeOutCube()
    {
        await diceObject.Node.FadeTo(0, FadeSeconds).Ease(Ease.Linear);
        diceObject.Node.Destroy();
    }
}
