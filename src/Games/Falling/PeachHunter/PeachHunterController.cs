/*
 * Joins the pyramid board to what is seen of it. Build draws the maze first, because goal, walker
 * and bird all get their places from maze.At. A move that the board accepts is shown by Animate, a
 * refused one by Bump, and ShowBoard puts the walker on the board's floor without a slide.
 */
using Games.JrTobioriMaze;

namespace Games.PeachHunter;

/// <summary>A puppy takes slide after slide down to the peach. Where it can't go on, a crane carries it back to the top.</summary>
[Game("peachhunter", Preview = 4)]
public sealed class PeachHunterController : TwoPadGame<PeachHunterBoard>
{
    private const float LargestScale = 1,
        SoundsAfter = 0.15f;

    /// <summary>From the top floor.</summary>
    private static readonly Vector2 BirdRest = new(330, 110);

    private PeachHunterMaze maze = null!;
    private PeachHunterPlayer player = null!;
    private PeachHunterBird bird = null!;
    private PeachHunterGoal goal = null!;

    protected override Colour Frame { get; } = Colour.Hex("#ffb3c4");

    protected override PeachHunterBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        maze = new PeachHunterMaze(Board);
        maze.Initialize(Field, Art);
        goal = Make.Box(Field, "goal", default, maze.At(Board.GoalIndex)).Add<PeachHunterGoal>();
        goal.Initialize();
        player = new Node("player", Field).Add<PeachHunterPlayer>();
        bird = new Node("bird", Field).Add<PeachHunterBird>();
        bird.Initialize(maze.At(0) + BirdRest, PeachHunterPlayer.Size);
        Field.Zoom = Screen.FillScale(maze.Size, LargestScale);
    }

    protected override void ShowBoard() => player.PlayerReset(maze.At(Board.playerIndex));

    protected override Task Bump(Direction way)
    {
        player.FailedAnimation();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Board already holds the result here: Landing is the foot of the slide, and playerIndex is 0
    /// if that floor was a dead end. The walker therefore slides first, and only when the two
    /// differ does the bird come, which sets it down on that same floor 0.
    /// </summary>
    protected override async Task Animate(PeachHunterBoard before, Direction way)
    {
        _ = After(SoundsAfter, () => Play("slide"));
        await player.PlayerMove(way);
        if (!Board.IsReturned)
            return;
        player.Failed();
        await bird.StartAnimation(player, maze.At(0));
    }

    protected override Task Celebrate()
    {
        goal.GoalAnimation(() => Play("goal"));
        player.Goal();
        return Task.CompletedTask;
    }
}
