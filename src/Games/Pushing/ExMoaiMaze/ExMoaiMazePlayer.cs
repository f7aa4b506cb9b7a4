using Games.MoaiMaze;

namespace Games.ExMoaiMaze;

/// <summary>One of the two yetis. An arrow bobs over the one whose turn it is.</summary>
public sealed class ExMoaiMazePlayer : MoaiMazePlayer
{
    private const float ArrowLow = 115,
        ArrowHigh = 128,
        BobSeconds = 0.5f;

    /// <summary>Who waits stands a little aside, so that two on one cell are both seen.</summary>
    private static readonly Vector2 Aside = new(-46, 16);

    private Node arrrowRect = null!;

    protected override float HopRest => 0;

    /// <param name="goalFlag">It stands on the goal.</param>
    public void StartIdle(bool goalFlag)
    {
        ChangeImageParameter(isActive: false);
        if (goalFlag)
            StartOnlyGoal();
        else
            Alternate(() => Pose("idle"), () => Pose("idle_sway"));
    }

    public void StartOnlyGoal() => Alternate(() => Pose("wave"), () => Pose("wave_sway"));

    /// <summary>The one whose turn it is has the arrow, and stands before the other.</summary>
    public void ChangeImageParameter(bool isActive)
    {
        arrrowRect.SetActive(isActive);
        if (isActive)
            Node.MoveLast();
    }

    public void StandAt(Vector2 cell, bool makesRoom) => Node.Anchored = cell + (makesRoom ? Aside : default);

    public override void GoalAnimation(Action atHop)
    {
        arrrowRect.SetActive(false);
        base.GoalAnimation(atHop);
    }

    protected override void OnCreated()
    {
        arrrowRect = new Node("arrow", Node);
        var arrow = Make.Picture(arrrowRect, GameArt.Get(this, "arrow"), "image", new Vector2(70), new Vector2(0, ArrowHigh));
        arrow.Node.MoveYTo(ArrowLow, BobSeconds).Loop(Loops.Yoyo).InSteps(15);
    }
}
