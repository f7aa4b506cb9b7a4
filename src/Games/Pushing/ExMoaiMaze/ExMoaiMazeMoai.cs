using Games.MoaiMaze;

namespace Games.ExMoaiMaze;

/// <summary>A statue of ice. It gives way a little more towards what is no wall.</summary>
public sealed class ExMoaiMazeMoai : MoaiMazeMoai
{
    private const float Reach = 45,
        ReachUp = 30;

    public override Tween Collision(Direction way, bool wallFlag) =>
        wallFlag ? base.Collision(way, wallFlag) : Wobble(CellField.Way(way) * (way == Direction.Up ? ReachUp : Reach));
}
