/*
 * Sets up the table for the lawn game, in the same look as the controller's Furnish.
 */
using Games.Kit.Dragging;

namespace Games.FixTheHoles;

public sealed class FixTheHolesTemplate()
    : TableTemplate<FixTheHolesController>(Colour.Hex("#c4eda0"), frame: "pond", tray: "stump")
{
    public override string Qtype => "fixtheholes";

    public override int PreviewNumber => 9;
}
