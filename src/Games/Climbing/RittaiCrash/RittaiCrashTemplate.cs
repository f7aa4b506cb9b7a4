namespace Games.RittaiCrash;

public sealed class RittaiCrashTemplate : PadMazeTemplate<RittaiCrashMainControllerScript, RittaiCrashBoard>
{
    public override string Qtype => "rittaicrash";
}
