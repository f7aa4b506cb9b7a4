namespace Brelvox.UI.PlayerGrades;

/// <summary>A cell of a list of the records.</summary>
internal abstract class PlayerGradesGridCellView : Component
{
    private Tween? fade;

    public void FadeIn(float duration) => Fade(1, duration);

    public void FadeOut(float duration) => Fade(0, duration);

    private void Fade(float alpha, float duration)
    {
        fade?.Kill();
        if (duration > 0)
            fade = Node.FadeTo(alpha, duration);
        else
            Node.Group().Alpha = alpha;
    }
}

/// <summary>It builds its looks once, in its object's box, and is used for one item after another.</summary>
internal abstract class PlayerGradesGridCellView<TData> : PlayerGradesGridCellView
{
    /// <summary>The item that it shows now.</summary>
    protected TData UseCellData { get; private set; } = default!;

    public void SetData(TData data)
    {
        UseCellData = data;
        Show(data);
    }

    /// <summary>Sets every part: nothing of the item before may stay.</summary>
    protected abstract void Show(TData data);

    /// <summary>Tells of a tap on this part, with the item that is shown at that moment.</summary>
    protected void ReportTaps(Node part, Action<TData> onClick) => part.Press(() => onClick(UseCellData)).AnimatedScale = 1.04f;
}
