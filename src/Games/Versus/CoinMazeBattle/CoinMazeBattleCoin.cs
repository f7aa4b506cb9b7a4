using BoardGame;

namespace Games.CoinMazeBattle;

public sealed class CoinMazeBattleCoin : Component
{
    private const float animationSpeed = 0.45f;

    /// <summary>On the canvas, however small the maze is drawn.</summary>
    private const float Flight = 108;

    /// <summary>Flashes white and drifts towards the side of the player who took it.</summary>
    public void AnimateFade(Action callback, PlayerIndex playerIndex)
    {
        var coinImage = Get<Image>()!;
        coinImage.Flat = 1;
        Node.MoveLast();
        var side = playerIndex == PlayerIndex.Player1 ? 1 : -1;
        var end = Node.Parent!.ToLocal(Node.CanvasCentre + new Vector2(side * Flight, 0));
        coinImage.FadeTo(0, animationSpeed).Ease(Ease.OutCubic);
        Node.AnchoredTo(end, animationSpeed).Ease(Ease.OutCubic).OnComplete(callback);
    }
}
