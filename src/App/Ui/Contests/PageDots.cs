namespace Brelvox.UI.Rivozora;

/// <summary>A dot for each page; the open one is large and golden.</summary>
internal sealed class PageDots(Node parent, Vector2 at)
{
    private const float Step = 48;

    private readonly Node points = new("points", parent) { Anchored = at };

    public void Show(int index, int count)
    {
        points.DestroyChildren();
        for (var i = 0; i < count; i++)
        {
            var isShown = i == index;
            var place = new Vector2((i - (count - 1) / 2f) * Step, 0);
            PlayLook.Pill(points, isShown ? PlayLook.Gold : PlayLook.Pale, new Vector2(isShown ? 32 : 18), place);
        }
    }
}
