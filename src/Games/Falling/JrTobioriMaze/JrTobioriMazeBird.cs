namespace Games.JrTobioriMaze;

public sealed class JrTobioriMazeBird : CarrierBird
{
    private const float DownSeconds = 0.5f,
        LegSeconds = 0.3f;

    private static readonly Vector2 Grip = new(0, 80),
        Drop = new(0, 100);

    /// <summary>Ends when the bird is up in the air again, above the start.</summary>
    public async Task PlayerReturnStartPos(JrTobioriMazePlayer player, Vector2 playerStartPos)
    {
        await Carry(player.Node, player.Node.Anchored + Grip, playerStartPos + Drop, (DownSeconds, LegSeconds));
        player.SetPos(playerStartPos);
        await Leave(idlePos with { X = playerStartPos.X }, LegSeconds);
    }
}
