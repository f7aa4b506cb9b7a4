using Ids = Const.Qtypes;

namespace Core;

/// <summary>Hosts a play that mixes several games: one child game at a time is on screen, and each question brings up its own.</summary>
[Game(Ids.BOSS, Folder = Folder)]
[Game(Ids.MIX, Folder = Folder)]
[Game(Ids.TUTORIAL, Folder = Folder)]
[Game(Ids.TUTORIAL2, Folder = Folder)]
[Game(Ids.WORLDCUP, Folder = Folder)]
[Game(Ids.WORLDCUP_PRACTICE, Folder = Folder)]
[Game(Ids.MONTHLY, Folder = Folder)]
[Game(Ids.MONTHLY_PRACTICE, Folder = Folder)]
public sealed class WorldCupController : SimpleGameController
{
    private const string Folder = "Mix";

    private readonly HashSet<AbstractGameController> toldOfStart = [];
    private AbstractGameController[] controllers = [];
    private int gameNum = -1;

    private AbstractGameController OnScreen => controllers[gameNum];

    /// <summary>All games are there before the first question is chosen.</summary>
    public override void Load()
    {
        controllers = [.. mixQtypes.Select(NewChild)];
        NextQuestion();
    }

    public override void LoadQuestion(JsonMap question)
    {
        gameNum = question.Int("CurrentGameNum");
        // The last game may have coloured the sky.
        view.SetBackgroundColor(null);
        foreach (var other in controllers.Where(child => child != OnScreen))
            other.Node.SetActive(false);
        OnScreen.Node.SetActive(true);
        if (gameReady)
            TellOfStart();
        view.SetTitle(TitleOf(mixQtypes[gameNum]));
        view.SetQtype(mixQtypes[gameNum]);
        OnScreen.SetQuestion(this.question);
        OnScreen.SetFlagsToFalse();
        OnScreen.LoadQuestion(question);
        // Who saves the play listens to the host, not to its games.
        OpenQuestion(question);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        TellOfStart();
    }

    public override void Restart() => OnScreen.Restart();

    public override void Hint() => OnScreen.Hint();

    public override void Skip() => OnScreen.Skip();

    /// <summary>A game that comes up later has missed the start of the play. Each hears of it once.</summary>
    private void TellOfStart()
    {
        if (toldOfStart.Add(OnScreen))
            OnScreen.OnStartedGame();
    }

    private AbstractGameController NewChild(string qtype, int index)
    {
        var child = KnownGame.Create(qtype, Node) ?? throw new InvalidOperationException($"The mix needs the game \"{qtype}\".");
        child.Node.SetActive(index == 0);
        child.Set(model, view, qtype, stage, true, IsLefty());
        child.SetMixGameIndex(index);
        child.AddQuestionAnsweredEvent(GoOn);
        child.AddSkipOverride(() =>
        {
            child.SetFirstQuestionFrag(false);
            model.OnUsedSkip();
            GoOn();
        });
        child.Load();
        return child;
    }

    private void GoOn()
    {
        isFirstQuestion = false;
        NextQuestion();
    }
}
