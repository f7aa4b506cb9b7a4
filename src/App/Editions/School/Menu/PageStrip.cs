namespace Brelvox.UI.School;

/// <summary>The row of page numbers at the foot of a menu. With more than ten it scrolls, and has an arrow at each end.</summary>
public sealed class PageStrip : Component
{
    private const int MostWithoutArrows = 10;
    private const float Height = 140,
        WidestStep = 120,
        ArrowRoom = 150,
        ArrowStep = 0.08f,
        FollowTime = 0.25f;

    private readonly List<SchoolGamePageButton> schoolGamePageButtons = [];
    private readonly ScrollView scroll;
    private readonly float step;

    /// <param name="pages">The section of each page.</param>
    public PageStrip(Node parent, float y, IReadOnlyList<ClassType> pages, Action<int> onChosen)
    {
        var inView = Math.Min(pages.Count, MostWithoutArrows);
        step = MathF.Min(WidestStep, (World.Current.CanvasSize.X - 2 * ArrowRoom) / inView);
        Make.Box(parent, "page strip", new Vector2(step * inView, Height), new Vector2(0, y)).Add(this);
        scroll = Node.Add(
            new ScrollView
            {
                Horizontal = true,
                Vertical = false,
                HasBar = false,
            }
        );
        scroll.Content.Size = new Vector2(step * pages.Count, Height);
        foreach (var (index, type) in pages.Index())
        {
            var at = new Vector2((index - (pages.Count - 1) / 2f) * step, 0);
            var button = SchoolGamePageButton.Create(scroll.Content, new Vector2(step, Height), at);
            button.SetValues(index, type);
            button.SetOnClickedOwn(() => onChosen(index));
            schoolGamePageButtons.Add(button);
        }
        if (pages.Count <= MostWithoutArrows)
            return;
        scroll.Scrolled += FitEnds;
        FitEnds();
        AddArrow(isLeft: true);
        AddArrow(isLeft: false);
    }

    /// <summary>An arrow was let go, or the row has followed a page.</summary>
    public event Action? Settled;

    /// <summary>0 shows the first numbers, 1 the last.</summary>
    public float Position
    {
        get => Math.Clamp(scroll.HorizontalPosition, 0, 1);
        set => scroll.HorizontalPosition = Math.Clamp(value, 0, 1);
    }

    public void Select(int index)
    {
        foreach (var button in schoolGamePageButtons)
        {
            if (button.index == index)
                button.OnButtonSelected();
            else
                button.Reset();
        }
    }

    /// <summary>Moves just so far that this number and its neighbours are in view.</summary>
    public void Follow(int index)
    {
        var (least, most) = ((index + 2) * step - Node.Size.X, (index - 1) * step);
        var offset = MathF.Min(MathF.Max(scroll.Offset.X, least), most);
        scroll.ScrollTo(new Vector2(offset, 0), FollowTime).OnComplete(() => Settled?.Invoke());
    }

    public void OnPressPageScrollButton(bool isLeft) => Position += isLeft ? -ArrowStep : ArrowStep;

    public void OnReleasePageScrollButton() => Settled?.Invoke();

    /// <summary>A number that leaves the row shrinks into the room it has left, so that none is cut through.</summary>
    private void FitEnds()
    {
        foreach (var button in schoolGamePageButtons)
        {
            var left = button.index * step - scroll.Offset.X;
            var (from, to) = (Math.Clamp(left, 0, Node.Size.X), Math.Clamp(left + step, 0, Node.Size.X));
            button.Squeeze((to - from) / step, (from + to - step) / 2 - left);
        }
    }

    private void AddArrow(bool isLeft)
    {
        var x = (Node.Size.X + ArrowRoom) / 2;
        var arrow = SchoolGamePageScrollButton.Create(Node.Parent!, isLeft, new Vector2(isLeft ? -x : x, Node.Anchored.Y));
        arrow.onPress += () => OnPressPageScrollButton(isLeft);
        arrow.onRelease += OnReleasePageScrollButton;
    }
}
