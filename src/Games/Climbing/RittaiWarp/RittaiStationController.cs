using Games.Rittai;

namespace Games.RittaiWarp;

/// <summary>The maze of blocks as a space station, with warp pads.</summary>
[Game("rittaiwarp")]
public sealed class RittaiStationController : RittaiWarpController
{
    protected override RittaiLook NewLook() => new StationLook();
}
