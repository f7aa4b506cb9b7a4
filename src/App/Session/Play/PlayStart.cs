namespace Core;

/// <summary>How every play begins: its model, its view and its game are connected, then comes the countdown, then the report of the start.</summary>
public sealed class PlayStart(PlayPlan plan, GameModel model, GameView view, AbstractGameController game)
{
    private int TargetScore => plan.TargetScore ?? plan.Content.TargetScore();

    /// <exception cref="InvalidOperationException">There is no such game, or it could not be built.</exception>
    public static AbstractGameController CreateGame(string qtype, Node place) =>
        KnownGame.Create(qtype, place) ?? throw new InvalidOperationException("It is missing or could not be built.");

    /// <exception cref="FormatException">There is nothing to play in the content.</exception>
    public PlayStart Connect()
    {
        var mix = Const.Qtypes.IsMixGame(plan.Qtype) ? (MixQuestionManager)plan.Content.Questions(plan.Stage) : null;
        if (mix is not null)
            game.SetMixQtypes(mix.Qtypes());
        SetUpModel(mix?.Points() ?? [PointsOf(plan.Content)]);
        view.SetContents(
            plan.Qtype,
            plan.Stage,
            game,
            plan.Content.Bgm(),
            plan.BestScore ?? plan.Content.BestScore(),
            plan.CourseIndex,
            plan.IsFree,
            plan.IsGameDebug,
            isRestore: plan.Saved is not null
        );
        game.Set(model, view, plan.Qtype, plan.Stage, mixController: false, plan.IsLefty);
        if (plan.Saved is not null)
            Restore(plan.Saved);
        return this;
    }

    /// <summary>Fails when the first question can't be read. No life is taken yet.</summary>
    public Task CountDown()
    {
        game.NeedsReadableStart = true;
        return game.StartCountdown();
    }

    /// <summary>Tells the server that the play has begun, unless it knows that of a play that goes on.</summary>
    /// <param name="report">For a play that is saved with what the server answers.</param>
    public Task Report(Func<Task>? report = null) =>
        model.StartIncomplete() ? model.ReportStart(report ?? ReportStart) : Task.CompletedTask;

    private Task ReportStart() =>
        plan.IsFree ? plan.Content.FreePlayStart(model.SetTokens) : plan.Content.PlayStart(model.SetTokens);

    /// <param name="points">One row for each game of the play.</param>
    private void SetUpModel(int[][] points)
    {
        model.SetFirstQuestion(plan.FirstQuestion);
        if (plan.Stage == Stage.dungeon)
            model.SetDungeonQuestion(plan.Tower, plan.Room, plan.IsTowerReset);
        model.SetUp(
            plan.Qtype,
            plan.Stage,
            plan.Content,
            points,
            TargetScore,
            plan.BonusRate ?? plan.Content.BonusRate(),
            plan.Seconds ?? plan.Content.Time() ?? GameModel.UsualTime,
            plan.ReportedCourse ?? plan.CourseIndex,
            plan.IsFree
        );
    }

    private static int[] PointsOf(IGame content) =>
        [content.NormalPoint(), content.HintPoint(), content.MinusPoint(), content.BonusScore(), content.BonusHintScore()];

    private void Restore(string saved)
    {
        model.RestoreScore(saved);
        view.RestoreScoreAndPlayCount(
            model.GetCurrentScore(),
            model.GetCurrentCorrectCount(),
            model.GetPauseCount(),
            TargetScore
        );
        plan.Content.PlayResume(plan.Qtype, plan.Stage);
    }
}
