/*
 * Gives the shared template this game's question type and station look.
 */
using Games.Rittai;

namespace Games.RittaiWarp;

public sealed class RittaiWarpTemplate : RittaiTemplate
{
    public override string Qtype => "rittaiwarp";

    protected override RittaiLook NewLook() => new StationLook();
}
