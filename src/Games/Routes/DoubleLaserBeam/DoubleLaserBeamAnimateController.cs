using Games.LaserBeam;

namespace Games.DoubleLaserBeam;

/// <summary>A mirror on a buoy, which swings round slowly.</summary>
public sealed class DoubleLaserBeamAnimateController : LaserBeamAnimateController
{
    /// <summary>It takes taps even while the others don't.</summary>
    public bool IsTutorialInteractive { get; set; }

    protected override float TurnSeconds => 0.5f;

    /// <summary>Two little jerks and a pause, without end.</summary>
    public Tween MoveWall() => Tween.Sequence(this).Append(Mount.SpinTo(-5, 0.1f).Loop(4, Loops.Yoyo)).Wait(0.4f).Loop();
}
