namespace Games.RittaiCrash;

public sealed class RittaiCrashTemplate : PadMazeTemplate<RittaiCrashMainControllerScript, RittaiCrashBoard>
{
    public override string Qtype => "rittaicrash";

    /// <summary>The first with bricks to break.</summary>
    public override int PreviewNumber => 2;
}
