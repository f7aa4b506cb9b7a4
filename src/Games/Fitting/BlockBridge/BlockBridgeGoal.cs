namespace Games.BlockBridge;

/// <summary>The hot bath. Each size of board has a fruit of its own floating in it.</summary>
public sealed class BlockBridgeGoal : Component
{
    private const int SmallestSide = 2,
        LastLevel = 6;

    private int level;

    /// <param name="minLen">The board's shorter side.</param>
    public void Initialize(int minLen)
    {
        level = Math.Clamp(minLen - SmallestSide, 0, LastLevel);
        Node.Add<Image>().Picture = GameArt.Get(this, $"bath_{level}");
    }

    public void ChangeEndSprite()
    {
        Get<Image>()!.Picture = GameArt.Get(this, $"bathing_{level}");
        Node.PunchScale(0.35f, 0.5f, 3);
        Effects.Stars(Node);
    }
}
