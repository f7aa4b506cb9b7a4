namespace Games.Kit;

/// <summary>
/// A game whose one move is its answer: the child commits, the game shows the truth, the partner feels with the child,
/// and after a miss the right answer is lit. Answers are named as the rules' <see cref="Offer"/>s name them.
/// </summary>
public abstract class AnswerGame : MiniGame, IPlaysMoves
{
    private bool isBuilt;

    public virtual bool IsReady => isBuilt && !answering && TakesInput;

    /// <summary>Null where every answer is wrong.</summary>
    protected abstract string? RightAnswer { get; }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        isBuilt = false;
        Build(question);
        isBuilt = true;
    }

    public abstract IEnumerable<Gesture> Show(string move);

    /// <summary>Takes the last question away, reads this one and shows it.</summary>
    /// <exception cref="FormatException">The question cannot be read.</exception>
    protected abstract void Build(JsonMap question);

    /// <summary>Shows what is true (the lamp goes on, the die rolls). The verdict follows when this ends.</summary>
    protected virtual Task Reveal(string answer) => Task.CompletedTask;

    protected abstract void LightRightAnswer();

    /// <summary>What the server is told of an answer.</summary>
    protected virtual string? AnswerData(string answer) => null;

    protected void Answer(string answer)
    {
        if (!IsReady)
            return;
        OnClickAnswer();
        Run(() => Judge(answer));
    }

    private async Task Judge(string answer)
    {
        await Reveal(answer);
        var correct = answer == RightAnswer;
        if (correct)
            Buddy.Cheer();
        else
        {
            Buddy.Startle();
            // The tapped card puts its frame on after it has reported the tap.
            await Wait.Frame();
            // In a dungeon the same question is asked again.
            if (stage != Stage.dungeon)
                LightRightAnswer();
        }
        await SubmitAnswer(correct, AnswerData(answer));
    }
}
