namespace Games.Kit.Solids;

/// <summary>While it lives, views into space are drawn at the quality level "Beautiful".</summary>
public sealed class BeautifulGraphics : Component
{
    private QualityLevel? before;

    protected override void OnCreated()
    {
        var beautiful = QualityLevel.All.First(level => level.Name == "Beautiful");
        // In a mix the games end in the order in which they began: only the first may put the old level back.
        if (QualityLevel.Current == beautiful)
            return;
        before = QualityLevel.Current;
        QualityLevel.Current = beautiful;
    }

    protected override void OnDestroyed() => QualityLevel.Current = before ?? QualityLevel.Current;
}
