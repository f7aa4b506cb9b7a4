/*
 * Walks the program piece by piece and decides whether the question is solved. OnPressedGoButton
 * starts EnumStartInterpreter as a routine; it locks editing, runs the pieces through
 * EnumInterpretCommands, which is entered again for loop bodies, and then goes to Succeed or Fail.
 * The steps share robotCell and lightBulbAcquired, which are set afresh at each start. Fail and
 * StopPlaying end in Reset, which opens editing again; Succeed doesn't call it and hands the
 * answer in.
 */
using Games.Kit.Dots;

namespace Games.OneStrokeProgramming;

// The interpreter: from Go to the verdict, or to Stop.
public sealed partial class OneStrokeProgrammingController
{
    /// <summary>
    /// A start piece and then a loop of 3 over two moves take 0.15 + 0.075 + 6 * 0.15 = 1.125
    /// seconds after the lead-in, plus the single frames waited.
    /// </summary>
    private const float LeadInSeconds = 0.4f,
        StepSeconds = 0.15f,
        FailureSeconds = 0.5f,
        CentringSeconds = 0.5f;

    private readonly List<Dot> lightBulbAcquired = [];
    private Routine? run;

    /// <summary>The verdict goes by this, never by where the picture has got to.</summary>
    private Dot robotCell;

    private StartPuzzlePiece PuzzlePieceStart => (StartPuzzlePiece)Program[0];

    public void OnPressedGoButton()
    {
        if (IsReady)
            run = Run(EnumStartInterpreter);
    }

    /// <summary>Once the answer is being handed in, there is nothing left to stop.</summary>
    public void StopPlaying()
    {
        if (answering || WorkArea.State != WorkAreaState.Playing)
            return;
        // The routine is stopped before Reset, or its next step would move the robot and mark
        // pieces again while the program is being edited.
        run?.Stop();
        // Not part of Reset, since a failed run also goes through that after colouring its lines.
        Map.ClearLines();
        Reset();
    }

    private async Task EnumStartInterpreter()
    {
        WorkArea.EnableInput(false);
        WorkArea.SetWorkAreaState(WorkAreaState.Playing);
        WorkArea.PlayWorkAreaWidthAnimation(toMiddle: true, CentringSeconds);
        Map.ClearLines();
        Map.StartWalking();
        robotCell = levelData.Start;
        lightBulbAcquired.Clear();
        await Wait.Seconds(LeadInSeconds);
        WorkArea.OfferStop();
        await EnumInterpretCommands(Program);
        // Bulbs are counted only at the end, in whatever order they were met, and steps off the
        // path don't matter. With three bulbs, passing one twice and missing another gives 2,
        // which fails.
        await (lightBulbAcquired.Count == levelData.Bulbs.Count() ? Succeed() : Fail());
    }

    private async Task EnumInterpretCommands(IReadOnlyList<BasePuzzlePiece> pieces)
    {
        // Starts empty in each body: the loop has already put back its own look, and EnumLoopLogic
        // resets the last piece of a round.
        BasePuzzlePiece? previous = null;
        foreach (var piece in pieces)
        {
            await (
                piece switch
                {
                    StartPuzzlePiece start => StartLogic(start),
                    LoopPuzzlePiece loop => EnumLoopLogic(loop, previous),
                    _ => EnumMovementLogic(piece, previous),
                }
            );
            Collect();
            previous = piece;
        }
        // A round over an empty body awaits nothing else, so this spreads its rounds over frames.
        await Wait.Frame();
    }

    private static async Task StartLogic(StartPuzzlePiece start)
    {
        start.SetTriggerToPlay();
        start.SetPuzzlePieceSprite(PieceColorState.CorrectAnswer);
        await Wait.Seconds(StepSeconds);
    }

    /// <summary>A step off the path only marks its piece; the run goes on.</summary>
    private async Task EnumMovementLogic(BasePuzzlePiece piece, BasePuzzlePiece? previous)
    {
        var target = piece.Command.From(robotCell);
        var isOnPath = levelData.IsOnPath(target);
        Map.Walk(robotCell, target, StepSeconds);
        robotCell = target;
        await Wait.Seconds(StepSeconds / 2);
        previous?.SetPuzzlePieceSprite(PieceColorState.Default);
        piece.SetPuzzlePieceSprite(isOnPath ? PieceColorState.CorrectAnswer : PieceColorState.WrongAnswer);
        await Wait.Seconds(StepSeconds / 2);
    }

    private async Task EnumLoopLogic(LoopPuzzlePiece loop, BasePuzzlePiece? previous)
    {
        previous?.SetPuzzlePieceSprite(PieceColorState.Default);
        loop.SetPuzzlePieceSprite(PieceColorState.CorrectAnswer);
        await Wait.Seconds(StepSeconds / 2);
        loop.SetPuzzlePieceSprite(PieceColorState.Default);
        for (var round = 0; round < loop.Command.LoopCount; round++)
        {
            await EnumInterpretCommands(loop.PuzzlePieces);
            loop.RecursivelySetPuzzlePieceSpriteDefault();
        }
        await Wait.Frame();
    }

    private void Collect()
    {
        if (levelData[robotCell] != TileTypes.LightBulb || lightBulbAcquired.Contains(robotCell))
            return;
        lightBulbAcquired.Add(robotCell);
        Map.Touch(robotCell);
    }

    /// <summary>A robot that arrives after the time is up arrives too late.</summary>
    private async Task Succeed()
    {
        Map.Light(lightBulbAcquired);
        Map.ColourLines(RobotMap.LineCorrectAnswerColor);
        PuzzlePieceStart.SetTriggerToIdle();
        // The map shows the success even then; only the answer isn't handed in.
        if (!TakesInput)
            return;
        OnClickAnswer();
        Buddy.Cheer();
        Effects.Stars(mapWindow);
        await SubmitAnswer(true, "");
    }

    private async Task Fail()
    {
        await Wait.Seconds(FailureSeconds);
        Map.ColourLines(RobotMap.LineWrongAnswerColor);
        Map.ShowFailure(robotCell);
        Buddy.Startle();
        Reset();
    }

    /// <summary>Back to editing, with the program as it was.</summary>
    private void Reset()
    {
        Map.PutRobot(levelData.Start);
        foreach (var piece in Program)
            piece.RecursivelySetPuzzlePieceSpriteDefault();
        WorkArea.PlayWorkAreaWidthAnimation(toMiddle: false, CentringSeconds);
        WorkArea.SetWorkAreaState(WorkAreaState.Showing);
        WorkArea.EnableInput(true);
    }
}
