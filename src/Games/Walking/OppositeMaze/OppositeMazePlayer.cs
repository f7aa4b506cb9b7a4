namespace Games.OppositeMaze;

/// <summary>The axolotl.</summary>
public sealed class OppositeMazePlayer : MazeWalker
{
    public const float MoveDuration = 0.2f;

    private const float GoalFrameSeconds = 0.05f,
        ProudSeconds = 0.4f;

    private static readonly Direction[] Twirl = [Direction.Right, Direction.Up, Direction.Left, Direction.Down];

    /// <summary>Fades away in the doorway, and comes in through the door across the board.</summary>
    public async Task PhantomMove(Vector2 endPos, Direction dir, float cellSize)
    {
        const float Half = MoveDuration / 2;
        var toDoor = CellField.Way(dir) * cellSize / 2;
        Node.FadeTo(0, Half);
        await Walk(dir, Node.Anchored + toDoor, Half);
        Node.Anchored = endPos - toDoor;
        Node.FadeTo(1, Half);
        await Walk(dir, endPos, Half);
    }

    /// <summary>Twirls for joy, again and again until the question ends.</summary>
    public void PlayGoalAnimation()
    {
        Cheer();
        var frames = Tween.Sequence(this);
        foreach (var way in Twirl)
            frames.Call(() => Face(way)).Wait(GoalFrameSeconds);
        frames.Call(() => Pose("proud")).Wait(ProudSeconds).Loop();
    }
}
