using Games.MoaiMaze;

namespace Games.JrMoaiMaze;

/// <summary>A statue that glides along with the walker, and trembles when it can't.</summary>
public sealed class JrMoaiMazeBlock : MoaiMazeMoai
{
    private const float JiggleReach = 3;

    /// <summary>A tremble's offset, at right angles to the press.</summary>
    public static Vector2 Across(Direction way) => (way.IsVertical() ? Vector2.UnitX : Vector2.UnitY) * JiggleReach;

    /// <summary>To one side of the lean, to the other, back again and home, in one and a half steps.</summary>
    public static Sequence Jiggle(Node node, Vector2 lean, Vector2 aside, float step)
    {
        var home = node.Anchored;
        return Tween
            .Sequence(node)
            .Append(node.AnchoredTo(home + lean + aside, step / 4).Ease(Ease.Linear))
            .Append(node.AnchoredTo(home + lean - aside, step / 2).Ease(Ease.Linear))
            .Append(node.AnchoredTo(home + lean + aside, step / 2).Ease(Ease.Linear))
            .Append(node.AnchoredTo(home, step / 4).Ease(Ease.Linear));
    }

    public override Tween Move(Vector2 to)
    {
        Wake();
        return Node.AnchoredTo(to, BaseSpeed).Ease(Ease.Linear).OnComplete(Doze);
    }

    public override Tween Collision(Direction way, bool wallFlag) => Jiggle(Node, Vector2.Zero, Across(way), BaseSpeed);
}
