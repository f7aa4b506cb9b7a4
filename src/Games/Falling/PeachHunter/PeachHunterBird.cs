using Games.JrTobioriMaze;

namespace Games.PeachHunter;

public sealed class PeachHunterBird : CarrierBird
{
    private const float DownSeconds = 0.75f,
        LegSeconds = 0.5f;

    private static readonly Vector2 playerHeight = new(0, 215);

    /// <summary>Ends when the walker is set down; the bird flies home by itself.</summary>
    public async Task StartAnimation(PeachHunterPlayer player, Vector2 playerFirstPos)
    {
        await Carry(player.Node, player.Node.Anchored + playerHeight, playerFirstPos + playerHeight, (DownSeconds, LegSeconds));
        player.PlayerReset(playerFirstPos);
        _ = Leave(idlePos, LegSeconds);
    }
}
