namespace Games.CoinMazeBattle;

/// <summary>A racer in the maze.</summary>
public sealed class CoinMazeBattlePlayerController : MazeWalker
{
    /// <summary>Seconds for a step: just under a held pad's repeat, so that the racer hardly stops between two.</summary>
    private const float moveSpeed = 0.18f;

    public bool IsMoving { get; private set; }

    public void Move(Direction way, Vector2 position, Action onMoveCompleted)
    {
        IsMoving = true;
        Walk(way, position, moveSpeed)
            .Ease(Ease.Linear)
            .OnComplete(() =>
            {
                IsMoving = false;
                onMoveCompleted();
            });
    }

    /// <summary>Comes out of a warp.</summary>
    public void Jump(Vector2 position)
    {
        Place(position);
        Body.PopIn(0.25f);
        Effects.Smoke(Node);
    }
}
