namespace Core;

/// <summary>Hosts a play that mixes several games: one child game at a time is on screen, and each question brings up its own.</summary>
public sealed class WorldCupController : SimpleGameController
{
    private AbstractGameController[] controllers = [];
    private string[] titles = [];
    private int gameNum = -1;

    /// <summary>All games are there before the first question is chosen.</summary>
    public override void Load()
    {
        controllers = new AbstractGameController[mixQtypes.Length];
        titles = [.. mixQtypes.Select(qtype => LocalText.Language == "Khmer" ? $"<size=75>{LocalText.Get(qtype + "Title")}</size>" : LocalText.Get(qtype + "Title"))];
        for (var i = 0; i < mixQtypes.Length; i++)
        {
            var child = GameTemplate.Create(mixQtypes[i], Node) ?? throw new InvalidOperationException($"The mix needs the game \"{mixQtypes[i]}\".");
            child.Node.SetActive(i == 0);
            child.Set(model, view, mixQtypes[i], stage, true, IsLefty());
            child.SetMixGameIndex(i);
            child.AddQuestionAnsweredEvent(() =>
            {
                isFirstQuestion = false;
                NextQuestion();
            });
            child.AddSkipOverride(() =>
            {
                child.SetFirstQuestionFrag(false);
                isFirstQuestion = false;
                model.OnUsedSkip();
                NextQuestion();
            });
            child.Load();
            controllers[i] = child;
        }
        NextQuestion();
    }

    public override void LoadQuestion(JsonMap question)
    {
        if (gameNum >= 0) controllers[gameNum].Node.SetActive(false);
        gameNum = question.Int("CurrentGameNum");
        var child = controllers[gameNum];
        child.Node.SetActive(true);
        // A game that comes up later has missed the start of the play.
        if (gameReady) child.OnStartedGame();
        view.SetTitle(titles[gameNum]);
        view.SetQtype(mixQtypes[gameNum]);
        child.SetQuestion(this.question);
        child.SetFlagsToFalse();
        child.LoadQuestion(question);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        controllers[gameNum].OnStartedGame();
    }

    public override void Restart() => controllers[gameNum].Restart();

    public override void Hint() => controllers[gameNum].Hint();

    public override void Skip() => controllers[gameNum].Skip();
}
