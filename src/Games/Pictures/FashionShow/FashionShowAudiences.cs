namespace Games.FashionShow;

/// <summary>The row of heads before the stage.</summary>
public sealed class FashionShowAudiences : Component
{
    private const float moveTime = 0.15f,
        moveX = 10,
        moveY = 15;

    public void Initialize() => Node.Anchored = Vector2.Zero;

    /// <summary>They bounce until the next question.</summary>
    public void Animation() =>
        Tween
            .Sequence(this)
            .Append(Node.AnchoredTo(new Vector2(moveX, moveY), moveTime))
            .Append(Node.AnchoredTo(Vector2.Zero, moveTime))
            .Append(Node.AnchoredTo(new Vector2(-moveX, moveY), moveTime))
            .Append(Node.AnchoredTo(Vector2.Zero, moveTime))
            .Loop();
}
