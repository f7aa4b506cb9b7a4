namespace Games.SymetryFlip;

/// <summary>The child turns the pole and flips the solid side over it, once or twice, to make the target. A wrong result is taken back.</summary>
[Game("symetryflip")]
public sealed partial class SymetryFlipController : MiniGame, IPlaysMoves
{
    private const int LastTutorialLevel = 9;
    private const float ShakeStepSeconds = 0.1f,
        UndoSeconds = 0.3f,
        TargetGridWidth = 6;

    /// <summary>A figure wears the second colour while two flips are left.</summary>
    private static readonly ColourBands<(Colour Main, Colour Second)> Colours = new(
        (0, (Colour.Hex("#ff7d9b"), Colour.Hex("#ffb03a"))),
        (20, (Colour.Hex("#ffb03a"), Colour.Hex("#5fd068"))),
        (40, (Colour.Hex("#5fd068"), Colour.Hex("#ffb03a"))),
        (60, (Colour.Hex("#4fb8ff"), Colour.Hex("#ff7d9b"))),
        (80, (Colour.Hex("#b48cff"), Colour.Hex("#3fd6c5"))),
        (90, (Colour.Hex("#ff6b5e"), Colour.Hex("#4fb8ff")))
    );

    private SymetryFlipBoard? board;
    private (Colour Main, Colour Second) colours;
    private Tween? colourStep;
    private SymetryFlipEditor? editor;

    /// <summary>A turn, a flip or an undo is being shown. Taps are dropped, not queued.</summary>
    private bool isMoving;

    private bool wasTutorialOffered;

    /// <summary>Without it a wrong figure stays until the child takes the flip back.</summary>
    public bool isUsingAutoUndo { get; set; } = true;

    public bool IsReady => board is { IsSolved: false } && !isMoving;

    public bool CanTurn => IsReady && board!.currentFlipCount > 0 && !model.IsTimeUp();

    private Colour FigureColour => board!.currentFlipCount == 2 ? colours.Second : colours.Main;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        isMoving = false;
        // No move is taken when the question cannot be read.
        board = null;
        board = new SymetryFlipBoard(question);
        colours = Colours[question.Int("sortingnum")];

        var scale = FlipTable.ScaleFor(board.Template.questionFlipObj);
        targetTable.Rule(scale, TargetGridWidth);
        target.Show(board.Template.answerFlipObj, scale, colours.Main);
        Map.SetupQuestion(scale);
        undoButton.Node.SetActive(board.Template.flipCount == 2);
        ShowBoard();
        OfferTutorial();
        if (inGameLevelEditor.IsLiveEditing())
            editor ??= new SymetryFlipEditor(inGameLevelEditor, question, LoadQuestion);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        OfferTutorial();
    }

    public override void SetToLeftHandMode()
    {
        base.SetToLeftHandMode();
        foreach (var area in Screen.Board.Children)
            area.X = -area.X;
    }

    public void RotateOnClick(bool clockwise)
    {
        if (!CanTurn)
            return;
        Play("turn");
        rotator.EndTutorial();
        board!.Apply(clockwise ? FlipMove.Clockwise : FlipMove.Anticlockwise);
        Animate(async () => await Map.GetRotationAnimation(board.SolidSide, SymetryFlipRotator.Speed));
    }

    public void OnClickFlip()
    {
        if (!IsReady)
            return;
        var kept = board!.Figure.KeptBy(board.SolidSide);
        if (!board.Apply(FlipMove.Flip))
            return;
        OnClickAnswer();
        colourStep?.Kill(complete: true);
        rotator.EnableGrayButton();
        Play("flip");
        goButton.UpdateCountText(board.currentFlipCount);
        Animate(async () =>
        {
            await Map.FlipObj(kept, board);
            await FlipFinished(board);
        });
    }

    public void OnClickUndo()
    {
        if (IsReady)
            Animate(UndoFlip);
    }

    /// <summary>The solid and the faint side change places at once.</summary>
    public void SetRotatorFlipPole()
    {
        if (!CanTurn)
            return;
        board!.FlipRotation();
        colourStep?.Kill(complete: true);
        ShowBoard();
    }

    /// <summary>Ends the question as solved, whatever the figure looks like.</summary>
    public void OnFinished()
    {
        if (!IsReady)
            return;
        OnClickAnswer();
        Animate(() => SubmitAnswer(true, null));
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var button = Enum.Parse<FlipMove>(move) switch
        {
            FlipMove.Clockwise => rotator.Clockwise,
            FlipMove.Anticlockwise => rotator.Anticlockwise,
            FlipMove.Flip => goButton.Node,
            _ => undoButton.Node,
        };
        return [Gesture.Tap(button.CanvasCentre), Gesture.Rest(0.15f)];
    }

    /// <summary>Once a play. In a mix the start is told before the game's first question is loaded, else after it.</summary>
    private void OfferTutorial()
    {
        if (!gameReady || board is null || wasTutorialOffered)
            return;
        wasTutorialOffered = true;
        if (nextQuestion.Int("level") <= LastTutorialLevel)
            rotator.OnActivateRotationTutorialAnimaition();
    }

    private void ShowBoard()
    {
        Map.Show(board!, FigureColour);
        goButton.UpdateCountText(board!.currentFlipCount);
        rotator.DisableGrayButton();
        ShowUndoButton();
    }

    private void ShowUndoButton()
    {
        if (board!.FlipsMade == 0)
            undoButton.Disable();
        else if (!undoButton.Pressed)
            undoButton.Reset();
    }

    private void Animate(Func<Task> show)
    {
        isMoving = true;
        var shown = board;
        Run(async () =>
        {
            await show();
            if (board == shown)
                isMoving = false;
        });
    }

    private async Task FlipFinished(SymetryFlipBoard flipped)
    {
        if (flipped.currentFlipCount > 0)
        {
            colourStep = Map.SetSecondFlip(colours.Main);
            rotator.DisableGrayButton();
            MoveFinished();
            ShowUndoButton();
        }
        else if (flipped.IsSolved)
        {
            Buddy.Cheer();
            Effects.Stars(Map.Node);
            Effects.Stars(targetTable.Node);
            // The next question would take the author's puzzle away.
            if (editor is null)
                await SubmitAnswer(true, null);
            else
                MoveFinished();
        }
        else
        {
            Buddy.Startle();
            IncorrectAnswerFinished();
            // In the dungeon the question has just started over: there is nothing left to take back.
            if (board != flipped)
                return;
            await Map.GetWrongAnimaiton(ShakeStepSeconds);
            if (isUsingAutoUndo)
                await UndoFlip();
        }
    }

    private async Task UndoFlip()
    {
        if (!board!.Apply(FlipMove.Undo))
            return;
        Play("undo");
        colourStep?.Kill();
        ShowBoard();
        await Wait.Seconds(UndoSeconds);
    }
}
