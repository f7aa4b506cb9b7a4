namespace Core;

// From the moment the child commits to the next question, or to the controls coming back.
public abstract partial class GameController<T>
{
    private const double DungeonRetrySeconds = 0.75;

    /// <summary>Wrong tries are part of solving: the board stays even in a dungeon, and the widgets hear of each as of a restart.</summary>
    protected virtual bool KeepsBoardAfterWrongTry => false;

    /// <summary>The child commits: nothing more can be touched until the answer is scored or the controls are handed back.</summary>
    protected void OnClickAnswer()
    {
        if (isFirstQuestion)
        {
            isFirstQuestion = false;
            foreach (var hint in Node.AllBelow<GestureHint>())
                hint.CancelHint();
            view.ToggleTitleActive(false);
        }
        answering = true;
        model.SetAnswering(true);
        Busy();
        LetInputThrough(false);
        onClickAnswer?.Invoke();
    }

    /// <summary>Scores the answer, shows it, and loads the next question. A second answer to the same question counts for nothing.</summary>
    public override Task SubmitAnswer(bool correct, string? answerData) =>
        !correct && stage == Stage.dungeon ? SubmitOnce(RetryInDungeon) : Score(correct, answerData);

    /// <summary>The same with points of the game's own choice.</summary>
    public Task SubmitAnswer(bool correct, string? answerData, int gamePoints) =>
        SubmitOnce(() => ShowScore(correct, model.Answer(correct, answerData, gamePoints)));

    /// <summary>The answer was wrong, but the child keeps trying on the same board (in the dungeon it starts over, unless <see cref="KeepsBoardAfterWrongTry"/>).</summary>
    public void IncorrectAnswerFinished()
    {
        restarted |= KeepsBoardAfterWrongTry;
        HandBack(startOver: stage == Stage.dungeon && !KeepsBoardAfterWrongTry);
    }

    /// <summary>This was a move, not an answer: the controls come back and the board stays as it is, in every kind of play.</summary>
    protected void MoveFinished() => HandBack(startOver: false);

    private protected Task Score(bool correct, string? answerData) =>
        SubmitOnce(() => ShowScore(correct, model.Answer(correct, answerData)));

    private async Task SubmitOnce(Func<Task> answer)
    {
        if (submitted || model.IsTimeUp() && !model.IsAnswering)
            return;
        submitted = true;
        // On the model, since the next question may belong to another game and switch this one off.
        await model.Run(answer);
    }

    private async Task ShowScore(bool correct, Points points)
    {
        await view.ChangeScore(
            correct,
            points.newscore,
            points.points,
            points.correctCount,
            points.targetScore,
            points.isBonusQuestion
        );
        questionAnswered?.Invoke();
    }

    private async Task RetryInDungeon()
    {
        await Wait.Seconds(DungeonRetrySeconds);
        HandBack(startOver: true);
    }

    private void HandBack(bool startOver)
    {
        answering = false;
        Free();
        EndWrongAnswer();
        LetInputThrough(!model.IsTimeUp());
        if (startOver)
            Restart();
        else
            questionLoaded?.Invoke(nextQuestion, restarted);
    }

    private void EndWrongAnswer()
    {
        if (model.IsTimeUp())
            model.IncorrectAnswerOnFinish();
        else
            model.SetAnswering(false);
    }
}
