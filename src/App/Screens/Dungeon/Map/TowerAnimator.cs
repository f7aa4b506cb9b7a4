namespace Brelvox.UI.Dungeon;

/// <summary>Swings to and fro a few times when it appears, and stays where the last swing ends.</summary>
public sealed class TowerAnimator : Component
{
    public float z { get; set; } = 3;

    /// <summary>Degrees in a second.</summary>
    public float speed { get; set; } = 5;

    /// <summary>The number of swings.</summary>
    public int pauseCount { get; set; } = 4;

    protected override void OnStart()
    {
        var swings = Tween.Sequence(this);
        for (var i = 0; i < pauseCount; i++)
            swings.Append(Node.TurnTo(i % 2 == 0 ? z : -z, MathF.Abs(z) * (i == 0 ? 1 : 2) / speed).Ease(Ease.Linear));
    }
}
