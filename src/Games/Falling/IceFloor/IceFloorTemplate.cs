/*
 * Ties the ice floor controller and board to their question type and frames the landscape in light
 * blue.
 */
namespace Games.IceFloor;

public sealed class IceFloorTemplate() : IceTemplate<IceFloorController, IceFloorBoard>(frame: "#bfe6ff")
{
    public override string Qtype => "icefloor";
}
