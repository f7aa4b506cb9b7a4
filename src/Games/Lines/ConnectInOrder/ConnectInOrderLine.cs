/*
 * Draws one link as an ink line that changes thickness and colour with the state of its chain,
 * either by tween through ChangeTo or at once.
 */
using Games.Kit.Dots;

namespace Games.ConnectInOrder;

/// <summary>The string between two neighbouring beads.</summary>
public sealed class ConnectInOrderLine
{
    public const float Width = 20;

    private const float RaisedThickness = 2;

    private readonly InkLine ink;
    private readonly bool isHorizontal;

    public ConnectInOrderLine(Node parent, Vector2 from, Vector2 to)
    {
        isHorizontal = from.Y == to.Y;
        ink = InkLine.Create(parent, from, to, Width, ConnectInOrderNode.ColourOf(LevelData.NoGroup));
        ink.Show();
    }

    public void ToAnimatedLine(int group) => ChangeTo(RaisedThickness, group);

    /// <summary>
    /// Running tweens are killed first, or they would go on overwriting the scale and colour set
    /// here.
    /// </summary>
    public void ToAnimatedLineInstant(int group)
    {
        ink.Node.KillTweens();
        ink.Node.Scale = ScaleOf(RaisedThickness);
        ink.Colour = ConnectInOrderNode.ColourOf(group);
    }

    public void ToNormalLine(int group) => ChangeTo(1, group);

    /// <summary>
    /// Scales across the line and leaves its length alone: a raised horizontal link gets (1, 2, 1),
    /// so a width of 20 looks like 40.
    /// </summary>
    private Vector3 ScaleOf(float thickness) => isHorizontal ? new(1, thickness, 1) : new(thickness, 1, 1);

    private void ChangeTo(float thickness, int group)
    {
        const float Seconds = ConnectInOrderNode.ChangeSeconds;
        ink.Node.ScaleTo(ScaleOf(thickness), Seconds).Ease(Ease.InCubic);
        Tween
            .To(ink.Node, () => ink.Colour, colour => ink.Colour = colour, ConnectInOrderNode.ColourOf(group), Seconds)
            .Ease(Ease.InCubic);
    }
}
