/*
 * Runs a question from the drawn line to the verdict. LoadQuestion builds the board, the meter and
 * a field; the button then starts ShowAns, which lets the field's piece travel and hands each cell
 * to UpdateScore. Once coins and meter are at rest, LastPigAnimation compares the score with the
 * target. Success submits the answer, while failure drains the meter and puts up a new field for
 * the same board.
 */
using Games.Kit.Paths;

namespace Games.GetRich;

/// <summary>A purse rolls along one straight line and must bring the piggy bank enough coins.</summary>
[Game("getrich", Preview = 15)]
public sealed class GetRichController : MiniGame, IPlaysMoves
{
    private const float Speed = 1000,
        FailSeconds = 1,
        MeterRoom = 110,
        Rim = 50;

    private static readonly ColourBands<Colour> Farm = new(
        (1, Colour.Hex("#a9e08a")),
        (20, Colour.Hex("#8fdcc0")),
        (40, Colour.Hex("#ffd9a0")),
        (60, Colour.Hex("#ffc2c9")),
        (80, Colour.Hex("#b9b4f2"))
    );

    private Node field = null!;
    private PiggyBank bank = null!;
    private GetRichBoard board = null!;
    private GetRichField? gridField;
    private CoinMeter coinMeter = null!;
    private int getScore;
    private bool isRedoQuestionFlag;

    public GoButton SubmitButton { get; private set; } = null!;

    /// <summary>
    /// Without a field there is nothing to draw on, and the redo flag keeps input shut from a
    /// failed try until the new field is up.
    /// </summary>
    public bool IsReady => gridField is not null && TakesInput && !answering && !isRedoQuestionFlag;

    /// <summary>The board stands beside the middle, to leave the meter its room on the pig's side.</summary>
    private float PigSide => IsLefty() ? -1 : 1;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node), smallBuddy: true);
        useRestart = true;
        Screen.AddScenery(Folder);
        field = new Node("field", Screen.Board);
        bank = PiggyBank.Create(Screen.Side, new Vector2(0, -110));
        SubmitButton = AnswerPads.Go(Screen.Side, OnClickSubmitButton, textKey: "ゲーム/getrich/しゅっぱつ");
        SubmitButton.submit = null;
    }

    public bool IsRedoQuestion() => isRedoQuestionFlag;

    public override void SetToLeftHandMode()
    {
        base.SetToLeftHandMode();
        bank.SetToLeftHandMode();
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        // Clears what belongs to one try. The meter goes with the field's children below and is
        // made again here alone, since a redo drains it and keeps it.
        ResetAllElement();
        field.DestroyChildren();
        board = new GetRichBoard(question);
        Screen.Tint(Farm[question.Int("sortingnum")]);
        field.Size = new Vector2(GetRichField.Side + Rim + MeterRoom, GetRichField.Side + Rim);
        field.Zoom = Screen.FillScale(field.Size);
        Screen.FitScenery(field);
        // The whole is 790 wide, so the meter stands 340 from the middle on the pig's side, and
        // the grid 55 from it on the other.
        coinMeter = CoinMeter.Create(field, new Vector2(PigSide * (field.Size.X - MeterRoom) / 2, 0), board.BorderScore);
        CreateField();
        // The hint comes after CreateField, because Ends needs the new field to turn the solver's
        // line into canvas points. It appears when the solution is a single move.
        if (isSortingNumOne && new GetRichRules().Solve(question) is { Moves: [var line] })
            PlayAssist.Move(Node, Node.ToLocal(Ends(line)[0]), Node.ToLocal(Ends(line)[1]));
    }

    public void OnClickSubmitButton()
    {
        if (!IsReady || !gridField!.HasLine)
            return;
        PlayAudio(SoundFiles.Effect(AudioName.SE_SUBMIT));
        OnClickAnswer();
        Run(ShowAns);
    }

    /// <summary>
    /// A move is played as the stroke from end to end and then a tap on the button.
    /// </summary>
    IEnumerable<Gesture> IPlaysMoves.Show(string move) =>
        [Gesture.Stroke(0.5f, Ends(move)), Gesture.Tap(SubmitButton.Node.CanvasCentre)];

    private Vector2[] Ends(string move) => Array.ConvertAll(Polyline.Parse(move), gridField!.OnCanvas);

    private void ResetAllElement()
    {
        isRedoQuestionFlag = false;
        getScore = 0;
        gridField?.Node.Destroy();
        gridField = null;
        bank.Reset();
        SubmitButton.Disable();
    }

    private void CreateField()
    {
        bank.ShowTarget(board.BorderScore);
        gridField = GetRichField.Create(field, new Vector2(-PigSide * MeterRoom / 2, 0), this, board);
    }

    private async Task ShowAns()
    {
        await gridField!.Travel(Speed, UpdateScore);
        // The verdict waits for both the flying coins and the meter, so that it does not come
        // before the child has seen the full sum.
        await Wait.Until(() => bank.AnimatingCoinCount == 0 && !coinMeter.IsMoving);
        await LastPigAnimation();
    }

    private void UpdateScore(Calculation cell)
    {
        // Cells count in order of travel from a score of 0: +3 then ×2 gives 6, but ×2 then +3
        // gives 3.
        getScore = cell.Apply(getScore);
        coinMeter.StartCoinProgressAnim(getScore);
        bank.ChangeScoreBoard(getScore);
        if (cell.CellType == CalcType.Add)
            bank.GetCoinPigAnimation(cell.Value);
        Play(
            cell.CellType switch
            {
                CalcType.Add => "coin_plus",
                CalcType.Subtract => "coin_minus",
                _ => "coin_times",
            }
        );
    }

    private async Task LastPigAnimation()
    {
        // The final score decides, not the star: the star stays lit even if a later cell takes the
        // score below the target again.
        var isEnough = getScore >= board.BorderScore;
        bank.ShowResult(isEnough);
        if (isEnough)
        {
            Buddy.Cheer();
            Effects.Stars(Screen.Board);
            await SubmitAnswer(true, null);
            return;
        }
        // Set before the first wait, so that no new line can be drawn during the pause.
        // ResetAllElement clears it.
        isRedoQuestionFlag = true;
        Buddy.Startle();
        await Wait.Seconds(FailSeconds);
        // Not awaited: the rest of this method runs while the meter is still draining.
        Run(RedoQuestionAnim);
        IncorrectAnswerFinished();
        // Handing the controls back has woken the button, but there is no line to send.
        SubmitButton.Disable();
    }

    private async Task RedoQuestionAnim()
    {
        // The old field stays in view until the meter is empty, and then the new one replaces it.
        await coinMeter.Drain();
        ResetAllElement();
        CreateField();
    }
}
