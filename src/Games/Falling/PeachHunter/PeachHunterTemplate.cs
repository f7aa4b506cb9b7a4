/*
 * Gives the two-pad scene the same frame colour that PeachHunterController uses.
 */
using Games.JrTobioriMaze;

namespace Games.PeachHunter;

public sealed class PeachHunterTemplate() : TwoPadTemplate<PeachHunterController, PeachHunterBoard>("#ffb3c4")
{
    public override string Qtype => "peachhunter";

    public override int PreviewNumber => 4;
}
