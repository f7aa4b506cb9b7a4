/*
 * Dresses the ring maze for small children and adds a hint: the wheel swings to HintDegrees and
 * back in a loop until it is dragged. OnStartedGame starts the loop, the Dragged handler ends it,
 * and isTaken keeps it from starting again until another question is loaded. The rules replay the
 * same swing to make sure that it doesn't solve part of the maze.
 */
using Games.RotateMaze;

namespace Games.JrRotateMaze;

/// <summary>The hedgehog rolls to its snack. Until a finger takes the wheel, it swings by itself to show that it turns.</summary>
[Game("jrrotatemaze")]
public sealed class JrRotateMazeController : RingMazeGame
{
    /// <summary>
    /// Shared with the rules, which simulate the swing in steps of 3 degrees a frame. Other values
    /// here change which questions pass.
    /// </summary>
    public const float HintDegrees = -45;
    public const int HintFrames = 15;

    private static readonly ColourBands<string> Goals = new(
        (0, "strawberry"),
        (5, "apple"),
        (10, "orange"),
        (20, "grapes"),
        (40, "melon"),
        (80, "cherries")
    );

    private Tween? firstAnimation;
    private bool isTaken;

    /// <summary>By the question's "color".</summary>
    public static IReadOnlyList<RotateMazePictures.Look> Looks { get; } =
    [
        new("#c5ec9a", "#fffbe8", "#6cc860", "#f5b878", "#ffffff"),
        new("#ffe3a3", "#fffaf0", "#ff9a52", "#9fdc78", "#ffffff"),
        new("#ffd9df", "#fffaf5", "#f783a8", "#ffd76a", "#ffffff"),
        new("#c8ecff", "#fffdf2", "#5fb4f0", "#ffab91", "#ffffff"),
        new("#e4d8ff", "#fffcf5", "#a98af0", "#8fdcc0", "#ffffff"),
        new("#bff0dc", "#fffbe8", "#d9a05e", "#ff9fb8", "#ffffff"),
    ];

    protected override bool HidesBallAtTimeUp => false;

    public override void LoadQuestion(JsonMap question)
    {
        isTaken = false;
        base.LoadQuestion(question);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        // The wheel may have been dragged before the start, and then no hint is due.
        if (!isTaken && !GamePreview.IsRunning)
            FirstAnimation();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Wheel.Dragged += () =>
        {
            isTaken = true;
            firstAnimation?.Kill();
        };
    }

    /// <summary>
    /// A missing "color" reads as -1, which finds no look and so throws, just as 6 does with six
    /// looks.
    /// </summary>
    protected override RotateMazePictures.Look LookOf(JsonMap question) =>
        Looks.ElementAtOrDefault(question.Int("color", -1))
        ?? throw new FormatException($"\"color\" runs from 0 to {Looks.Count - 1}.");

    protected override Picture GoalPicture(int sortingnum) => GameArt.Get(this, Goals[sortingnum]);

    private void FirstAnimation()
    {
        // Counted in frames, so that the swing turns as fast as the one the rules simulate.
        const float SwingSeconds = HintFrames * GameTime.FrameStep;
        // Ends a loop that still runs, so that two never turn the wheel at once.
        firstAnimation?.Kill();
        firstAnimation = Tween
            .Sequence(RootDrag)
            .Wait(0.25f)
            .Append(RootDrag.TurnTo(HintDegrees, SwingSeconds).Ease(Ease.Linear))
            .Wait(0.4f)
            .Append(RootDrag.TurnTo(0, SwingSeconds).Ease(Ease.Linear))
            .Wait(3.25f)
            .Loop();
    }
}
