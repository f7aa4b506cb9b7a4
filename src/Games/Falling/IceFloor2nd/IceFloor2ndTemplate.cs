/*
 * Ties the lake's controller and board to their question type, with the controller's frame colour.
 */
using Games.IceFloor;

namespace Games.IceFloor2nd;

public sealed class IceFloor2ndTemplate() : IceTemplate<IceFloor2ndController, IceFloor2ndBoard>(frame: "#8fa4f0")
{
    public override string Qtype => "icefloor2nd";
}
