namespace Games.Archery;

public enum Ground
{
    Free,

    /// <summary>Takes no piece, but arrows fly over it.</summary>
    Blocked,
    Balloon,

    /// <summary>A balloon that must stay whole.</summary>
    GoodBalloon,
    Rock,
    Bomb,
}

/// <summary>What the question puts on a cell.</summary>
/// <param name="Hp">The hits that a balloon takes.</param>
public readonly record struct Spot(Ground Ground, int Hp = 1);
