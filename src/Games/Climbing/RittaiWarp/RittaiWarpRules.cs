/*
 * Applies the shared block maze's rules to questions that have warps.
 */
using Games.Rittai;

namespace Games.RittaiWarp;

public sealed class RittaiWarpRules : RittaiRules
{
    public override string Qtype => "rittaiwarp";

    protected override bool HasWarps => true;
}
