/*
 * Animates the capybara through three states: an endless idle loop, a short failure act that falls
 * back to idle, and the walk to the bath. Initialize must come first, since it makes the picture
 * that the others change. Each new act kills the running sequences, because their timed picture
 * changes would otherwise overwrite its own.
 */
namespace Games.BlockBridge;

/// <summary>The capybara who wants its bath.</summary>
public sealed class BlockBridgePlayer : Component
{
    private const float IdleSeconds = 0.6f,
        FailedSeconds = 0.2f,
        StepSeconds = 0.2f,
        Waddle = 8;

    private const int FailedRounds = 2;

    /// <summary>
    /// A child of the moving node, so tilting, mirroring or hiding it leaves the node's position
    /// alone.
    /// </summary>
    private Image image = null!;
    private Tween? idleRoutine,
        failedRoutine;

    public required Action<string> Play { get; init; }

    public bool IsFailing => failedRoutine is { IsOver: false };

    public void Initialize()
    {
        image = Make.Picture(Node, GameArt.Get(this, "idle_0"), "image", Node.Size);
        StartIdle();
    }

    public void StartFailed()
    {
        // A second call during the act is dropped, so neither sound nor frames start over.
        if (IsFailing)
            return;
        killRoutine();
        Play("failed");
        var failed = Tween.Sequence(this);
        for (var round = 0; round < FailedRounds; round++)
            AppendFrames(failed, "failed", FailedSeconds);
        failedRoutine = failed.OnComplete(StartIdle);
    }

    /// <param name="walkList">The middles of the cells on its way, the one that it stands on first.</param>
    public async Task MoveToGoal(IReadOnlyList<Vector2> walkList, BlockBridgeGoal goal)
    {
        killRoutine();
        // Starts at 1 because entry 0 is where it stands: four points make three steps, tilted -8,
        // 8 and -8. A list of one point goes straight to the goal's reaction.
        for (var counter = 1; counter < walkList.Count; counter++)
        {
            image.Node.Angle = counter % 2 == 0 ? Waddle : -Waddle;
            await MoveToBlock(walkList[counter - 1], walkList[counter]);
        }
        ReactionGoal(goal);
    }

    private Tween MoveToBlock(Vector2 from, Vector2 to)
    {
        Face(to - from);
        Play("walk");
        return Node.MoveTo(to, StepSeconds).Ease(Ease.Linear);
    }

    /// <summary>The goal's picture shows who has arrived.</summary>
    private void ReactionGoal(BlockBridgeGoal goal)
    {
        goal.ChangeEndSprite();
        image.Node.SetActive(false);
    }

    private void StartIdle() => idleRoutine = AppendFrames(Tween.Sequence(this), "idle", IdleSeconds).Loop();

    private void killRoutine()
    {
        idleRoutine?.Kill();
        failedRoutine?.Kill();
    }

    private Sequence AppendFrames(Sequence sequence, string name, float seconds)
    {
        var (first, second) = (GameArt.Get(this, $"{name}_0"), GameArt.Get(this, $"{name}_1"));
        // Both frames are held for the given time, so a failure round lasts 0.4 seconds and the
        // two rounds 0.8.
        return sequence.Call(() => image.Picture = first).Wait(seconds).Call(() => image.Picture = second).Wait(seconds);
    }

    private void Face(Vector2 way)
    {
        // The vertical part is tested first, so left or right counts only when Y is zero.
        var picture = way switch
        {
            { Y: > 0 } => "walk_up",
            { Y: < 0 } => "idle_0",
            _ => "walk_right",
        };
        image.Picture = GameArt.Get(this, picture);
        image.Node.Scale = new Vector3(way.X < 0 ? -1 : 1, 1, 1);
    }
}
