namespace Games.SpaceAdventure;

/// <summary>The otter's ship. Its four fins point where it can hop.</summary>
public sealed class Ship : Component
{
    private const float PlayerSpeed = 0.2f,
        DiagonalDegrees = 45,
        SqueezeSeconds = 1f / 15,
        TurnSeconds = 0.2f,
        GoalSeconds = 0.15f,
        GoalTilt = 20;

    private Node hull = null!;
    private Image pilot = null!;

    public void Initialize(int questionSortingNum)
    {
        var look = Math.Clamp(questionSortingNum / 20, 0, 2);
        Node.Group().CatchesPointer = false;
        hull = Make.Picture(Node, GameArt.Get(this, $"ship_{look}"), "hull", Node.Size).Node;
        pilot = Make.Picture(hull, GameArt.Get(this, "pilot"), "pilot", Node.Size);
    }

    public void Place(Vector2 at, bool isStraight)
    {
        Node.Anchored = at;
        hull.Angle = DegreesOf(isStraight);
    }

    public void ShowStuck(bool isStuck) => pilot.Picture = GameArt.Get(this, isStuck ? "pilot_surprised" : "pilot");

    public Tween Hop(Vector2 to) => Node.AnchoredTo(to, PlayerSpeed);

    /// <summary>Only the hull shakes, so that a hop or an undo in the meantime still ends in the middle of its cell.</summary>
    public void Shake()
    {
        hull.KillTweens(complete: true);
        hull.ShakePosition(5 / Node.Parent!.Zoom, 0.2f);
    }

    public Tween PlayerRotateAnim(bool isStraight) =>
        Tween
            .Sequence(this)
            .Append(hull.ScaleTo(0.75f, SqueezeSeconds))
            .Append(hull.TurnTo(DegreesOf(isStraight), TurnSeconds))
            .Append(hull.ScaleTo(1, SqueezeSeconds));

    public void GoalAnim(bool isStraight)
    {
        var tilt = isStraight ? GoalTilt : -GoalTilt;
        pilot.Picture = GameArt.Get(this, "pilot_proud");
        Tween
            .Sequence(this)
            .Append(hull.ScaleTo(0.8f, GoalSeconds))
            .Append(hull.TurnTo(tilt, GoalSeconds))
            .Append(hull.TurnTo(-tilt, GoalSeconds));
        Effects.Stars(Node);
    }

    /// <summary>The pilot stays upright in the turning hull.</summary>
    protected override void OnLateFrame() => pilot.Node.Angle = -hull.Angle;

    private static float DegreesOf(bool isStraight) => isStraight ? 0 : DiagonalDegrees;
}
