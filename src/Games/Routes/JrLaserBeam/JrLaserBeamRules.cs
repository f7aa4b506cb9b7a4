/*
 * Reads questions as JrLaserBeamBoard and leaves the rest to BeamRules.
 */
using Games.Kit.Beams;

namespace Games.JrLaserBeam;

public sealed class JrLaserBeamRules : BeamRules
{
    public override string Qtype => "jrlaserbeam";

    public override JrLaserBeamBoard Read(JsonMap question) => new(question);
}
