namespace Brelvox.UI.Menu;

/// <summary>Two endless strips of three panels each; the farther one moves half as fast.</summary>
public sealed class ScrollBackground : Component
{
    private const float FrontSpeed = 0.5f,
        BackSpeed = 0.25f;

    private float size,
        frontDiff,
        backDiff;

    /// <summary>From left to right, all as wide as the first.</summary>
    public List<Node> parallaxFronts { get; } = [];
    public List<Node> parallaxBacks { get; } = [];

    /// <param name="diff">How far what lies before the strips has moved to the right.</param>
    public void SetDiff(float diff)
    {
        frontDiff = Move(parallaxFronts, diff * FrontSpeed, frontDiff);
        backDiff = Move(parallaxBacks, diff * BackSpeed, backDiff);
    }

    protected override void OnStart()
    {
        size = parallaxFronts[0].Size.X;
        parallaxFronts[0].Position = new Vector3(-size, 0, 0);
        parallaxFronts[2].Position = new Vector3(size, 0, 0);
    }

    /// <returns>The way gone since a panel last changed ends.</returns>
    private float Move(List<Node> panels, float step, float gone)
    {
        foreach (var panel in panels)
            panel.Position = new Vector3(panel.X + step, 0, 0);
        gone += step;
        if (MathF.Abs(gone) < size)
            return gone;
        var leaving = gone > 0 ? panels[^1] : panels[0];
        leaving.X -= MathF.Sign(gone) * panels.Count * size;
        panels.Remove(leaving);
        panels.Insert(gone > 0 ? 0 : panels.Count, leaving);
        return gone % size;
    }
}
