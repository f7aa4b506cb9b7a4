namespace Games.MagicMaze;

/// <summary>The cat wizard, who holds a gem up high while carrying it.</summary>
public sealed class MagicMazePlayer : MazeWalker
{
    private const float MoveDuration = 0.22f,
        BumpWay = 40;

    private Image gem = null!;

    public void Initialize(MagicMazeLevel level)
    {
        // Beside the hat: above it, it would hide the path.
        gem = Make.Picture(Body, GameArt.Get(this, "gem_tint"), "gem", new Vector2(92), new Vector2(78, 62));
        gem.Colour = level.Gem;
    }

    public void Stand(Direction dir, bool isLifting)
    {
        Face(dir, isLifting ? "_lift" : "");
        gem.Node.SetActive(isLifting);
    }

    public void Lift(Direction dir)
    {
        Stand(dir, isLifting: true);
        gem.Node.PunchScale(0.35f, 0.3f, 3);
    }

    public Tween Move(Vector2 targetPos, Direction dir, bool isLifting)
    {
        var walk = Walk(dir, targetPos, MoveDuration).Ease(Ease.Linear);
        Stand(dir, isLifting);
        return walk;
    }

    /// <param name="onHit">Called where it turns back.</param>
    public Tween MoveFail(Direction dir, bool isLifting, Action onHit)
    {
        Stand(dir, isLifting);
        var home = Node.Anchored;
        return Tween
            .Sequence(this)
            .Append(Node.AnchoredTo(home + CellField.Way(dir) * BumpWay, MoveDuration / 2).Ease(Ease.Linear))
            .Call(onHit)
            .Append(Node.AnchoredTo(home, MoveDuration / 2).Ease(Ease.Linear));
    }
}
