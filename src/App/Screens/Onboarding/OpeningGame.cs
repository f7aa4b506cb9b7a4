using Brelvox.UI.Start;

namespace Brelvox.UI.OnBoarding;

/// <summary>The first puzzles, behind a countdown like that of every later play.</summary>
public sealed class OpeningGame : Component
{
    private CountdownLayer countdown = null!;
    private bool hasPuzzle;

    protected override void OnCreated()
    {
        // A layer of its own keeps the puzzle's guiding finger below the countdown.
        var board = Make.Cover(Node, "board");
        board.Add<Layer>();
        hasPuzzle = OpeningPuzzle.Create(board, Complete) is not null;
        countdown = new CountdownLayer(Node, onLeave: () => { });
        var banner = countdown.ShowCourse(0, LocalText.Get("オンボーディング/openinggame/title"));
        Scenery.Prop(banner, StoryArt.Get("train"), 340, new Vector2(0, 150)).Node.Hover(8, 0.25f);
    }

    protected override void OnStart()
    {
        AudioManager.Instance?.StopBGM();
        SceneLoader.Instance.LoadingGradient(false, 0.3f, () => Run(Countdown));
    }

    private static void Complete() => OpeningStateManager.Instance?.SetState(OpeningState.GameCompleted);

    private async Task Countdown()
    {
        await countdown.Count();
        await Wait.Until(() => !countdown.Node.ActiveSelf);
        AudioManager.Instance?.PlayBGM(AudioName.BGM_2D_PROBLEM);
        // A program without games must not keep the child here.
        if (!hasPuzzle)
            Complete();
    }
}

public sealed class OpeningGameScene : ScreenTemplate
{
    public override string Name => SceneName.OPENING_GAME;

    public override void Build(Node root) => root.Add<OpeningGame>();
}
