using Games.Kit.Solids;

namespace Games.Rittai;

/// <summary>A numbered disc. Its object stands where the feet of a walker arrive.</summary>
public sealed class WarpPad : Component
{
    /// <summary>On the ground the disc hovers a little farther back, out of the cover of a block in front of it.</summary>
    private static readonly Vector3 OnGround = new(0, 0.2f, 0.06f),
        OnBlock = new(0, 0.02f, 0);

    /// <summary>By number, as in the pads' pictures.</summary>
    private static readonly string[] WarpParticleColors =
    [
        "#8d97b8",
        "#ff5d73",
        "#2fbf62",
        "#ff9d1f",
        "#a866f5",
        "#2f9bff",
        "#f562c8",
        "#19b8b0",
        "#b9793f",
        "#9db51e",
    ];

    private Node disc = null!;
    private RittaiWarpParticles particles = null!;

    public required RittaiWarpController Controller { get; init; }

    public required int WarpNum { get; init; }

    /// <summary>A pad without one is only a picture.</summary>
    public WarpPad? Partner { get; set; }

    private Colour WarpParticleColor => Colour.Hex(WarpParticleColors[WarpNum]);

    /// <param name="unit">What a cell measures on the canvas.</param>
    public static WarpPad Create(Node maze, RittaiStage stage, int cell, RittaiWarpController controller, float unit)
    {
        var isUp = stage.IsBlock(cell);
        var node = new Node("Warp", maze) { Position = stage.FeetOn(cell) };
        var pad = node.Add(new WarpPad { Controller = controller, WarpNum = stage.WarpNum(cell) });
        pad.disc = new Node("disc", node) { Position = isUp ? OnBlock : OnGround };
        StageMeshes.Decal(pad.disc, GameArt.Get(pad, $"pad_{pad.WarpNum}"), RittaiStage.PadWidth, default);
        pad.particles = Make.Box(SpaceMarker.Over(node), "particles", new Vector2(unit)).Add<RittaiWarpParticles>();
        return pad;
    }

    public void Smoke()
    {
        particles.OnStar();
        particles.OnTriangle(WarpParticleColor);
        disc.KillTweens(complete: true);
        disc.PunchScale(0.3f, 0.4f, 4);
        Controller.PlayWarpAudio();
    }
}
