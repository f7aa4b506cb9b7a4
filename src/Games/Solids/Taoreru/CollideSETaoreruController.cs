using Games.Towers;

namespace Games.Taoreru;

/// <summary>Knocks once for each piece that comes down to the ground.</summary>
public sealed class CollideSETaoreruController : Component
{
    /// <summary>The middle of a cube that touches the ground with an edge is not higher than this.</summary>
    private const float Down = 0.75f;

    private int landed;

    public required TowerView Tower { get; init; }

    public required TaoreruController GameController { get; init; }

    protected override void OnLateFrame()
    {
        var now = Tower
            .Tower.Pieces.Zip(Tower.Pieces)
            .Count(piece =>
                piece.First.Cubes.Any(cube =>
                    cube.Y > 0 && Vector3.Transform(cube.Centre - piece.First.Middle, piece.Second.Matrix).Y < Down
                )
            );
        if (now <= landed)
            return;
        landed = now;
        GameController.PlayAudio(GameSounds.Get(this, "collision"));
    }
}
