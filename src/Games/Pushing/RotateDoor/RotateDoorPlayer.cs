/*
 * Adds to the walker a clock that tells whether it is busy, and a blinking battery sign. Walk and
 * Shake return at once; callers ask IsMoving instead of awaiting them.
 */
namespace Games.RotateDoor;

/// <summary>The robot whose battery has run low.</summary>
public sealed class RotateDoorPlayer : MazeWalker
{
    public const float Size = 180;

    private const float MoveSpeed = 0.2f,
        ShakeStrength = 15;

    /// <summary>
    /// In game time. Each new walk or shake sets it anew.
    /// </summary>
    private double movingUntil;

    /// <summary>It walks or shakes.</summary>
    public bool IsMoving => GameTime.Now < movingUntil;

    public void Walk(Direction way, Vector2 to)
    {
        movingUntil = GameTime.Now + MoveSpeed;
        Walk(way, to, MoveSpeed);
    }

    public void Shake(Direction way)
    {
        movingUntil = GameTime.Now + MoveSpeed;
        Face(way);
        Body.ShakePosition(ShakeStrength, MoveSpeed);
    }

    /// <summary>An empty battery blinks above its head.</summary>
    public void BatterySignal()
    {
        var signal = Make.Picture(Body, GameArt.Get(this, "signal"), "signal", new Vector2(100), new Vector2(72, 76));
        signal.Alpha = 0;
        // Six fades of 0.4 seconds, in and out by turns, so it ends invisible and is then
        // destroyed.
        signal.FadeTo(1, 0.4f).Loop(6, Loops.Yoyo).OnComplete(signal.Node.Destroy);
    }
}
